/*
 * Checks `layoutOf` by turning its result into plain strings. `read` calls it with a status and a
 * record, applies each row's `when`, resolves labels and values, and returns the recipient and
 * both lists of rows beside the other fields of the layout. `record` builds most of the input and
 * passes it through `withQurbanRecipient`, so that a qurban's recipient is rewritten before the
 * layout sees it. The table covers the types of transaction; the later tests cover what the status
 * of the search changes, the last of them with a record from `transformSiTxnToHist`.
 */
import {
  AccountTransactionHistoryDetailsResModel as Details,
  TransactionHistoryModel,
} from '../accounts.records';
import { transformSiTxnToHist, withQurbanRecipient } from './opened-record';
import { layoutOf } from './record-layout';

/**
 * The two texts that a value is built from: with them 1448 and 2027 join to '1448H / 2027M'. Any
 * other key is answered by its own last segment.
 */
const TEXTS: Record<string, string> = {
  QURBAN_HAJJ_SEASON_FORMAT_1: 'H / ',
  QURBAN_HAJJ_SEASON_FORMAT_2: 'M',
};
/**
 * 'SECURE.TTEAPP.REASON' gives 'REASON', and a missing key an empty string.
 */
const short = (key?: string | null): string => key?.split('.').at(-1) ?? '';
const text = (key?: string | null): string => TEXTS[short(key)] ?? short(key);

/** The recipient and the rows, as "LABEL: value". */
function read(status: string, details: Details) {
  // What is not picked out here, such as `tone`, `offers` and `isFailed`, is spread into the
  // result for the tests to match by name.
  const { payment, commonRows, typeRows, ...layout } = layoutOf({ status, details });
  const lines = (rows: typeof commonRows) =>
    rows
      .filter(({ when }) => when?.(details) ?? true)
      .map(({ label, value, as }) => {
        // A value may be one item or a list, and `flat` evens them out: ['A', 'B'] reads 'A|B'.
        // `join` turns undefined into nothing, so a row without a value ends as 'QUANTITY:' once
        // trimmed.
        const shown = [value(details, text)].flat().join('|');
        return `${short(label)}: ${as === 'key' ? short(shown) : shown}`.trim();
      });
  // Empty lines drop out, which is why a telegraphic transfer without its particulars reads just
  // 'TO'.
  const to = [short(payment.to.label), ...payment.to.lines(details, text)]
    .filter(Boolean)
    .join('|');
  return { ...layout, to, common: lines(commonRows), own: lines(typeRows) };
}

/**
 * `own` is spread last, so a case can replace a default, even with an empty name. `more` lands
 * beside `transactionHistory`, not in it.
 */
const record = (own: TransactionHistoryModel, more: Partial<Details> = {}): Details =>
  withQurbanRecipient({
    transactionHistory: {
      transactionDesc: 'Desc',
      transactionDateTime: '2026-03-05T14:07:09',
      transactionReference: 'R1',
      channel: 'ECIP',
      toAccName: 'Rosnah',
      toAccNumber: '601',
      ...own,
    },
    ...more,
  });

const sendMoneyHistory = {
  recipientReference: 'Rent',
  remarks: 'March',
  beneEmailNotification: 'rosnah@example.com',
};
/**
 * The masked form of the address above. The stars do not count the hidden letters: two are hidden
 * in the name, and five stars show.
 */
const EMAIL = 'ro*****ah@e****m';

// Each case has a name, a record, its recipient and the rows of its type. None has a schedule, so
// no schedule row appears.
it.each<[string, Details, string, string[]]>([
  [
    'a transfer to a bank',
    record(
      { transactionType: 's-sm-ibft', toAccName: '', toType: 'Savings', bankAbbrCode: 'BS' },
      { sendMoneyHistory },
    ),
    'TO|Savings|Bank BS - 601',
    [
      'TRANSACTION_TYPE: Desc',
      'RECIPIENT_REFERENCE: Rent',
      'REPEAT_TRANSFER: NO',
      'EFFECTIVE_DATE: 05/03/2026',
      'OTHER_PAYMENT_DETAILS: March',
      `ALERT_RECIPIENT: ${EMAIL}`,
    ],
  ],
  [
    'a payment from a bank',
    record({ transactionType: 's-fpx-transaction', transactionDesc: 'FPX' }, { sendMoneyHistory }),
    'FPX_TO|Rosnah|601',
    [
      'TRANSACTION_TYPE: FPX_TITLE',
      'RECIPIENT_REFERENCE: Rent',
      'FPX_TRANSACTION_DATE: 05/03/2026',
      `FPX_EMAIL: ${EMAIL}`,
    ],
  ],
  [
    'a dam payment',
    record(
      { transactionType: 's-dam' },
      { damHistory: { damName: 'Tamattu', hajjSeason: '1448H' } },
    ),
    'TO|TO_QUORVALD|Tamattu',
    ['TRANSACTION_TYPE: Desc', 'HAJJ_SEASON: 1448H'],
  ],
  [
    'a telegraphic transfer',
    record(
      { transactionType: 's-tt-app' },
      {
        tteAppHistory: {
          toBankName: 'Seroja',
          toAccNo: '514',
          recipientIC: '880214105566',
          recipientName: 'Aminah',
          serviceCharge: 0,
          totalAmount: '5002.5',
          reason: 'Fees',
        },
      },
    ),
    'TO|Seroja|514',
    [
      'TRANSACTION_TYPE: Desc',
      'MYKAD_NUMBER: 880214******',
      'RECIPIENT_NAME: Aminah',
      'SERVICE_CHARGE: MYR 0.00',
      'TOTAL_AMOUNT: MYR 5,002.50',
      'REASON: Fees',
    ],
  ],
  [
    'a telegraphic transfer without its particulars',
    record({ transactionType: 's-tt-app' }, { tteAppHistory: null }),
    'TO',
    [
      'TRANSACTION_TYPE: Desc',
      'MYKAD_NUMBER:',
      'RECIPIENT_NAME:',
      'SERVICE_CHARGE:',
      'TOTAL_AMOUNT:',
      'REASON:',
    ],
  ],
  [
    'a qurban',
    record(
      { transactionType: 's-qurban' },
      {
        qurbanHistory: {
          qurbanName: 'Goat',
          hijriYear: '1448',
          masihiYear: '2027',
          quantity: 2,
          qurbanNames: ['A', 'B'],
        },
      },
    ),
    'TO|Quorvald|Qurban (Goat)',
    ['TRANSACTION_TYPE: Desc', 'HAJJ_SEASON: 1448H / 2027M', 'QUANTITY: 2', 'QURBAN_FOR: A|B'],
  ],
  [
    'a qurban without its particulars',
    record({ transactionType: 's-qurban' }),
    'TO|Rosnah|601',
    ['TRANSACTION_TYPE: Desc', 'QUANTITY:', 'QURBAN_FOR:'],
  ],
  [
    'a sadaqah',
    record({ transactionType: 's-sadaqah' }, { sadaqahHistory: { sadaqahName: 'Orphans' } }),
    'TO|TO_QUORVALD|Orphans',
    ['TRANSACTION_TYPE: Desc', 'TRX_DATE: 05/03/2026'],
  ],
])('%s has its own recipient and rows', (_, details, to, own) => {
  // `toMatchObject` compares a list whole, so a missing, extra or misplaced row fails the case,
  // while fields not named here are ignored.
  expect(read('S', details)).toMatchObject({ to, own });
});

