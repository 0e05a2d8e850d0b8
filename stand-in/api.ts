import { constants, createHmac, privateDecrypt } from 'node:crypto';
import { features } from './features.ts';
import { type Incoming, parseBody } from './gateway.ts';
import { loadKeys } from './keys.ts';
import {
  type Call,
  type DepositorCall,
  type Operation,
  type Refuse,
  refusalIn,
} from './operation.ts';
import {
  type Device,
  type Session,
  type World,
  newReference,
  newToken,
  sessionLife,
} from './world.ts';

/** These two go out before, or without, a key that the server knows. */
const unsigned = ['/v1/public/init', '/fpx/download'];

/** Asked as soon as the app starts, before it has a token: whoever comes back from his bank. */
const early = /^\/fpx\/info\//;

/** All that is left to a depositor whose password has expired. */
const changeOfPassword = /changepassword|request-tac|logout-summary/;

const operations = new Map<string, { pattern: RegExp; operation: Operation }>();

for (const { file, default: own } of features) {
  for (const [name, operation] of Object.entries(own)) {
    // Two features may not claim the same name; the clash stops the module from loading instead of
    // letting the later one win.
    if (operations.has(name)) throw new Error(`${file}: "${name}" has an operation already.`);
    // Each `:name` becomes a named group that ends at the next slash: `GET /a/:id` matches `GET
    // /a/7` with `id` 7, but not `GET /a/7/b`.
    const pattern = new RegExp(`^${name.replace(/:(\w+)/g, '(?<$1>[^/]+)')}$`);
    operations.set(name, { pattern, operation });
  }
}

function find(name: string): { operation: Operation; path: Record<string, string> } | undefined {
  // A literal name wins over a pattern wherever it stands in the table, so `GET /a/list` is not
  // taken for an `:id`.
  const exact = operations.get(name);
  if (exact) return { operation: exact.operation, path: {} };
  // Among patterns the first one registered wins. Names without parameters yield no groups and are
  // passed over here. Values are decoded after the match, so an encoded slash can be part of one.
  for (const { pattern, operation } of operations.values()) {
    const groups = pattern.exec(name)?.groups;
    if (groups)
      return {
        operation,
        path: Object.fromEntries(
          Object.entries(groups).map(([key, value]) => [key, decodeURIComponent(value)]),
        ),
      };
  }
  return undefined;
}

/** Answers one call of the API, after the checks that the fund's own server makes. */
export async function answerApi(incoming: Incoming, world: World): Promise<unknown> {
  const { method, path, query, headers } = incoming;
  // Settled before the headers are checked, because the refusals need it; whatever is not `en-US`
  // counts as Malay.
  const language = headers['accept-language'] === 'en-US' ? 'en' : 'bm';
  const refusal = refusalIn(language);

  const found = find(`${method} ${path}`);
  if (!found) throw refusal(404, 'OPERATION', `There is no operation ${method} ${path}.`);
  const { needs, handle } = found.operation;

  // The three codes only have to be present here, even if empty; their values are judged by the
  // steps below.
  const isComplete =
    headers['content-type'] === 'application/json' &&
    /^(en-US|ms-MY)$/.test(String(headers['accept-language'])) &&
    ['authorization', 'app-auth-code', 'channel-auth-code'].every((name) => name in headers);
  if (!isComplete) throw refusal(400, 'HEADERS', 'A header is missing or has a wrong value.');

  // The exception for early calls gives a device without an id, so a signed body can't pass with
  // it.
  const device =
    world.devices.get(String(headers['app-auth-code'])) ??
    (early.test(path) ? { key: '' } : undefined);
  if (!device) throw refusal(401, 'APP_TOKEN', 'The app token is not known.');

  const body = checkBody(incoming, device, refusal);

  // Null and undefined differ: null is the app's own credential, which gets through to operations
  // that need nothing, while undefined is refused at once.
  const session = findSession(String(headers.authorization), world);
  if (session === undefined)
    throw refusal(
      401,
      'SESSION',
      'Your session has ended. Please log in again.',
      'Sesi anda telah tamat. Sila log masuk semula.',
    );
  if (!session && needs !== 'nothing')
    throw refusal(401, 'LOGIN', 'Please log in first.', 'Sila log masuk dahulu.');
  if (session?.scope === 'quick' && needs === 'full login')
    throw refusal(
      403,
      'FULL_LOGIN',
      'Please log in with your password.',
      'Sila log masuk dengan kata laluan.',
    );
  // Operations that need no login stay open, and so do the paths for changing the password;
  // otherwise the depositor could never get out of this state.
  if (session?.depositor.passwordExpired && needs !== 'nothing' && !changeOfPassword.test(path))
    throw refusal(
      308,
      'PASSWORD_EXPIRED',
      'Your password has expired. Please change it.',
      'Kata laluan anda telah tamat tempoh. Sila tukar kata laluan.',
      { data: { location: 'CHANGE_PASSWORD' } },
    );

  // The session's entries are added only where there is one. The checks above make sure of it for
  // every operation with a need, which is what the cast below relies on.
  const call: Call = {
    ...body,
    path: found.path,
    query,
    language,
    world,
    device,
    decrypt: (hex) => decrypt(hex, refusal),
    text: (english, malay) => (language === 'en' ? english : malay),
    refusal,
    ...(session && { session, depositor: session.depositor, record: recorder(session) }),
  };
  return (await handle(call as DepositorCall<never>)) ?? {};
}

