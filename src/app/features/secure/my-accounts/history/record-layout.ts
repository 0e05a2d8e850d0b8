/*
 * Turns a history record and the status it was searched for into a description of its display:
 * title, tone, what is offered, the two parties and two lists of rows. `layoutOf` takes the
 * recipient and the rows from `LAYOUTS` by the record's type, and the rest from `KINDS` by the
 * status. Rows are constants shared between layouts, and a kind names those it leaves out by
 * reference, so the filter works by object identity. A row's own `when` is not applied here but
 * left to whoever shows the rows.
 */
import { TransactionStatusType } from '@core/tables/codes';
import { showDate, showDateTime } from '@core/text/dates';
import { Outcome, reasonOf } from '@shared/flow/outcome';
import { Party, Payment } from '@shared/flow/payment.component';
import { Row, Shown } from '@shared/flow/rows.component';
import { codeText, mask, maskEmail, ringgit } from '@shared/text/format';
import {
  AccountTransactionHistoryDetailsResModel as Details,
  TransactionScheduleModel,
} from '../accounts.records';
import { FPX } from './history-search';
import { OpenedRecord } from './opened-record';

/**
 * The types of transaction with a layout of their own. Transfers and bill payments share the general one. A service's id is
 * another, even where it reads the same: that stands in `ServiceCode`.
 */
export enum TransactionTypeConstant {
  FPX = 's-fpx-transaction',
  DAM = 's-dam',
  TT_APP = 's-tt-app',
  QURBAN = 's-qurban',
  SADAQAH = 's-sadaqah',
}

type Rows = readonly Row<Details>[];

/**
 * `row` adds this path to a label unless the label contains a dot, so a bare name given to it must
 * have none.
 */
const key = (name: string): string => `SECURE.MY_ACCOUNTS.TRANSACTION_HISTORY.${name}`;
/** `label` is a name among the history's texts, or a whole key. */
const row = (
  label: string,
  value: Row<Details>['value'],
  more?: Partial<Row<Details>>,
): Row<Details> => ({
  label: label.includes('.') ? label : key(label),
  value,
  ...more,
});

/**
 * Undefined for a transfer that is not scheduled. The schedule rows, the YES or NO of repeating
 * and the choice of date all hang on it.
 */
const scheduleOf = ({ transactionHistory }: Details) => transactionHistory.schedule;
/**
 * Goes by the description, whereas `LAYOUTS` and the transaction id row go by `transactionType`. A
 * record of the FPX type with another description therefore gets the FPX layout under the usual
 * labels.
 */
const isFpx = ({ transactionHistory }: Details): boolean =>
  transactionHistory.transactionDesc === FPX;

/** A row that a payment from a bank calls by another name. */
const fpxOr = (fpxLabel: string, usual: Row<Details>): Rows => [
  { ...usual, when: (details) => !isFpx(details) },
  { ...usual, label: fpxLabel, when: isFpx },
];

/**
 * The description as received. `TYPE` is the variant that gives an FPX payment its translated
 * title and is shown as markup.
 */
const PLAIN_TYPE = row('TRANSACTION_TYPE', (d) => d.transactionHistory.transactionDesc);
const TYPE = row(
  'TRANSACTION_TYPE',
  (d, text) =>
    isFpx(d) ? text('SECURE.TRANSFER.FPX_TITLE') : (d.transactionHistory.transactionDesc ?? ''),
  { as: 'markup' },
);
const REFERENCE = row('RECIPIENT_REFERENCE', (d) => d.sendMoneyHistory?.recipientReference, {
  dash: true,
});
/**
 * The value is itself a dictionary key, hence `as: 'key'`.
 */
const REPEATS = row('REPEAT_TRANSFER', (d) => key(scheduleOf(d) ? 'YES' : 'NO'), { as: 'key' });
/**
 * With a schedule the date is its start, even if that is missing: a transfer instructed on 2
 * January to start on 5 January shows 05/01/2026. Otherwise it is the transaction's own date.
 */
const DATE = fpxOr(
  'SECURE.TRANSFER.FPX_TRANSACTION_DATE',
  row('EFFECTIVE_DATE', (d) =>
    showDate(scheduleOf(d) ? scheduleOf(d)?.startDate : d.transactionHistory.transactionDateTime),
  ),
);
const REMARKS = row('OTHER_PAYMENT_DETAILS', (d) => d.sendMoneyHistory?.remarks, { dash: true });
/**
 * The address is masked in the value, so both labels show the masked form.
 */
