import { push } from './platform/abilities';
import { findInKeystore } from './session/keystore';
import { KeystoreKey } from './tables/codes';

/** Puts the number of unread messages on the app's icon, on a phone that is bound to the user. */
export async function showAppBadge(unreadCount = 0): Promise<void> {
  const isBound = (await findInKeystore(KeystoreKey.DEVICE_BINDED)) === 'true';
  await (isBound ? push.setBadge(unreadCount) : push.clearBadge()).catch((error: unknown) =>
    console.info('The icon takes no number', error),
  );
}
