/*
 * Shows the outcome of a submitted registration or change of beneficiary and offers its receipt.
 * The reply handed over by the submit is the source of it all: the application for the summary,
 * the consents, the rows of the table and the download. The flow found on the route decides the
 * title, the disclosure or single tick, and the type sent for the receipt.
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
import { bracketedReason, successOrFailure } from '@shared/flow/outcome';
import { submitted } from '@shared/flow/submitted';
import { TickFieldComponent } from '@shared/form/tick-field.component';
import { TakafulDisclosureComponent } from './blocks/takaful-disclosure.component';
import { TakafulSummaryComponent } from './blocks/takaful-summary.component';
import { REGISTRATION, openedFlow } from './takaful-flows';
import { Consents, TakafulReqResModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/** How a registration or a change of the beneficiary ended, with its receipt. */
@Component({
  selector: 'kx-takaful-saving-plan-acknowledgement',
  imports: [
    AcknowledgementComponent,
    TakafulDisclosureComponent,
    TakafulSummaryComponent,
    TickFieldComponent,
  ],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="reply" [receipt]="receipt">
      <kx-takaful-summary [application]="application" [isRegistration]="isRegistration" />
      @if (isRegistration) {
        <kx-takaful-disclosure [application]="application" [consents]="consents" given />
      } @else {
        <div class="card">
          <kx-tick-field
            label="SECURE.TAKAFUL.DISCLAIMER_MAINTENANCE"
            [record]="consents"
            member="termConditions"
            disabled
          />
        </div>
      }
    </kx-acknowledgement>
  `,
})
export class TakafulSavingPlanAcknowledgementComponent {
  private readonly service = inject(TakafulService);
  /**
   * openedFlow injects, so it has to run in a field initialiser or the constructor. Initialisers
   * run from top to bottom, so flow must also stay above isRegistration and table, as reply must
   * above application.
   */
  private readonly flow = openedFlow();

  /**
   * Compares the objects themselves: the route's data has to hold REGISTRATION itself, as a copy
   * with equal members would count as maintenance.
   */
  protected readonly isRegistration = this.flow === REGISTRATION;
  protected readonly reply = submitted<TakafulReqResModel>();
  /**
   * A reply without a result still gives the summary and the consents an object to read.
   */
  protected readonly application = this.reply.record.result ?? {};
  /** It was sent, so those that it needs were given. */
  protected readonly consents: Consents = {
    termConditions: true,
    dataProtectionAct: true,
    termMarketing: this.application.termMarketing,
  };

  protected readonly table: Acknowledgement<TakafulReqResModel> = {
    // Here the result is the transaction history, whereas the row for kxRefNo below reads the
    // reply's own result, the application.
    result: ({ userTransactionHistory }) => userTransactionHistory,
    outcome: successOrFailure,
    title: this.flow.title,
    messages: {
      success: 'SECURE.TAKAFUL.REGISTRATION_ACK_MESSAGE',
      failed: 'SECURE.TAKAFUL.REGISTRATION_FAILED',
      unknown: this.isRegistration ? 'SECURE.TAKAFUL.REGISTRATION_UNKNOWN' : undefined,
    },
    reason: bracketedReason,
    rows: [
      dateTimeRow('SECURE.TAKAFUL.TRX_DATE_TIME'),
      referenceRow('SECURE.TAKAFUL.TRX_REF_NO'),
      { label: 'SECURE.TAKAFUL.KX_REFERENCE_NUMBER', value: ({ result }) => result?.kxRefNo },
      reasonRow('SECURE.TAKAFUL.REASON_FAILURE'),
    ],
  };

  /**
   * The whole reply is sent, because the confirmation has put the terms, and for a registration
   * the questions, back into its result.
   */
  protected readonly receipt: Receipt<TakafulReqResModel> = {
    download: (reply) => this.service.downloadPdf(reply, this.flow.type),
    fileName: 'KXSolvaneRegistrationReceipt.pdf',
  };
}
