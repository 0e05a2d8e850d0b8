/*
 * Shows how the submitted application ended, with its summary and a receipt to download. The
 * record comes from the submission and the chosen options from the draft, which the confirmation
 * page has begun anew with nothing but those options set by it. Summary and receipt use the same
 * two sources.
 */
import { Component, inject } from '@angular/core';
import {
  Acknowledgement,
  Receipt,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { Drafts } from '@shared/flow/drafts';
import { submitted } from '@shared/flow/submitted';
import { isUnderScreening } from '@shared/particulars/application';
import { TEXTS, TrusteeAccountOpeningModel } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { receiptBody } from './trustee-bodies';
import { TrusteeDraft } from './trustee-draft';
import { TrusteeSummaryComponent } from './trustee-summary.component';

/** How the child's application ended. */
@Component({
  selector: 'kx-account-opening-trustee-acknowledgement',
  imports: [AcknowledgementComponent, TrusteeSummaryComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="application" [receipt]="receipt">
      <kx-trustee-summary [form]="application.record" [chosen]="formSelectModel" />
    </kx-acknowledgement>
  `,
})
export class AccountOpeningTrusteeAcknowledgementComponent {
  private readonly service = inject(TrusteeAccountOpeningService);

  protected readonly application = submitted<TrusteeAccountOpeningModel>();
  /**
   * Read once, when the page is created, so the options must be in the draft before the navigation
   * to this page.
   */
  protected readonly formSelectModel = inject(Drafts).of(TrusteeDraft).formSelectModel;
  /**
   * Tells the shared acknowledgement how to read this reply. The status is written after the
   * history is spread, so it wins over a `status` in the history. If the history is missing,
   * spreading it adds nothing.
   */
  protected readonly table: Acknowledgement<TrusteeAccountOpeningModel> = {
    result: ({ transactionStatus, userTrxHist }) => ({
      ...userTrxHist,
      status: transactionStatus?.status,
    }),
    title: `${TEXTS}.HEADING`,
    messages: {
      // A successful application that is under screening gets a message of its own.
      success: (form) => `${TEXTS}.${isUnderScreening(form) ? 'ACK_SUCCESS_2' : 'ACK_SUCCESS'}`,
      failed: `${TEXTS}.ACK_FAILED`,
      unknown: 'FLOW.MAYBE_RECEIVED',
    },
    rows: [
      referenceRow(`${TEXTS}.TRANSACTION_REF_NO`, ['success']),
      dateTimeRow(`${TEXTS}.TRANSACTION_DATE`),
      reasonRow(`${TEXTS}.REASON_FAILURE`, ''),
    ],
  };
  /**
   * The body is built when the download is asked for, from the form handed in and the options kept
   * here.
   */
  protected readonly receipt: Receipt<TrusteeAccountOpeningModel> = {
    download: (form) =>
      this.service.accOpenTrusteeDownload(receiptBody(form, this.formSelectModel)),
    fileName: 'OpeningTrusteeAccount.pdf',
  };
}
