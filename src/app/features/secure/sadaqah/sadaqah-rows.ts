import { showDate } from '@core/text/dates';
import { Payment } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { SadaqahReqResModel } from './sadaqah.records';

/** The two screens name the debited account differently. */
export const payment = (payer: typeof payerLines): Payment<SadaqahReqResModel> => ({
  from: {
    label: 'SECURE.SADAQAH.FROM_ACCOUNT',
    lines: ({ sadaqahInfo }) => payer(sadaqahInfo.fromAccount),
  },
  amount: ({ sadaqahInfo }) => sadaqahInfo.amount,
  to: {
    label: 'SECURE.SADAQAH.TO',
    lines: ({ sadaqahInfo }, text) => [
      text('SECURE.SADAQAH.QUORVALD'),
      sadaqahInfo.sadaqahType.name,
    ],
  },
});

/** The day on the phone, for a screen whose record is the time at which it opened. */
export const TRX_DATE: readonly Row<Date>[] = [
  { label: 'SECURE.SADAQAH.TRX_DATE', value: (today) => showDate(today) },
];
