import { ActiveTokenList, AuthContextModel, OptionModel } from '@core/tables/models';

/** A record of the server with the kinds of TAC that its change needs. */
export interface FormReply<R> {
  result: R;
  activeTokenList?: ActiveTokenList;
}

/** A change with the proof of its TAC. */
interface Confirmed<R> {
  result: R;
  authContext: AuthContextModel;
}

export interface PasswordModel {
  oldPassword: string;
  newPassword: string;
  confirmPassword: string;
}

export type PasswordFormModel = FormReply<{ username?: string; passwordExpired?: boolean }>;

/** The three passwords are encrypted. */
export type ChangePasswordRequest = Confirmed<PasswordModel>;

export interface SecureImageModel {
  securityImageKey?: string | null;
}

/** Pictures are Base64 of a PNG; in the list they are the labels. */
export type SecureImageFormModel = FormReply<{
  securityImageList?: OptionModel[];
  userSecurityImage?: string;
}>;

export type ChangeSecureImageRequest = Confirmed<SecureImageModel>;

/** One type of transaction with its limits, in ringgit. */
export interface TransactionLimitModel {
  key: string;
  label: string;
  debitingType?: string;
  dailyMaxLimit?: number | string;
  /** The limit that holds at present. */
  selectedValue?: number | string;
  /** The limits on offer, with their amounts as keys. */
  trxLimitSubOptions?: OptionModel[];
  chosenOption?: OptionModel | null;
}

export interface UserLimitModel {
  serviceType: string;
  debitingType?: string;
  maxLimit: number;
}

export interface TransactionLimits {
  transactionLimitList: TransactionLimitModel[];
  userLimitList?: UserLimitModel[];
}

export interface TransactionLimitFormModel extends FormReply<TransactionLimits> {
  trxTimestamp?: string;
}

export interface TransactionLimitUpdateRequest extends Confirmed<TransactionLimits> {
  trxTimestamp?: string;
}

export interface AlertRow {
  serviceId: string | number;
  /** A dictionary key, or a text. */
  label: string;
  /** About transactions from an amount upwards; the other alerts are only on or off. */
  isTransaction?: boolean;
  isEnabled?: boolean;
  minLimit?: string | number | null;
  minLimitList?: (string | number)[];
}

export interface UserAlertModel {
  email?: string;
  isEmailChecked?: boolean;
  /** These two hold for all alerts about transactions. */
  isSuccessChecked?: boolean;
  isFailChecked?: boolean;
  userAlertDetailBO: AlertRow[];
}

/** Goes back whole, with the proof of the TAC. */
export interface UserAlertValidation extends FormReply<UserAlertModel> {
  authContext?: AuthContextModel;
}