const EMAIL = fpxOr(
  'SECURE.TRANSFER.FPX_EMAIL',
  row('ALERT_RECIPIENT', (d) => maskEmail(d.sendMoneyHistory?.beneEmailNotification), {
    dash: true,
  }),
);

/**
 * Shown only where there is a schedule. The `{}` lets `value` be called without one, giving
 * undefined fields instead of an exception.
 */
const ofSchedule = (label: string, value: (schedule: TransactionScheduleModel) => Shown) =>
  row(label, (d) => value(scheduleOf(d) ?? {}), { when: (d) => !!scheduleOf(d) });

/**
 * This row and `REMAINING` have names because a cancelled record leaves them out by reference; an
 * equal row built again in `SCHEDULE` would not be matched.
 */
const NEXT_DATE = ofSchedule('NEXT_PROCESS_DATE', (s) => showDate(s.nextProcessDate));
const REMAINING = ofSchedule('REMAINING_TRANSACTION', (s) => s.totalRemainTransaction);
const SCHEDULE: Rows = [
  ofSchedule('FIRST_PROCESS_DATE', (s) => showDate(s.startDate)),
  NEXT_DATE,
  ofSchedule('FREQUENCY', (s) => s.repeatType),
  ofSchedule('NO_OF_TRANSFER', (s) => s.occurrence),
  REMAINING,
  ofSchedule('REPEAT_UNTIL', (s) => showDate(s.endDate)),
];
/**
 * `layoutOf` adds these to the rows of every type, and each kind but the cancelled one takes them
 * out again.
 */
const CANCELLATION: Rows = [
  ofSchedule('CANCELLED_BY', (s) => s.cancelledBy),
  ofSchedule('CANCELLED_DATE', (s) => showDateTime(s.cancelledOn)),
  ofSchedule('CANCELLED_REMARKS', (s) => s.cancelledType),
];

const REASON = row(
  'REASON_FAILURE',
  ({ transactionHistory: t }) => reasonOf(t.errorCode, t.errorMsg),
  {
    // The code decides, so a message alone shows no reason. The kind must let the row through as
    // well, which only a search for failed transactions does.
    when: (d) => !!d.transactionHistory.errorCode,
  },
);
const COMMON: Rows = [
  row('DATE_TIME', (d) => showDateTime(d.transactionHistory.transactionDateTime)),
  row('REFERENCE_NUMBER', (d) => d.transactionHistory.transactionReference),
  row('FPX_TRANSACTION_ID', (d) => d.transactionHistory.ref2, {
    when: (d) => d.transactionHistory.transactionType === TransactionTypeConstant.FPX,
  }),
  REASON,
  row('CHANNEL', ({ transactionHistory: { channel } }, text) =>
    codeText(text, 'COMMON.CHANNEL', channel),
  ),
];

interface Layout {
  to: Party<Details>['lines'];
  rows: Rows;
}

/**
 * `||` lets an empty name, not just a missing one, fall back to the account type. With bank code
 * BS and number 601 the second line is 'Bank BS - 601'.
 */
const toAccount: Layout['to'] = ({ transactionHistory: t }) => [
  t.toAccName || t.toType,
  t.bankAbbrCode ? `Bank ${t.bankAbbrCode} - ${t.toAccNumber ?? ''}` : t.toAccNumber,
];

/**
 * Also serves a record that has no `transactionType`.
 */
const GENERAL: Layout = {
  to: toAccount,
  rows: [TYPE, REFERENCE, REPEATS, ...DATE, ...SCHEDULE, REMARKS, ...EMAIL],
};

