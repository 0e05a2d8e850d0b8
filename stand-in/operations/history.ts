/*
 * Answers the transaction history: the search form, the list for one account, the details of one
 * transaction and a receipt. A list request is checked for ownership, then goes either to the
 * scheduled transfers or to the ledger, filtered by status and by a range of days that daysOf
 * works out. Details are looked up by id across the caller's accounts and shaped by detailsOf,
 * whose result the receipt route expects back. firstData gives one depositor a set of older
 * transactions to show.
 */
import { findAccount } from '../accounts.ts';
import { dayOf, describe, notHis, ownAccount, transactionsOf, typeName } from '../ledger.ts';
import { type DepositorCall, type FirstData, type Operations, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';
import { scheduledRows } from '../scheduled-transfers.ts';
import { type Transaction, daysAgo } from '../world.ts';

declare module '../world.ts' {
  interface Depositor {
    /** One of every other kind, from before the server's start. */
    earlierTransactions: Transaction[];
  }
}

const FPX = 's-fpx-transaction';

/**
 * Builds a successful transaction from its age in days. The id and reference come from that
 * number, so two entries of one depositor must not share it: 2 gives earlier-2 and KX0002E7A1.
 * Members in more are spread last and override the defaults.
 */
const earlier = (
  days: number,
  type: string,
  description: string,
  amount: number,
  more: Partial<Transaction>,
): Transaction => ({
  id: `earlier-${days}`,
  type,
  description,
  status: 'S',
  at: daysAgo(days),
  reference: `KX${String(days).padStart(4, '0')}E7A1`,
  amount,
  ...more,
});

export const firstData: FirstData = ({ depositors: { aminah } }, everybody) => {
  // Everybody gets a list, if an empty one, so that the field is never undefined.
  for (const depositor of everybody) depositor.earlierTransactions = [];
  const [{ number, holder }] = aminah.accounts;
  // The two halves that the entries below spread in: out marks money leaving her first account,
  // into marks money arriving there under her name.
  const out = { fromAccount: number };
  const into = { toAccount: number, toName: holder };
  // The history member holds what only the detail screen shows, under the names detailsOf uses.
  // The last entry, 280 days old, lies outside the longest fixed period of 120 days and takes
  // specific dates to find.
  aminah.earlierTransactions = [
    earlier(2, FPX, 'FPX', 12500, {
      ...into,
      history: {
        transactionHistory: { ref2: '2612240915330417', fromAccType: 'Bank Seroja' },
        sendMoneyHistory: { recipientReference: 'Bonus', beneEmailNotification: aminah.email },
      },
    }),
    earlier(6, 's-sadaqah', 'Sadaqah', 30, {
      ...out,
      history: { sadaqahHistory: { sadaqahName: 'Tabung Anak Yatim' } },
    }),
    earlier(9, 's-qurban', 'Qurban', 1500, {
      ...out,
      history: {
        qurbanHistory: {
          qurbanName: 'Kambing',
          hijriYear: '1448',
          masihiYear: '2027',
          quantity: 2,
          qurbanNames: [holder, 'Hafiz bin Kamaruddin'],
        },
      },
    }),
    earlier(13, 's-dam', 'Dam Payment', 720, {
      ...out,
      history: { damHistory: { damName: 'Dam Tamattu', hajjSeason: '1448H / 2027M' } },
    }),
    earlier(17, 's-tt-app', 'Telegraphic Transfer', 5000, {
      ...out,
      history: {
        tteAppHistory: {
          toBankName: 'Bank Seroja',
          toAccNo: '514012345678',
          recipientIC: aminah.identityNumber,
          recipientName: holder,
          serviceCharge: 2,
          totalAmount: 5002,
          reason: 'Yuran pengajian',
        },
      },
    }),
    earlier(25, 's-sm-ibft', 'Interbank Transfer', 250, {
      ...out,
      toAccount: '8600123456',
      toName: 'Hafiz bin Kamaruddin',
      history: { transactionHistory: { bankAbbrCode: 'BSRJ', channel: 'ECCE' } },
    }),
    earlier(280, 's-profit', 'Profit Distribution', 3859.4, into),
  ];
};

/**
 * The dates matter only when the period is SP_DT; they are then written as eight digits, day
 * first.
 */
interface Search {
  accNo: string;
  status: string;
  period?: string;
  startDate?: string;
  endDate?: string;
}

/**
 * Feeds both the form and the search, so a period added here appears in both. Zero days makes the
 * form say "Today".
 */
const DAYS: Record<string, number | undefined> = { TDY: 0, L30: 30, L60: 60, L90: 90, L120: 120 };

/** The first and the last day of a search. */
function daysOf({
  requestBody: { period = '', startDate, endDate },
  refusal,
}: DepositorCall<Search>): string[] {
  const days = DAYS[period];
  // Compared with undefined because TDY is 0, which a plain truth test would miss. L30 runs from
  // the day 30 days ago up to today, both included.
  if (days !== undefined) return [dayOf(daysAgo(days)), dayOf(Date.now())];
  // A missing date becomes empty text, fails the pattern and is refused, as is any period that is
  // neither in DAYS nor SP_DT.
  return [startDate, endDate].map((date = '') => {
    if (period !== 'SP_DT' || !/^\d{8}$/.test(date))
      throw refusal(400, 'PERIOD', 'The period is not valid.', 'Tempoh tidak sah.');
    // Turns 05032027 into 2027-03-05. With the year first, days can be compared as text.
    return date.replace(/(..)(..)(....)/, '$3-$2-$1');
  });
}

/**
 * FPX payments keep a fixed name; other types are described by the ledger.
 */
const descriptionOf = (transaction: Transaction, call: DepositorCall): string =>
  transaction.type === FPX ? 'FPX' : describe(transaction, call);

/**
 * Combines what every transaction has with what its kind adds. The kinds start as null and the
 * stored history replaces its own, so a sadaqah shows sadaqahHistory and leaves the others null.
 */
function detailsOf(transaction: Transaction, call: DepositorCall) {
  const { transactionHistory, ...ofItsKind } = transaction.history ?? {};
  // Either side may be missing or unknown here, as with money from another bank; its type and
  // holder then stay undefined. Stored transactionHistory members are spread over the defaults, so
  // the interbank transfer shows channel ECCE instead of ECIP.
  const from = findAccount(call.world, transaction.fromAccount)?.account;
  const to = findAccount(call.world, transaction.toAccount)?.account;
  return {
    transactionHistory: {
      transactionType: transaction.type,
      transactionDesc: descriptionOf(transaction, call),
      status: transaction.status,
      fromAccType: from && typeName(from, call),
      fromAccName: from?.holder,
      fromAccNumber: transaction.fromAccount,
      amount: transaction.amount,
      toAccName: transaction.toName ?? to?.holder,
      toType: to && typeName(to, call),
      toAccNumber: transaction.toAccount,
      transactionDateTime: transaction.at,
      transactionReference: transaction.reference,
      channel: 'ECIP',
      ...(transaction.status === 'F' && {
        errorCode: 'T051',
        errorMsg: call.text('The transaction was declined.', 'Transaksi telah ditolak.'),
      }),
      ...transactionHistory,
    },
    sendMoneyHistory: null,
    damHistory: null,
    qurbanHistory: null,
    sadaqahHistory: null,
    tteAppHistory: null,
    billPaymentHistory: null,
    ...ofItsKind,
  };
}

export default {
  'GET /v1/enquiry/transaction/form/s-ibsTransactionHistory': loggedIn(({ text }) => ({
    transStatus: [
      { key: '*', label: text('All', 'Semua') },
      { key: 'S', label: text('Successful', 'Berjaya') },
      { key: 'F', label: text('Failed', 'Tidak Berjaya') },
      { key: 'E', label: text('Upcoming', 'Akan Datang') },
      { key: 'C', label: text('Cancelled', 'Dibatalkan') },
    ],
    period: [
      ...Object.entries(DAYS).map(([key, days]) => ({
        key,
        label: days ? text(`Last ${days} Days`, `${days} Hari Lepas`) : text('Today', 'Hari Ini'),
      })),
      { key: 'SP_DT', label: text('Specific Dates', 'Tarikh Tertentu') },
    ],
  })),

  'POST /v1/enquiry/kx-transaction-history/list': loggedIn<Search>((call) => {
    const { accNo, status } = call.requestBody;
    const account = ownAccount(call, accNo);
    // Upcoming and cancelled entries come from the scheduled transfers. This returns before
    // daysOf, so the period is neither applied nor checked for them.
    if (status === 'E' || status === 'C')
      return { listTransactionHistory: scheduledRows(call, accNo, status) };
    const [first, last] = daysOf(call);
    // A status of * matches every row, since each row is tested against * and its own status. A
    // row counts as credit only if the account receives and does not also send.
    return {
      listTransactionHistory: transactionsOf(call, account)
        .filter(
          (one) =>
            ['*', one.status].includes(status) && dayOf(one.at) >= first && dayOf(one.at) <= last,
        )
        .map((one) => ({
          transactionId: one.id,
          transactionDateTime: one.at,
          transactionDesc: descriptionOf(one, call),
          amount: one.amount,
          isDebit: one.toAccount !== accNo || one.fromAccount === accNo,
        })),
    };
  }),

  'GET /v1/enquiry/kx-transaction-history/detail/:id': loggedIn((call) => {
    // Goes through all the caller's accounts, because the path carries only an id. An id found in
    // none of them is refused.
    const transaction = call.depositor.accounts
      .flatMap((account) => transactionsOf(call, account))
      .find(({ id }) => id === call.path.id);
    if (!transaction) throw notHis(call);
    return detailsOf(transaction, call);
  }),

  'POST /v1/enquiry/kx-transaction-history/download': loggedIn<ReturnType<typeof detailsOf>>(
    ({ requestBody: { transactionHistory: transaction } }) =>
      receipt([
        transaction.transactionDesc,
        `Reference ${transaction.transactionReference}`,
        `From ${transaction.fromAccNumber ?? transaction.fromAccType ?? '-'}`,
        `To ${transaction.toAccName ?? 'Quorvald'} ${transaction.toAccNumber ?? ''}`,
        `MYR ${transaction.amount.toFixed(2)}`,
      ]),
  ),
} satisfies Operations;
