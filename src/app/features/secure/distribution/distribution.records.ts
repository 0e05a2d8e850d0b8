import { OptionModel, TransactionStatusModel } from '@core/tables/models';

/** One account's monthly share. */
export interface Applicant {
  name?: string;
  idNo?: string;
  accNo?: string;
  amount?: number | null;
  /** The key "A" is an active account; the share of any other can't be changed. */
  status?: OptionModel;
  /** A row marked "D" is not shown, but counts and is sent back. */
  updateStatus?: string;
  /** The amount on the input screen: a text as it was loaded, a number once typed. */
  amt?: string | number | null;
}

/** How a member's salary deduction is split. Sent back whole. */
export interface DistributionModel {
  accNo?: string;
  idNo?: string;
  totalAmount?: number;
  effMonth?: string;
  kxEmployerName?: string;
  /** The member's staff ID. */
  kxAdminName?: string | null;
  /** The employer's address. */
  kxAdminEmail?: string | null;
  /** What the box of that address shows. */
  maskedEmail?: string | null;
  /** The member himself comes first. */
  applicants?: Applicant[];
  trxStatus?: TransactionStatusModel;
}

/** Asks for one more share. */
export interface DistributionApplicantModel {
  /** The member's own account. */
  accNoMain?: string;
  accNo?: string;
  idNo?: string;
  amount?: number | null;
}
