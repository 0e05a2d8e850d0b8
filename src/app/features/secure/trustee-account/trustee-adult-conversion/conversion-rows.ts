import { rowIn } from '@shared/flow/rows.component';
import { mask, maskEmail } from '@shared/text/format';
import { ConversionToAdultApplicationModel, TEXTS } from './trustee-adult-conversion.records';

const row = rowIn<ConversionToAdultApplicationModel>(TEXTS, { dash: true });

const accountRows = (whose: 'trustee' | 'depositor') => [
  row('NAME', (one) => one[`${whose}Name`]),
  row('MYKAD_NO', (one) => mask(one[`${whose}IcNo`], 6)),
  row('ACC_NO_BOLD', (one) => one[`${whose}AccNo`]),
];

export const ACCOUNT_ROWS = accountRows('trustee');

export const TRUSTEE_ROWS = [
  ...ACCOUNT_ROWS,
  row('TRUSTEE_EMAIL', (one) => maskEmail(one.trusteeEmail)),
];

export const DEPOSITOR_ROWS = [
  ...accountRows('depositor'),
  row('EMAIL', (one) => maskEmail(one.depositorEmail)),
];
