import { type DepositorCall, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirm, validated } from '../tac.ts';
import { type Account, type Depositor, type World, changeBalance } from '../world.ts';

interface Transfer {
  debitingAccount: { accNo: string };
  creditingAccount: { toAcc: string; creditingType: 'own' | 'open' | 'favourite' };
  localAmount: { amount: number };
  recipientReference: string;
  transferEventType: string;
  schedule: { repeatType?: 'w' | 'f' | 'm'; occurrence?: number; startDate: string };
  [member: string]: unknown;
}

const debiting = (account: Account) => ({
  accNo: account.number,
  accNickName: account.nickname,
  accLabel: 'KX-i',
  accHolderName: account.holder,
  accBal: account.balance,
  currencyCode: 'MYR',
});

const crediting = (account: Account, creditingType: string, label: string) => ({
  toAcc: account.number,
  toAccLabel: label,
  toAccountName: account.holder,
  toAccHolderName: account.holder,
  creditingType,
  currencyCode: 'MYR',
});

const accountsOf = (world: World): { account: Account; owner: Depositor }[] =>
  Object.values(world.depositors).flatMap((owner) =>
    owner.accounts.map((account) => ({ account, owner })),
  );

/** Refuses what the bank would: somebody else's money, an unknown account, too much, a closed service. */
function check(call: DepositorCall, transfer: Transfer): { from: Account; to: Account } {
  const { depositor, world, refusal } = call;
  const { debitingAccount, creditingAccount, localAmount } = transfer;
  const isOwn = depositor.accounts.some(({ number }) => number === creditingAccount.toAcc);
  const service = isOwn ? 's-sendMoney-own-acc' : 's-sendMoney-third-party-acc';
  if (!depositor.access[service])
    throw refusal(
      400,
      'ACCESS',
      'You have restricted this service.',
      'Anda telah menyekat perkhidmatan ini.',
    );
  const from = depositor.accounts.find(({ number }) => number === debitingAccount.accNo);
  const to = accountsOf(world).find(({ account }) => account.number === creditingAccount.toAcc);
  if (!from || !to || from === to.account)
    throw refusal(400, 'ACCOUNT', 'The crediting account is not valid.', 'Akaun kredit tidak sah.');
  if (!(localAmount.amount >= 0.1) || localAmount.amount > from.balance)
    throw refusal(
      400,
      'BALANCE',
      'The amount exceeds your balance.',
      'Amaun melebihi baki akaun anda.',
    );
  return { from, to: to.account };
}

export default {
  'GET /v1/transaction/fund-transfer/form/f-sendMoney': loggedIn(({ depositor, text }) => ({
    debitingAccountList: depositor.accounts.filter(({ type }) => type === 'PA').map(debiting),
    fundTransferTrxType: [
      { name: 'OWN_ACCOUNT', recipientType: 'OWN' },
      { name: 'THIRD_PARTY_aCCOUNT', recipientType: 'OPEN' },
    ],
    transferEventTypeList: [
      { key: '01', label: text('Fund Transfer', 'Pindahan Wang') },
      { key: '02', label: text('Gift', 'Hadiah') },
    ],
  })),

  'POST /v1/transaction/fund-transfer/credit/f-sendMoney': loggedIn<{
    trxType: { recipientType: string };
  }>(({ depositor, world, requestBody }) => ({
    creditingAccount:
      requestBody.trxType.recipientType === 'OWN'
        ? {
            ownAccount: depositor.accounts.map((account) =>
              crediting(account, 'own', account.nickname || 'KX-i'),
            ),
          }
        : {
            favouriteAccount: accountsOf(world)
              .filter(({ account }) => depositor.favourites.includes(account.number))
              .map(({ account, owner }) => crediting(account, 'favourite', owner.preferredName)),
          },
  })),

  'POST /v1/transaction/fund-transfer/f-sendMoney': fullyLoggedIn<{ sendMoney: Transfer }>(
    (call) => {
      const transfer = call.requestBody.sendMoney;
      const { to } = check(call, transfer);
      const { creditingAccount } = transfer;
      return validated(
        call,
        'SEND_MONEY',
        { ...transfer, creditingAccount: { ...creditingAccount, toAccountName: to.holder } },
        creditingAccount.creditingType === 'open',
      );
    },
  ),

  'PUT /v1/transaction/fund-transfer/f-sendMoney': fullyLoggedIn<Submit<Transfer>>((call) => {
    const transfer = confirm(call);
    const { from, to } = check(call, transfer);
    const { amount } = transfer.localAmount;
    const { repeatType, occurrence } = transfer.schedule;
    const isToday = new Date(transfer.schedule.startDate).getTime() <= Date.now();
    if (isToday) {
      changeBalance(from, -amount);
      changeBalance(to, amount);
    }
    if (repeatType)
      call.depositor.scheduledTransfers.push({
        id: `SI${call.depositor.scheduledTransfers.length + 1}`,
        fromAccount: from.number,
        toAccount: to.number,
        toName: to.holder,
        amount,
        frequency: repeatType,
        nextOn: transfer.schedule.startDate,
        total: occurrence ?? 1,
        remaining: occurrence ?? 1,
        cancelled: false,
      });
    const { at, reference, status } = call.record({
      type: call.depositor.accounts.includes(to) ? 's-sm-o-fn' : 's-sm-t-fn',
      description: call.text('Fund Transfer', 'Pindahan'),
      status: 'S',
      amount,
      fromAccount: from.number,
      toAccount: to.number,
      toName: to.holder,
    });
    return {
      result: {
        ...transfer,
        debitingAccount: debiting(from),
        transactionStatus: { status, refNo: reference, dateTime: at },
      },
    };
  }),

  'POST /v1/transaction/fund-transfer/transaction/download': loggedIn<
    Transfer & { transactionStatus: { refNo: string } }
  >(({ requestBody: transfer }) =>
    receipt([
      'Fund Transfer',
      `Reference ${transfer.transactionStatus.refNo}`,
      `From ${transfer.debitingAccount.accNo}`,
      `To ${transfer.creditingAccount.toAcc}`,
      `MYR ${transfer.localAmount.amount.toFixed(2)}`,
    ]),
  ),

  'GET /v1/eMandate/banklist': loggedIn(() => ({
    bankAccountList: [
      { bankId: 'BK01', bankName: 'Bank Seri' },
      { bankId: 'BK02', bankName: 'Bank Murni (Offline)' },
    ],
  })),
} satisfies Operations;
