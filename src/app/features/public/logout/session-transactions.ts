/*
 * Decides what a transaction of the session summary shows: its detail rows and whether its amount
 * counts as credit or debit. Each table entry pairs a label with a function that reads one value,
 * and a row stands only if that value is not empty and its extra condition holds. The conditions
 * settle cases where one field has several possible labels, such as the receiving account.
 */
import { showDate } from '@core/text/dates';
import { Row } from '@shared/flow/rows.component';
import { codeText } from '@shared/text/format';
import { SessionTransaction } from './logout.service';

type Value = (transaction: SessionTransaction) => string | undefined;

const FPX = 's-fpx-transaction';
/**
 * Typed as unknown so that includes() also accepts a transaction type that is undefined; it simply
 * finds no match.
 */
const FUND_TRANSFERS: readonly unknown[] = [
  's-sm-o-fn',
  's-sm-o-fn-si',
  's-sm-t-fn',
  's-sm-t-fn-si',
];
const CREDITS: readonly unknown[] = [
  FPX,
  's-emandate-registration',
  's-emandate-maintenance',
  's-emandate-termination',
];

export const isFpx = ({ transactionType }: SessionTransaction): boolean => transactionType === FPX;

/** Whether money came in or went out; nothing when no amount is shown. */
export function amountForm({
  transactionType,
  amount = 0,
}: SessionTransaction): 'credit' | 'debit' | undefined {
  // Comes before the look at the amount, so these types are credits even with an amount of 0 or
  // none.
  if (CREDITS.includes(transactionType)) return 'credit';
  return amount > 0 && transactionType !== 's-distribution' ? 'debit' : undefined;
}

/** A row that stands only where there is a value. */
const row = (
  label: string,
  value: Value,
  when: (transaction: SessionTransaction) => boolean = () => true,
): Row<SessionTransaction> => ({
  label: `PUBLIC.LOGOUT.${label}`,
  value,
  // Tests the value passed to this function, even if the finished row is later given another one.
  // An empty string counts as no value.
  when: (transaction) => !!value(transaction) && when(transaction),
});

/**
 * Makes a reader for one member of the description; without a description it gives undefined, and
 * the row falls away.
 */
const detail =
  (name: keyof NonNullable<SessionTransaction['description']>): Value =>
  ({ description }) =>
    description?.[name];

/**
 * Gives exactly one label for any transaction, so at most one of the three account rows stands. An
 * unknown or absent type ends at REGISTERED_ACCOUNT: "s-dam" does, while "s-sm-o-fn" gives
 * TO_ACCOUNT_NO.
 */
function toAccountLabel(transaction: SessionTransaction): string {
  if (isFpx(transaction)) return 'FPX_TO';
  return FUND_TRANSFERS.includes(transaction.transactionType)
    ? 'TO_ACCOUNT_NO'
    : 'REGISTERED_ACCOUNT';
}

/**
 * Only the exact text counts: "Qurban 1446H" is not a match, and its damType appears under
 * DAM_TYPE.
 */
const isQurban = ({ transactionDesc }: SessionTransaction): boolean => transactionDesc === 'Qurban';

/**
 * The order here is the order on the screen. A label may occur twice, as REF_NO does, and both
 * rows stand when both fields are filled.
 */
export const TRANSACTION_ROWS: readonly Row<SessionTransaction>[] = [
  row('REF_NO', detail('refNo')),
  row('NICKNAME', detail('nickName')),
  row('FROM_ACCOUNT_NO', detail('fromAccountNo')),
  ...['TO_ACCOUNT_NO', 'FPX_TO', 'REGISTERED_ACCOUNT'].map((label) =>
    row(label, detail('toAccountNo'), (transaction) => toAccountLabel(transaction) === label),
  ),
  row('BENE_ACCOUNT_NAME', ({ beneName }) => beneName),
  row('PAYEE', detail('payee')),
  row('BILL_ACCOUNT_NO', detail('billAccountNo')),
  {
    ...row('SCHEDULED_TRANS_TYPE', detail('scheduleTrxType')),
    // Replaces the value taken over by the spread, while the condition still tests the raw code. A
    // schedule without a code thus has no row, whatever codeText() would make of it.
    value: ({ description }, text) =>
      codeText(text, 'SECURE.TRANSFER', description?.scheduleTrxType),
    as: 'markup',
  },
  row('NEXT_PROCESS_DATE', ({ description }) => showDate(description?.nextProcessDate)),
  row('FREQUENCY', detail('frequency')),
  row('BENE_BANK', detail('beneBank')),
  row('REGISTRANT_NO', detail('registrantNo')),
  row('REF_NO', ({ hajjAppealRefNo }) => hajjAppealRefNo),
  row('HAJJ_REF_NO', ({ hajjAppealHostRefNo }) => hajjAppealHostRefNo),
  row('HAJJ_CATEGORY', ({ hajjAppealCategory }) => hajjAppealCategory),
  row('DAM_TYPE', detail('damType'), (transaction) => !isQurban(transaction)),
  row('QURBAN_TYPE', detail('damType'), isQurban),
  row('NAME', detail('accountOpeningName')),
  row('SADAQAH_TYPE', detail('sadaqahType')),
  row('HAJJ_OFFER_POSTPONE', detail('hajjOfferPostponeOption')),
  row('HAJJ_OFFER_POSTPONE', detail('hajjOfferAcceptanceOption')),
  row('DEVICE', detail('certNo')),
];
