import assert from 'node:assert/strict';
import type { AddressInfo } from 'node:net';
import { after, before, test } from 'node:test';
import { Phone, type Request, encryptField } from './phone.ts';
import { createStandIn } from './server.ts';

const server = createStandIn('no-app');
let address = '';

before(async () => {
  await new Promise<void>((resolve) => server.listen(0, resolve));
  address = `http://localhost:${(server.address() as AddressInfo).port}`;
});
after(() => server.close());

const start = () => new Phone(address).start();

void test('a request that keeps to the protocol is answered, any other is refused', async () => {
  const phone = await start();
  await phone.logIn('aminah');
  const tac = 'POST /v1/transaction/request-tac';
  const inquiry = 'GET /v1/common/user/inquiry';
  const header = (name: string, value: string) => (request: Request) => {
    request.headers[name] = value;
  };
  const stamped = (change: string) => (request: Request) => {
    request.body = request.body?.replace(/"channelTime":"[^"]*"/, change);
  };

  const cases: [string, string, number, string | undefined, ((request: Request) => void)?][] = [
    ['signed', tac, 200, undefined],
    ['without a body', inquiry, 200, undefined],
    ['wrong signature', tac, 401, 'SIGNATURE', header('Channel-Auth-Code', 'A'.repeat(43) + '=')],
    ['no signature', tac, 401, 'SIGNATURE', header('Channel-Auth-Code', '')],
    ['signature without a body', inquiry, 400, 'SIGNATURE', header('Channel-Auth-Code', 'x')],
    [
      'altered body',
      tac,
      401,
      'SIGNATURE',
      (request) => (request.body = request.body?.replace('SMS', 'SMT')),
    ],
    ['no stamp', tac, 400, 'STAMP', stamped('"channelTime":null')],
    ['old stamp', tac, 400, 'STAMP', stamped('"channelTime":"2020-01-01T00:00:00.000Z"')],
    ['missing header', inquiry, 400, 'HEADERS', ({ headers }) => delete headers['App-Auth-Code']],
    ['unknown language', inquiry, 400, 'HEADERS', header('accept-language', 'en-GB')],
    ['other content', tac, 400, 'HEADERS', header('Content-Type', 'text/plain')],
    ['unknown app token', inquiry, 401, 'APP_TOKEN', header('App-Auth-Code', 'x')],
    ['dead token', inquiry, 401, 'SESSION', header('Authorization', 'Bearer x')],
    ['no login', inquiry, 401, 'LOGIN', header('Authorization', (await start()).authorization)],
  ];
  for (const [name, operation, status, error, tamper] of cases) {
    const reply = await phone.call(operation, { otpType: 'SMS' }, tamper);
    assert.deepEqual([reply.status, reply.body.error], [status, error], name);
  }
});

void test('the gateway refuses an authentication key that does not fit', async () => {
  const phone = new Phone(address);
  const wrong = await phone.shakeHands((proof) => proof + 'x');
  assert.deepEqual([wrong.status, wrong.body.appAuthToken], [401, undefined]);
  assert.equal((await phone.shakeHands()).status, 200);
});

void test('a login gives a session that ends with its log-out', async () => {
  const phone = await start();
  phone.world.depositors.aminah.password = 'Changed#1';
  assert.equal((await phone.logIn('aminah')).status, 200);
  assert.equal((await phone.call('GET /v1/common/user/inquiry')).body.displayName, 'Aminah');
  assert.equal((await phone.call('DELETE /v1/common/logout-summary')).status, 200);
  assert.equal((await phone.call('GET /v1/common/user/inquiry')).status, 401);
});

void test('a wrong password can be put right; an inactive login says so', async () => {
  const phone = await start();
  const { aminah, hakim } = phone.world.depositors;
  const secureWord = await phone.call('POST /v1/public/secure-word', {
    username: encryptField(aminah.userName ?? ''),
  });
  const logIn = (password: string) =>
    phone.call('POST /v1/oauth/token', {
      grant_type: 'ibs_credential',
      authId: secureWord.body.authId,
      password: encryptField(password),
    });
  assert.equal((await logIn('Wrong#123')).body.error, 'PASSWORD');
  assert.equal((await logIn(aminah.password ?? '')).body.scope, 'full');
  // The login is used up.
  assert.equal((await logIn(aminah.password ?? '')).body.error, 'PASSWORD');

  assert.ok(hakim.inactive);
  assert.match(String((await phone.logIn('hakim')).body.internal_description), /^\[USRSTA008\]/);
});

void test('a biometric login gives a quick session, and only on the phone that was set up', async () => {
  const phone = await start();
  const logIn = (deviceSecret: string) =>
    phone.call('POST /v1/oauth/token', {
      grant_type: 'touchid_login',
      deviceKey: phone.key,
      deviceSecret: encryptField(deviceSecret),
    });
  assert.equal((await logIn('secret')).body.error, 'DEVICE');
  phone.world.depositors.aminah.deviceSecrets[phone.key] = 'secret';
  assert.equal((await logIn('other')).body.error, 'DEVICE');
  const { scope, access_token } = (await logIn('secret')).body;
  assert.equal(scope, 'quick');
  phone.authorization = `Bearer ${String(access_token)}`;
  assert.equal((await phone.call('GET /v1/common/user/inquiry')).status, 200);
  assert.equal((await phone.call('POST /v1/transaction/request-tac', {})).status, 403);
});
