import { Environment } from '../environment';
import { biometrics } from '../platform/abilities';

/** Asks for the user's finger or face; the phone's passcode won't do. False when he cancels or is not recognised. */
export const confirmByBiometrics = (): Promise<boolean> =>
  biometrics
    .confirm({
      clientId: Environment.appId,
      clientSecret: Environment.biometricClientSecret,
      disableBackup: true,
    })
    .then(
      () => true,
      () => false,
    );
