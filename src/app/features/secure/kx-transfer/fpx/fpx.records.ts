import { OptionModel } from '@core/tables/models';

/** The message for the FPX network as the server has prepared and signed it, by the names of the form's fields. */
export type FpxArAdRequest = Partial<Record<`fpx_${string}`, string | number | null>>;

/** A reply after which the user is handed to the network. */
export interface FpxReply {
  fpxARADRequestBO?: FpxArAdRequest;
}

export interface FpxValidateReqModel {
  amount?: number | null;
  email?: string | null;
  isOwnTransfer?: boolean;
  toAccNo?: string | null;
  recipientReference?: string | null;
  /** These three only in the second call, once the bank is chosen. */
  refNo?: string;
  bankId?: string;
  bankName?: string;
}

export interface FpxValidateResModel extends FpxValidateReqModel, FpxReply {
  toAccName?: string;
  bankList?: OptionModel[];
}

/** How a payment, or the registration, change or end of a mandate, has ended. */
export interface FpxInfoResModel {
  trxType?: string;
  /** "S" successful, "E" pending, "F" failed. */
  status?: string;
  fpxTxnId?: string;
  refNo?: string;
  dateTime?: string;
  errorCode?: string;
  errorMsg?: string;
  amount?: number | string;
  toAccName?: string;
  toAccNo?: string;
  notificationEmail?: string;

  // Of a payment.
  bankName?: string;
  recipientRef?: string;
  effDate?: string;

  // Of a mandate.
  name?: string;
  icNo?: string;
  telNo?: string;
  debitingNo?: string | number;
  frequency?: string;
  purpose?: string;
  paymentRef?: string;
  bank?: string;
  introducerNumber?: string;
  reason?: string;
}

export interface FpxAckDownloadReqModel {
  /** "Trx" here, "Txn" everywhere else. */
  fpxTrxId?: string;
  transactionType?: string;
}
