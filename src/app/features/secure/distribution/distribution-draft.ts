import { computed, signal } from '@angular/core';
import { straightQuotes } from '@shared/form/restrict-input.directive';
import { decimals, mask, maskEmail } from '@shared/text/format';
import { Applicant, DistributionApplicantModel, DistributionModel } from './distribution.records';

/** The least that a share or the total may be, in ringgit. */
export const LOWEST_AMOUNT = 1;

/** A share that the member must raise before he can go on. An empty amount is missing, not too small. */
export const isTooSmall = ({ amt }: Applicant): boolean =>
  Number(amt ?? LOWEST_AMOUNT) < LOWEST_AMOUNT;

const withAmt = (row: Applicant): Applicant => ({
  ...row,
  amt: row.amount ? decimals(row.amount) : undefined,
});

/** A distribution while the member edits it, and the requests that it makes. */
export class DistributionDraft {
  /** The inputs write into it and into its rows. */
  readonly model: DistributionModel & { applicants: Applicant[] };
  totalAmt?: number | null;
  /** There is an earlier distribution, with a receipt. */
  readonly isShowLastDist: boolean;
  /** The member has a share of his own; others can be added only then. */
  readonly isSetup = signal(false);
  readonly isAdding = signal(false);
  /** What stands in the add card, which begins anew each time. */
  readonly applicantModel = computed((): DistributionApplicantModel =>
    this.isAdding() ? this.newApplicant() : {},
  );
  /** The employer's address is the one that he typed, and is shown unmasked. */
  readonly isEmailChanged = signal(false);

  /** From the server's record; after "Back", with the draft that it was made from. */
  constructor(record: DistributionModel, former?: DistributionDraft) {
    const applicants = (record.applicants ?? []).map(withAmt);
    this.model = { ...record, applicants };
    this.totalAmt = Number(record.totalAmount) || undefined;
    this.isShowLastDist = Number(record.totalAmount) > 0;
    this.isSetup.set(applicants.length > 0 && (!!former || applicants[0].amount !== 0));
    this.isEmailChanged.set(!!former?.isEmailChanged());
    const email = record.kxAdminEmail;
    this.model.maskedEmail = email && !this.isEmailChanged() ? maskEmail(email) : email;
  }

  /** The first edit only empties the box. */
  changeEmail(): void {
    this.model.maskedEmail = this.isEmailChanged() ? this.model.kxAdminEmail : null;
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
      totalAmount: Number(this.totalAmt),
      kxAdminName: kxAdminName && straightQuotes(kxAdminName),
      kxAdminEmail: kxAdminEmail ?? '',
      applicants: applicants.map((row) => ({ ...row, amount: Number(row.amt ?? 0) })),
    };
  }
}
