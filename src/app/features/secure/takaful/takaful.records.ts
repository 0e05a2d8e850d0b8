import { BranchCategory, TakafulStatusCode, TakafulTransactionType } from '@core/tables/codes';
import { OptionModel, UserTransactionHistoryModel } from '@core/tables/models';

/** The operators' codes. Each names a group of texts too. */
export enum TakafulHostIndicator {
  STMKB = 'STMKB',
  HLMT = 'HLMT',
}

export type YesOrNo = 'Y' | 'N';

export interface TakafulAccount {
  accNo?: string;
  icNo?: string;
  /** "PA" is the user's own account, "TA" one that he holds for a minor. */
  accType?: string;
  accHolderName?: string;
  accLabel?: string;
}

export interface TakafulInitModel {
  accounts?: TakafulAccount[];
}

export interface TakafulProviderModel {
  id?: string | number;
  takafulProvider?: string;
  hostIndicator?: string;
}

export interface TakafulTypeModel {
  id?: string | number;
  takafulType?: string;
  annualPayment?: number | string;
  sumCovered?: number | string;
  /** The part of the sum covered that can go to charity. */
  infaqOptAmount?: number | string | null;
  /** Written by the app; it travels to the server and back. */
  infaqOptAmountDisplay?: string;
  infaqProviders?: TakafulProviderModel[];
}

export interface TakafulQuestionModel {
  id?: string | number;
  questionBm?: string;
  questionEn?: string;
  answer?: YesOrNo;
}

/** What the server has offered in a registration. */
export interface TakafulQueryResultModel {
  takafulList?: TakafulTypeModel[];
  providerList?: TakafulProviderModel[];
  questionList?: TakafulQuestionModel[];
}

/** An application, to join or to change the beneficiary. The server sends it back with what it has looked up. */
export interface TakafulRegistrationModel {
  transactionType?: TakafulTransactionType;
  initFormModel?: TakafulInitModel;

  accNo?: string;
  icNo?: string;
  accType?: string;
  accName?: string;
  /** The guardian, where the account is a minor's. */
  primaryAccNo?: string;
  primaryIdNo?: string;
  primaryName?: string;
  dob?: string | number;
  address1?: string;
  address2?: string;
  address3?: string;
  postalCode?: string;
  stateDesc?: string;
  mobileNo?: string;
  primaryEmail?: string;
  trusteeEmail?: string;

  kxOfficeList?: OptionModel[];
  kxBranchCategoryCode?: BranchCategory;
  registeredState?: string;
  registeredStateDesc?: string;
  registeredBranch?: string;
  registeredBranchDesc?: string;
  registeredKXOffice?: string;
  registeredKXOfficeDesc?: string;
  introducerNumber?: string;

  beneIcNo?: string;
  beneAccNo?: string;
  beneName?: string;
  previousBeneIcNo?: string;
  previousBeneAccNo?: string;
  previousBeneName?: string;

  /** The operator's certificate number. */
  policy?: string;
  effDate?: string | number;
  kxRefNo?: string;

  queryResult?: TakafulQueryResultModel;
  takafulTypeModel?: TakafulTypeModel;
  takafulProviderModel?: TakafulProviderModel;
  infaqOptFlag?: YesOrNo;
  questionList?: TakafulQuestionModel[];

  tncContent?: string;
  termConditions?: boolean;
  dataProtectionAct?: boolean;
  termMarketing?: YesOrNo;
}

/** What the second step of a registration holds. */
export interface ProductChoice extends Pick<TakafulRegistrationModel, 'infaqOptFlag'> {
  selectedTakaful?: TakafulTypeModel;
  selectedProvider?: TakafulProviderModel;
}

export type Consents = Pick<
  TakafulRegistrationModel,
  'termConditions' | 'dataProtectionAct' | 'termMarketing'
>;

export interface TakafulReqResModel {
  result?: TakafulRegistrationModel;
  userTransactionHistory?: UserTransactionHistoryModel;
}

export interface TakafulLimitResultModel {
  accNo?: string;
  takafulTypeID?: string | number;
  takafulProviderID?: string | number;
  /** The operator's code. */
  takafulProvider?: string;
  takafulType?: string;
}

/** A plan that an account has, had or was refused. */
export interface TakafulRecordItemModel {
  accNo?: string;
  takafulType?: string;
  /** In the list for maintenance, the operator's code. */
  takafulProvider?: string;
  takafulProviderName?: string;
  refNo?: string;
  policyNo?: string;
  branch?: string;
  state?: string;
  /** The introducer's number. */
  refCode?: string;
  status?: TakafulStatusCode;
  effDate?: string | number;
}

export interface TakafulRecordModel {
  accNo?: string;
  takafulRecordList?: TakafulRecordItemModel[];
}

export interface TakafulStatusInfoModel {
  accNo?: string;
  refNo?: string;
  takafulProviderModel: TakafulProviderModel;
  takafulTypeModel: TakafulTypeModel;
  account?: TakafulAccount;
}

export interface TakafulProviderInitModel {
  /** Each operator with the address of its claim form. */
  providerList?: { takafulProvider?: string; url?: string }[];
}
