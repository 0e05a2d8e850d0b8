import { OptionModel } from '@core/tables/models';

/** The member's record of a registration or a maintenance. Sent back whole, its lists included. */
export interface KelabNobiRegModel {
  /** A code of `EducationType`. */
  education?: string;
  transactionTypeCode?: string;
  categoryCode?: string | number | null;
  categoryDesc?: string | null;
  schoolInfo?: SchoolInfo | null;
  institutionInfo?: InstitutionInfo | null;
  memberShipNo?: string;
  refNo?: string;
  name?: string;
  idNo?: string;
  email?: string;
  /** Empty or absent when the submit has succeeded. */
  errorCode?: string | null;
  errorMessage?: string | null;
}

/** The branch at which the member is registered. */
interface BranchInfo {
  regStateList?: OptionModel[];
  regBranchList?: OptionModel[];
  regState?: string;
  regBranch?: string;
}

export interface SchoolInfo extends BranchInfo {
  stateList?: OptionModel[];
  cityList?: OptionModel[];
  schoolList?: OptionModel[];
  state?: string;
  /** The city's label, not its key. */
  city?: string;
  /** The school's key. */
  name?: string;
  category?: KelabNobiRegModel['categoryCode'];
}

export interface InstitutionInfo extends BranchInfo {
  optionInstitutionList?: Institution[];
  majorList?: OptionModel[];
  studentNo?: string | null;
  institution?: string;
  institutionDesc?: string;
  major?: string;
  majorDesc?: string;
  regStateDesc?: string;
  regBranchDesc?: string;
}

export interface Institution {
  schoolCode: string;
  schoolName: string;
}

/** The reply of a validation or a submit. */
export interface KelabNobiRegResponseModel {
  result: KelabNobiRegModel;
}

/** What was chosen on the input screen, each as the whole entry of its list. */
export interface KelabNobiFormSelectModel {
  selectedSchoolState?: OptionModel | null;
  selectedSchoolCity?: OptionModel | null;
  selectedSchool?: OptionModel | null;
  selectedInstitution?: Institution | null;
  selectedMajor?: OptionModel | null;
  selectedRegState?: OptionModel | null;
  selectedRegBranch?: OptionModel | null;
}

/** The account for which a form is loaded. */
export interface PrimaryAccountModel {
  accRelId?: string;
  accType?: string;
}

/** What the card shows. Sent back as received for its download, with the account. */
export interface KelabNobiMembershipModel {
  name?: string;
  memberShipNo?: string;
  education?: string;
  /** The account's `accRelId`, not its number. */
  accNo?: string;
  accType?: string;
}

export interface KelabNobiActivityModel {
  /** "KN" for the children, "NU" for the students. */
  category?: string;
  activityName?: string;
  periodDate?: string;
  periodTime?: string;
  /** Markup. */
  venue?: string | null;
  /** Address of a picture or a PDF. */
  fileName?: string | null;
}

export interface KelabNobiDirectoryModel {
  /** Both texts are markup. */
  directories?: { agency?: string; privilege?: string }[] | null;
}
