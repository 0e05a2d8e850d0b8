import type { Call } from './operation.ts';
import { newToken } from './world.ts';

/** The code that "arrives" on every phone. */
export const tac = '123456';

/** What the app sends with a submit as the proof of its TAC. */
export interface AuthContext {
  authType?: { otp?: string; handleId?: string; transactionTimestamp?: string };
  trxType?: string;
}

/** What a submit carries: the validated record and everything that came with its validation. */
export interface Submit<Result = unknown> {
  result: Result;
  authContext?: AuthContext;
  activeTokenList: { trxType: string; activeTokenTypes: string[] };
  trxToken: string;
  trxTimestamp: string;
}

/** Sends a TAC; the reply is what the app's TAC box shows and sends back. */
export function sendTac({ world }: Pick<Call, 'world'>, mobileNumber: string) {
  const handleId = newToken();
  const transactionTimestamp = new Date().toISOString();
  world.tacs.set(handleId, transactionTimestamp);
  return { mobileNo: mobileNumber.replace(/.(?=.{4})/g, '*'), handleId, transactionTimestamp };
}

/** Refuses a TAC that is wrong, was never sent or was used before. */
export function checkTac(
  { world, refusal }: Pick<Call, 'world' | 'refusal'>,
  context: AuthContext | undefined,
): void {
  const { otp, handleId = '', transactionTimestamp } = context?.authType ?? {};
  const sentAt = world.tacs.get(handleId);
  if (otp !== tac || !sentAt || sentAt !== transactionTimestamp)
    throw refusal(400, 'TAC', 'The TAC is not valid.', 'TAC tidak sah.');
  world.tacs.delete(handleId);
}

/** The TAC kinds of a transaction: `true` for one that asks for a TAC. */
export const activeTokens = (trxType: string, needsTac = true) => ({
  trxType,
  activeTokenTypes: needsTac ? ['SMS'] : [],
});

/** The reply of a transaction's validation. Its submit comes back to `confirmed`. */
export function validated<Result>(
  { world }: Pick<Call, 'world'>,
  trxType: string,
  result: Result,
  needsTac = true,
): Submit<Result> {
  const trxToken = newToken();
  const trxTimestamp = new Date().toISOString();
  world.openTransactions.set(trxToken, { timestamp: trxTimestamp, needsTac, result });
  return { result, activeTokenList: activeTokens(trxType, needsTac), trxToken, trxTimestamp };
}

/** Checks a submit against its validation and gives the record that was validated. It works once. */
export function confirmed<Result>(
  call: Pick<Call<Submit<Result>>, 'world' | 'refusal' | 'requestBody'>,
): Result {
  const { trxToken, trxTimestamp, authContext } = call.requestBody;
  const open = call.world.openTransactions.get(trxToken);
  if (!open || open.timestamp !== trxTimestamp)
    throw call.refusal(
      400,
      'TRANSACTION',
      'This transaction is no longer open. Please start again.',
      'Transaksi ini telah tamat. Sila mula semula.',
    );
  if (open.needsTac) checkTac(call, authContext);
  call.world.openTransactions.delete(trxToken);
  return open.result as Result;
}
