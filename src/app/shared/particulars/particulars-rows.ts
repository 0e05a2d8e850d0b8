import { showDate } from '@core/text/dates';
import { Row, Shown, rowIn } from '../flow/rows.component';
import { labelOf } from '../form/options';
import { emptyPlaceholder, mask, maskEmail, ringgit } from '../text/format';
import { isEmployed } from './coded-members';
import { Amount, PARTICULARS, UpdateProfileModel } from './particulars.records';

type Particular = Row<UpdateProfileModel>;

/** A row with a label of the particulars, and a dash where it has no value. */
export const particularRow = rowIn<UpdateProfileModel>(PARTICULARS, { dash: true });

/** "MYR 1,234.50", or a dash where there is no amount. */
export const incomeText = (amount: Amount | undefined): string => ringgit(amount) || '-';

/** The lines of an address under its label, then its postcode and its state. */
export const addressRows = <R>(
  label: string,
  address: (record: R) => { lines: readonly Shown[]; postcode: Shown; state: Shown },
): Row<R>[] => [
  {
    label,
    value: (record) => {
      const [first, ...rest] = address(record).lines;
      return [emptyPlaceholder(first), ...rest];
    },
  },
  { label: `${PARTICULARS}.POSTCODE`, value: (record) => address(record).postcode, dash: true },
  { label: `${PARTICULARS}.STATE`, value: (record) => address(record).state, dash: true },
];

/** Who he is, from the MyKad to the name. */
export const IDENTITY_ROWS: readonly Particular[] = [
  { label: `${PARTICULARS}.MYKAD_NO`, value: (one) => mask(one.icNo, 6) },
  particularRow('OLD_NRIC_NO', (one) => one.oldIcNo),
  particularRow('ARMY_ID_NO', (one) => one.armyId),
  particularRow('POLICE_ID_NO', (one) => one.policeId),
  particularRow('BIRTH_CERTIFICATE_NO', (one) => one.birthCertificateNo),
  particularRow('DATE_OF_BIRTH', (one) => showDate(one.dob)),
  particularRow('CITIZEN', (one) => one.citizenDesc),
  particularRow('NAME', (one) => one.fullName),
];

export const MOTHER_ROW = particularRow('MOTHER_NAME', (one) => one.motherName);
export const HANDPHONE_ROW = particularRow('HANDPHONE_NO', (one) => mask(one.mobilePhoneNo, 4));
export const GENDER_ROW = particularRow('GENDER', (one) => one.gender);

/** The rest of section A, from the title to the marital status. */
export const PERSONAL_ROWS: readonly Particular[] = [
  particularRow('TITLE_LABEL', (one) => labelOf(one.title)),
  MOTHER_ROW,
  particularRow('EMAIL', (one) => maskEmail(one.email)),
  ...(['permanent', 'mailing'] as const).flatMap((kind) =>
    addressRows<UpdateProfileModel>(`${PARTICULARS}.${kind.toUpperCase()}_ADDRESS`, (one) => ({
      lines: [one[`${kind}Address1`], one[`${kind}Address2`], one[`${kind}Address3`]],
      postcode: one[`${kind}PostCode`],
      state: labelOf(one[`${kind}State`]),
    })),
  ),
  HANDPHONE_ROW,
  particularRow('HOUSE_NO', (one) => one.housePhoneNo),
  particularRow('OFFICE_NO', (one) => one.officePhoneNo),
  GENDER_ROW,
  particularRow('MARITAL_STATUS', (one) => labelOf(one.maritalStatus)),
];

export const EMPLOYMENT_ROWS: readonly Particular[] = [
  particularRow('EMPLOYMENT_SECTOR', (one) => labelOf(one.employmentSector)),
  particularRow('EMPLOYMENT_CODE', (one) => labelOf(one.employmentCode)),
  ...[
    particularRow('INDUSTRY_CODE', (one) => labelOf(one.industryCode)),
    particularRow('EMPLOYER_NAME', (one) => one.employerName),
    particularRow('SERVICE_DURATION', (one) => labelOf(one.serviceDuration)),
    particularRow('MONTHLY_SALARY', (one) => labelOf(one.monthlySalary)),
  ].map((row) => ({ ...row, when: isEmployed })),
];

/** Section C after the answer whether he owns a business. */
export const COMPANY_ROWS: readonly Particular[] = [
  particularRow('COMPANY_NAME', (one) => one.companyName),
  particularRow('COMPANY_REGISTRATION_NO', (one) => one.companyRegNo),
  particularRow('ANNUAL_GROSS_INCOME', (one) => labelOf(one.annualGrossIncome)),
];

/** Section D. Screens differ in what they call the spouse's old identity number. */
export const spouseRows = (oldNumber: 'SPOUSE_OLD_MYKAD' | 'OLD_NRIC_NO'): Particular[] => [
  particularRow('SPOUSE_NAME', (one) => one.spouseName),
  particularRow('MYKAD_NO', (one) => mask(one.spouseIcNo, 6)),
  particularRow(oldNumber, (one) => one.spouseOldIcNo),
  particularRow('ARMY_ID_NO', (one) => one.spouseArmyId),
  particularRow('POLICE_ID_NO', (one) => one.spousePoliceId),
  particularRow('RELATIONSHIP', (one) => one.relationshipDesc),
  particularRow('HANDPHONE_NO', (one) => mask(one.spouseHandphoneNo, 4)),
  particularRow('HOUSE_NO', (one) => one.spouseHousePhoneNo),
  particularRow('OFFICE_NO', (one) => one.spouseOfficePhoneNo),
];
