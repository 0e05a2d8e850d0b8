/*
 * Sums up the movements of one account as deposits, withdrawals and profit, with each one's share
 * of the total, for a dashboard. The first call lists the accounts with the identity number that
 * the second one expects back.
 */
import { movementsOf, notHis, ownAccount, toCents, typeName } from '../ledger.ts';
import { type Operations, loggedIn } from '../operation.ts';

export default {
  'GET /v1/enquiry/transaction-dashboard/init': loggedIn((call) => ({
    accounts: call.depositor.accounts.map((account) => ({
      accTypeDesc: typeName(account, call),
      accHolderName: account.holder,
      accNumber: account.number,
      icNo: call.depositor.identityNumber,
    })),
  })),

  'POST /v1/enquiry/transaction-dashboard/getSummarizedData': loggedIn<{
    accNo: string;
    icNo: string;
  }>((call) => {
    const { requestBody, depositor, text } = call;
    const account = ownAccount(call, requestBody.accNo);
    if (requestBody.icNo !== depositor.identityNumber) throw notHis(call);
    const sums = { Deposit: 0, Withdraw: 0, AK: 0 };
    // Profit has its own sum whatever its sign, so it is not counted as a deposit. Amounts are
    // added without their sign.
    for (const { type, change } of movementsOf(call, account))
      sums[type === 's-profit' ? 'AK' : change > 0 ? 'Deposit' : 'Withdraw'] += Math.abs(change);
    const total = sums.Deposit + sums.Withdraw + sums.AK;
    const category = (displayLabel: keyof typeof sums, name: string) => ({
      displayLabel,
      name,
      amount: toCents(sums[displayLabel]),
      percentage: String(total && toCents((100 * sums[displayLabel]) / total)),
    });
    return {
      currentBalance: account.balance,
      kxAKRate: '3.25',
      statisticalDataList: [
        category('Deposit', text('Deposits', 'Simpanan')),
        category('Withdraw', text('Withdrawals', 'Pengeluaran')),
        category('AK', text('Profit Distribution', 'Agihan Keuntungan')),
      ],
    };
  }),
} satisfies Operations;
