import { OptionModel } from '@core/tables/models';
import { Application, Coded } from '@shared/particulars/application';
import { Amount, ParticularsLists } from '@shared/particulars/particulars.records';

export const TEXTS = 'PUBLIC.ACCOUNT_OPENING';

type Text = string | null;

/** Goes back as it came, with the answer. */
export interface CaptchaModel {
  /** Base64 of a PNG. */
  captchaImg?: string;
  enteredAnswer?: Text;
}

/** The members that are chosen from a list. */
export const CHOSEN_MEMBERS = [
  'birthCountry',
  'salution',
  'permanentState',
  'mailingState',
  'gender',
  'maritalStatus',
  'registeredState',
  'registeredBranch',
  'employmentSector',
  'employmentCode',
  'industryCode',
  'serviceDuration',
  'monthlySalary',
  'annualGrossIncome',
  'declarationCountry',
] as const;

/** What he chose from the lists. */
export type AccountOpeningOptionModel = Coded<(typeof CHOSEN_MEMBERS)[number]>;

/** A visitor's application for an account of his own. */
export interface AccountOpeningModel
  extends Application, AccountOpeningOptionModel, Coded<'relationship'> {
  oldNRICNo?: Text;
  armyIdNo?: Text;
  policeIdNo?: Text;
  captcha?: CaptchaModel;
  currentDate?: string;

  employerName?: Text;
  sourceOfIncome?: boolean;
  salaryCommissionSts?: boolean;
  salaryCommissionAmt?: Amount;
  businessIncomeSts?: boolean;
  businessIncomeAmt?: Amount;
  inheritanceIncomeSts?: boolean;
  inheritanceIncomeAmt?: Amount;
  investmentSts?: boolean;
  investmentAmt?: Amount;
  otherIncomeSts?: boolean;
  otherIncomeAmt?: Amount;
  otherIncomeDesc?: Text;
  totalAnnualEstimationAmount?: Amount;

  owner?: boolean | null;
  companyName?: Text;
  companyRegistrationNo?: Text;

  spouseName?: Text;
  spouseNRIC?: Text;
  spouseOldNRIC?: Text;
  spouseArmyId?: Text;
  spousePoliceId?: Text;
  spouseMobilePhoneNo?: Text;
  spouseHousePhoneNo?: Text;
  spouseOfficePhoneNo?: Text;
}

export interface AccountOpeningSelectModel extends ParticularsLists {
  genderList?: OptionModel[];
}

/** The ticks of step 2, and which of its parts show. Clear leaves them. */
export interface OpeningFlags {
  isUnemployed?: boolean;
  isBusinessOwner?: boolean;
  isMarried?: boolean;
  /** The mailing address is the permanent one. */
  addMailingAddress?: boolean;
  hasSalary?: boolean;
  hasBusinessIncome?: boolean;
  hasInheritanceIncome?: boolean;
  hasInvestment?: boolean;
  hasOtherIncome?: boolean;
}

/** What stood on step 2 beside the record when the server accepted it. */
export interface Answers {
  accOptionModel: AccountOpeningOptionModel;
  flags: OpeningFlags;
}
