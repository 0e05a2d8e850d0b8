/*
 * Checks which detail rows stand for a transaction, under which label and in which order, and how
 * its amount is classed. The rows are flattened to short texts first, so a case reads like the
 * list on the screen.
 */
import { SessionTransaction } from './logout.service';
import { TRANSACTION_ROWS, amountForm } from './session-transactions';

/** The rows that stand, as "LABEL: value". */
const rowsOf = (transaction: SessionTransaction): string[] =>
  TRANSACTION_ROWS.filter(({ when }) => when?.(transaction) ?? true).map(
    ({ label, value }) => `${label.replace('PUBLIC.LOGOUT.', '')}: ${value(transaction, String)}`,
  );

describe('the details of a transaction', () => {
  // The same account in three cases, so that only the transaction type can change its label.
  const to = { toAccountNo: '1' };

  // Each case holds its name, the transaction and the rows expected. The schedule's time, 04:00
  // UTC, falls on 1 March from UTC-4 to UTC+14. The appeal lists its fields in another order than
  // the table, which shows that the table decides.
  it.each<[string, SessionTransaction, string[]]>([
    ['nothing', {}, []],
    ['an empty value', { beneName: '', description: { refNo: '' } }, []],
    ['an own transfer', { transactionType: 's-sm-o-fn', description: to }, ['TO_ACCOUNT_NO: 1']],
    ['a bank payment', { transactionType: 's-fpx-transaction', description: to }, ['FPX_TO: 1']],
    ['any other kind', { transactionType: 's-dam', description: to }, ['REGISTERED_ACCOUNT: 1']],
    [
      'a schedule',
      { description: { scheduleTrxType: 'M', nextProcessDate: '2025-03-01T04:00:00Z' } },
      ['SCHEDULED_TRANS_TYPE: M', 'NEXT_PROCESS_DATE: 01/03/2025'],
    ],
    [
      'a date that nobody can read',
      { description: { nextProcessDate: 'esok' } },
      ['NEXT_PROCESS_DATE: esok'],
    ],
    [
      'qurban',
      { transactionDesc: 'Qurban', description: { damType: 'Cow' } },
      ['QURBAN_TYPE: Cow'],
    ],
    [
      'dam',
      { transactionDesc: 'Qurban 1446H', description: { damType: 'Goat' } },
      ['DAM_TYPE: Goat'],
    ],
    [
      'a hajj appeal, in the order of the list',
      { hajjAppealCategory: 'C', hajjAppealRefNo: 'R', description: { certNo: 'D', refNo: 'T' } },
      ['REF_NO: T', 'REF_NO: R', 'HAJJ_CATEGORY: C', 'DEVICE: D'],
    ],
  ])('of %s', (_, transaction, rows) => {
    // Compares the whole list, so a surplus row or a changed order fails too.
    expect(rowsOf(transaction)).toEqual(rows);
  });
});

// The first two cases are credits without a positive amount, because the type is checked first.
// 0.01 and 0 mark the border for a debit, and a distribution has no form even at 50.
it.each([
  ['s-fpx-transaction', 0, 'credit'],
  ['s-emandate-registration', undefined, 'credit'],
  ['s-sm-t-fn', 0.01, 'debit'],
  ['s-sm-t-fn', 0, undefined],
  ['s-distribution', 50, undefined],
])('%s with the amount %s shows as %s', (transactionType, amount, expected) => {
  expect(amountForm({ transactionType, amount })).toBe(expected);
});
