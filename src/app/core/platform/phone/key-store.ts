import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage';
import { KeyStore } from '../types';

export const keyStore: KeyStore = {
  async get(key) {
    const value = await SecureStorage.get(key, false);
    return typeof value === 'string' ? value : null;
  },

  set(key, value) {
    // What binds this phone to its owner must not travel to another phone in a backup.
    const access = KeychainAccess.whenUnlockedThisDeviceOnly;
    return SecureStorage.set(key, value, false, false, access);
  },

  async remove(key) {
    await SecureStorage.remove(key);
  },
};
