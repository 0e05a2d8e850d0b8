import assert from 'node:assert/strict';
import type { AddressInfo } from 'node:net';
import { after, before, test } from 'node:test';
import { readAccessList } from './access.ts';
import { Phone } from './phone.ts';
import { createStandIn } from './server.ts';

const server = createStandIn('no-app');
// Port 0 lets the system pick a free one, which the test reads from `server.address()`.
before(() => new Promise<void>((resolve) => server.listen(0, resolve)));
after(() => server.close());

void test('a service that a depositor has closed is refused to him and stays closed', async () => {
  const { port } = server.address() as AddressInfo;
  const phone = await new Phone(`http://localhost:${port}`).start();
  await phone.logIn('aminah');
  const access = '/v1/enquiry/accessibleFunctions';
  const enter = async (serviceId: string) =>
    (await phone.call(`POST ${access}/validate`, { serviceId })).body.error;
  const update = async (text: string) =>
    (await phone.call(`POST ${access}/accessible-services-disable`, { accessibleFunctions: text }))
      .body.error;

  const { accessibleFunctions } = (await phone.call('GET /v1/enquiry/dashboard/get-user-info'))
    .body;
  // Kept as it arrived, to be sent back later as the attempt to reopen the service.
  const opened = String(accessibleFunctions);
  const closed = readAccessList(opened).map((record) =>
    record.serviceId === 's-sendMoney' ? { ...record, enableFlag: false } : record,
  );
  assert.equal(await enter('s-sendMoney'), undefined);
  assert.equal(await update(JSON.stringify(closed)), undefined);
  assert.equal(await enter('s-sendMoney'), 'ACCESS');
  assert.equal(await enter('s-fpx'), undefined);

  assert.equal(await update(opened), 'DAILY_LIMIT');
  // Lifts the daily limit in the server's own data; otherwise it would hide the second reason for
  // a refusal.
  phone.world.depositors.aminah.accessChangedOn = null;
  assert.equal(await update(opened), 'ACCESS');
  assert.equal(await enter('s-sendMoney'), 'ACCESS');
});
