/*
 * Checks that accounts are split by type, that the children's amounts are added up, and that a
 * summary without accounts still gives both sections.
 */
import { accountSections } from './account-sections';
import { AccountSummaryItemModel } from './accounts.records';

const account = (accType: string, amount: number | string): AccountSummaryItemModel => ({
  accRelId: `${accType}/${amount}`,
  accType,
  accNumber: '',
  accHolderName: '',
  currencyCode: 'MYR',
  amount,
});

it('sorts the accounts of the first group by kind and adds up the children', () => {
  const [mine, sons, daughters, other] = [
    account('PA', 500),
    account('TA', '10.10'),
    account('TA', 20.2),
    account('FD', 9000),
  ];
  // The second group repeats an account of 10.10. The total stays 30.30, from '10.10' as text and
  // 20.2 as a number; counting both groups would give 40.40.
  const groups = [{ accountList: [sons, mine, other, daughters] }, { accountList: [mine, sons] }];
  expect(accountSections({ groups })).toMatchObject([
    { accounts: [mine] },
    { accounts: [sons, daughters], total: '30.30' },
  ]);
});

it('has two empty sections when there is no account', () => {
  for (const summary of [{}, { groups: [] }, { groups: [{}] }])
    expect(accountSections(summary)).toMatchObject([
      { accounts: [] },
      { accounts: [], total: '0.00' },
    ]);
});
