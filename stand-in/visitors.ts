import type { Call } from './operation.ts';
import { type Depositor, type Visitor, newToken } from './world.ts';

type Context = Pick<Call, 'world' | 'refusal'>;

const wrongDetails = ({ refusal }: Context) =>
  refusal(
    400,
    'DETAILS',
    'The details do not match our records.',
    'Butiran tidak sepadan dengan rekod kami.',
  );

/** Who saves with the fund under an identity number and an account of his own. */
export function findDepositor(call: Context, idNo: string, accountNo: string): Depositor {
  const depositor = Object.values(call.world.depositors).find(
    ({ identityNumber, accounts }) =>
      identityNumber === idNo &&
      accounts.some(({ type, number }) => type === 'PA' && number === accountNo),
  );
  if (!depositor) throw wrongDetails(call);
  return depositor;
}

export function checkMobileNumber(call: Context, depositor: Depositor, mobileNo: string): void {
  if (depositor.mobileNumber !== mobileNo) throw wrongDetails(call);
}

/** Lets a visitor in; the token stands for him from now on. */
export function admit({ world }: Context, visitor: Visitor): string {
  const tokenId = newToken();
  world.visitors.set(tokenId, visitor);
  return tokenId;
}

/** The visitor of a token, if he has got as far as this call needs. */
export function findVisitor(call: Context, tokenId: string, proven: Visitor['proven']): Visitor {
  const visitor = call.world.visitors.get(tokenId);
  if (visitor?.proven !== proven)
    throw call.refusal(400, 'STEP', 'Please start again.', 'Sila mula semula.');
  return visitor;
}
