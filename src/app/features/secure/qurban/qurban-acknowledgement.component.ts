/*
 * Shows how a submitted order ended. The reply and the confirmed request come from submitted, and
 * the order drawn here merges the two, with the reply's members winning because they are spread
 * last. The title takes its year from that merged order and is added to a table of payment and
 * rows that is otherwise fixed.
 */
import { Component, inject } from '@angular/core';
import { TranslateService } from '@core/text/translate.service';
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
import { qurbanTitle } from './qurban-order';
import { ORDER_ROWS, payment } from './qurban-rows';
import { QurbanReqResModel } from './qurban.records';
import { QurbanService } from './qurban.service';

const ACKNOWLEDGEMENT: Acknowledgement<QurbanReqResModel> = {
  // The outcome is read from the transaction history within the reply, not from the reply itself.
  result: ({ userTransactionHistory }) => userTransactionHistory,
  payment: payment(payerLinesByLabel),
  rows: [
    dateTimeRow('SECURE.QURBAN.TXN_DATE'),
    referenceRow('SECURE.QURBAN.TXN_REF'),
    reasonRow('SECURE.QURBAN.REASON_FAILURE'),
    balanceRow('SECURE.QURBAN.BALANCE', ({ currentBalance }) => currentBalance.amount),
  ],
};

/** How the order ended, with its receipt. */
@Component({
  selector: 'kx-qurban-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="qurban" [receipt]="receipt">
      <kx-rows class="card" [rows]="rows" [record]="order" />
    </kx-acknowledgement>
  `,
})
export class QurbanAcknowledgementComponent {
  private readonly service = inject(QurbanService);
  private readonly translate = inject(TranslateService);

  /**
   * Has to stand above order, as order has to stand above table: field initialisers run from top
   * to bottom, and each of these reads the one before.
   */
  protected readonly qurban = submitted<QurbanReqResModel>();
  /** As confirmed, where the reply doesn't bring it back. */
  protected readonly order = {
    ...this.qurban.confirmed?.qurbanInfo,
    ...this.qurban.record.qurbanInfo,
  };
  protected readonly table = {
    ...ACKNOWLEDGEMENT,
    title: qurbanTitle(this.translate, this.order),
  };
  protected readonly rows = ORDER_ROWS;
  protected readonly receipt: Receipt<QurbanReqResModel> = {
    // An arrow function keeps this bound to the component when the shared screen calls it later.
    download: (reply) => this.service.downloadQurbanAck(reply),
    fileName: 'receipt.pdf',
  };
}
