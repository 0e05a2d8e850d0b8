import { Payment } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { mask } from '@shared/text/format';
import { isForThirdParty } from './dam-form';
import { DamModel, HajjSeason } from './dam.records';

export const PAYMENT: Payment<DamModel> = {
  from: {
    label: 'SECURE.HAJJ_SERVICES.DAM_FROM_ACC',
    lines: ({ debitingAccount }) => payerLines(debitingAccount),
  },
  amount: ({ amountRM }) => amountRM,
  to: {
    label: 'SECURE.HAJJ_SERVICES.DAM_TO_ACC',
    lines: ({ damTypeDesc }) => ['Quorvald', damTypeDesc],
  },
};

export const SEASON: Row<HajjSeason> = {
  label: 'SECURE.HAJJ_SERVICES.DAM_HAJJ_SEASON',
  value: ({ hijriYear, masihiYear }) => `${hijriYear ?? ''}H / ${masihiYear ?? ''}M`,
  when: ({ hijriYear, masihiYear }) => !!(hijriYear || masihiYear),
};

export const DETAILS: readonly Row<DamModel>[] = [
  {
    label: 'SECURE.HAJJ_SERVICES.DAM_NAME',
    value: ({ payorName }) => payorName,
    when: isForThirdParty,
  },
  {
    label: 'SECURE.HAJJ_SERVICES.DAM_MYKAD',
    value: ({ payorIc }) => mask(payorIc),
    when: isForThirdParty,
  },
  SEASON,
];
