/** Records that requests and screens of many features share. Members are those of the JSON on the wire. */

/** One entry of a choice list: the code sent back and the text shown. */
export interface OptionModel {
  key: string;
  label: string;
}

/** The fund's branches in each state, by the state's key. */
export type BranchesByState = Readonly<Record<string, readonly OptionModel[]>>;

export interface RequestHeader {
  deviceId?: string;
  channelTime: string;
}

/** The envelope of every POST and PUT. */
export interface RequestModel<T = unknown> {
  requestHeader: RequestHeader;
  requestBody: T;
}

export interface AmountModel {
  amount?: number | string | null;
  currencyCode: string;
}

/** The account that money leaves from. Sent back as received, unknown members included. */
export interface DebitingAccountModel {
  accNo?: string;
  accNickName?: string;
  accLabel?: string;
  accHolderName?: string;
  accBal?: number | string;
  currencyCode?: string;
  /** The holder's identity number. */
  icNo?: string;
}

export interface TransactionStatusModel {
  status?: string;
  errorCode?: string;
  errorMsg?: string;
  refNo?: string;
  dateTime?: string;
}

/** How a transaction ended, as the history records it. */
export interface UserTransactionHistoryModel {
  status?: string;
  refNo?: string;
  createdOn?: string;
  exceptionId?: string;
  exceptionMsg?: string;
}

export interface TransactionModel {
  debitingAccount: DebitingAccountModel;
  transactionStatus: TransactionStatusModel;
  localAmount: AmountModel;
  amount: AmountModel;
  fa: object;
  subtotal: AmountModel;
  paymentPurpose: object;
}

export const newAmount = (): AmountModel => ({ currencyCode: 'MYR' });

export const newTransaction = (): TransactionModel => ({
  debitingAccount: {},
  transactionStatus: {},
  localAmount: newAmount(),
  amount: newAmount(),
  fa: {},
  subtotal: newAmount(),
  paymentPurpose: {},
});

/** The kinds of TAC that the server accepts for a transaction; no kind means no TAC. */
export interface ActiveTokenList {
  trxType?: string;
  activeTokenTypes: string[];
}

/** Reply of a TAC request. */
export interface OtpResponseModel {
  mobileNo?: string;
  handleId?: string;
  transactionTimestamp?: string;
}

/** The TAC proof that a submit carries. */
export interface AuthContextModel {
  authType: OtpResponseModel & Record<string, unknown> & { otp?: string };
  trxType?: string;
}

/** What a validation reply hands over for the submit that follows it. */
export interface ValidationTokens {
  activeTokenList?: ActiveTokenList;
  trxToken?: string;
  trxTimestamp?: string;
}

/** The body that submits a validated transaction. */
export interface TrxReqResModel<T> extends ValidationTokens {
  result: T;
  authContext?: AuthContextModel;
}

export interface DeviceInfoModel {
  deviceUuid?: string;
  pushNotificationToken?: string;
  name?: string;
  model?: string;
  os?: string;
  platform?: string;
  pushNotificationPermission?: boolean;
}

/** The logged-in user's pilgrimage status. */
export interface HajjStatusModel {
  statusCode?: string;
  registrationYear?: string;
  currHijriYear?: string;
  currModernYear?: string;
  /** While true, the user must complete his profile before anything else. */
  forceUpdateProfile?: boolean;
}

export interface UserInquiryModel {
  displayName?: string;
  lastLogin?: string;
  lastFailedLogin?: string;
}
