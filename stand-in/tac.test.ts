/*
 * Takes one transaction from its validation to a confirmed submit, all in one world. The order
 * matters: the refused attempts come first and must leave both the TAC and the transaction open
 * for the good one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { refusalIn } from './operation.ts';
import { type Submit, checkTac, confirmed, sendTac, tac, validated } from './tac.ts';
import { worldOf } from './worlds.ts';

const call = { world: worldOf('tac'), refusal: refusalIn('en') };

void test('a TAC confirms its transaction once', () => {
  const { mobileNo, ...sent } = sendTac(call, '0125550188');
  assert.equal(mobileNo, '******0188');
  const submit = {
    ...validated(call, 'TRF', { amount: 5 }),
    authContext: { authType: { otp: tac, ...sent } },
  };
  const send = (requestBody: Submit) => confirmed({ ...call, requestBody });

  assert.throws(() => send({ ...submit, authContext: undefined }), /TAC/);
  const wrong = { authType: { ...submit.authContext.authType, otp: '000000' } };
  assert.throws(() => send({ ...submit, authContext: wrong }), /TAC/);
  // The server goes by what it validated, whatever comes back.
  assert.deepEqual(send({ ...submit, result: { amount: 5000 } }), { amount: 5 });
  // The spent transaction token is refused before the TAC is looked at, so the TAC needs a check
  // of its own below.
  assert.throws(() => send(submit), /no longer open/);
  assert.throws(() => checkTac(call, submit.authContext), /TAC/);
});
