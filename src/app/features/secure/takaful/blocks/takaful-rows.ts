/*
 * Declares, as data, which rows the takaful screens show and how each value is worked out from the
 * record. The lists are built from one another: `APPLICANT` contains `PARTICULARS`, `PLAN`
 * contains `CERTIFICATE`, and `PRODUCT` adapts `AMOUNTS`, so a change to an inner list shows up
 * wherever it is reused.
 */
import { BranchCategory } from '@core/tables/codes';
import { showDate } from '@core/text/dates';
import { Row, rowIn } from '@shared/flow/rows.component';
import { amountText, mask, maskEmail } from '@shared/text/format';
import { isTrustee } from '../application';
import { TakafulRegistrationModel, TakafulTypeModel } from '../takaful.records';

type ApplicationRow = Row<TakafulRegistrationModel>;

const row = rowIn<TakafulRegistrationModel>('SECURE.TAKAFUL', { dash: true });

/**
 * The first address line is kept even if it is missing, while the second and third are dropped
 * when they are blank or only spaces.
 */
export const PARTICULARS: readonly ApplicationRow[] = [
  row('GUARDIAN_ACCOUNT', ({ primaryAccNo }) => primaryAccNo, {
    when: ({ primaryAccNo }) => !!primaryAccNo,
  }),
  row('MYKAD_NO', ({ icNo }) => mask(icNo)),
  row('DATE_OF_BIRTH', ({ dob }) => showDate(dob)),
  row('ADDRESS', ({ address1, address2, address3 }) => [
    address1,
    ...[address2, address3].filter((line) => line?.trim()),
  ]),
  row('ADDRESS_POSTCODE', ({ postalCode }) => postalCode),
  row('ADDRESS_STATE', ({ stateDesc }) => stateDesc),
  row('HANDPHONE_NO', ({ mobileNo }) => mask(mobileNo, 4)),
  row('EMAIL_PRIMARY', ({ primaryEmail }) => maskEmail(primaryEmail)),
  { ...row('EMAIL_TRUSTEE', ({ trusteeEmail }) => maskEmail(trusteeEmail)), when: isTrustee },
];

export const APPLICANT = [
  row('NAME', ({ accName }) => accName),
  row('KX_ACCOUNT_NUMBER_BOLD', ({ accNo }) => accNo),
  ...PARTICULARS,
];

/**
 * With state "A" and branch "B" this gives "A - B"; without a branch it gives "A - ", as the
 * separator stays. Only the description that fits the category is read, and any other category
 * gives undefined.
 */
function placeText(application: TakafulRegistrationModel): string | undefined {
  const { kxBranchCategoryCode: category, registeredStateDesc: state } = application;
  const joined = (place?: string) => `${state ?? ''} - ${place ?? ''}`;
  if (category === BranchCategory.BRANCH) return joined(application.registeredBranchDesc);
  if (category === BranchCategory.OFFICE) return joined(application.registeredKXOfficeDesc);
  return undefined;
}

export const PLACE: readonly ApplicationRow[] = [
  { label: 'SECURE.TAKAFUL.KX_BRANCH_CATEGORY', value: placeText },
  row('INTRODUCER_NUMBER', ({ introducerNumber }) => introducerNumber),
];

export const BENEFICIARY = [row('NAME', ({ beneName }) => beneName)];

export const CERTIFICATE = [
  row('CERTIFICATE_NUMBER', ({ policy }) => policy),
  row('EFFECTIVE_DATE', ({ effDate }) => effDate),
];

/** Which plan it is. One that is still pending has no certificate yet. */
export const PLAN = [row('KX_REFERENCE_NUMBER', ({ kxRefNo }) => kxRefNo), ...CERTIFICATE];

/**
 * These take the plan rather than the application, because the registration flow shows them for a
 * plan that is picked but not yet written to the application.
 */
export const AMOUNTS: readonly Row<TakafulTypeModel | undefined>[] = [
  {
    label: 'SECURE.TAKAFUL.ANNUAL_PAYMENT',
    value: (type, text) => [
      amountText(type?.annualPayment),
      text('SECURE.TAKAFUL.SERVICE_CHARGE_INFO'),
    ],
  },
  { label: 'SECURE.TAKAFUL.SUM_COVERED', value: (type) => amountText(type?.sumCovered) },
];

export const PRODUCT: readonly ApplicationRow[] = [
  row('TAKAFUL_TYPE', ({ takafulTypeModel }) => takafulTypeModel?.takafulType),
  ...AMOUNTS.map(({ label, value }): ApplicationRow => ({
    label,
    // Unwraps the plan so that the row fits an application. Only `label` and `value` are carried
    // over: a `when` added to one of `AMOUNTS` would have no effect here.
    value: ({ takafulTypeModel }, text) => value(takafulTypeModel, text),
  })),
  row('TAKAFUL_PROVIDER', ({ takafulProviderModel }) => takafulProviderModel?.takafulProvider),
];
