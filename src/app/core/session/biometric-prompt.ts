import { Environment } from '../environment';
import { biometrics } from '../platform/abilities';

export interface Fingerprint {
  /** The phone can do it. */
  isAvailable: boolean;
  /** The user has set it up, so it can be used now. */
  isReady: boolean;
  icon: string;
}

/** What the phone can do at this moment: its owner may add a finger, or remove it, whenever he likes. */
export async function probeBiometrics(): Promise<Fingerprint> {
  let kind = 'fingerprint';
  let isReady = true;
  let isAvailable = true;
  try {
    kind = await biometrics.check();
  } catch (error) {
    isReady = false;
    isAvailable = String(error).includes('not ready');
  }
  return { isAvailable, isReady, icon: `./assets/icon/biometrics-${kind}.svg` };
}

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