// The same failed record is read under three statuses, so a difference between those results comes
// from the search alone.
it('the search gives the title and the reason, the record the colour of the payment', () => {
  const failed = record({
    status: 'F',
    errorCode: 'E1',
    errorMsg: 'Declined',
    transactionType: 's-fpx-transaction',
    ref2: '77',
  });
  const common = [
    'DATE_TIME: 05/03/2026 14:07:09',
    'REFERENCE_NUMBER: R1',
    'FPX_TRANSACTION_ID: 77',
    'REASON_FAILURE: E1 - Declined',
    'CHANNEL: ECIP',
  ];
  expect(read('F', failed)).toMatchObject({
    tone: 'failed',
    isFailed: true,
    offers: 'receipt',
    common,
  });
  // Found under 'S', it takes the success tone and loses the reason, yet `isFailed` still follows
  // the record's own 'F'.
  expect(read('S', failed)).toMatchObject({
    tone: 'success',
    isFailed: true,
    common: common.filter((row) => !row.startsWith('REASON')),
  });
  // A message without an `errorCode` makes no reason row, and without the FPX type there is no
  // transaction id: rows 0, 1 and 4 remain.
  expect(read('F', record({ errorMsg: 'Declined' }))).toMatchObject({
    isFailed: false,
    common: [common[0], common[1], common[4]],
  });
  // 'P' has no kind of its own, so there is neither a title nor an offer.
  const { title, offers } = read('P', failed);
  expect([title, offers]).toEqual([undefined, undefined]);
});

it('a scheduled transfer shows what is to come, a cancelled one who stopped it', () => {
  const details = transformSiTxnToHist({
    toAccountName: 'Rosnah',
    toAccountNo: '601',
    transactionTypeDesc: 'Transfer',
    beneficiaryReference: 'Rent',
    remarks: 'Flat',
    instructionDate: '2026-01-02T08:00:00',
    firstProcessDate: '2026-01-05',
    nextProcessDate: '2026-04-05',
    endDate: '2026-12-05',
    frequency: 'Monthly',
    totalNumberOfTransfers: 12,
    numberOfTransfersRemain: 9,
    cancelledBy: 'Aminah',
    cancelledOn: '2026-03-20T10:00:00',
    cancelledType: 'All',
  });
  // The effective date is the first process date, 5 January, and not the instruction date of 2
  // January, because the record has a schedule.
  const upcoming = [
    'TRANSACTION_TYPE: Transfer',
    'RECIPIENT_REFERENCE: Rent',
    'REPEAT_TRANSFER: YES',
    'EFFECTIVE_DATE: 05/01/2026',
    'FIRST_PROCESS_DATE: 05/01/2026',
    'NEXT_PROCESS_DATE: 05/04/2026',
    'FREQUENCY: Monthly',
    'NO_OF_TRANSFER: 12',
    'REMAINING_TRANSACTION: 9',
    'REPEAT_UNTIL: 05/12/2026',
    'OTHER_PAYMENT_DETAILS: Flat',
    'ALERT_RECIPIENT:',
  ];
  expect(read('E', details)).toMatchObject({
    tone: 'processing',
    to: 'TO|Rosnah|601',
    offers: 'stop',
    own: upcoming,
  });
  // Cancelling removes the two rows that look ahead and adds three at the end; the other rows keep
  // their order.
  const { own, offers, tone } = read('C', details);
  expect([offers, tone]).toEqual([undefined, 'unknown']);
  expect(own).toEqual([
    ...upcoming.filter((row) => !/^(NEXT|REMAINING)/.test(row)),
    'CANCELLED_BY: Aminah',
    'CANCELLED_DATE: 20/03/2026 10:00:00',
    'CANCELLED_REMARKS: All',
  ]);
});