const LAYOUTS: Readonly<Record<string, Layout | undefined>> = {
  [TransactionTypeConstant.FPX]: {
    to: toAccount,
    rows: [TYPE, REFERENCE, ...DATE, ...SCHEDULE, ...EMAIL],
  },
  [TransactionTypeConstant.DAM]: {
    to: (d, text) => [text(key('TO_QUORVALD')), d.damHistory?.damName],
    rows: [TYPE, ...SCHEDULE, row('HAJJ_SEASON', (d) => d.damHistory?.hajjSeason)],
  },
  [TransactionTypeConstant.TT_APP]: {
    // The particulars may be null: the lines are then undefined, and the rows below stay, without
    // values.
    to: (d) => [d.tteAppHistory?.toBankName, d.tteAppHistory?.toAccNo],
    rows: [
      TYPE,
      ...SCHEDULE,
      row('SECURE.TTEAPP.MYKAD_NUMBER', (d) => mask(d.tteAppHistory?.recipientIC)),
      row('SECURE.TTEAPP.RECIPIENT_NAME', (d) => d.tteAppHistory?.recipientName),
      row('SERVICE_CHARGE', (d) => ringgit(d.tteAppHistory?.serviceCharge)),
      row('TOTAL_AMOUNT', (d) => ringgit(d.tteAppHistory?.totalAmount), { isTotal: true }),
      row('SECURE.TTEAPP.REASON', (d) => d.tteAppHistory?.reason),
    ],
  },
  [TransactionTypeConstant.QURBAN]: {
    to: toAccount,
    rows: [
      PLAIN_TYPE,
      row(
        'HAJJ_SEASON',
        ({ qurbanHistory: q }, text) =>
          [
            q?.hijriYear,
            text(key('QURBAN_HAJJ_SEASON_FORMAT_1')),
            q?.masihiYear,
            text(key('QURBAN_HAJJ_SEASON_FORMAT_2')),
          ].join(''),
        { when: (d) => !!d.qurbanHistory?.hijriYear },
      ),
      row('SECURE.QURBAN.QUANTITY', (d) => d.qurbanHistory?.quantity),
      row('QURBAN_FOR', (d) => d.qurbanHistory?.qurbanNames),
    ],
  },
  [TransactionTypeConstant.SADAQAH]: {
    to: (d, text) => [text(key('TO_QUORVALD')), d.sadaqahHistory?.sadaqahName],
    rows: [PLAIN_TYPE, row('TRX_DATE', (d) => showDate(d.transactionHistory.transactionDateTime))],
  },
};

/** What the status of the search decides. */
interface Kind {
  /** Dictionary key. */
  title?: string;
  /**
   * Follows the search and not the record, so it can say success where `isFailed` is true.
   */
  tone?: Outcome;
  /**
   * Absent for a cancelled record and for a status that `KINDS` does not list.
   */
  offers?: 'receipt' | 'stop';
  /**
   * Must hold the very row objects used in the lists, as copies would not be filtered out.
   */
  without: Rows;
}

/**
 * Only the failed kind keeps `REASON`, and only the cancelled one keeps `CANCELLATION`. A row
 * added for one status has to be listed under `without` in the others and in `OTHER_KIND`.
 */
const KINDS: Readonly<Record<string, Kind | undefined>> = {
  [TransactionStatusType.SUCCESS]: {
    title: key('SUCCESSFUL_TRANSACTION'),
    tone: 'success',
    offers: 'receipt',
    without: [REASON, ...CANCELLATION],
  },
  [TransactionStatusType.FAILED]: {
    title: key('FAILED_TRANSACTION'),
    tone: 'failed',
    offers: 'receipt',
    without: CANCELLATION,
  },
  [TransactionStatusType.UPCOMING]: {
    title: key('UPCOMING_TRANSACTION'),
    tone: 'processing',
    offers: 'stop',
    without: [REASON, ...CANCELLATION],
  },
  [TransactionStatusType.CANCELLED]: {
    title: key('CANCELLED_TRANSACTION'),
    tone: 'unknown',
    without: [REASON, NEXT_DATE, REMAINING],
  },
};
const OTHER_KIND: Kind = { without: [REASON, ...CANCELLATION] };

export interface RecordLayout extends Omit<Kind, 'without'> {
  /**
   * Goes along with the rows because their values and conditions are functions of it.
   */
  details: Details;
  /** The record itself says so, whatever it was found under. */
  isFailed: boolean;
  payment: Payment<Details>;
  /**
   * May still contain rows whose `when` is false for this record; the same holds for `typeRows`.
   */
  commonRows: Rows;
  typeRows: Rows;
}

/** How an opened record is shown, by its type and by the status that it was found under. */
export function layoutOf({ status, details }: Omit<OpenedRecord, 'row'>): RecordLayout {
  const { transactionHistory: t } = details;
  const { to, rows } = LAYOUTS[t.transactionType ?? ''] ?? GENERAL;
  // Splits off `without`, which serves the filter alone, so that the title, tone and offer can be
  // spread into the result.
  const { without, ...kind } = KINDS[status] ?? OTHER_KIND;
  const isShown = (one: Row<Details>) => !without.includes(one);
  return {
    ...kind,
    details,
    isFailed: t.status === TransactionStatusType.FAILED,
    payment: {
      from: { label: key('FROM'), lines: () => [t.fromAccType, t.fromAccName, t.fromAccNumber] },
      amount: () => t.amount,
      to: { label: key(isFpx(details) ? 'FPX_TO' : 'TO'), lines: to },
    },
    commonRows: COMMON.filter(isShown),
    typeRows: [...rows, ...CANCELLATION].filter(isShown),
  };
}
