/*
 * Checks the rule that an empty text counts as no value, on writing as on reading, and how the two
 * readers differ: getKeystore rejects where findInKeystore gives undefined.
 */
import { keyStore } from '../platform/abilities';
import { KeystoreKey } from '../tables/codes';
import { clearKeystore, findInKeystore, getKeystore, keystoreSet } from './keystore';

const { DEVICE_SECRET } = KeystoreKey;

it('The key store never takes an empty text for a stored one', async () => {
  await expect(getKeystore(DEVICE_SECRET)).rejects.toThrow('deviceSecret not found.');
  await expect(keystoreSet(DEVICE_SECRET, '')).rejects.toThrow('key or data is empty.');
  // Written past keystoreSet, which would refuse it, so that the check in getKeystore is what
  // answers.
  await keyStore.set(DEVICE_SECRET, '');
  await expect(getKeystore(DEVICE_SECRET)).rejects.toThrow('deviceSecret not found.');

  await keystoreSet(DEVICE_SECRET, 'S1');
  expect(await getKeystore(DEVICE_SECRET)).toBe('S1');
  // Returns nothing to await: the removal's outcome is only logged when it fails.
  clearKeystore(DEVICE_SECRET);
  expect(await findInKeystore(DEVICE_SECRET)).toBeUndefined();
});

it('A key store that fails is one without the value, for a reader that can do without', async () => {
  vi.spyOn(keyStore, 'get').mockRejectedValue(new Error('locked'));
  await expect(getKeystore(DEVICE_SECRET)).rejects.toThrow('locked');
  expect(await findInKeystore(DEVICE_SECRET)).toBeUndefined();
});
