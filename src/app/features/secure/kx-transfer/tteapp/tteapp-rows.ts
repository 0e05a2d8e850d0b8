import { Payment } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { amountText, mask } from '@shared/text/format';
import { TteappReqResModel } from './tteapp.records';

/** The two screens name the debited account differently. */
export const payment = (payer: typeof payerLines): Payment<TteappReqResModel> => ({
  from: {
    label: 'SECURE.TTEAPP.FROM_ACCOUNT',
    lines: ({ tteAppInfo }) => payer(tteAppInfo.fromAccount ?? {}),
  },
  amount: ({ tteAppInfo }) => tteAppInfo.amount,
  to: {
    label: 'SECURE.TTEAPP.TO_BANK_ACCOUNT',
    lines: ({ tteAppInfo }) => [tteAppInfo.selectedBank?.bankName, tteAppInfo.receiverBankAcctNo],
  },
});

export const DETAILS: readonly Row<TteappReqResModel>[] = [
  { label: 'SECURE.TTEAPP.RECIPIENT_NAME', value: ({ tteAppInfo }) => tteAppInfo.receiverName },
  { label: 'SECURE.TTEAPP.MYKAD_NUMBER', value: ({ tteAppInfo }) => mask(tteAppInfo.receiverICNo) },
  {
    label: 'SECURE.TTEAPP.SERVICE_CHARGE',
    value: ({ tteAppInfo }) => amountText(tteAppInfo.serviceCharges),
  },
  {
    label: 'SECURE.TTEAPP.TOTAL_AMOUNT',
    value: ({ tteAppInfo }) => amountText(tteAppInfo.totalAmount),
    isTotal: true,
  },
  { label: 'SECURE.TTEAPP.REASON', value: ({ tteAppInfo }) => tteAppInfo.reason },
];
