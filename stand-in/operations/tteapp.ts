import { changeBalance, checkFunds, payingAccounts } from '../accounts.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirmed, validated } from '../tac.ts';

declare module '../world.ts' {
  interface Depositor {
    /** His accounts at banks. */
    bankAccounts: { bankCode: string; accountNo: string }[];
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) depositor.bankAccounts = [];
  depositors.aminah.bankAccounts = [
    { bankCode: 'SERI', accountNo: '5140123456' },
    { bankCode: 'AMAN', accountNo: '12034020056789' },
  ];
};

const bankList = [
  { bankCode: 'SERI', bankName: 'Bank Seri', bankAccountSize: '10,12', serviceCharges: 2 },
  { bankCode: 'CEMP', bankName: 'Bank Cempaka', bankAccountSize: '12', serviceCharges: 0.5 },
  { bankCode: 'AMAN', bankName: 'Bank Amanah Rakyat Islamic Berhad', bankAccountSize: '14' },
];

interface Application {
  fromAccount: { accNo: string };
  selectedBank: { bankCode: string; bankName: string };
  amount: number;
  receiverBankAcctNo: string;
  receiverICNo: string;
  receiverName: string;
  reason: string;
  totalAmount: number;
}

/** Refuses money for somebody else, and more than there is. */
function check(call: DepositorCall, application: Application) {
  const { depositor, refusal } = call;
  const { fromAccount, selectedBank, receiverBankAcctNo, receiverICNo, amount } = application;
  const from = depositor.accounts.find(({ number }) => number === fromAccount.accNo);
  const bank = bankList.find(({ bankCode }) => bankCode === selectedBank.bankCode);
  if (!from || !bank?.bankAccountSize.split(',').includes(String(receiverBankAcctNo.length)))
    throw refusal(400, 'ACCOUNT', 'The bank account is not valid.', 'Akaun bank tidak sah.');
  if (receiverICNo !== depositor.identityNumber)
    throw refusal(
      400,
      'MYKAD',
      'The bank account must be in your own name.',
      'Akaun bank mestilah atas nama anda sendiri.',
    );
  const serviceCharges = bank.serviceCharges ?? 0;
  const totalAmount = Math.round((amount + serviceCharges) * 100) / 100;
  checkFunds(call, from, totalAmount);
  return { from, serviceCharges, totalAmount };
}

export default {
  'GET /v1/transaction/tteapp/init': loggedIn(({ depositor }) => ({
    accounts: payingAccounts(depositor),
    idNo: depositor.identityNumber,
    bankList,
    registeredBankList: depositor.bankAccounts,
  })),

  'POST /v1/transaction/tteapp/activetokenlist': fullyLoggedIn<{ result: Application }>((call) => {
    const { result } = call.requestBody;
    const { serviceCharges, totalAmount } = check(call, result);
    const selectedBank = { ...result.selectedBank, serviceCharges };
    return validated(call, 'TT_APPLICATION', { ...result, selectedBank, totalAmount });
  }),

  'PUT /v1/transaction/tteapp/confirm': fullyLoggedIn<Submit<Application>>((call) => {
    const tteAppInfo = confirmed(call);
    const { from, serviceCharges, totalAmount } = check(call, tteAppInfo);
    const { amount, selectedBank, receiverBankAcctNo, receiverName } = tteAppInfo;
    changeBalance(from, -totalAmount);
    const { at, reference, status } = call.record({
      type: 's-tt-app',
      description: call.text('eTelegraphic Transfer', 'Pindahan eTelegrafik'),
      status: 'S',
      amount,
      fromAccount: from.number,
      toAccount: receiverBankAcctNo,
      toName: receiverName,
      details: { beneBank: selectedBank.bankName },
      history: {
        tteAppHistory: {
          toBankName: selectedBank.bankName,
          toAccNo: receiverBankAcctNo,
          recipientIC: tteAppInfo.receiverICNo,
          recipientName: receiverName,
          serviceCharge: serviceCharges,
          totalAmount,
          reason: tteAppInfo.reason,
        },
      },
    });
    return {
      result: {
        tteAppInfo,
        currentBalance: { amount: from.balance, currencyCode: 'MYR' },
        userTransactionHistory: { status, refNo: reference, createdOn: at },
      },
    };
  }),

  'POST /v1/transaction/tteapp/download': loggedIn<{
    tteAppInfo: Application & { serviceCharges: number };
    userTransactionHistory: { refNo: string };
  }>(({ requestBody: { tteAppInfo, userTransactionHistory } }) =>
    receipt([
      'eTelegraphic Transfer',
      `Reference ${userTransactionHistory.refNo}`,
      `From ${tteAppInfo.fromAccount.accNo}`,
      `To ${tteAppInfo.selectedBank.bankName} ${tteAppInfo.receiverBankAcctNo}`,
      `MYR ${tteAppInfo.amount.toFixed(2)}, service charge MYR ${tteAppInfo.serviceCharges.toFixed(2)}`,
    ]),
  ),
} satisfies Operations;
