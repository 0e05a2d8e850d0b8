import {
  AmountModel,
  DebitingAccountModel,
  UserTransactionHistoryModel,
  ValidationTokens,
} from '@core/tables/models';

/** A bank, or an account that the user has registered at one. Sent back as received. */
export interface TteappBankModel {
  bankCode?: string;
  bankName?: string;
  /** The lengths that its account numbers may have: "10,12". */
  bankAccountSize?: string | null;
  serviceCharges?: number | null;
  /** Of a registered account. */
  accountNo?: string;
}

export interface TteappInitModel {
  accounts?: DebitingAccountModel[];
  /** The user's own MyKad number. */
  idNo?: string;
  bankList?: TteappBankModel[] | null;
  registeredBankList?: TteappBankModel[] | null;
}

/** The application. */
export interface TteappModel {
  fromAccount?: DebitingAccountModel | null;
  selectedBank?: TteappBankModel | null;
  amount?: number | null;
  receiverBankAcctNo?: string | null;
  receiverICNo?: string | null;
  receiverName?: string;
  reason?: string | null;
  /** These two are the server's. */
  serviceCharges?: number | null;
  totalAmount?: number;
}

export interface TteappValidationReply extends ValidationTokens {
  result: TteappModel;
}

/** What the submit sends and gets back. */
export interface TteappReqResModel {
  tteAppInfo: TteappModel;
  currentBalance: AmountModel;
  userTransactionHistory: UserTransactionHistoryModel;
}
