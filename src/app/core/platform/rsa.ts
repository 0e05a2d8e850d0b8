export interface RsaPublicKey {
  modulus: bigint;
  exponent: bigint;
  /** Length of the modulus in bytes. */
  size: number;
}

const toHex = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');

export function rsaKeyFromHex(modulus: string, exponent: string): RsaPublicKey {
  return {
    modulus: BigInt('0x' + modulus),
    exponent: BigInt('0x' + exponent),
    size: modulus.length / 2,
  };
}

/** Reads the Base64 text of a SubjectPublicKeyInfo. */
export function rsaKeyFromSpki(base64: string): RsaPublicKey {
  const bytes = Uint8Array.from(atob(base64), (char) => char.charCodeAt(0));
  let at = 0;
  /** Steps over the header of the next element and gives the length of its content. */
  const enter = (): number => {
    const first = bytes[at + 1];
    at += 2;
    if (first < 0x80) return first;
    let length = 0;
    for (let left = first & 0x7f; left > 0; left--) length = length * 256 + bytes[at++];
    return length;
  };
  enter(); // the whole record
  const algorithm = enter();
  at += algorithm;
  enter(); // bit string, which begins with its count of unused bits
  at += 1;
  enter(); // the key's own record
  const number = (): string => {
    const length = enter();
    at += length;
    return toHex(bytes.subarray(at - length, at)).replace(/^00/, '');
  };
  const modulus = number();
  return rsaKeyFromHex(modulus, number());
}

/** RSA encryption with the padding of PKCS #1 v1.5, as hex text of the key's full length. */
export function rsaEncrypt(text: string, key: RsaPublicKey): string {
  const message = new TextEncoder().encode(text);
  const padding = key.size - message.length - 3;
  if (padding < 8) throw new RangeError('The text is too long for the key.');
  const block = new Uint8Array(key.size);
  block[1] = 2;
  // Padding bytes are never zero: a zero ends the padding.
  for (let at = 2; at < 2 + padding; at++)
    while (block[at] === 0) crypto.getRandomValues(block.subarray(at, at + 1));
  block.set(message, 3 + padding);

  let base = BigInt('0x' + toHex(block));
  let result = 1n;
  for (let exponent = key.exponent; exponent > 0n; exponent >>= 1n) {
    if (exponent & 1n) result = (result * base) % key.modulus;
    base = (base * base) % key.modulus;
  }
  return result.toString(16).padStart(key.size * 2, '0');
}
