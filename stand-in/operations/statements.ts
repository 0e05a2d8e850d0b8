/*
 * Lists the months that have statements and produces the lines of a chosen period, as data or as a
 * PDF. Months are handled as plain numbers, so that counting back and testing a range need no care
 * at the turn of a year. History and download both get their lines from linesOf, which works
 * backwards from the present balance and so relies on movements that come newest first.
 */
import { dayOf, describe, movementsOf, notHis, ownAccount, toCents } from '../ledger.ts';
import { type DepositorCall, type Operations, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';

interface StatementRequest {
  accNo: string;
  accType: string;
  range: number;
  /** The code is the first month, "MMyyyy". */
  month: { code: string; value: string };
}

/**
 * The type sent along must fit the account too; a mismatch is refused with notHis.
 */
function accountOf(call: DepositorCall<StatementRequest>) {
  const account = ownAccount(call, call.requestBody.accNo);
  if (account.type !== call.requestBody.accType) throw notHis(call);
  return account;
}

/** Months since the year 0. */
const monthNumber = (year: string, month: string): number => Number(year) * 12 + Number(month) - 1;
const monthOf = (at: string | number): number =>
  monthNumber(dayOf(at).slice(0, 4), dayOf(at).slice(5, 7));

/** The oldest first, each with the balance that it left. */
function linesOf(call: DepositorCall<StatementRequest>) {
  const { range, month } = call.requestBody;
  if (![1, 6].includes(range) || !/^\d{6}$/.test(month.code))
    throw call.refusal(400, 'MONTH', 'The month is not valid.', 'Bulan tidak sah.');
  const account = accountOf(call);
  // "032024" becomes 2024 * 12 + 3 - 1 = 24290. The search below reverses this: 24290 / 12 gives
  // 2024, and the remainder 2 is March.
  const first = monthNumber(month.code.slice(2), month.code.slice(0, 2));
  let balance = account.balance;
  return movementsOf(call, account)
    .flatMap((movement) => {
      const line = {
        transactionDate: { millis: Date.parse(movement.at) },
        desc: describe(movement, call),
        amount: Math.abs(movement.change),
        isCredit: movement.change > 0,
        balance,
      };
      // Undoes the movement to get the balance before it: after a newest line of 500 with a change
      // of +100, the next older line shows 400. This must also happen for movements outside the
      // period, or the lines within it would start from the wrong balance.
      balance = toCents(balance - movement.change);
      const since = monthOf(movement.at) - first;
      return since >= 0 && since < range ? line : [];
    })
    .reverse();
}

export default {
  'POST /v1/enquiry/estatement/search': loggedIn<StatementRequest>((call) => {
    // Called for its refusals; the list of months doesn't depend on the account.
    accountOf(call);
    // The months below are built as midnight UTC on the first, so another time zone could name the
    // month before.
    const names = new Intl.DateTimeFormat(call.text('en', 'ms'), {
      month: 'long',
      timeZone: 'UTC',
    });
    return {
      monthList: Array.from({ length: 18 }, (_, back) => {
        const number = monthOf(Date.now()) - back;
        const [year, month] = [Math.floor(number / 12), number % 12];
        return {
          code: `${String(month + 1).padStart(2, '0')}${year}`,
          value: `${names.format(Date.UTC(year, month))} ${year}`,
        };
      }),
    };
  }),

  'POST /v1/enquiry/estatement/history': loggedIn<StatementRequest>((call) => ({
    month: call.requestBody.month,
    recordList: linesOf(call),
  })),

  'POST /v1/enquiry/estatement/download': loggedIn<StatementRequest>((call) => ({
    pdfInBase64: receipt([
      `${call.text('Account Statement', 'Penyata Akaun')} ${call.requestBody.accNo}`,
      call.requestBody.month.value,
      ...linesOf(call).map(({ transactionDate, desc, isCredit, amount, balance }) =>
        [
          dayOf(transactionDate.millis),
          desc,
          (isCredit ? '+' : '-') + amount.toFixed(2),
          balance.toFixed(2),
        ].join('   '),
      ),
    ]).base64PdfStr,
  })),

  'POST /v1/enquiry/estatement/validate': loggedIn(({ text }) => ({
    errorCode: 'ST001',
    errorMsg: text(
      'There is no statement for a period that has not begun.',
      'Tiada penyata bagi tempoh yang belum bermula.',
    ),
  })),
} satisfies Operations;
