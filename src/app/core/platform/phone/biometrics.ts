import {
  AndroidBiometryStrength,
  BiometricAuth,
  BiometryErrorType,
  BiometryType,
} from '@aparajita/capacitor-biometric-auth';
import { Biometrics } from '../types';

export const biometrics: Biometrics = {
  // Only what the system itself calls strong: a face check that a photograph passes opens no savings account.
  async check() {
    const found = await BiometricAuth.checkBiometry();
    if (found.strongBiometryIsAvailable) {
      const face = [BiometryType.faceId, BiometryType.faceAuthentication];
      return face.includes(found.biometryType) ? 'face' : 'fingerprint';
    }
    if (found.strongCode === BiometryErrorType.biometryNotEnrolled)
      throw new Error('Biometrics are not ready: none is enrolled.');
    throw new Error(found.strongReason || 'This phone has no biometrics.');
  },

  confirm({ disableBackup }) {
    return BiometricAuth.authenticate({
      allowDeviceCredential: !disableBackup,
      // An empty title takes the button away that offers the phone's passcode.
      iosFallbackTitle: disableBackup ? '' : undefined,
      androidBiometryStrength: AndroidBiometryStrength.strong,
    });
  },
};
