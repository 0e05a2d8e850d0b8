/*
 * Answers two calls of the phone: one checks an encrypted key and issues an app token, the other
 * registers for push messages and wants that token back in a header. The world's devices tie a
 * token to the device id that asked for it, so the first call must precede the second. Whatever
 * does not fit ends in a thrown Refusal.
 */
import { constants, privateDecrypt } from 'node:crypto';
import { loadKeys } from './keys.ts';
import { Refusal } from './operation.ts';
import { type World, newToken } from './world.ts';

export interface Incoming {
  method: string;
  /** Path under the gateway or under the API, without the query. */
  path: string;
  query: URLSearchParams;
  headers: Record<string, string | string[] | undefined>;
  text: string;
}

interface HandShake {
  deviceId: string;
  channelTimestamp: string;
  appId: string;
  authKey: string;
}

export const parseBody = (text: string): Record<string, unknown> => {
  try {
    const body: unknown = JSON.parse(text);
    // JSON null also has the type 'object', hence the second test; it falls through to the
    // refusal, as numbers and texts do.
    if (typeof body === 'object' && body) return body as Record<string, unknown>;
  } catch {
    // Refused below.
  }
  throw new Refusal(400, { error: 'BODY', error_description: 'The body is not a JSON record.' });
};

/** The mobile gateway: hands out the app token without which the API answers nothing. */
export function answerGateway({ method, path, headers, text }: Incoming, world: World): unknown {
  if (method === 'POST' && path === '/v1/init') {
    const request = parseBody(text) as unknown as HandShake;
    if (!isGenuine(request))
      throw new Refusal(401, {
        error: 'AUTH_KEY',
        error_description: 'The authentication key does not fit the request.',
      });
    const appToken = newToken();
    world.devices.set(appToken, { key: request.deviceId });
    return { appAuthToken: appToken, versionNumber: world.latestVersion };
  }

  if (method === 'POST' && path === '/v1/push/register') {
    // A missing header becomes the text "undefined" and is refused like an unknown token.
    const device = world.devices.get(String(headers['app-auth-code']));
    const { deviceId } = parseBody(text);
    if (!device || device.key !== deviceId)
      throw new Refusal(401, {
        error: 'APP_TOKEN',
        error_description: 'The app token does not belong to this phone.',
      });
    return { status: 'REGISTERED' };
  }

  throw new Refusal(404, { error: 'PATH', error_description: `The gateway has no ${path}.` });
}

/**
 * The phone encrypts three values joined without a separator: for 'd1', '1700' and 'app' the
 * decrypted text must be 'd11700app'.
 */
function isGenuine({ deviceId, channelTimestamp, appId, authKey }: HandShake): boolean {
  try {
    const key = { key: loadKeys().gateway, padding: constants.RSA_PKCS1_PADDING };
    const plain = privateDecrypt(key, Buffer.from(authKey, 'base64')).toString();
    return Boolean(deviceId) && plain === deviceId + channelTimestamp + appId;
  } catch {
    // A missing or malformed key makes the decoding or decrypting throw, and counts as a wrong
    // one, so the caller answers 401.
    return false;
  }
}
