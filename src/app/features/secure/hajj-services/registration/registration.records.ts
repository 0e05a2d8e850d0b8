import { AuthContextModel, TransactionStatusModel, ValidationTokens } from '@core/tables/models';
import { HajjEnquiryModel } from '../hajj-services.records';

/** The reply to adding him, with the numbers that were sent. Sent back as received. */
export interface HajjApplicantModel extends HajjEnquiryModel {
  name?: string;
  transactionStatus?: TransactionStatusModel;
  kxRegNo?: string;
  kxOffice?: string;
  errorCode?: string;
  reasonFailed?: string;
}

export interface HajjRegistrationModel {
  /** The user first. */
  entry?: HajjApplicantModel[];
  transactionStatus?: TransactionStatusModel;
  hostRefNo?: string;
  allocateYear?: string;
  regDateTime?: string;
}

/** The reply of the validation, which is the body of the submit; then the reply of the submit. */
export interface HajjServicesRegisModel extends ValidationTokens {
  result?: HajjRegistrationModel;
  authContext?: AuthContextModel;
}
