import { keyStore } from '../platform/abilities';
import { KeystoreKey } from '../tables/codes';

/** The stored text. Rejects when there is none, so that an empty value never passes for one. */
export async function getKeystore(key: KeystoreKey): Promise<string> {
  const value = await keyStore.get(key);
  if (!value) throw new Error(`${key} not found.`);
  return value;
}

/** As `getKeystore`, for a reader that has a way on without the value. */
export const findInKeystore = (key: KeystoreKey): Promise<string | undefined> =>
  getKeystore(key).catch(() => undefined);

export async function keystoreSet(key: KeystoreKey, data: string | undefined): Promise<void> {
  if (!data) throw new Error('key or data is empty.');
  await keyStore.set(key, data);
}

export function clearKeystore(key: KeystoreKey): void {
  keyStore.remove(key).catch((error: unknown) => console.info(`${key} was not removed`, error));
}
