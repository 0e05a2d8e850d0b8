import { DebitingAccountModel } from '@core/tables/models';

/** The account that money leaves from, as it is named where it is chosen and where it is confirmed. */
export const payerLines = (account: DebitingAccountModel): (string | undefined)[] => [
  account.accNickName || account.accLabel,
  account.accHolderName,
  account.accNo,
];

/** The same by its label, whatever nickname it has. */
export const payerLinesByLabel = (account: DebitingAccountModel): (string | undefined)[] =>
  payerLines({ ...account, accNickName: undefined });

/** An account of the lists that name it by its type. */
export const accountLinesByType = (account: {
  accTypeDesc?: string;
  accHolderName?: string;
  accNumber?: string;
}): (string | undefined)[] => [account.accTypeDesc, account.accHolderName, account.accNumber];
