/*
 * Shows the outcome of a submitted distribution. The record comes from submitted(), a constant
 * table adds the title, messages and rows, and the shared acknowledgement component receives both,
 * with the distribution's summary as its content. The receipt is fetched through the service.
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
import { submitted } from '@shared/flow/submitted';
import { DistributionSummaryComponent } from './distribution-summary.component';
import { DistributionModel } from './distribution.records';
import { DistributionService, RECEIPT_FILE } from './distribution.service';

/**
 * Holds nothing of a single submit, so one object at module level serves each visit. Only the
 * reference row is tied to an outcome, here success.
 */
const ACKNOWLEDGEMENT: Acknowledgement<DistributionModel> = {
  result: ({ trxStatus }) => trxStatus,
  title: 'SECURE.DISTRIBUTION.TITLE',
  messages: {
    success: 'SECURE.DISTRIBUTION.ACK_SUCCESS',
    failed: 'SECURE.DISTRIBUTION.ACK_FAILED',
  },
  rows: [
    dateTimeRow('COMMON.LABEL.TXN_DATE_TIME'),
    referenceRow('COMMON.LABEL.TXN_REF_NO', ['success']),
    reasonRow('SECURE.DISTRIBUTION.REASON_FAILURE'),
  ],
};

/** How the submit ended, with the receipt for the employer. */
@Component({
  selector: 'kx-distribution-acknowledgement',
  imports: [AcknowledgementComponent, DistributionSummaryComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="distribution" [receipt]="receipt">
      <kx-distribution-summary [model]="distribution.record" />
    </kx-acknowledgement>
  `,
})
export class DistributionAcknowledgementComponent {
  private readonly service = inject(DistributionService);

  protected readonly table = ACKNOWLEDGEMENT;
  protected readonly distribution = submitted<DistributionModel>();
  /**
   * The arrow function keeps the service as the receiver when the download is called later; the
   * bare method would lose it.
   */
  protected readonly receipt: Receipt<DistributionModel> = {
    download: (record) => this.service.download(record),
    fileName: RECEIPT_FILE,
  };
}
