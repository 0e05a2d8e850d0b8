import { PdfReply } from '@core/file.service';
import { TransactionStatusModel, UserTransactionHistoryModel } from '@core/tables/models';
import { showDateTime } from '@core/text/dates';
import { amountText } from '../text/format';
import { Outcome, reasonOf } from './outcome';
import { Payment } from './payment.component';
import { Row, Shown } from './rows.component';

/** A row of what the server answered. */
export interface ResultRow<R> extends Pick<Row<R>, 'label' | 'as' | 'dash'> {
  value: (record: R, result: TransactionStatusModel) => Shown | readonly Shown[];
  /** The outcomes that have this row; without it, all. */
  on?: readonly Outcome[];
  /** Not shown without a status: what the account held before could pass for what is left. */
  needsStatus?: boolean;
}

/** How a flow tells its end. Texts are dictionary keys and may hold markup. */
export interface Acknowledgement<R> {
  /** Where the record says how it ended. */
  result: (record: R) => (TransactionStatusModel & UserTransactionHistoryModel) | null | undefined;
  /** For a flow that reads a status otherwise than `outcomeOf`. */
  outcome?: (status: string) => Outcome;
  /** The topic: heading and title of the page. */
  title?: string;
  /** The flow's own words for its outcomes, which then are the page's title too. */
  titles?: Partial<Record<Outcome, string>>;
  /** The sentence under the heading. */
  messages?: Partial<Record<Outcome, string | ((record: R) => string)>>;
  /** The server's words, where they follow the sentence of a failure. */
  reason?: (code?: string, message?: string) => string;
  /** The bar takes the colour of the outcome. */
  colorsBar?: boolean;
  payment?: Payment<R>;
  rows: readonly ResultRow<R>[];
}

/** The document behind "Download". */
export interface Receipt<R> {
  download: (record: R) => Promise<PdfReply>;
  fileName: string;
  /** Offered for every status, not only for success. */
  always?: boolean;
  /** Dictionary key of the button, where it isn't "Download". */
  label?: string;
  /** It is the main button, and stands last. */
  isMain?: boolean;
}

export const dateTimeRow = (label: string): ResultRow<unknown> => ({
  label,
  value: (_, { dateTime }) => showDateTime(dateTime),
});

export const referenceRow = (label: string, on?: readonly Outcome[]): ResultRow<unknown> => ({
  label,
  value: (_, { refNo }) => refNo,
  on,
});

export const reasonRow = (label: string, joint?: string): ResultRow<unknown> => ({
  label,
  value: (_, { errorCode, errorMsg }) => reasonOf(errorCode, errorMsg, joint),
  on: ['failed'],
});

/** What a payment has left in the account. */
export const balanceRow = <R>(
  label: string,
  balance: (record: R) => Shown,
  on: readonly Outcome[] = ['success'],
): ResultRow<R> => ({
  label,
  value: (record) => amountText(balance(record)),
  on,
  needsStatus: true,
});
