/*
 * Shows the outcome of a submitted appeal, with its summary, its answers and a PDF receipt. The
 * ACKNOWLEDGEMENT table tells the shared acknowledgement component where to find the result and
 * which texts and rows go with it. The appeal comes from what was submitted and not from the
 * draft, so the page still has it once the draft has ended. On success the page adds a text and a
 * button, and that button asks whether the user wants to go on to sadaqah.
 */
import { Component, inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { SadaqahService } from '@features/secure/sadaqah/sadaqah.service';
import {
  Acknowledgement,
  Receipt,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { successOrFailure } from '@shared/flow/outcome';
import { RowsComponent } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { onTap } from '@shared/on-tap';
import { HajjServicesService } from '../hajj-services.service';
import { answerRows, summaryRows } from './appeal-form';
import { HajjAppealFormModel } from './appeal.records';

/**
 * Passed to kx-acknowledgement as its table. Its functions work on the appeal they are given and
 * keep nothing, so one constant can serve every instance of the page.
 */
const ACKNOWLEDGEMENT: Acknowledgement<HajjAppealFormModel> = {
  // The outcome is judged by the transaction history inside the appeal, not by the appeal as a
  // whole.
  result: ({ userTransactionHistory }) => userTransactionHistory,
  outcome: successOrFailure,
  title: 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL',
  messages: {
    // The server's own text for the category. Without one the message is empty, and the page's
    // fixed success text still shows.
    success: ({ acknowledgementMessage }) => acknowledgementMessage ?? '',
    failed: 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_ACK_FAILED',
  },
  // The appeal itself is ignored. The message passed along with it is the reason, and a missing
  // one becomes an empty text.
  reason: (_, message = '') => message,
  rows: [
    dateTimeRow('SECURE.HAJJ_SERVICES.DATE_TIME'),
    referenceRow('SECURE.HAJJ_SERVICES.REFERENCE_NUMBER'),
    {
      label: 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_REFERENCE_NUMBER',
      // This number belongs to the appeal and has a row on success only, apart from the general
      // reference number in the row above.
      value: ({ hostRef }) => hostRef,
      on: ['success'],
    },
    reasonRow('SECURE.HAJJ_SERVICES.REASON_FAILURE'),
  ],
};

/**
 * The paragraphs of the invitation, in the order in which they are read.
 */
const INVITATION = [
  'SECURE.HAJJ_SERVICES.ACKNOWLEDGEMENT_TEXT1',
  'SECURE.HAJJ_SERVICES.ACKNOWLEDGEMENT_TEXT2',
  'SECURE.HAJJ_SERVICES.ACKNOWLEDGEMENT_TEXT3',
  'SECURE.HAJJ_SERVICES.ACKNOWLEDGEMENT_TEXT4',
  'SECURE.HAJJ_SERVICES.ACKNOWLEDGEMENT_TEXT5',
];

/** How the appeal was received. After a successful one the user is invited to give sadaqah. */
@Component({
  selector: 'kx-hajj-appeal-apply-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent, TranslatePipe],
  template: `
    <kx-acknowledgement #ending [table]="table" [submitted]="appeal" [receipt]="receipt">
      <kx-rows class="card" [rows]="rows" [record]="appeal.record" />
      @if (ending.outcome() === 'success') {
        <p class="card">{{ 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_SUCCESS' | translate }}</p>
      }
      @if (ending.outcome() === 'success') {
        <button type="button" class="primary" (click)="inviteToGive()">
          {{ 'COMMON.BUTTON.COMPLETE' | translate }}
        </button>
      }
    </kx-acknowledgement>
  `,
})
export class HajjAppealApplyAcknowledgementComponent {
  private readonly modal = inject(CommonModalService);
  private readonly sadaqah = inject(SadaqahService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  protected readonly table = ACKNOWLEDGEMENT;
  /**
   * Must stand before rows, which reads its record as soon as the component is built.
   */
  protected readonly appeal = submitted<HajjAppealFormModel>();
  /**
   * One list for a single card: the summary comes first, then the questions with their answers.
   */
  protected readonly rows = [...summaryRows(this.appeal.record), ...answerRows(this.appeal.record)];
  protected readonly receipt: Receipt<HajjAppealFormModel> = {
    // The appeal to print is handed in by the caller, so this function doesn't depend on the
    // page's own field.
    download: (appeal) => this.service.downloadHajjAppealAck(appeal),
    fileName: 'HajjAppeal.pdf',
  };

  /** Nobody is invited while the sadaqah can't be opened. */
  protected readonly inviteToGive = onTap(async () => {
    // Has to finish before the popup opens, because the popup's first button goes straight to the
    // sadaqah page. If it rejects, the lines below don't run.
    await this.sadaqah.initSadaqah();
    // The five texts are translated one by one, since they are joined into a single piece of
    // markup with an empty line between paragraphs.
    this.modal.showConfirmPopup({
      content: INVITATION.map((key) => this.translate.text(key)).join('<br/><br/>'),
      buttons: { primary: 'COMMON.BUTTON.AGREE', secondary: 'COMMON.BUTTON.DISAGREE' },
      callback: {
        primary: () => this.shared.navigate(RouteConstant.SECURE_SADAQAH),
        // Declining leaves the page as well, so either answer ends the appeal's flow.
        secondary: () => this.shared.navigate(RouteConstant.SECURE_DASHBOARD),
      },
    });
  });
}
