import { Environment } from '../environment';
import { biometrics, device } from '../platform/abilities';

export interface Fingerprint {
  /** The phone can do it. */
  isAvailable: boolean;
  /** The user has set it up. It may be locked for now. */
  isReady: boolean;
  icon: string;
}

const isMissing = (error: unknown): boolean => String(error).includes('not ready');

/** What the phone can do at this moment: its owner may add a finger, or remove it, whenever he likes. */
export async function probeBiometrics(): Promise<Fingerprint> {
  let kind = 'fingerprint';
  let isReady = true;
  let isAvailable = true;
  try {
    kind = await biometrics.check();
  } catch (error) {
    isReady = false;
    isAvailable = isMissing(error);
  }
  return { isAvailable, isReady, icon: `./assets/icon/biometrics-${kind}.svg` };
}

/**
 * Asks for the user's finger or face; the phone's passcode won't do. It is refused when he cancels, when he is not
 * recognised and while it is locked, and missing when the phone has none any more.
 */
export async function confirmByBiometrics(): Promise<'confirmed' | 'refused' | 'missing'> {
  const { appId: clientId } = await device.data();
  return biometrics.confirm({ clientId, clientSecret: Environment.biometricClientSecret }).then(
    () => 'confirmed',
    (error: unknown) => (isMissing(error) ? 'missing' : 'refused'),
  );
}
