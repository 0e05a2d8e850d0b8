import { TransactionStatusType } from '@core/tables/codes';
import { showDate } from '@core/text/dates';
import { reasonOf } from '@shared/flow/outcome';
import { Row } from '@shared/flow/rows.component';
import { amountText, maskEmail } from '@shared/text/format';
import { REPEATABLE } from './transfer-form';
import { PayTransferModel } from './transfer.records';

/** What the rows show: the transfer, and words that it holds only as codes. */
export interface ShownTransfer extends PayTransferModel {
  eventTypeLabel?: string;
  timesLabel: string;
}

const isRepeatable = ({ transferEventType }: ShownTransfer): boolean =>
  transferEventType === REPEATABLE;
const isFailed = ({ transactionStatus }: ShownTransfer): boolean =>
  transactionStatus.status === (TransactionStatusType.FAILED as string);

export const DETAILS: readonly Row<ShownTransfer>[] = [
  { label: 'SECURE.TRANSFER.SELECT_TRANSFER', value: (transfer) => transfer.eventTypeLabel },
  {
    label: 'SECURE.TRANSFER.RECIPIENT_REFERENCE',
    value: (transfer) => transfer.recipientReference,
  },
  {
    label: 'SECURE.TRANSFER.EFFECTIVE_DATE',
    value: ({ schedule }) => showDate(schedule?.startDate, 'dd/MM/yyyy'),
  },
  {
    label: 'SECURE.TRANSFER.REPEAT_TRANSFER',
    as: 'key',
    value: ({ schedule }) => `SECURE.TRANSFER.${schedule?.repeatType ? 'YES' : 'NO'}`,
    when: isRepeatable,
  },
  {
    label: 'SECURE.TRANSFER.FREQUENCY',
    dash: true,
    value: ({ schedule }) => schedule?.repeatType && schedule.repeatLabel,
    when: isRepeatable,
  },
  {
    label: 'SECURE.TRANSFER.REPEAT_UNTIL',
    dash: true,
    value: ({ schedule, timesLabel }) =>
      schedule?.repeatType &&
      `${showDate(schedule.endDate, 'dd/MM/yyyy')} (${schedule.occurrence} ${timesLabel})`,
    when: isRepeatable,
  },
];

export const OPTIONAL_DETAILS: readonly Row<ShownTransfer>[] = [
  {
    label: 'SECURE.TRANSFER.OTHER_TRANSFER_DETAILS',
    value: (transfer) => transfer.otherPaymentDetails,
    when: ({ otherPaymentDetails }) => !!otherPaymentDetails,
  },
  {
    label: 'SECURE.TRANSFER.NOTIFY_VIA_EMAIL',
    value: ({ beneficiaryAlert }) => maskEmail(beneficiaryAlert?.email),
    when: ({ beneficiaryAlert }) => !!beneficiaryAlert?.email,
  },
];

/** What the bank answered. */
export const RESULT: readonly Row<ShownTransfer>[] = [
  {
    label: 'SECURE.TRANSFER.DATE_TIME',
    value: ({ transactionStatus }) => showDate(transactionStatus.dateTime, 'dd/MM/yyyy HH:mm:ss'),
  },
  {
    label: 'SECURE.TRANSFER.REFERENCE_NUMBER',
    value: ({ transactionStatus }) => transactionStatus.refNo,
  },
  {
    label: 'SECURE.TRANSFER.CURRENT_BALANCE_RM',
    value: ({ debitingAccount }) => amountText(debitingAccount.accBal),
    when: (transfer) => !isFailed(transfer),
  },
  {
    label: 'SECURE.TRANSFER.ERROR',
    value: ({ transactionStatus: { errorCode, errorMsg } }) => reasonOf(errorCode, errorMsg),
    when: isFailed,
  },
];
