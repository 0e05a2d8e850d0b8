/*
 * Checks the three parts of a history search: the periods offered for a status, the request made
 * from the choices, and the lines made from the rows.
 */
import { dayOf } from '@core/text/dates';
import { TransactionHistoryRowModel } from '../accounts.records';
import { HistoryChoices, historyLines, historyRequest, periodsFor } from './history-search';

// "L120" and "YTD" are among the server's periods below but are offered for neither status.
it.each([
  ['*', ['TDY', 'L30', 'L60', 'L90']],
  ['S', ['L30', 'L60', 'L90', 'SP_DT']],
  [undefined, undefined],
])('the status %s is offered the periods %j', (status, keys) => {
  const periods = ['TDY', 'L30', 'L60', 'L90', 'L120', 'SP_DT', 'YTD'].map((key) => ({
    key,
    label: key,
  }));
  expect(periodsFor(status, periods)?.map(({ key }) => key)).toEqual(keys);
});

it.each<[HistoryChoices, object]>([
  [{ status: '*', period: 'L30' }, { period: 'L30' }],
  [{ status: 'F', period: 'L60' }, { period: 'L60' }],
  [
    { status: 'S', period: 'SP_DT' },
    { period: 'SP_DT', startDate: '05032026', endDate: '07032026' },
  ],
  [{ status: 'E' }, {}],
  [{ status: 'P', period: 'SP_DT' }, {}],
])('a search for %j sends %j', (choices, sent) => {
  // Every case gets both days, which shows that they are sent only when status and period call for
  // them: "P" with "SP_DT" sends neither days nor period.
  const days = { from: dayOf(2026, 3, 5), to: dayOf(2026, 3, 7) };
  // Strict, so that a `period` key holding undefined would fail where the key should be absent.
  expect(historyRequest('1', { ...choices, ...days })).toStrictEqual({
    accNo: '1',
    status: choices.status,
    ...sent,
  });
});

it('lists today first and what is to come last, with a sign for all but payments from a bank', () => {
  // `setDate` rolls over the ends of months and returns milliseconds, so the rows keep their
  // distance from today whenever this runs.
  const row = (
    days: number,
    transactionDesc: string,
    amount: number,
    isDebit?: boolean,
  ): TransactionHistoryRowModel => ({
    transactionDateTime: new Date().setDate(new Date().getDate() + days),
    transactionDesc,
    amount,
    isDebit,
  });
  const rows = [
    row(1, 'Rent', 5, true),
    row(-400, 'FPX', 6, false),
    row(0, '<b>Gift</b>', 7, false),
    row(0, 'Appeal', 0),
  ];
  // The translator wraps its key in tags, so the bank payment counts as markup through its
  // translated title.
  expect(historyLines(rows, (key) => `<i>${key}</i>`)).toMatchObject([
    { description: '<b>Gift</b>', isMarkup: true, amount: 7, sign: 'credit' },
    { description: 'Appeal', amount: undefined, sign: undefined },
    { description: '<i>SECURE.TRANSFER.FPX_TITLE</i>', isMarkup: true, amount: 6, sign: undefined },
    { description: 'Rent', amount: 5, sign: 'debit' },
  ]);
});
