import { TransactionStatusModel } from '@core/tables/models';

/** Whom an enquiry is about, unmasked. */
export interface HajjEnquiryModel {
  accNo?: string;
  idNo?: string;
}

export interface HajjAccountModel {
  accTypeDesc?: string;
  accHolderName?: string;
  accNumber?: string;
}

/** The user's own numbers and accounts. */
export interface HajjInitModel {
  kxAccNo?: string;
  idNo?: string;
  accounts?: HajjAccountModel[];
  /** The most applicants of one registration, the user included. */
  limit?: number;
}

/** Sent back as received for its PDF. */
export interface HajjRegistrationStatusModel extends HajjEnquiryModel {
  name?: string;
  refNo?: string;
  regNo?: string;
  stateDesc?: string;
  branch?: string;
  regDateTime?: string;
  allocateYear?: string;
}

export enum OfferAcceptStatus {
  UNANSWERED = '0',
  /** Accepted or postponed. */
  ANSWERED = '1',
}

export interface HajjOfferModel extends HajjEnquiryModel {
  name?: string;
  offerDate?: string;
  offerClosingDate?: string;
  offerAcceptSts?: OfferAcceptStatus;
  offerAcceptStsDesc?: string;
  /** An unanswered offer can be answered now. */
  isHajjPeriod?: boolean;
  /** Without either year there is no offer. */
  offerGregorianYear?: string;
  offerHijiriYear?: string;
  pdfLetter?: string;
}

export interface HajjFlightModel extends HajjEnquiryModel {
  name?: string;
  flightNoAway?: string;
  planeNoAway?: string;
  checkInLocationAway?: string;
  checkInDateAway?: string;
  checkInTimeAway?: string;
  /** Days in the Holy Land. */
  durationAway?: string;
  firstBroughtAway?: string;
  ihramMiqatAway?: string;
  flightNoReturn?: string;
  planeNoReturn?: string;
  checkInLocationReturn?: string;
  checkInDateReturn?: string;
  checkInTimeReturn?: string;
  dateArrivalReturn?: string;
  timeArrivalReturn?: string;
  airportReturn?: string;
  pdfBase64?: string;
}

/** The server's note of a letter's first download. */
export interface HajjTaggingModel {
  transactionStatus?: TransactionStatusModel;
  idNo?: string;
  accountNo?: string;
  hijriYear?: string;
  service?: string;
  /** 1 once the first download is recorded. */
  tag?: number | string;
  /** Of the enquiry itself. */
  status?: string;
}
