/*
 * Fills the shared acknowledgement frame with the outcome of a registration or a maintenance.
 * Everything starts from the draft, in which the confirmation has put the outcome in place of the
 * validated record: `submitted` wraps it, `table` tells how to judge and lay it out, and `receipt`
 * how to get its PDF. The school or the studies are drawn by a child component that reads the same
 * draft.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TransactionStatusType } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Acknowledgement, Receipt } from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { Drafts } from '@shared/flow/drafts';
import { Submitted } from '@shared/flow/submitted';
import { mask, maskEmail } from '@shared/text/format';
import { KelabNobiRegModel, KelabNobiRegResponseModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDetailsComponent } from './membership-details.component';
import { MembershipDraft } from './membership-draft';
import { membershipRows } from './membership-rows';
import { titleOf } from './membership-rules';

/** How a registration or a maintenance ended, with its receipt. */
@Component({
  selector: 'kx-kelab-nobi-acknowledgement',
  imports: [AcknowledgementComponent, MembershipDetailsComponent, TranslatePipe],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="submitted" [receipt]="receipt">
      <kx-membership-details />
      <button type="button" class="primary" (click)="navigateToDashboard()">
        {{ 'COMMON.BUTTON.OK' | translate }}
      </button>
    </kx-acknowledgement>
  `,
})
export class KelabNobiAcknowledgementComponent {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  /**
   * Has to stand before the fields below: they are initialised in order and read the draft and its
   * flow.
   */
  private readonly draft = inject(Drafts).of(MembershipDraft);
  private readonly flow = this.draft.flow;

  /** From the draft, where it outlives a step-up login for the receipt. */
  protected readonly submitted = new Submitted(
    (this.draft.kelabNobiRegModel as KelabNobiRegResponseModel).result,
  );

  /**
   * Success or failure is derived in `result` from `errorCode` alone; a message without a code
   * still counts as a success. The rows take their values from the outcome, with the identity
   * number and the email masked.
   */
  protected readonly table: Acknowledgement<KelabNobiRegModel> = {
    // The club's record has no status: it has failed when it names an error.
    result: ({ errorCode, errorMessage }) =>
      errorCode
        ? { status: TransactionStatusType.FAILED, errorCode, errorMsg: errorMessage ?? undefined }
        : { status: TransactionStatusType.SUCCESS },
    title: titleOf(this.flow, this.draft.nobiType),
    messages: { success: this.flow.texts.success, failed: this.flow.texts.failed },
    // Code '05' with the message 'Closed' reads '[05] -- Closed'. The default covers a missing
    // message, which would otherwise print as 'undefined'.
    reason: (code, message = '') => `[${code}] -- ${message}`,
    rows: [
      { label: 'SECURE.KELAB_NOBI.REFERENCE_NUMBER', value: ({ refNo }) => refNo },
      ...membershipRows(this.flow),
      { label: 'SECURE.KELAB_NOBI.NAME', value: ({ name }) => name },
      { label: 'SECURE.KELAB_NOBI.NRIC_NUMBER', value: ({ idNo }) => mask(idNo) },
      { label: 'SECURE.KELAB_NOBI.EMAIL', value: ({ email }) => maskEmail(email) },
    ],
  };

  /**
   * The request is made only when `download` is called, and goes to the address of this flow.
   */
  protected readonly receipt: Receipt<KelabNobiRegModel> = {
    download: (record) => this.service.downloadKelabNobiAckPdf(this.flow, record),
    fileName: this.flow.receipt,
  };

  /**
   * Leads to the dashboard, not to the club's menu. The draft isn't cleared here.
   */
  protected navigateToDashboard(): void {
    this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  }
}
