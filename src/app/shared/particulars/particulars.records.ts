import { OptionModel, TransactionStatusModel } from '@core/tables/models';

/** The texts of the particulars. Other forms take the labels and the legal texts from here. */
export const PARTICULARS = 'SECURE.MY_PROFILE.UPDATE_PROFILE';

export interface Profession {
  code: string;
  desc: string;
  sectorCode?: string;
}

/** The choices that come with every form that asks for a person's particulars. */
export interface ParticularsLists {
  titleList?: OptionModel[];
  countryList?: OptionModel[];
  stateList?: OptionModel[];
  maritalStatusList?: OptionModel[];
  relationshipList?: OptionModel[];
  employmentSectorList?: OptionModel[];
  employmentCodeList?: Profession[];
  industryCodeList?: OptionModel[];
  serviceDurationList?: OptionModel[];
  monthlySalaryList?: OptionModel[];
  annualGrossIncomeList?: OptionModel[];
}

type Text = string | null;
type Choice = OptionModel | null;
type Flag = boolean | null;
/** Ringgit in a year. The server may send it as text. */
export type Amount = number | string | null;

/** A depositor's particulars while a screen holds them: a coded member holds the entry of its list. */
export interface UpdateProfileModel {
  icNo?: Text;
  oldIcNo?: Text;
  armyId?: Text;
  policeId?: Text;
  birthCertificateNo?: Text;
  /** yyyy-MM-dd */
  dob?: Text;
  citizenDesc?: Text;
  fullName?: Text;
  motherName?: Text;
  gender?: Text;
  mobilePhoneNo?: Text;
  birthCountry?: Text;
  birthCountryDesc?: Text;
  title?: Choice;
  email?: Text;
  permanentAddress1?: Text;
  permanentAddress2?: Text;
  permanentAddress3?: Text;
  permanentPostCode?: Text;
  permanentStateCode?: Text;
  permanentState?: Choice;
  mailingAddress1?: Text;
  mailingAddress2?: Text;
  mailingAddress3?: Text;
  mailingPostCode?: Text;
  mailingStateCode?: Text;
  mailingState?: Choice;
  housePhoneNo?: Text;
  officePhoneNo?: Text;
  maritalStatus?: Choice;

  bankCode1?: Choice;
  bankCodeDesc1?: Text;
  bankAccNo1?: Text;
  bankCode2?: Choice;
  bankCodeDesc2?: Text;
  bankAccNo2?: Text;

  employmentSector?: Choice;
  employmentCode?: Profession | null;
  industryCode?: Choice;
  employerName?: Text;
  serviceDuration?: Choice;
  monthlySalary?: Choice;

  incomeStsDeclaration?: Flag;
  salaryComSts?: Flag;
  salaryComAmt?: Amount;
  ownBusinessIncomeSts?: Flag;
  ownBusinessIncomeAmt?: Amount;
  inheritanceIncomeSts?: Flag;
  inheritanceIncomeAmt?: Amount;
  investmentSts?: Flag;
  investmentAmt?: Amount;
  otherIncomeSts1?: Flag;
  otherIncomeDesc1?: Text;
  otherIncomeAmt1?: Amount;
  otherIncomeSts2?: Flag;
  otherIncomeDesc2?: Text;
  otherIncomeAmt2?: Amount;
  otherIncomeSts3?: Flag;
  otherIncomeDesc3?: Text;
  otherIncomeAmt3?: Amount;
  totalAnnualEstimationAmount?: Amount;

  /** "Yes" or "No" */
  businessOwner?: Text;
  companyName?: Text;
  companyRegNo?: Text;
  annualGrossIncome?: Choice;

  spouseName?: Text;
  spouseIcNo?: Text;
  spouseOldIcNo?: Text;
  spouseArmyId?: Text;
  spousePoliceId?: Text;
  relationship?: Choice;
  relationshipDesc?: Text;
  spouseHandphoneNo?: Text;
  spouseHousePhoneNo?: Text;
  spouseOfficePhoneNo?: Text;

  /** "01" agrees, "02" declines. */
  promotionalMaterials?: Text;
  acknowledgement?: Text;
  declaration?: Text;
  taxIdentificationNo?: Text;
  taxpayerCountry?: Text;
  taxpayerCountryDesc?: Text;

  transactionStatus?: TransactionStatusModel;
}

/** The particulars with the lists that came with them, and with what only a screen needs. */
export interface UpdateProfileFormModel extends UpdateProfileModel, ParticularsLists {
  bankList?: OptionModel[];
  /** For each bank the digits that its account numbers can have: "10,12". */
  bankLength?: OptionModel[];
  taxCountryList?: OptionModel[];
  birthCountryOption?: Choice;
  country?: Choice;
  maskedEmail?: Text;
  maskedHandphoneNuber?: Text;
  maskedSpouseIc?: Text;
  maskedSpousePhoneNo?: Text;
}

export type CodedMember = keyof {
  [
    M in keyof UpdateProfileModel as NonNullable<UpdateProfileModel[M]> extends
      OptionModel | Profession
      ? M
      : never
  ]: true;
};

/** The particulars on the wire: a coded member holds a text. */
export type CodedParticulars = Omit<UpdateProfileFormModel, CodedMember> &
  Partial<Record<CodedMember, Text>>;
