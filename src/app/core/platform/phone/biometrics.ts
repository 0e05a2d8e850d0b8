import {
  AndroidBiometryStrength,
  BiometricAuth,
  BiometryError,
  BiometryErrorType,
  BiometryType,
} from '@aparajita/capacitor-biometric-auth';
import { Biometrics } from '../types';

/** The phone has no finger or face; on iOS they also go with the passcode. */
function refuseMissing(code?: string): void {
  if (code === BiometryErrorType.biometryNotEnrolled || code === BiometryErrorType.passcodeNotSet)
    throw new Error('Biometrics are not ready: none is enrolled.');
}

export const biometrics: Biometrics = {
  // Only what the system itself calls strong: a face check that a photograph passes opens no savings account.
  async check() {
    const found = await BiometricAuth.checkBiometry();
    // After too many tries it is locked until the phone's passcode is typed.
    const isLocked = found.strongCode === BiometryErrorType.biometryLockout;
    if (found.strongBiometryIsAvailable || isLocked) {
      const face = [BiometryType.faceId, BiometryType.faceAuthentication];
      return face.includes(found.biometryType) ? 'face' : 'fingerprint';
    }
    refuseMissing(found.strongCode);
    throw new Error(found.strongReason || 'This phone has no biometrics.');
  },

  confirm() {
    return BiometricAuth.authenticate({
      allowDeviceCredential: false,
      // An empty title takes the button away that offers the phone's passcode.
      iosFallbackTitle: '',
      androidBiometryStrength: AndroidBiometryStrength.strong,
    }).catch((error: BiometryError) => {
      refuseMissing(error.code);
      throw error;
    });
  },
};
