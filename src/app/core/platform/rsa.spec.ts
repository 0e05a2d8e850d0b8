// @ts-expect-error Node's types stay out of the app's: they would change those of its timers.
import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { encryptAuthKey } from './encrypt-auth-key';
import { rsaEncrypt, rsaKeyFromHex, rsaKeyFromSpki } from './rsa';

/**
 * Two hex digits make one byte.
 */
const bytesOf = (hex: string): Uint8Array =>
  Uint8Array.from(hex.match(/../g) ?? [], (pair) => parseInt(pair, 16));

describe.each([1024, 2048])('RSA with a key of %i bits', (modulusLength) => {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength });
  // Node's own RSA undoes the encryption and the padding, so the code under test is not measured
  // against itself.
  const decrypt = (encrypted: Uint8Array): string =>
    privateDecrypt({ key: privateKey, padding: constants.RSA_PKCS1_PADDING }, encrypted).toString();

  const spki: string = publicKey.export({ type: 'spki', format: 'der' }).toString('base64');
  const { n }: { n: string } = publicKey.export({ format: 'jwk' });
  // A JWK holds the modulus as base64url, whose "-" and "_" `atob` does not know. Without the
  // padding to two digits, a byte below 16 would shift all that follow.
  const modulus = Array.from(atob(n.replace(/-/g, '+').replace(/_/g, '/')), (char) =>
    char.charCodeAt(0).toString(16).padStart(2, '0'),
  ).join('');
  // Padding takes at least 11 bytes. With 1024 bits 128 - 11 = 117 are left, and `repeat` cuts
  // 58.5 down to 58: 116 bytes of text, as each "é" has two.
  const longest = 'é'.repeat((modulusLength / 8 - 11) / 2);

  it.each([
    ['SubjectPublicKeyInfo', rsaKeyFromSpki(spki)],
    ['hex numbers', rsaKeyFromHex(modulus.toUpperCase(), '10001')],
  ])('encrypts for a key read from %s', (_, key) => {
    for (const text of ['', 'Kata laluan é 密', longest]) {
      const encrypted = rsaEncrypt(text, key);
      // Two hex digits for each byte of the key, leading zeros included: 256 for 1024 bits.
      expect(encrypted).toHaveLength(modulusLength / 4);
      expect(decrypt(bytesOf(encrypted))).toBe(text);
    }
  });

  it('never gives the same result twice, and refuses a text that leaves no room for padding', () => {
    const key = rsaKeyFromSpki(spki);
    expect(rsaEncrypt('same', key)).not.toBe(rsaEncrypt('same', key));
    // One more "é" makes 118 bytes, which leaves 7 for the random padding where 8 are required.
    expect(() => rsaEncrypt(longest + 'é', key)).toThrow(RangeError);
  });

  it("proves the app to the gateway with the named fields' values in their order", async () => {
    const body = { appId: 'my.app', deviceId: 'D1', authKey: '', channelTimestamp: '2024-01-01' };
    // The list sets the order, not the body: "D1", the timestamp, then "my.app".
    const authKey = await encryptAuthKey(body, ['deviceId', 'channelTimestamp', 'appId'], spki);
    const encrypted = Uint8Array.from(atob(authKey), (char) => char.charCodeAt(0));
    expect(encrypted).toHaveLength(modulusLength / 8);
    expect(decrypt(encrypted)).toBe('D12024-01-01my.app');
  });
});