/** Checks the stamp and the signature, which only requests with a body have. */
function checkBody(
  { method, path, headers, text }: Incoming,
  device: Device,
  refusal: Refuse,
): Pick<Call, 'requestHeader' | 'requestBody'> {
  const signature = headers['channel-auth-code'];
  const hasBody = method === 'POST' || method === 'PUT';
  // The header must be there but empty on requests without a body and on the unsigned paths.
  if ((!hasBody || unsigned.includes(path)) && signature !== '')
    throw refusal(400, 'SIGNATURE', 'This request goes without a signature.');
  if (!hasBody) return { requestHeader: { deviceId: '', channelTime: '' }, requestBody: undefined };

  const body = parseBody(text) as { requestHeader?: Call['requestHeader']; requestBody?: unknown };
  const { requestHeader } = body;
  // A test's clock may run ahead, so only old stamps are refused.
  const isFresh = Date.now() - Date.parse(requestHeader?.channelTime ?? '') < 300_000;
  // A stamp may be up to five minutes old: four minutes pass, six do not. A missing or unreadable
  // time becomes NaN, for which the comparison is false, so it is refused too.
  if (!requestHeader?.deviceId || !isFresh)
    throw refusal(400, 'STAMP', 'The request has no fresh stamp.');

  // The signature covers the text exactly as it arrived, followed by the stamp's time. Parsing and
  // writing the JSON anew could change the text and break the match.
  const isSigned =
    requestHeader.deviceId === device.id &&
    signature === sign(text + requestHeader.channelTime, device);
  if (!isSigned && !unsigned.includes(path))
    throw refusal(401, 'SIGNATURE', 'The signature does not fit the request.');
  // Some requests wrap their content in `requestBody`; for others the whole record, stamp
  // included, is handed on.
  return { requestHeader, requestBody: 'requestBody' in body ? body.requestBody : body };
}

const recorder =
  (session: Session): DepositorCall['record'] =>
  (transaction) => {
    // The server's own values come last, so a transaction can't bring its own id, time or
    // reference.
    const kept = {
      ...transaction,
      id: newToken(),
      at: new Date().toISOString(),
      reference: newReference(),
    };
    // Both lists hold the same object, so a later change shows in both. The session's list runs
    // from old to new, the depositor's from new to old.
    session.transactions.push(kept);
    session.depositor.transactions.unshift(kept);
    return kept;
  };

export const sign = (text: string, { hashKey }: Pick<Device, 'hashKey'>): string =>
  createHmac('sha256', hashKey ?? '')
    .update(text)
    .digest('base64');

/** The session that a credential stands for: null for the app's own, nothing when it is not valid. */
function findSession(authorization: string, world: World): Session | null | undefined {
  if (authorization === loadKeys().authorization) return null;
  const session = world.sessions.get(authorization.replace(/^Bearer /, ''));
  // `sessionLife` is in seconds, the clock in milliseconds. Age counts from `startedAt`, and this
  // check does not extend it.
  return session && Date.now() - session.startedAt < sessionLife * 1000 ? session : undefined;
}

function decrypt(hex = '', refusal: Refuse): string {
  // 512 hex digits are 256 bytes, one block of a 2048-bit RSA key. An absent or shorter value is
  // refused here and never reaches `privateDecrypt`.
  if (!/^[\da-f]{512}$/i.test(hex))
    throw refusal(400, 'ENCRYPTION', 'A field did not arrive encrypted.');
  const key = { key: loadKeys().api, padding: constants.RSA_PKCS1_PADDING };
  return privateDecrypt(key, Buffer.from(hex, 'hex')).toString();
}
