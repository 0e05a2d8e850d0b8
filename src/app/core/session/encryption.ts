import { Environment } from '../environment';
import { rsaEncrypt, rsaKeyFromHex } from '../platform/rsa';

/** A sensitive field for the API: encrypted with the server's public key, as 512 hex digits. */
export const encryptValues = (text: string): string =>
  rsaEncrypt(text, rsaKeyFromHex(Environment.nvalue, Environment.evalue));
