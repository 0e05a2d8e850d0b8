/*
 * Chooses what the FPX result page shows from the type and status in the server's reply. A known
 * type gets its prepared table and details; an unknown type with a status gets a mandate table
 * without a title; a reply with neither gets a bare table with a single message, which is the
 * hand-off's text if there is one. The prepared results are built once, when the module loads, and
 * hold functions that read the reply, so they must not keep anything of a single transaction.
 */
import { FpxInfoResModel } from '@features/secure/kx-transfer/fpx/fpx.records';
import {
  Acknowledgement,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from '@shared/flow/acknowledgement';
import { Outcome } from '@shared/flow/outcome';
import { Row } from '@shared/flow/rows.component';
import { openingInfo } from '@shared/flow/step-up';
import { mask, maskEmail, ringgit } from '@shared/text/format';

/** How the result page shows one type of transaction. */
export interface FpxResult {
  table: Acknowledgement<FpxInfoResModel>;
  /**
   * The page puts these in a card of their own inside the acknowledgement, apart from the table's
   * `rows`.
   */
  details: readonly Row<FpxInfoResModel>[];
}

/**
 * Partial, because a mandate may leave out an outcome, as the status words do with `unknown`.
 */
type Texts = Partial<Record<Outcome, string>>;

/**
 * Serves as the key in `BY_TYPE` and in the conditions of two detail rows, which have to agree.
 */
const TERMINATION = 's-emandate-termination';

/** The network has its own letter for "pending". */
const OUTCOMES: Partial<Record<string, Outcome>> = { S: 'success', E: 'processing', F: 'failed' };
/**
 * 'E' gives 'processing'. A missing status ends as 'unknown', as does a letter that isn't in the
 * table, and case counts: 's' is unknown too.
 */
const outcome = (status = ''): Outcome => OUTCOMES[status] ?? 'unknown';
const result = (info: FpxInfoResModel) => info;

const PAYMENT: FpxResult = {
  table: {
    result,
    outcome,
    title: 'SECURE.TRANSFER.FPX_TITLE',
    titles: {
      success: 'PUBLIC.FPX.TRANSFER_SUCCESSFUL',
      processing: 'PUBLIC.FPX.TRANSFER_PENDING',
      failed: 'PUBLIC.FPX.TRANSFER_UNSUCCESSFUL',
    },
    colorsBar: true,
    payment: {
      from: { label: 'PUBLIC.FPX.FROM', lines: ({ bankName }) => ['Bank', bankName] },
      // Handed over as it came, without the `ringgit` that the mandates' amount goes through.
      amount: ({ amount }) => amount,
      to: {
        label: 'PUBLIC.FPX.TO_ACCOUNT',
        lines: ({ toAccName, toAccNo }) => [toAccName, toAccNo],
      },
    },
    rows: [
      dateTimeRow('PUBLIC.FPX.DATE_TIME'),
      referenceRow('PUBLIC.FPX.REFERENCE_NUMBER'),
      { label: 'PUBLIC.FPX.FPX_TRX_ID', value: ({ fpxTxnId }) => fpxTxnId },
      reasonRow('PUBLIC.FPX.REASONFAIL'),
    ],
  },
  details: [
    { label: 'PUBLIC.FPX.RECIPIENT_REFERENCE', value: ({ recipientRef }) => recipientRef },
    { label: 'PUBLIC.FPX.EFFECTIVE_DATE', value: ({ effDate }) => effDate },
    { label: 'PUBLIC.FPX.NOTIFY_VIA_EMAIL', value: (info) => info.notificationEmail, dash: true },
  ],
};

/**
 * Shared by the mandates of every type, so rows that depend on the type carry a `when`. The email
 * and the reason for termination exclude each other: a termination has the reason, any other type,
 * even a missing one, has the email.
 */
const MANDATE_DETAILS: FpxResult['details'] = [
  { label: 'SECURE.EMANDATE.NAME', value: ({ name }) => name },
  { label: 'SECURE.EMANDATE.ICNUMBER', value: ({ icNo }) => mask(icNo, 6) },
  { label: 'SECURE.EMANDATE.TELNO', value: ({ telNo }) => mask(telNo, 4) },
  {
    label: 'SECURE.EMANDATE.EMAIL',
    value: ({ notificationEmail }) => maskEmail(notificationEmail),
    dash: true,
    when: ({ trxType }) => trxType !== TERMINATION,
  },
  { label: 'SECURE.EMANDATE.DIRECTDEBITAMT', value: ({ amount }) => ringgit(amount) },
  { label: 'SECURE.EMANDATE.MAXNUMDEBITING', value: ({ debitingNo }) => debitingNo },
  {
    label: 'SECURE.EMANDATE.FREQUENCY',
    // 'M' and 'm' both give the monthly text; another frequency, or none, gives an empty text.
    value: ({ frequency }, text) =>
      frequency?.toUpperCase() === 'M' ? text('SECURE.TRANSFER.MONTHLY') : '',
  },
  { label: 'SECURE.EMANDATE.PURPOSE', value: ({ purpose }) => purpose },
  { label: 'SECURE.EMANDATE.PAYMENTREF', value: ({ paymentRef }) => paymentRef },
  { label: 'SECURE.EMANDATE.BANK', value: ({ bank }) => bank },
  { label: 'SECURE.EMANDATE.INTRODUCERNUMBER', value: (info) => info.introducerNumber, dash: true },
  {
    label: 'SECURE.EMANDATE.REASON_TERMINATION',
    value: ({ reason }) => reason,
    when: ({ trxType }) => trxType === TERMINATION,
  },
];

/** `words` is the start of the keys of the status words. */
function mandate(title?: string, messages?: Texts, words = 'SECURE.EMANDATE.REGISTER'): FpxResult {
  // With `words` ending in TERMINATION, a status of 'F' leads to
  // 'SECURE.EMANDATE.TERMINATION_UNSUCCESSFUL'. An unknown outcome has no word, so the status row
  // then gets undefined.
  const statusWords: Texts = {
    success: `${words}_SUCCESSFUL`,
    processing: `${words}_PENDING`,
    failed: `${words}_UNSUCCESSFUL`,
  };
  // `messages` is spread after the default, so a type's own `unknown` wins: a termination says
  // MAYBE_CARRIED_OUT, while a registration, which names none, keeps MAYBE_RECEIVED.
  return {
    table: {
      result,
      outcome,
      title,
      // A new one that his bank is still considering stands nowhere in the app.
      messages: { unknown: 'FLOW.MAYBE_RECEIVED', ...messages },
      rows: [
        dateTimeRow('SECURE.EMANDATE.DATE_TIME'),
        referenceRow('SECURE.EMANDATE.REFERENCE_NUMBER'),
        {
          label: 'SECURE.EMANDATE.TRX_STATUS',
          as: 'key',
          value: ({ status }) => statusWords[outcome(status)],
        },
        { label: 'SECURE.EMANDATE.FPX_TRX_ID', value: ({ fpxTxnId }) => fpxTxnId },
        {
          label: 'SECURE.EMANDATE_MAINT.REGISTERED_ACCOUNT',
          value: ({ toAccName, toAccNo }) => [toAccName, toAccNo],
        },
        reasonRow('SECURE.EMANDATE.REASONFAIL'),
      ],
    },
    details: MANDATE_DETAILS,
  };
}

/**
 * The key type admits `undefined` so that a reply without a `trxType` can be looked up as it is.
 * It finds nothing here and goes on to the fallbacks in `resultOf`.
 */
const BY_TYPE = new Map<string | undefined, FpxResult>([
  ['s-fpx', PAYMENT],
  [
    's-emandate-registration',
    mandate('SECURE.EMANDATE.DD_REGISTRATION', {
      success: 'SECURE.EMANDATE.STATUS_SUCCESS',
      processing: 'SECURE.EMANDATE.STATUS_PENDING',
      failed: 'SECURE.EMANDATE.STATUS_FAIL',
    }),
  ],
  [
    's-emandate-maintenance',
    mandate(
      'SECURE.EMANDATE.DD_MAINTENANCE',
      {
        success: 'SECURE.EMANDATE_MAINT.MAINTENANCE_SUCCESS',
        processing: 'SECURE.EMANDATE_MAINT.MAINTENANCE_PENDING',
        failed: 'SECURE.EMANDATE_MAINT.MAINTENANCE_FAILED',
        unknown: 'SECURE.EMANDATE.MAYBE_CARRIED_OUT',
      },
      'SECURE.EMANDATE.MAINTENANCE',
    ),
  ],
  [
    TERMINATION,
    mandate(
      'SECURE.EMANDATE.DD_TERMINATION',
      {
        success: 'SECURE.EMANDATE_MAINT.TERMINATE_SUCCESS',
        processing: 'SECURE.EMANDATE_MAINT.TERMINATE_PENDING',
        failed: 'SECURE.EMANDATE_MAINT.TERMINATE_FAILED',
        unknown: 'SECURE.EMANDATE.MAYBE_CARRIED_OUT',
      },
      'SECURE.EMANDATE.TERMINATION',
    ),
  ],
]);

/** What the hand-off says as long as no result is known. Ask while the page is being opened. */
export const untold = (): string | undefined =>
  (openingInfo() as { untold?: string } | undefined)?.untold;

/** The user has been at his bank, so money may have moved, whatever the server doesn't tell. */
export const resultOf = (
  { trxType, status }: FpxInfoResModel,
  unknown = 'FLOW.MAYBE_PAID',
): FpxResult =>
  BY_TYPE.get(trxType) ??
  (status ? mandate() : { table: { result, messages: { unknown }, rows: [] }, details: [] });
