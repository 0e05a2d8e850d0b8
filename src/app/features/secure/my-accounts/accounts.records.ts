import { AmountModel, OptionModel } from '@core/tables/models';

/** Ringgit, as a number or as its decimal text. */
type Ringgit = number | string;
/** A date in any form that `showDate` reads. */
type DateTime = number | string;

export interface AccountSummaryModel {
  /** The first group holds the user's accounts. */
  groups?: { accountList?: AccountSummaryItemModel[] }[];
}

export interface AccountSummaryItemModel {
  /** Names the account in further calls. */
  accRelId: string;
  /** "PA" the user's own account, "TA" one that he holds for a child. */
  accType: string;
  accNumber: string;
  accHolderName: string;
  accNickName?: string;
  productType?: string;
  accTypeDesc?: string;
  currencyCode: string;
  amount: Ringgit;
}

export interface AccountDetailsModel {
  accTypeDesc: string;
  accNickName?: string;
  accHolderName: string;
  accNumber: string;
  accType: string;
  amount: Ringgit;
  accStatus?: string;
  /** Of the last change to the account. */
  date: DateTime;
}

export interface TransactionHistoryFormModel {
  /** Keys are codes of `TransactionStatusType`. */
  transStatus: OptionModel[];
  /** Keys are codes of `TransactionHistoryPeriod`. */
  period?: OptionModel[];
}

export interface AccountTransactionHistoryReqModel {
  accNo: string;
  status: string;
  period?: string;
  /** "ddMMyyyy". */
  startDate?: string;
  endDate?: string;
}

export interface AccountTransactionHistoryListModel {
  listTransactionHistory: TransactionHistoryRowModel[];
}

export interface TransactionHistoryRowModel {
  transactionId?: string;
  /** Names a scheduled transfer. */
  recurTransactionId?: string;
  transactionDateTime: DateTime;
  /** May hold markup; "FPX" for a payment from a bank. */
  transactionDesc: string;
  amount?: Ringgit;
  isDebit?: boolean;
}

/** A transaction in full: what all kinds have, and the member of its own kind. Sent back as received. */
export interface AccountTransactionHistoryDetailsResModel {
  transactionHistory: TransactionHistoryModel;
  sendMoneyHistory?: SendMoneyHistoryModel | null;
  damHistory?: DamHistoryModel | null;
  qurbanHistory?: QurbanHistoryModel | null;
  sadaqahHistory?: SadaqahHistoryModel | null;
  tteAppHistory?: TteAppHistoryModel | null;
}

export interface TransactionHistoryModel {
  transactionType?: string;
  transactionDesc?: string;
  status?: string;
  fromAccType?: string;
  fromAccName?: string;
  fromAccNumber?: string;
  amount?: Ringgit;
  toAccName?: string;
  toType?: string;
  toAccNumber?: string;
  bankAbbrCode?: string;
  transactionDateTime?: DateTime;
  transactionReference?: string;
  /** Identifier in the FPX network. */
  ref2?: string;
  errorCode?: string;
  errorMsg?: string;
  channel?: string;
  schedule?: TransactionScheduleModel | null;
}

export interface TransactionScheduleModel {
  startDate?: DateTime;
  nextProcessDate?: DateTime;
  endDate?: DateTime;
  repeatType?: string;
  occurrence?: number;
  totalRemainTransaction?: number;
  encRecurId?: string;
  cancelledBy?: string;
  cancelledOn?: DateTime;
  cancelledType?: string;
  isCancelledAll?: boolean;
}

export interface SendMoneyHistoryModel {
  recipientReference?: string;
  remarks?: string;
  beneEmailNotification?: string;
}

export interface DamHistoryModel {
  damName?: string;
  hajjSeason?: string;
}

export interface QurbanHistoryModel {
  qurbanName?: string;
  hijriYear?: string;
  masihiYear?: string;
  quantity?: number;
  /** The persons it is made for. */
  qurbanNames?: string[];
}

export interface SadaqahHistoryModel {
  sadaqahName?: string;
}

export interface TteAppHistoryModel {
  toBankName?: string;
  toAccNo?: string;
  recipientIC?: string;
  recipientName?: string;
  serviceCharge?: Ringgit;
  totalAmount?: Ringgit;
  reason?: string;
}

/** A month or half-year that has a statement. */
export interface StatementMonthModel {
  code: string;
  /** The month's name in the language of the user, and the year. */
  value: string;
}

export interface StatementRequestModel {
  accNo: string;
  accType: string;
  /** Number of months. This and the month are absent when the list of statements is asked for. */
  range?: 1 | 6;
  month?: StatementMonthModel;
}

export interface StatementDetailsModel {
  month?: StatementMonthModel;
  recordList?: StatementRecordModel[];
}

export interface StatementRecordModel {
  transactionDate?: { millis: number };
  desc: string;
  amount: Ringgit;
  /** After this transaction. */
  balance: Ringgit;
  isCredit: boolean;
}

export interface FavouriteListReqModel {
  page: number | null;
  pageSize: number | null;
}

export interface FavouriteListModel {
  listFavouriteAccount?: FavouriteAccountModel[];
}

/** An account that the user often sends to. */
export interface FavouriteAccountModel {
  favId: string;
  favorNickname: string;
  name: string;
  accNumber: string;
}

export interface SiTxnRequestModel {
  recurringTransactionId: string;
  /** "E" upcoming or "C" cancelled. */
  statusCode: string;
}

/** A scheduled transfer. Sent back as received to stop it. */
export interface SiTxnReqResModel {
  result: SiTxnModel;
}

export interface SiTxnModel {
  recurringTransactionId?: string;
  recordId?: string;
  status?: string;
  fromAccountNo?: string;
  fromAccountType?: string;
  fromAccountName?: string;
  toAccountNo?: string;
  toAccountType?: string;
  toAccountName?: string;
  /** Of each transfer. */
  amount?: AmountModel;
  transactionTypeDesc?: string;
  channel?: string;
  remarks?: string;
  beneficiaryReference?: string;
  beneEmailNotification?: string;
  instructionDate?: DateTime;
  firstProcessDate?: DateTime;
  nextProcessDate?: DateTime;
  endDate?: DateTime;
  frequency?: string;
  totalNumberOfTransfers?: number;
  numberOfTransfersRemain?: number;
  cancelledBy?: string;
  cancelledOn?: DateTime;
  cancelledType?: string;
  isCancelledAll?: boolean;
}
