/*
 * Turns an account summary into two sections by filtering on the account type, and adds up the
 * amounts of the second.
 */
import { moneyText, sumAmounts } from '@shared/text/money';
import { AccountSummaryItemModel, AccountSummaryModel } from './accounts.records';

export interface AccountSection {
  /** Dictionary keys. */
  title: string;
  none: string;
  accounts: AccountSummaryItemModel[];
  /**
   * Set for the children's section only.
   */
  total?: string;
}

/** The accounts as the overview groups them: the user's own, and the children's with their total. */
export function accountSections({ groups }: AccountSummaryModel): AccountSection[] {
  // Later groups are not read. A missing group or list counts as empty, so both sections are still
  // returned, the second with a total of 0.00.
  const accounts = groups?.[0]?.accountList ?? [];
  const trusteeAccounts = accounts.filter(({ accType }) => accType === 'TA');
  return [
    {
      title: 'SECURE.MY_ACCOUNTS.SUMMARY.PRIMARY_ACCOUNT',
      none: 'SECURE.MY_ACCOUNTS.SUMMARY.NO_PRIMARY_ACCOUNT_FOUND',
      accounts: accounts.filter(({ accType }) => accType === 'PA'),
    },
    {
      title: 'SECURE.MY_ACCOUNTS.SUMMARY.TRUSTEE_ACCOUNT',
      none: 'SECURE.MY_ACCOUNTS.SUMMARY.NO_TRUSTEE_ACCOUNT_FOUND',
      accounts: trusteeAccounts,
      total: moneyText(sumAmounts(trusteeAccounts.map(({ amount }) => amount))),
    },
  ];
}
