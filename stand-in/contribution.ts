/** Money that a depositor gives to the fund: a qurban, a sadaqah. */
import { changeBalance } from './accounts.ts';
import type { DepositorCall } from './operation.ts';
import type { Account, Transaction } from './world.ts';

/** The account that a request names, if he may pay from it. */
export function payingAccount(
  { depositor, refusal }: DepositorCall,
  named: { accNo?: string } | undefined,
): Account {
  const from = depositor.accounts.find(
    ({ type, number }) => type === 'PA' && number === named?.accNo,
  );
  if (!from)
    throw refusal(400, 'ACCOUNT', 'The debiting account is not valid.', 'Akaun debit tidak sah.');
  return from;
}

/** Takes the money and tells how that ended. It fails when the balance has shrunk since the validation. */
export function contribute(
  { record, text }: DepositorCall,
  from: Account,
  payment: Pick<Transaction, 'type' | 'description' | 'amount' | 'toName' | 'details' | 'history'>,
) {
  const isCovered = payment.amount <= from.balance;
  if (isCovered) changeBalance(from, -payment.amount);
  const [errorCode, errorMsg] = ['E51', text('Insufficient balance.', 'Baki tidak mencukupi.')];
  const { status, reference, at } = record({
    ...payment,
    ...(!isCovered && {
      history: { ...payment.history, transactionHistory: { errorCode, errorMsg } },
    }),
    status: isCovered ? 'S' : 'F',
    fromAccount: from.number,
  });
  return {
    currentBalance: { amount: from.balance, currencyCode: 'MYR' },
    userTransactionHistory: {
      status,
      refNo: reference,
      createdOn: at,
      ...(!isCovered && { exceptionId: errorCode, exceptionMsg: errorMsg }),
    },
  };
}
