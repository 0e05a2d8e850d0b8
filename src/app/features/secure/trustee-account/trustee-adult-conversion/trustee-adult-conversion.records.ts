import { UserTransactionHistoryModel } from '@core/tables/models';

export const TEXTS = 'SECURE.TRUSTEE_ADULT_CONVERSION';

type Text = string | null;

/** A child's account. */
export interface ConversionToAdultTrusteeModel {
  trusteeAccNo?: Text;
  trusteeName?: Text;
  trusteeIcNo?: Text;
  trusteeEmail?: Text;
}

/** The guardian, and the accounts that he holds for children. */
export interface ConversionToAdultInitModel {
  depositorAccNo?: Text;
  depositorIcNo?: Text;
  records?: ConversionToAdultTrusteeModel[] | null;
}

/** Both are markup. */
export interface ConversionToAdultDisclaimerModel {
  disclaimerEn?: Text;
  disclaimerBm?: Text;
}

export interface ConversionToAdultApplicationModel
  extends ConversionToAdultTrusteeModel, Omit<ConversionToAdultInitModel, 'records'> {
  disclaimerMessage?: ConversionToAdultDisclaimerModel;
  /** The server adds these two to its last reply. */
  depositorName?: Text;
  depositorEmail?: Text;
}

export interface ConversionReqResModel {
  result?: ConversionToAdultApplicationModel | null;
  userTransactionHistory?: UserTransactionHistoryModel | null;
}
