/*
 * Shows how the submit of a claim ended, together with the claim itself, its terms and a receipt
 * to download. All of it is read from the submitted record: the transaction history decides the
 * outcome, and the result supplies the particulars. The injected CLAIM_KIND chooses the texts and
 * the receipt, so one component serves both kinds of claim.
 */
import { Component, inject } from '@angular/core';
import { DisclaimerComponent } from '@shared/disclaimer.component';
import {
  Acknowledgement,
  Receipt,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { bracketedReason, successOrFailure } from '@shared/flow/outcome';
import { submitted } from '@shared/flow/submitted';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { TickFieldComponent } from '@shared/form/tick-field.component';
import { NominationHibahService } from '../nomination-hibah.service';
import { CLAIM_KIND } from './claim-kinds';
import { ClaimParticularsComponent } from './claim-particulars.component';
import { AS_FILED } from './claim-rows';
import { NominationReqResModel } from './claim.records';

/** How the filing ended, the claim as it was filed, and its receipt. */
@Component({
  selector: 'kx-claim-application-acknowledgement',
  imports: [
    AcknowledgementComponent,
    ClaimParticularsComponent,
    DisclaimerComponent,
    FormSectionComponent,
    TickFieldComponent,
  ],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="filed" [receipt]="receipt">
      <kx-claim-particulars [claim]="claim" [particulars]="particulars" whole />
      @if (claim.disclaimerMessage; as message) {
        <kx-form-section [heading]="key('APPLICANT_ACKNOWLEDGEMENT')">
          <kx-tick-field label="" [record]="{ isTicked: true }" member="isTicked" disabled>
            <kx-disclaimer [message]="message" />
          </kx-tick-field>
        </kx-form-section>
      }
      <kx-form-section [heading]="key('TITLE_TERMS_AND_CONDITIONS')">
        <div class="terms" tabindex="0" [innerHTML]="claim.tncContent ?? ''"></div>
      </kx-form-section>
    </kx-acknowledgement>
  `,
  styles: `
    @use 'pieces/terms';
  `,
})
export class ClaimAcknowledgementComponent {
  private readonly kind = inject(CLAIM_KIND);
  private readonly service = inject(NominationHibahService);

  /**
   * Can be taken off its object because both kinds define it as an arrow function without `this`.
   * It must precede `table`, which calls it while the fields are being set up.
   */
  protected readonly key = this.kind.key;
  protected readonly filed = submitted<NominationReqResModel>();
  /**
   * The `done` step of the confirmation puts the claim and its terms into `result`. Where there is
   * none, the empty object keeps the template working: the declaration section is dropped and the
   * box of terms stays blank.
   */
  protected readonly claim = this.filed.record.result ?? {};
  protected readonly particulars = AS_FILED;
  /**
   * The history found by `result` is what the outcome is judged by; the outcome then picks between
   * the `success` and `failed` messages.
   */
  protected readonly table: Acknowledgement<NominationReqResModel> = {
    result: ({ userTransactionHistory }) => userTransactionHistory,
    outcome: successOrFailure,
    title: this.key('CLAIM_APPLICATION'),
    messages: {
      success: this.key('REGISTRATION_ACK_MESSAGE'),
      failed: this.key('REGISTRATION_FAILED'),
    },
    reason: bracketedReason,
    rows: [
      dateTimeRow(this.key('TRANSACTION_DATE_TIME')),
      referenceRow(this.key('TRANSACTION_REF_NO')),
      reasonRow(this.key('REASON_FAILURE')),
    ],
  };
  /**
   * The whole filed record goes to the service, not just the claim in it. For NOMINATION the file
   * is named 'PusakaClaimApplicationReceipt.pdf'.
   */
  protected readonly receipt: Receipt<NominationReqResModel> = {
    download: (filed) => this.service.downloadPdf(this.kind, filed),
    fileName: this.kind.receiptName,
  };
}
