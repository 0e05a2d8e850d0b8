import { rsaEncrypt, rsaKeyFromSpki } from './rsa';

/**
 * The proof that the gateway asks for in its first request: the named fields' values, joined in their order
 * and encrypted for the gateway's key (Base64 of its SubjectPublicKeyInfo), as Base64 text.
 */
export async function encryptAuthKey<F extends string>(
  body: Readonly<Record<F, string>>,
  fields: readonly F[],
  publicKey: string,
): Promise<string> {
  const text = fields.map((field) => body[field]).join('');
  const encrypted = rsaEncrypt(text, rsaKeyFromSpki(publicKey));
  return btoa(encrypted.replace(/../g, (pair) => String.fromCharCode(parseInt(pair, 16))));
}
