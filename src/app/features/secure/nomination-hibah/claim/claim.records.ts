import { ClaimStatusCode } from '@core/tables/codes';
import { UserTransactionHistoryModel } from '@core/tables/models';

export enum DisclaimerCategory {
  UPLOAD_FILE = '1',
  CONFIRMATION = '2',
}

export enum ClaimTransactionType {
  APPLICATION = 'N',
  /** More documents for a claim that is filed. */
  MAINTENANCE = 'M',
}

/** Markup, in both languages. */
export interface DisclaimerMessageModel {
  disclaimerEn?: string;
  disclaimerBm?: string;
}

/** A supporting document. */
export interface NominationFileModel {
  readonly fileName: string;
  readonly fileType: string;
  readonly base64Data: string;
  /** On the wire an empty record. */
  readonly file: File;
}

/** Always five, in the order of `SLOTS`. */
export type Documents = readonly (NominationFileModel | null)[];

/** A claim of either kind. The depositor is the deceased; the nominee, or the beneficiary, is the user. */
export interface NominationClaimApplicationModel {
  transactionType?: ClaimTransactionType;
  status?: ClaimStatusCode;
  depositorIc?: string;
  depositorName?: string;
  depositorAccNo?: string;
  /** yyyy-MM-dd */
  depositorDateOfDeath?: string;
  depositorDeathCertNo?: string;
  nomineeName?: string;
  nomineeIc?: string;
  nomineeAccNo?: string;
  nomineeEmail?: string;
  relationshipDesc?: string;
  creditedAccNo?: string;
  /** Hibah only. */
  percentageAllocate?: string | number;
  /** Pusaka only, like the next three. */
  preferredBranchState?: string;
  preferredBranchStateDesc?: string;
  preferredBranch?: string;
  preferredBranchDesc?: string;
  fileName1?: string;
  fileName2?: string;
  fileName3?: string;
  fileName4?: string;
  fileName5?: string;
  nominationFileModel?: Documents;
  /** The terms that were agreed to, as markup. */
  tncContent?: string;
  disclaimerMessage?: DisclaimerMessageModel;
}

/** That the claim and its documents are true. It goes along in the claim's record. */
export interface Declaration {
  /** The tick at the disclaimer. */
  termConditions?: boolean;
}

/** What files a claim or its further documents, and the answer to that. */
export interface NominationReqResModel {
  result?: NominationClaimApplicationModel;
  userTransactionHistory?: UserTransactionHistoryModel;
}

export type StateBranchSelectedModel = Pick<
  NominationClaimApplicationModel,
  'preferredBranchState' | 'preferredBranchStateDesc' | 'preferredBranch' | 'preferredBranchDesc'
>;
