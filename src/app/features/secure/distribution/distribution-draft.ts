import { computed, signal } from '@angular/core';
import { TrxReqResModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { straightQuotes } from '@shared/form/restrict-input.directive';
import { decimals, mask, maskEmail } from '@shared/text/format';
import { amountOf } from '@shared/text/money';
import { Applicant, DistributionApplicantModel, DistributionModel } from './distribution.records';

/** The least that a share or the total may be, in ringgit. */
export const LOWEST_AMOUNT = 1;

/** A share that the member must raise before he can go on. An empty amount is missing, not too small. */
export const isTooSmall = ({ amt }: Applicant): boolean => amountOf(amt) < LOWEST_AMOUNT;

const withAmt = (row: Applicant): Applicant => ({
  ...row,
  amt: row.amount ? decimals(row.amount) : undefined,
});

const rowsOf = ({ applicants }: DistributionModel): Applicant[] => (applicants ?? []).map(withAmt);

/** A distribution, from its first entry to its confirmation, and the requests that it makes. */
export class DistributionDraft {
  /** The inputs write into it and into its rows. */
  readonly model: DistributionModel & { applicants: Applicant[] } = { applicants: [] };
  totalAmt?: number | null;
  /** There is an earlier distribution, with a receipt. */
  isShowLastDist = false;
  /** The member has a share of his own; others can be added only then. */
  readonly isSetup = signal(false);
  readonly isAdding = signal(false);
  /** What stands in the add card, which begins anew each time. */
  readonly applicantModel = computed((): DistributionApplicantModel =>
    this.isAdding() ? this.newApplicant() : {},
  );
  /** The employer's address is the one that he typed, and is shown unmasked. */
  readonly isEmailChanged = signal(false);
  /** The reply of the validation: the record to confirm, and the tokens for its submit. */
  distributionValModel?: TrxReqResModel<DistributionModel>;
  /** Each distribution is promised to the employer by itself. */
  readonly consents = new Answers(() => ({ disclaimerFlag: false }));

  /** Takes the server's record. What was typed before it came holds. */
  load(record: DistributionModel): void {
    const total = amountOf(record.totalAmount) || undefined;
    const applicants = rowsOf(record);
    Object.assign(this.model, { ...record, ...this.model, applicants });
    this.totalAmt ??= total;
    this.isShowLastDist = !!total;
    this.isSetup.set(applicants.length > 0 && applicants[0].amount !== 0);
  }

  /** Takes the record as it was validated: Back finds that. */
  confirm(reply: TrxReqResModel<DistributionModel>): void {
    const applicants = rowsOf(reply.result);
    Object.assign(this.model, reply.result, { applicants });
    this.isSetup.set(applicants.length > 0);
    this.distributionValModel = reply;
  }

  /** What the add form begins with: for the member's own share his numbers, the MyKad masked. */
  newApplicant(): DistributionApplicantModel {
    const { accNo, idNo } = this.model;
    return { accNoMain: accNo, ...(!this.isSetup() && { accNo, idNo: mask(idNo) }) };
  }

  applicantRequest(entered: DistributionApplicantModel): DistributionApplicantModel {
    return { ...entered, ...(!this.isSetup() && { idNo: this.model.idNo }) };
  }

  /** Takes the row that the server has accepted. */
  add(accepted: Applicant): void {
    const { applicants } = this.model;
    const row = withAmt(accepted);
    if (this.isSetup() || !applicants.length) applicants.push(row);
    else applicants[0].amt = row.amt;
    this.isSetup.set(true);
  }

  removeFromList(row: Applicant): void {
    this.model.applicants = this.model.applicants.filter((other) => other !== row);
  }

  /** The record to be validated. The server alone compares the shares with the total. */
  build(): DistributionModel {
    const { applicants, kxAdminEmail, kxAdminName } = this.model;
    return {
      ...this.model,
      maskedEmail: this.isEmailChanged() ? kxAdminEmail : maskEmail(kxAdminEmail) || null,
      totalAmount: Number(this.totalAmt),
      kxAdminName: kxAdminName && straightQuotes(kxAdminName),
      kxAdminEmail: kxAdminEmail ?? '',
      applicants: applicants.map((row) => ({ ...row, amount: amountOf(row.amt || 0) })),
    };
  }
}
