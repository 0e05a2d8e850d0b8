import { findOption } from '@shared/form/options';
import { lengthsIn } from '@shared/form/patterns';
import { straightQuotes } from '@shared/form/restrict-input.directive';
import { isBusinessOwner, isEmployed, withEntries } from '@shared/particulars/coded-members';
import { IncomeSource, isAnyChecked, totalIncome } from '@shared/particulars/income-sources';
import {
  Declaration,
  offeredSectors,
  professionsOf,
  spouseRelationship,
  taxCountries,
} from '@shared/particulars/particulars-rules';
import { CodedParticulars, UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { mask, maskEmail } from '@shared/text/format';
import { amountOf, sumAmounts } from '@shared/text/money';
import { PROFILE_RULES } from './update-profile-bodies';

type Form = UpdateProfileFormModel;

/** The answers of the input page that the record doesn't get before Next, or never. */
export interface Ticks {
  /** The mailing address is the permanent one. */
  same: boolean;
  isBank1: boolean;
  isBank2: boolean;
  /** The banks and the numbers that the fund has. */
  stored: Pick<Form, 'bankCode1' | 'bankAccNo1' | 'bankCode2' | 'bankAccNo2'>;
  hasSourceIncome?: boolean | null;
  /** The sources of wealth are shown. */
  isOptionsVisible: boolean;
  hasSalary: boolean;
  hasBusinessIncome: boolean;
  hasInheritanceIncome: boolean;
  hasInvestment: boolean;
  isOtherIncomeChecked: boolean;
  /** The user has replaced a masked value, which now shows as it is. */
  isEmailChanged: boolean;
  isSpouseIcChanged: boolean;
  isSpousePhoneNoChanged: boolean;
}

/** The sources of wealth that have a name, with the member that declares each. */
export const NAMED_INCOMES = [
  { label: 'SALARY_INCOME', tick: 'hasSalary', amount: 'salaryComAmt', status: 'salaryComSts' },
  {
    label: 'BUSINESS_INCOME',
    tick: 'hasBusinessIncome',
    amount: 'ownBusinessIncomeAmt',
    status: 'ownBusinessIncomeSts',
  },
  {
    label: 'INHERITANCE_INCOME',
    tick: 'hasInheritanceIncome',
    amount: 'inheritanceIncomeAmt',
    status: 'inheritanceIncomeSts',
  },
  { label: 'INVESTMENT', tick: 'hasInvestment', amount: 'investmentAmt', status: 'investmentSts' },
] as const;

export const INCOME_SOURCES: readonly IncomeSource<Form, Ticks>[] = [
  ...NAMED_INCOMES,
  {
    label: 'OTHER_INCOME',
    tick: 'isOtherIncomeChecked',
  },
];

/** The server's form as the input page edits it. */
export function prepareForm(reply: CodedParticulars): Form {
  const record = withEntries(reply, PROFILE_RULES);
  record.birthCountryOption = findOption(reply.birthCountry, reply.countryList);
  record.taxCountryList = taxCountries(reply);
  record.country &&= findOption(record.country, record.taxCountryList);
  record.employmentSectorList = offeredSectors(reply);
  record.employmentCode = findOption(
    record.employmentCode,
    professionsOf(reply, !isEmployed(record)),
  );
  record.dob &&= realDate(record.dob);
  record.maskedHandphoneNuber = mask(record.mobilePhoneNo, 4);
  checkMaritalStatus(record);
  return record;
}

/** yyyy-MM-dd with all its zeros; empty for a day that no calendar has. */
function realDate(text: string): string {
  const [year, month, day] = text.split('-').map(Number);
  const date = new Date(Date.UTC(year, month - 1, day));
  const isReal =
    date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return isReal ? date.toISOString().slice(0, 10) : '';
}

export function ticksOf(record: Form): Ticks {
  const { bankCode1, bankAccNo1, bankCode2, bankAccNo2 } = record;
  const ticks: Ticks = {
    same: false,
    isBank1: !!record.bankAccNo1,
    isBank2: !!record.bankAccNo2,
    stored: { bankCode1, bankAccNo1, bankCode2, bankAccNo2 },
    hasSourceIncome: record.incomeStsDeclaration,
    isOptionsVisible: false,
    hasSalary: !!record.salaryComSts,
    hasBusinessIncome: !!record.ownBusinessIncomeSts,
    hasInheritanceIncome: !!record.inheritanceIncomeSts,
    hasInvestment: !!record.investmentSts,
    isOtherIncomeChecked: !!(
      record.otherIncomeSts1 ||
      record.otherIncomeSts2 ||
      record.otherIncomeSts3
    ),
    isEmailChanged: false,
    isSpouseIcChanged: false,
    isSpousePhoneNoChanged: false,
  };
  ticks.isOptionsVisible = !!ticks.hasSourceIncome || isAnyChecked(INCOME_SOURCES, ticks);
  return ticks;
}

/** The spouse of a man is his wife, that of a woman her husband; nobody else has one. */
export function checkMaritalStatus(record: Form): void {
  if (!record.maritalStatus) return;
  const spouse = spouseRelationship(record.gender, record.maritalStatus);
  record.relationship = findOption(spouse?.key, record.relationshipList);
}

/** The digits that an account number can have at a bank; none where the bank has no rule. */
export const bankLengths = ({ bankLength }: Form, bankCode: string | undefined): number[] =>
  lengthsIn(bankLength?.filter(({ key }) => key === bankCode).at(-1)?.label);

function setIncomeStatus(record: Form, ticks: Ticks): void {
  const declares = !!ticks.hasSourceIncome;
  record.incomeStsDeclaration = declares;
  for (const { status, tick } of NAMED_INCOMES) record[status] = declares && !!ticks[tick];
  const others = ([1, 2] as const).map((number) => {
    const amount = record[`otherIncomeAmt${number}`];
    const isDeclared = declares && !!amountOf(amount) && !!record[`otherIncomeDesc${number}`];
    record[`otherIncomeSts${number}`] = isDeclared;
    return isDeclared ? amount : null;
  });
  // Only the server knows a third other income. It is shown, and dropped by the update.
  record.otherIncomeSts3 = false;
  record.otherIncomeDesc3 = record.otherIncomeAmt3 = undefined;
  record.totalAnnualEstimationAmount = declares
    ? sumAmounts([totalIncome(INCOME_SOURCES, record, ticks), ...others])
    : undefined;
}

/** A copy of the entries of a valid form, with what follows from them. */
export function settledForm(entries: Form, ticks: Ticks): Form {
  const record = { ...entries };
  if (ticks.same) {
    record.mailingAddress1 = record.permanentAddress1;
    record.mailingAddress2 = record.permanentAddress2;
    record.mailingAddress3 = record.permanentAddress3;
    record.mailingPostCode = record.permanentPostCode;
    record.mailingState = record.permanentState;
  }
  // What the server sent has not passed the boxes, which straighten what is typed.
  for (const member of [
    ...(['spouseName', 'permanentAddress1', 'permanentAddress2', 'permanentAddress3'] as const),
    ...(['mailingAddress1', 'mailingAddress2', 'mailingAddress3'] as const),
    ...(isBusinessOwner(record) ? (['companyName'] as const) : []),
    ...(isEmployed(record) ? (['employerName'] as const) : []),
  ])
    record[member] &&= straightQuotes(record[member]);
  setIncomeStatus(record, ticks);

  for (const number of [1, 2] as const)
    if (!ticks[`isBank${number}`]) {
      record[`bankCode${number}`] = record[`bankAccNo${number}`] = undefined;
      record[`bankCodeDesc${number}`] &&= undefined;
    }
  if (
    record.declaration !== Declaration.US_PERSON &&
    record.declaration !== Declaration.FOREIGN_TAXPAYER
  )
    record.taxIdentificationNo = undefined;
  if (record.birthCountryOption) {
    record.birthCountry = record.birthCountryOption.key;
    record.birthCountryDesc = record.birthCountryOption.label;
  }

  // The server gets the boxes' texts too.
  const { email, spouseIcNo, spouseHandphoneNo } = record;
  record.maskedEmail = ticks.isEmailChanged ? email : maskEmail(email);
  record.maskedSpouseIc = ticks.isSpouseIcChanged ? spouseIcNo : spouseIcNo && mask(spouseIcNo, 6);
  record.maskedSpousePhoneNo = ticks.isSpousePhoneNoChanged
    ? spouseHandphoneNo
    : spouseHandphoneNo && mask(spouseHandphoneNo, 4);
  return record;
}

/** A copy that names the banks, the spouse and the tax country. The validation goes without these; the submit has them. */
export function labelledForm(record: Form): Form {
  const country = record.declaration === Declaration.FOREIGN_TAXPAYER ? record.country : undefined;
  return {
    ...record,
    bankCodeDesc1: record.bankCode1?.label,
    bankCodeDesc2: record.bankCode2?.label,
    relationshipDesc: record.relationship?.label,
    taxpayerCountry: country?.key,
    taxpayerCountryDesc: country?.label,
  };
}
