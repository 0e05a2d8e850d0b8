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
import { RowsComponent } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { DEPOSITOR_ROWS, TRUSTEE_ROWS } from './conversion-rows';
import { ConversionReqResModel, TEXTS } from './trustee-adult-conversion.records';
import { TrusteeAdultConversionService } from './trustee-adult-conversion.service';

/** How the consent ended, with the receipt that the child brings to a branch. */
@Component({
  selector: 'kx-trustee-adult-conversion-acknowledgement',
  imports: [AcknowledgementComponent, FormSectionComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="conversion" [receipt]="receipt">
      @for (section of sections; track section.heading) {
        <kx-form-section [heading]="section.heading">
          <kx-rows [rows]="section.rows" [record]="application" />
        </kx-form-section>
      }
    </kx-acknowledgement>
  `,
})
export class TrusteeAdultConversionAcknowledgementComponent {
  private readonly service = inject(TrusteeAdultConversionService);

  protected readonly conversion = submitted<ConversionReqResModel>();
  protected readonly application = this.conversion.record.result ?? {};
  protected readonly sections = [
    { heading: `${TEXTS}.TRUSTEE_INFO`, rows: TRUSTEE_ROWS },
    { heading: `${TEXTS}.DEPOSITOR_INFO`, rows: DEPOSITOR_ROWS },
  ];
  protected readonly table: Acknowledgement<ConversionReqResModel> = {
    result: ({ userTransactionHistory }) => userTransactionHistory,
    outcome: successOrFailure,
    title: `${TEXTS}.TITLE`,
    messages: {
      success: `${TEXTS}.REGISTRATION_ACK_MESSAGE`,
      failed: `${TEXTS}.REGISTRATION_FAILED`,
      unknown: 'FLOW.MAYBE_RECEIVED',
    },
    reason: bracketedReason,
    rows: [
      dateTimeRow(`${TEXTS}.TRANSACTION_DATE_TIME`),
      referenceRow(`${TEXTS}.TRANSACTION_REF_NO`),
      reasonRow(`${TEXTS}.REASON_FAILURE`),
    ],
  };
  protected readonly receipt: Receipt<ConversionReqResModel> = {
    download: (record) => this.service.downloadPdf(record),
    fileName: 'ConversionToAdultReceipt.pdf',
  };
}
