/*
 * Describes, as plain data, how the application is read back: each row pairs a label key with a
 * function that takes its text from the record. The groups are put on the page by the summary
 * component, which leaves some out depending on the answers. Choices are shown by their
 * descriptions, not their codes, so a record without the description has nothing to show in that
 * row.
 */
import { showDate } from '@core/text/dates';
import { Row, rowIn } from '@shared/flow/rows.component';
import { applicationAddressRows } from '@shared/particulars/application';
import { incomeText } from '@shared/particulars/particulars-rows';
import { PARTICULARS } from '@shared/particulars/particulars.records';
import { INCOME_SOURCES } from './account-opening-form';
import { AccountOpeningModel, TEXTS } from './account-opening.records';

/**
 * Gives the income rows, which are built by hand instead of through `row`, the same record type as
 * the others.
 */
type OpeningRow = Row<AccountOpeningModel>;

const row = rowIn<AccountOpeningModel>(TEXTS);
/**
 * For members that an applicant may do without, such as an old identity number, a second phone or
 * the yearly gross income, which is left out of the request when empty.
 */
const optional = rowIn<AccountOpeningModel>(TEXTS, { dash: true });

/** The keys of the three answers of section H. */
export const TAX_ANSWERS = ['SECTION_H_USA', 'SECTION_H_FOREIGN', 'SECTION_H_NOTRELATED'].map(
  (key) => `${TEXTS}.${key}`,
);

/** What the server accepted at step 1. */
export const IDENTITY_ROWS = [
  row('NEW_NRIC_NO', (one) => one.nricNo),
  optional('OLD_IC', (one) => one.oldNRICNo),
  optional('ARMY_ID', (one) => one.armyIdNo),
  optional('POLICE_ID', (one) => one.policeIdNo),
  optional('BIRTH_CERTIFICATE_NO', (one) => one.birthCertificateNo),
  row('DOB', (one) => showDate(one.dob)),
  row('NAME', (one) => one.name),
];

/**
 * The employer and spouse rows are groups of their own because they are shown only to some
 * applicants. `satisfies` checks every group but keeps the exact group names, so a mistyped one in
 * the summary doesn't compile.
 */
export const SUMMARY_ROWS = {
  personal: [
    ...IDENTITY_ROWS,
    row('COUNTRY_OF_BIRTH', (one) => one.birthCountryDesc),
    row('SALUTION', (one) => one.salutionDesc),
    row('MOTHER_NAME', (one) => one.motherName),
    row('EMAIL', (one) => one.email),
    ...applicationAddressRows('permanent'),
    ...applicationAddressRows('mailing'),
    row('HANDPHONE_NO', (one) => one.mobilePhoneNo),
    optional('HOUSE_NO', (one) => one.housePhoneNo),
    optional('OFFICE_NO', (one) => one.officePhoneNo),
    row('GENDER', (one) => one.genderDesc),
    row('MARITAL_STATUS', (one) => one.maritalStatusDesc),
    row('REGISTERED_STATE', (one) =>
      [one.registeredStateDesc, one.registeredBranchDesc].filter(Boolean).join(' - '),
    ),
  ],
  profession: [
    row('EMPLOYMENT_SECTOR', (one) => one.employmentSectorDesc),
    row('EMPLOYMENT_CODE', (one) => one.employmentCodeDesc),
  ],
  employer: [
    row('INDUSTRY_CODE', (one) => one.industryCodeDesc),
    row('EMPLOYER_NAME', (one) => one.employerName),
    row('SERVICE_DURATION', (one) => one.serviceDurationDesc),
    row('MONTHLY_SALARY', (one) => one.monthlySalaryDesc),
  ],
  income: [
    ...INCOME_SOURCES.map(({ label, amount }): OpeningRow => ({
      label: `${PARTICULARS}.${label}`,
      // `amount` is fixed for each row when the table is built; the record is read only when the
      // row is shown. The labels come from PARTICULARS, not from TEXTS as with `row`.
      value: (one) => incomeText(one[amount]),
    })),
    row('TOTAL', (one) => incomeText(one.totalAnnualEstimationAmount)),
  ],
  business: [
    row('BUSINESS_OWNER', (one, text) =>
      text(`COMMON.BUTTON.${one.owner === true ? 'YES' : 'NO'}`),
    ),
    optional('COMPANY_NAME', (one) => one.companyName),
    optional('COMPANY_REGISTRATION_NO', (one) => one.companyRegistrationNo),
    optional('ANNUAL_GROSS_INCOME', (one) => one.annualGrossIncomeDesc),
  ],
  spouse: [
    row('SPOUSE_NAME', (one) => one.spouseName),
    optional('MYKAD', (one) => one.spouseNRIC),
    optional('OLD_IC_PASS_NO', (one) => one.spouseOldNRIC),
    optional('ARMY_ID', (one) => one.spouseArmyId),
    optional('POLICE_ID', (one) => one.spousePoliceId),
    row('RELATIONSHIP', (one) => one.relationshipDesc),
    row('HANDPHONE_NO', (one) => one.spouseMobilePhoneNo),
    optional('HOUSE_NO', (one) => one.spouseHousePhoneNo),
    optional('OFFICE_NO', (one) => one.spouseOfficePhoneNo),
  ],
} satisfies Record<string, OpeningRow[]>;
