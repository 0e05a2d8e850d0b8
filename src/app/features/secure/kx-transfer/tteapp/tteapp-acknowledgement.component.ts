import { Component, inject } from '@angular/core';
import {
  Acknowledgement,
  Receipt,
  balanceRow,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { payerLinesByLabel } from '@shared/text/account-lines';
import { DETAILS, payment } from './tteapp-rows';
import { TteappReqResModel } from './tteapp.records';
import { TteappService } from './tteapp.service';

const ACKNOWLEDGEMENT: Acknowledgement<TteappReqResModel> = {
  result: ({ userTransactionHistory }) => userTransactionHistory,
  titles: {
    success: 'SECURE.TTEAPP.ACCEPTED_FOR_PROCESSING',
    failed: 'SECURE.TTEAPP.TITLE_FAILED',
    unknown: 'SECURE.TTEAPP.TITLE_UNKNOWN',
  },
  payment: payment(payerLinesByLabel),
  rows: [
    dateTimeRow('SECURE.TTEAPP.DATE_TIME'),
    referenceRow('SECURE.TTEAPP.TRANSACTION_REFERENCE_NO'),
    balanceRow('SECURE.TTEAPP.CURRENT_BALANCE_RM', ({ currentBalance }) => currentBalance.amount),
    reasonRow('SECURE.TTEAPP.REASON_FAILURE'),
  ],
};

/** How the application ended, with the receipt of one that was accepted. */
@Component({
  selector: 'kx-tteapp-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="application" [receipt]="receipt">
      <kx-rows class="card" [rows]="rows" [record]="application.record" />
    </kx-acknowledgement>
  `,
})
export class TteappAcknowledgementComponent {
  private readonly service = inject(TteappService);

  protected readonly table = ACKNOWLEDGEMENT;
  protected readonly rows = DETAILS;
  protected readonly application = submitted<TteappReqResModel>();
  protected readonly receipt: Receipt<TteappReqResModel> = {
    download: (record) => this.service.downloadTteappAck(record),
    fileName: 'receipt.pdf',
  };
}
