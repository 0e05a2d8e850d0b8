/*
 * Shows how a submitted application ended, with its summary and a receipt to download. The record
 * comes from submitted(), while the applicant's answers still come from the draft, so they are
 * read before the constructor ends that draft. The table tells the shared acknowledgement how to
 * take the result, the messages and the rows from the record.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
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
import { AccountOpeningDraft } from './account-opening-draft';
import { AccountOpeningSummaryComponent } from './account-opening-summary.component';
import { AccountOpeningModel, TEXTS } from './account-opening.records';
import { AccountOpeningService } from './account-opening.service';

/** How the application ended. From here on only this screen knows of it. */
@Component({
  selector: 'kx-account-opening-acknowledgement',
  imports: [AccountOpeningSummaryComponent, AcknowledgementComponent, TranslatePipe],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="application" [receipt]="receipt">
      <kx-account-opening-summary [record]="application.record" [answers]="answers" />
      <button type="button" class="secondary" (click)="backToLogin()">
        {{ 'COMMON.BUTTON.BACK_TO_LOGIN' | translate }}
      </button>
    </kx-acknowledgement>
  `,
})
export class AccountOpeningAcknowledgementComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(AccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly application = submitted<AccountOpeningModel>();
  /**
   * Field initialisers run before the constructor body, so this is read before the draft is ended.
   * The summary needs it for the spouse section, the employer rows and the tax country.
   */
  protected readonly answers = this.drafts.of(AccountOpeningDraft).answers;
  protected readonly table: Acknowledgement<AccountOpeningModel> = {
    // The two members from userTrxHist come after the spread and win over members of the same name
    // in transactionStatus. Without a userTrxHist both are undefined.
    result: ({ transactionStatus, userTrxHist }) => ({
      ...transactionStatus,
      refNo: userTrxHist?.refNo,
      dateTime: userTrxHist?.createdOn,
    }),
    title: `${TEXTS}.TITLE`,
    messages: {
      // A success has two texts: an application that is still under screening gets ACK_MSG_2, any
      // other gets ACK_MSG_1.
      success: (record) => `${TEXTS}.${isUnderScreening(record) ? 'ACK_MSG_2' : 'ACK_MSG_1'}`,
      failed: `${TEXTS}.FAILED`,
      unknown: 'FLOW.MAYBE_RECEIVED',
    },
    rows: [
      referenceRow(`${TEXTS}.TRANSACTION_REF_NO`, ['success']),
      dateTimeRow(`${TEXTS}.TRANSACTION_DATE`),
      reasonRow(`${TEXTS}.REASON_FAILURE`, ' '),
    ],
  };
  protected readonly receipt: Receipt<AccountOpeningModel> = {
    // An arrow function, so that `this` is still the component when the shared acknowledgement
    // calls it.
    download: (record) => this.service.downloadPdf(record),
    fileName: 'PrimaryAccountOpening.pdf',
    isMain: true,
  };

  /**
   * Runs after the fields above have taken what they need. Moving this call ahead of `answers`
   * would take the draft away too early.
   */
  constructor() {
    this.drafts.end(AccountOpeningDraft);
  }

  protected backToLogin(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGIN);
  }
}
