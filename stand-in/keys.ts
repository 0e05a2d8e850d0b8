import { generateKeyPairSync, randomBytes } from 'node:crypto';
import { linkSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

/** The secrets that a real deployment has on its servers, as texts. */
export interface Keys {
  /** Private keys, PEM. */
  gateway: string;
  api: string;
  /** The app's client credential: the whole "Authorization" header. */
  authorization: string;
  biometricClientSecret: string;
}

const folder = new URL('.keys/', import.meta.url);
const file = new URL('keys.json', folder);

const rsaKey = (modulusLength: number): string =>
  generateKeyPairSync('rsa', {
    modulusLength,
    publicKeyEncoding: { type: 'spki', format: 'pem' },
    privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
  }).privateKey;

const read = (): Keys | undefined => {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as Keys;
  } catch {
    return undefined;
  }
};

/** This machine's keys; made when they are first asked for. */
export function loadKeys(): Keys {
  const kept = read();
  if (kept) return kept;
  const keys: Keys = {
    gateway: rsaKey(1024),
    api: rsaKey(2048),
    authorization:
      'Basic ' + Buffer.from('kx-mobile:' + randomBytes(7).toString('hex')).toString('base64'),
    biometricClientSecret: randomBytes(16).toString('hex'),
  };
  mkdirSync(folder, { recursive: true });
  // Of two processes that make keys at the same moment, the first one's count.
  const draft = new URL(`${process.pid}.json`, folder);
  writeFileSync(draft, JSON.stringify(keys), { mode: 0o600 });
  try {
    linkSync(draft, file);
  } catch {
    return read() ?? keys;
  } finally {
    rmSync(draft);
  }
  return keys;
}
