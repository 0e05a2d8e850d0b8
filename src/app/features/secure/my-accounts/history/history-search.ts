import { TransactionStatusType as Status } from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { formatDate } from '@core/text/dates';
import { categorize } from '@core/text/periods';
import { Translate } from '@shared/flow/rows.component';
import { AccountTransactionHistoryReqModel, TransactionHistoryRowModel } from '../accounts.records';
import { TransactionLine } from '../transaction-list.component';

export enum TransactionHistoryPeriod {
  TODAY = 'TDY',
  LAST_30_DAYS = 'L30',
  LAST_60_DAYS = 'L60',
  LAST_90_DAYS = 'L90',
  LAST_120_DAYS = 'L120',
  SPECIFIC_DATE = 'SP_DT',
}

const { TODAY, LAST_30_DAYS, LAST_60_DAYS, LAST_90_DAYS, SPECIFIC_DATE } = TransactionHistoryPeriod;

/** The description of a payment from a bank. */
export const FPX = 'FPX';

const isOneOf =
  (...codes: string[]) =>
  (code = ''): boolean =>
    codes.includes(code);

export const isEveryStatus = isOneOf(Status.ALL);
/** These statuses list scheduled transfers, which have no period. */
export const isScheduled = isOneOf(Status.UPCOMING, Status.CANCELLED);
export const hasDates = isOneOf(SPECIFIC_DATE);
const hasPeriod = isOneOf(Status.ALL, Status.SUCCESS, Status.FAILED);

/** Those of the server's periods that go with a status; nothing until one is chosen. */
export function periodsFor(
  status: string | undefined,
  periods?: readonly OptionModel[],
): OptionModel[] | undefined {
  if (!status) return undefined;
  const own = isEveryStatus(status) ? TODAY : SPECIFIC_DATE;
  const isOffered = isOneOf(own, LAST_30_DAYS, LAST_60_DAYS, LAST_90_DAYS);
  return periods?.filter(({ key }) => isOffered(key));
}

export interface HistoryChoices {
  status: string;
  period?: string;
  from?: Date | null;
  to?: Date | null;
}

export function historyRequest(
  accNo: string,
  { status, period, from, to }: HistoryChoices,
): AccountTransactionHistoryReqModel {
  if (!hasPeriod(status)) return { accNo, status };
  if (!hasDates(period) || !from || !to) return { accNo, status, period };
  const [startDate, endDate] = [from, to].map((day) => formatDate(day, 'ddMMyyyy'));
  return { accNo, status, period, startDate, endDate };
}

export interface HistoryLine extends TransactionLine {
  row: TransactionHistoryRowModel;
}

/** The rows as the list shows them: period by period from today back, and what is yet to come last. */
export function historyLines(
  rows: readonly TransactionHistoryRowModel[],
  text: Translate,
): HistoryLine[] {
  return categorize(rows.map((row) => ({ row, date: row.transactionDateTime })))
    .flatMap(({ items }) => items)
    .map(({ row }) => {
      const isFpx = row.transactionDesc === FPX;
      const description = isFpx ? text('SECURE.TRANSFER.FPX_TITLE') : row.transactionDesc;
      const isSigned = !isFpx && typeof row.isDebit === 'boolean';
      return {
        row,
        at: row.transactionDateTime,
        description,
        // Most hold none, and reading markup is what a long list would spend its time on.
        isMarkup: /[<&]/.test(description),
        amount: row.amount === 0 ? undefined : row.amount,
        sign: isSigned ? (row.isDebit ? 'debit' : 'credit') : undefined,
      };
    });
}
