/*
 * Shows the details of a scheduled transfer and stops its next payment or all that remain. A
 * request names a row as transfer id and payment number, which find takes apart. The state is the
 * scheduledTransfers array on the depositor, where remaining counts the payments still to come and
 * stops keeps what was cancelled. Both stop operations come from one function, and the details
 * read what it stored.
 */
import { describe, ownAccount, typeName } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { nextPayment, paymentDay } from '../scheduled-transfers.ts';
import { daysAgo } from '../world.ts';

export const firstData: FirstData = ({ depositors: { aminah } }, everybody) => {
  for (const depositor of everybody) depositor.scheduledTransfers = [];
  // Seeded midway. Payments count from 0, so with 12 in total and 7 remaining, numbers 0 to 4 are
  // past. Number 2 was stopped 85 days ago, shortly before the day it was due.
  aminah.scheduledTransfers.push({
    id: 'SI0001',
    givenAt: daysAgo(145),
    fromAccount: '100200300400501',
    toAccount: '100200300400601',
    toName: 'Rosnah binti Ismail',
    amount: 100,
    frequency: 'm',
    firstOn: daysAgo(140),
    total: 12,
    remaining: 7,
    recipientReference: 'Duit belanja',
    email: 'rosnah@example.com',
    stops: [{ at: daysAgo(85), payment: 2, all: false }],
  });
};

/** The transfer, and the one of its payments, that a row of the history names. */
function find({ depositor, refusal }: DepositorCall, recurringTransactionId: string) {
  // 'SI0001/5' gives the transfer SI0001 and payment 5. Without a slash the payment becomes NaN,
  // which equals no payment number, so a stop is refused.
  const [id, payment] = recurringTransactionId.split('/');
  const transfer = depositor.scheduledTransfers.find((one) => one.id === id);
  if (!transfer)
    throw refusal(400, 'SCHEDULE', 'There is no such transfer.', 'Pindahan ini tidak wujud.');
  return { transfer, payment: Number(payment) };
}

/**
 * Builds the handler for either kind of stop; all is fixed when the operations are set up, not
 * taken from the request.
 */
const stop = (all: boolean) =>
  fullyLoggedIn<{ result: { recurringTransactionId: string } }>((call) => {
    const { transfer, payment } = find(call, call.requestBody.result.recurringTransactionId);
    // Only the next payment can be stopped, and only while some remain. A row that names an
    // earlier payment, or one already stopped, is refused. The test must precede the changes
    // below, because they alter the count it relies on.
    if (!transfer.remaining || payment !== nextPayment(transfer))
      throw call.refusal(
        400,
        'SCHEDULE',
        'This payment has been stopped already.',
        'Pindahan ini telah pun dihentikan.',
      );
    // Keeps the payment number, by which the details find this stop again.
    transfer.stops.push({ at: new Date().toISOString(), payment, all });
    // A stopped payment counts as used up: from 7 remaining, a single stop leaves 6 and a stop of
    // all leaves 0, after which any further stop is refused.
    transfer.remaining = all ? 0 : transfer.remaining - 1;
    call.record({
      type: 's-scheduled-stop',
      description: call.text('Stop Scheduled Transfer', 'Hentikan Pindahan Berjadual'),
      status: 'S',
      amount: 0,
      fromAccount: transfer.fromAccount,
      toName: transfer.toName,
    });
  });

export default {
  'POST /v1/transaction/scheduled-trx/details': loggedIn<{
    recurringTransactionId: string;
    statusCode: string;
  }>((call) => {
    const { text, depositor } = call;
    const { recurringTransactionId, statusCode } = call.requestBody;
    const { transfer, payment } = find(call, recurringTransactionId);
    const from = ownAccount(call, transfer.fromAccount);
    // Undefined unless this very payment was stopped, and then the spread at the end of the answer
    // adds no cancellation members.
    const stopped = transfer.stops.find((one) => one.payment === payment);
    const frequencies = {
      w: text('Weekly', 'Setiap Minggu'),
      f: text('Every Two Weeks', 'Setiap 2 Minggu'),
      m: text('Monthly', 'Setiap Bulan'),
      once: text('Once', 'Sekali'),
    };
    // The status is the code that the request sent, not one worked out here. As payments count
    // from 0, the end date of 12 payments is the day of number 11, hence total - 1. A transfer
    // without a frequency is shown as made once.
    return {
      result: {
        recurringTransactionId,
        recordId: transfer.id,
        status: statusCode,
        fromAccountNo: from.number,
        fromAccountType: typeName(from, call),
        fromAccountName: from.holder,
        toAccountNo: transfer.toAccount,
        toAccountName: transfer.toName,
        amount: { amount: transfer.amount, currencyCode: 'MYR' },
        transactionTypeDesc: describe({ description: 'Fund Transfer' }, call),
        channel: 'ECIP',
        remarks: transfer.remarks,
        beneficiaryReference: transfer.recipientReference,
        beneEmailNotification: transfer.email,
        instructionDate: transfer.givenAt,
        firstProcessDate: transfer.firstOn,
        nextProcessDate: paymentDay(transfer, nextPayment(transfer)),
        endDate: paymentDay(transfer, transfer.total - 1),
        frequency: frequencies[transfer.frequency ?? 'once'],
        totalNumberOfTransfers: transfer.total,
        numberOfTransfersRemain: transfer.remaining,
        ...(stopped && {
          cancelledBy: depositor.fullName,
          cancelledOn: stopped.at,
          cancelledType: stopped.all
            ? text('All future payments', 'Semua pindahan berikutnya')
            : text('This payment only', 'Pindahan ini sahaja'),
          isCancelledAll: stopped.all,
        }),
      },
    };
  }),

  'PUT /v1/transaction/scheduled-trx/stop': stop(false),
  'PUT /v1/transaction/scheduled-trx/stop-all': stop(true),
} satisfies Operations;
