/*
 * Gives an account's three lines in a select; an empty nickname, like a missing one, falls back to
 * the product type, then the type's description.
 */
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { Lines } from '@shared/form/select.component';

export const accountLines: Lines<AccountSummaryItemModel> = (account) => [
  account.accNickName || account.productType || account.accTypeDesc,
  account.accHolderName,
  account.accNumber,
];
