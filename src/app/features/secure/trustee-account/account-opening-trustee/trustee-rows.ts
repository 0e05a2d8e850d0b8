import { showDate } from '@core/text/dates';
import { Row } from '@shared/flow/rows.component';
import { applicationAddressRows } from '@shared/particulars/application';
import { mask, maskEmail } from '@shared/text/format';
import {
  GuardianModel,
  TEXTS,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';

type ChildRow = Row<TrusteeAccountOpeningModel>;
type GuardianRow = Row<GuardianModel>;
type Phones = Pick<GuardianModel, 'mobilePhoneNo' | 'housePhoneNo' | 'officePhoneNo'>;

const row = <R>(label: string, value: Row<R>['value'], dash = false): Row<R> => ({
  label: `${TEXTS}.${label}`,
  value,
  dash,
});

const BIRTH_ROWS: ChildRow[] = [
  row('BIRTH_CERT', (child) => child.birthCertificateNo),
  row('DOB', (child) => showDate(child.dob)),
  row('NAME', (child) => child.name),
];

export const PHONE_ROWS: Row<Phones>[] = [
  row('HANDPHONE_NO', (one) => mask(one.mobilePhoneNo, 4)),
  row('HOUSE_NO', (one) => one.housePhoneNo, true),
  row('OFFICE_NO', (one) => one.officePhoneNo, true),
];

/** What step 2 shows between its fields. */
export const INPUT_ROWS: Record<'identity' | 'home' | 'handphone', ChildRow[]> = {
  identity: [row('ICNO_2', (child) => child.nricNo), ...BIRTH_ROWS],
  home: [row('EMAIL', (child) => child.email), ...applicationAddressRows('permanent')],
  handphone: [row('HANDPHONE_NO', (child) => child.mobilePhoneNo)],
};

export const childRows = (chosen: TrusteeAccountOpeningSelectModel): ChildRow[] => [
  row('ICNO_2', (child) => mask(child.nricNo, 6)),
  ...BIRTH_ROWS,
  row('COUNTRY_OF_BIRTH', (child) => child.birthCountryDesc),
  row('TITLE_TRUSTEE', () => chosen.title?.label),
  row('MOTHER_NAME', (child) => child.motherName),
  row('EMAIL', (child) => maskEmail(child.email)),
  ...applicationAddressRows('permanent'),
  ...applicationAddressRows('mailing'),
  ...PHONE_ROWS,
  row('GENDER', () => chosen.gender?.label),
  row('REGISTRATION_STATE', () =>
    [chosen.registeredState?.label, chosen.registeredBranch?.label].join(' - '),
  ),
];

/** A guardian, from his name to his title. */
export const guardianIdentityRows = (number: 1 | 2, title: string | undefined): GuardianRow[] => [
  row(`GUARDIAN_${number}_NAME`, (one) => one.name),
  row('MYKAD_NO', (one) => mask(one.nricNo, 6)),
  row('OLDNRIC', (one) => one.oldNricNo, true),
  row('ARMYID', (one) => one.armyIdNo, true),
  row('POLICEID', (one) => one.policeIdNo, true),
  row('TITLE', () => title),
];

export const guardianRows = (
  number: 1 | 2,
  chosen: TrusteeAccountOpeningSelectModel,
): GuardianRow[] => [
  ...guardianIdentityRows(number, chosen[`g${number}Salution`]?.label),
  row('RELATIONSHIP', () => chosen[`g${number}RelationShip`]?.label),
  ...PHONE_ROWS,
];
