/*
 * Gives the summary of the depositor's accounts and the details of one. The summary hands out
 * `accRelId` from `relationOf`, and the second call takes that value back in its path to find the
 * account again.
 */
import { relationOf } from '../accounts.ts';
import { notHis, transactionsOf, typeName } from '../ledger.ts';
import { type DepositorCall, type Operations, loggedIn } from '../operation.ts';
import type { Account } from '../world.ts';

const describe = (account: Account, call: DepositorCall) => ({
  accType: account.type,
  accTypeDesc: typeName(account, call),
  accNumber: account.number,
  accHolderName: account.holder,
  accNickName: account.nickname,
  currencyCode: 'MYR',
  amount: account.balance,
});

export default {
  'GET /v1/enquiry/accounts/summary': loggedIn((call) => ({
    groups: [
      {
        accountList: call.depositor.accounts.map((account) => ({
          ...describe(account, call),
          accRelId: relationOf(account),
        })),
      },
    ],
  })),

  'GET /v1/enquiry/accounts/:relation': loggedIn((call) => {
    const { depositor, path, query } = call;
    const account = depositor.accounts.find((one) => relationOf(one) === path.relation);
    // An unknown relation and a wrong type get the same refusal.
    if (!account || account.type !== query.get('t')) throw notHis(call);
    // Undefined for an account without transactions, whose date then falls back to the last login.
    const last = transactionsOf(call, account).at(0);
    return {
      ...describe(account, call),
      accStatus: 'ACT',
      date: last?.at ?? depositor.lastLogin,
    };
  }),
} satisfies Operations;
