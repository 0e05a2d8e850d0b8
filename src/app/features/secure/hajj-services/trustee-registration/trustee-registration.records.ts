import { TransactionStatusModel, ValidationTokens } from '@core/tables/models';

/** A child whose account the user holds in trust. Sent back as received. */
export interface WardModel {
  accountName?: string;
  accountNo?: string;
  icNo?: string;
  regNo?: string;
  kxOffice?: string;
  transactionStatus?: TransactionStatusModel;
}

export interface TrusteeListInitModel {
  trusteeAccountList?: WardModel[];
  /** Their number, as text. */
  kxTotalTrustee?: string;
  userICNo?: string;
  userId?: string;
}

/** The wards who were ticked, in the order of ticking. */
export interface TrusteeHajjRegModel extends TrusteeListInitModel {
  refNo?: string;
  hajjExpectedYear?: string;
  regDateTime?: string;
  transactionStatus?: TransactionStatusModel;
}

export interface TrusteeTokenReply extends ValidationTokens {
  result: TrusteeHajjRegModel;
}
