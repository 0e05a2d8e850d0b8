/*
 * Describes how a transfer record is laid out for reading: payer, amount and recipient in PAYMENT,
 * the remaining facts as tables of rows. Nothing is computed here until a component applies these
 * functions to a record. Values come from the record itself, apart from the name of the transfer's
 * kind, which is looked up in a list passed in.
 */
import { OptionModel } from '@core/tables/models';
import { showDate } from '@core/text/dates';
import { Payment } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { findOption } from '@shared/form/options';
import { payerLines } from '@shared/text/account-lines';
import { maskEmail } from '@shared/text/format';
import { REPEATABLE } from './transfer-schedule';
import { PayTransferModel } from './transfer.records';

export const PAYMENT: Payment<PayTransferModel> = {
  from: {
    label: 'SECURE.TRANSFER.FROM_ACCOUNT',
    lines: ({ debitingAccount }) => payerLines(debitingAccount),
  },
  amount: ({ amount }) => amount.amount,
  to: {
    label: 'SECURE.TRANSFER.TO_ACCOUNT',
    // An own account leads with its label; for other recipients that place holds undefined,
    // followed by name and number.
    lines: ({ creditingAccount: to }) => [
      to?.creditingType === 'own' ? to.toAccLabel : undefined,
      to?.toAccountName,
      to?.toAcc,
    ],
  },
};

/**
 * Goes by the kind of transfer, not by whether it repeats: a single transfer of this kind still
 * satisfies it, with "NO" in the repetition row and no value for frequency and end.
 */
const isRepeatable = ({ transferEventType }: PayTransferModel): boolean =>
  transferEventType === REPEATABLE;

export const detailRows = (kinds: readonly OptionModel[]): readonly Row<PayTransferModel>[] => [
  {
    label: 'SECURE.TRANSFER.SELECT_TRANSFER',
    value: ({ transferEventType }) => findOption(transferEventType, kinds)?.label,
  },
  {
    label: 'SECURE.TRANSFER.RECIPIENT_REFERENCE',
    value: (transfer) => transfer.recipientReference,
  },
  {
    label: 'SECURE.TRANSFER.EFFECTIVE_DATE',
    value: ({ schedule }) => showDate(schedule?.startDate),
  },
  {
    label: 'SECURE.TRANSFER.REPEAT_TRANSFER',
    as: 'key',
    // Yields a translation key, not finished text, hence the "key" marker above.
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
    // An end on 1 April 2026 with 4 transfers reads "01/04/2026 (4 …)", closed by the translated
    // word for times.
    value: ({ schedule }, text) =>
      schedule?.repeatType &&
      `${showDate(schedule.endDate)} (${schedule.occurrence} ${text('SECURE.TRANSFER.TIMES')})`,
    when: isRepeatable,
  },
];

export const OPTIONAL_DETAILS: readonly Row<PayTransferModel>[] = [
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
