/*
 * Transfers money between accounts in two steps. The POST checks the transfer and hands it to
 * validated; the PUT gets it back from confirmed, checks it again, then moves the money, sets up a
 * scheduled transfer, or does both. Both steps share check, which settles the two accounts and the
 * limits. The reply of the PUT has the shape that the download turns into a receipt.
 */
import {
  changeBalance,
  checkFunds,
  creditingLists,
  debiting,
  findAccount,
  payingAccounts,
  recipientTypes,
} from '../accounts.ts';
import { checkDailyLimit } from '../daily-limits.ts';
import { dayOf } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirmed, validated } from '../tac.ts';
import { type Account, type Transaction, daysAgo } from '../world.ts';

/** A few transfers of the last months, the newest first. */
const transfers = (fromAccount: string, toAccount: string, toName: string): Transaction[] =>
  [0, 1, 4, 20, 75, 400].map((days, index) => ({
    id: `${fromAccount}-${index}`,
    type: 's-sm-t-fn',
    description: 'Fund Transfer',
    // One of them went wrong.
    status: index === 2 ? 'F' : 'S',
    at: daysAgo(days),
    reference: `KX00${fromAccount.slice(-4)}${index}`,
    amount: 50 + index * 12.5,
    fromAccount,
    toAccount,
    toName,
  }));

/**
 * Adds past transactions for two depositors and leaves balances alone. The amounts run from 50 to
 * 112.50 in steps of 12.50.
 */
export const firstData: FirstData = ({ depositors: { aminah, rosnah } }) => {
  aminah.transactions.push(
    ...transfers('100200300400501', '100200300400601', 'Rosnah binti Ismail'),
  );
  rosnah.transactions.push(...transfers('100200300400601', '100200300400701', 'Muhammad Farid'));
};

/**
 * The open member lets further fields from the phone travel through the steps and come back in the
 * reply.
 */
interface Transfer {
  debitingAccount: { accNo: string };
  creditingAccount: { toAcc: string; creditingType: 'own' | 'open' | 'favourite' };
  localAmount: { amount: number };
  recipientReference: string;
  otherPaymentDetails?: string;
  beneficiaryAlert?: { email?: string };
  transferEventType: string;
  schedule: { repeatType?: 'w' | 'f' | 'm'; occurrence?: number; startDate: string };
  [member: string]: unknown;
}

/** Refuses what the bank would: somebody else's money, an unknown account, too much, a closed service. */
function check(call: DepositorCall, transfer: Transfer): { from: Account; to: Account } {
  const { depositor, world, refusal } = call;
  const { debitingAccount, creditingAccount, localAmount } = transfer;
  // Whether the receiving account is the depositor's own decides both the service that must be
  // open and the daily limit that applies.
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
  const to = findAccount(world, creditingAccount.toAcc);
  // Compares the account objects themselves, so a transfer from an account to itself is refused
  // together with unknown accounts.
  if (!from || !to || from === to.account)
    throw refusal(400, 'ACCOUNT', 'The crediting account is not valid.', 'Akaun kredit tidak sah.');
  // Funds and daily limit are checked for a transfer that starts later as well, although it moves
  // nothing yet.
  checkFunds(call, from, localAmount.amount);
  checkDailyLimit(call, isOwn ? 's-sm-o-fn' : 's-sm-t-fn', localAmount.amount);
  return { from, to: to.account };
}

export default {
  'GET /v1/transaction/fund-transfer/form/f-sendMoney': loggedIn(({ depositor, text }) => ({
    debitingAccountList: payingAccounts(depositor),
    fundTransferTrxType: recipientTypes,
    transferEventTypeList: [
      { key: '01', label: text('Fund Transfer', 'Pindahan Wang') },
      { key: '02', label: text('Gift', 'Hadiah') },
    ],
  })),

  'POST /v1/transaction/fund-transfer/credit/f-sendMoney': loggedIn(creditingLists),

  'POST /v1/transaction/fund-transfer/f-sendMoney': fullyLoggedIn<{ sendMoney: Transfer }>(
    (call) => {
      const transfer = call.requestBody.sendMoney;
      // Besides the refusals, this gives the receiving account, whose holder's name is added to
      // the transfer for the next step.
      const { to } = check(call, transfer);
      const { creditingAccount, schedule } = transfer;
      // By the letter: a day that has begun at the fund may still be yesterday's in Greenwich.
      if (schedule.startDate.slice(0, 10) < new Date().toISOString().slice(0, 10))
        throw call.refusal(400, 'DATE', 'This day has passed.', 'Tarikh ini telah berlalu.');
      return validated(
        call,
        'SEND_MONEY',
        { ...transfer, creditingAccount: { ...creditingAccount, toAccountName: to.holder } },
        creditingAccount.creditingType === 'open',
      );
    },
  ),

  'PUT /v1/transaction/fund-transfer/f-sendMoney': fullyLoggedIn<Submit<Transfer>>((call) => {
    const transfer = confirmed(call);
    // Balance, limits or access may have changed since the first step, so everything is checked
    // again before money moves.
    const { from, to } = check(call, transfer);
    const { amount } = transfer.localAmount;
    const { repeatType, occurrence } = transfer.schedule;
    // A start day that has gone by since the first step counts as today, so the transfer is
    // carried out at once.
    const isToday = dayOf(transfer.schedule.startDate) <= dayOf(Date.now());
    if (isToday) {
      // Both sides change together, and not at all for a later start.
      changeBalance(from, -amount);
      changeBalance(to, amount);
    }
    const { recipientReference, otherPaymentDetails: remarks } = transfer;
    const email = transfer.beneficiaryAlert?.email;
    // A transfer without a number of occurrences counts as a single one.
    const total = occurrence ?? 1;
    // A single transfer for today needs no schedule. One for a later day gets one even without
    // repeating, with a total of 1 and 1 remaining. Three weekly transfers starting today leave 2
    // remaining, as the first has just been made; starting tomorrow they leave 3.
    if (repeatType || !isToday)
      call.depositor.scheduledTransfers.push({
        id: `SI${String(call.depositor.scheduledTransfers.length + 1).padStart(4, '0')}`,
        givenAt: new Date().toISOString(),
        fromAccount: from.number,
        toAccount: to.number,
        toName: to.holder,
        amount,
        frequency: repeatType,
        firstOn: transfer.schedule.startDate,
        total,
        remaining: isToday ? total - 1 : total,
        recipientReference,
        remarks,
        email,
        stops: [],
      });
    // Tests for the same account object, not for an equal number. A transfer that starts later is
    // recorded under the type with "-si" added, such as s-sm-o-fn-si, which tells it from one that
    // has moved money.
    const type = call.depositor.accounts.includes(to) ? 's-sm-o-fn' : 's-sm-t-fn';
    const { at, reference, status } = call.record({
      type: isToday ? type : `${type}-si`,
      description: call.text('Fund Transfer', 'Pindahan'),
      status: 'S',
      amount,
      fromAccount: from.number,
      toAccount: to.number,
      toName: to.holder,
      history: { sendMoneyHistory: { recipientReference, remarks, beneEmailNotification: email } },
    });
    // The recorded reference and time go back with the transfer; the download prints the reference
    // from there.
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
} satisfies Operations;
