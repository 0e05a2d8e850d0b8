import { PaymentType, RepeatFrequency } from '@core/tables/codes';
import {
  AmountModel,
  DebitingAccountModel,
  OptionModel,
  TransactionModel,
  ValidationTokens,
  newAmount,
  newTransaction,
} from '@core/tables/models';

/** Kind of recipient as the server lists it; sent back whole. */
export interface RecipientTypeModel {
  name: PaymentType;
  recipientType?: string;
  description?: string;
}

export interface DebitingListModel {
  debitingAccountList?: DebitingAccountModel[];
  /** First the user's own accounts, then accounts of other people. */
  fundTransferTrxType?: RecipientTypeModel[];
  transferEventTypeList?: OptionModel[];
}

/** The account that money goes to. Sent back as received. */
export interface CreditingAccountModel {
  toAcc?: string;
  toAccLabel?: string;
  toAccountName?: string;
  toAccHolderName?: string;
  /** "own" for the user's own accounts, "open" for a number that he typed. */
  creditingType?: string;
  recipientType?: string;
  currencyCode?: string;
}

export interface CreditingListModel {
  creditingAccount?: {
    ownAccount?: CreditingAccountModel[] | null;
    favouriteAccount?: CreditingAccountModel[] | null;
  };
}

export interface ScheduleModel {
  startDate?: Date | null;
  /** Null on the wire for a transfer that happens once. */
  endDate?: Date | null;
  repeatType?: RepeatFrequency;
  /** Number of transfers, the first included. */
  occurrence?: number;
  enabled?: boolean;
  /** The frequency in the language of the user. */
  repeatLabel?: string;
}

/** The e-mail notice to the recipient. */
export interface BeneficiaryAlertModel {
  email?: string | null;
  sendEmail?: boolean;
  serviceCharges: AmountModel;
}

export interface PayTransferModel extends TransactionModel {
  serviceCharges: AmountModel;
  creditingAccount?: CreditingAccountModel;
  /** The digits of a typed account number. */
  thirdPartyAccount?: string;
  recipientReference?: string;
  otherPaymentDetails?: string;
  beneficiaryAlert?: BeneficiaryAlertModel;
  schedule?: ScheduleModel;
  /** Key of the transfer's kind. */
  transferEventType?: string;
}

export const newTransfer = (): PayTransferModel => ({
  ...newTransaction(),
  serviceCharges: newAmount(),
});

export interface TransferValidationReply extends ValidationTokens {
  result: PayTransferModel;
}
