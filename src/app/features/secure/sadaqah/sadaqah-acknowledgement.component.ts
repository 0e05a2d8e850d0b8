/*
 * Shows the outcome of a submitted donation. A constant table says which texts, payment lines and
 * rows belong to the outcome, and the shared acknowledgement component draws them from the record
 * that `submitted` hands over. The date row is fed apart from that record, by a date taken on this
 * device.
 */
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
import { TRX_DATE, payment } from './sadaqah-rows';
import { SadaqahReqResModel } from './sadaqah.records';
import { SadaqahService } from './sadaqah.service';

const ACKNOWLEDGEMENT: Acknowledgement<SadaqahReqResModel> = {
  // The outcome is read from the transaction history inside the record, not from the donation.
  result: ({ userTransactionHistory }) => userTransactionHistory,
  titles: {
    success: 'SECURE.SADAQAH.TITLE_SUCCESSFUL',
    processing: 'SECURE.SADAQAH.TITLE_PROCESSING',
    failed: 'SECURE.SADAQAH.TITLE_FAILED',
    unknown: 'SECURE.SADAQAH.TITLE_UNKNOWN',
  },
  payment: payment(payerLinesByLabel),
  rows: [
    dateTimeRow('SECURE.SADAQAH.TXN_DATE'),
    referenceRow('SECURE.SADAQAH.TXN_REF'),
    reasonRow('SECURE.SADAQAH.REASON_FAILURE'),
    balanceRow('SECURE.SADAQAH.CURRENT_BALANCE', ({ currentBalance }) => currentBalance.amount),
  ],
};

/** How the donation ended, with its receipt. */
@Component({
  selector: 'kx-sadaqah-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="donation" [receipt]="receipt">
      <kx-rows class="card" [rows]="dateRows" [record]="trxDate" />
    </kx-acknowledgement>
  `,
})
export class SadaqahAcknowledgementComponent {
  private readonly service = inject(SadaqahService);

  protected readonly table = ACKNOWLEDGEMENT;
  protected readonly donation = submitted<SadaqahReqResModel>();
  protected readonly dateRows = TRX_DATE;
  /**
   * Taken once, when the screen is created. A screen created at 23:59 still shows that day after
   * midnight.
   */
  protected readonly trxDate = new Date();
  protected readonly receipt: Receipt<SadaqahReqResModel> = {
    // The arrow function keeps `this`, so the shared component can call it without knowing the
    // service.
    download: (result) => this.service.downloadSadaqahAck(result),
    fileName: 'receipt.pdf',
  };
}
