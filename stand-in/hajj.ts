/** What the hajj services' operations share. */
import type { DepositorCall } from './operation.ts';
import type { Account, Depositor } from './world.ts';

export const season = { hijri: '1448', gregorian: '2027' };

/** Whom a request is about. */
export interface Enquiry {
  accNo?: string;
  idNo?: string;
}

/** A child's number is made up from that of its account. */
export const identityOf = (account: Account, owner: Depositor): string =>
  account.type === 'PA' ? owner.identityNumber : `15061210${account.number.slice(-4)}`;

/** The account of an enquiry, which must be one of the depositor's, with his own identity number. */
export function enquiredAccount(
  { depositor, refusal }: DepositorCall,
  { accNo, idNo }: Enquiry,
): Account {
  const account = depositor.accounts.find(({ number }) => number === accNo);
  if (!account || idNo !== depositor.identityNumber)
    throw refusal(400, 'ACCOUNT', 'The account is not valid.', 'Akaun tidak sah.');
  return account;
}

/** "31/05/2027" */
export const dayText = (iso: string): string =>
  new Date(iso).toLocaleDateString('en-GB', { timeZone: 'Asia/Kuala_Lumpur' });
