import { OptionModel, TransactionStatusModel } from '@core/tables/models';
import { FpxReply } from '../fpx/fpx.records';
import { CreditingAccountModel } from '../transfer/transfer.records';

export interface PayerBank {
  bankId: string;
  bankName: string;
}

export interface EmandateUserModel {
  icNumber?: string;
  mobileNumber?: string;
  /** First the user's own accounts, then accounts of other people. Sent back as received. */
  trxTypeList?: unknown[];
}

/** A mandate to be registered. */
export interface EmandateReqRespModel {
  trxStatus: TransactionStatusModel;
  introducerNumber?: string | null;
  creditingList?: readonly CreditingAccountModel[];
  selectedToType?: OptionModel;
  name?: string;
  icNumber?: string;
  mobileNumber?: string;
  email?: string | null;
  amount?: number | null;
  maxNoOfDebiting: string;
  frequency: string;
  purposeOfPayment: string;
  bank?: string;
  bankId?: string;
  creditingAccount: CreditingAccountModel | null;
  toAccTrxType: string;
  thirdPartyAccount?: string;
}

export type Payer = Pick<EmandateReqRespModel, 'name' | 'icNumber' | 'mobileNumber'>;

/** A registered mandate. Sent back as received. */
export interface EmandateRecord {
  paymentRefNo?: string;
  purposeOfPayment?: string;
  kxPayeeName?: string;
  kxPayeeAcct?: string;
  kxAmount?: number | string;
  frequency?: string;
  debitMaxNo?: number | string;
  payerBankName?: string;
  payerBankId?: string;
  reasonTermination?: string | null;
}

interface AccountHolder {
  kxAcctNo?: string;
  kxAcctName?: string;
  kxAcctICNo?: string;
  kxTelNo?: string;
}

export interface EmandateMaintenanceListModel extends AccountHolder {
  emandateDetails?: EmandateRecord[] | null;
}

/** The mandate that is being changed or ended; once the server has prepared that, with its message. */
export interface SelectedEmandateModel extends AccountHolder, FpxReply {
  emandateDetails: EmandateRecord;
}

export interface EmandateMaintenanceRequestModel {
  txnStatus: TransactionStatusModel;
  /** "M" changes the mandate, "T" ends it. */
  type: 'M' | 'T';
  email?: string;
  reasonTermination?: string | null;
  directDebitAmount?: number | string | null;
  name?: string;
  icNumber?: string;
  telephoneNo?: string;
  frequency?: string;
  maxNoOfDebiting?: number | string;
  purposeOfPayment?: string;
  paymentRefNo?: string;
  bank?: string;
  toAccount?: string;
  toAccName?: string;
  kxAcctNo?: string;
  bankId?: string;
}

/** What the fields of the registration write into. */
export interface RegistrationEntries {
  email?: string | null;
  amount?: number | null;
  agreed?: boolean | null;
  introducerNumber?: string | null;
}

/** What the fields of a change or a termination write into. */
export interface ChangeEntries {
  email?: string | null;
  /** A text until the user edits it, and sent so. */
  amount?: number | string | null;
  reason?: string | null;
  agreed?: boolean | null;
}
