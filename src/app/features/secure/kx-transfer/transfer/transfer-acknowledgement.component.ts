import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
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
import { OPTIONAL_DETAILS, PAYMENT, detailRows } from './transfer-rows';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

const ACKNOWLEDGEMENT: Acknowledgement<PayTransferModel> = {
  result: ({ transactionStatus }) => transactionStatus,
  titles: {
    success: 'SECURE.TRANSFER.TITLE_SUCCESSFUL',
    processing: 'SECURE.TRANSFER.TITLE_PROCESSING',
    failed: 'SECURE.TRANSFER.TITLE_FAILED',
    unknown: 'SECURE.TRANSFER.TITLE_UNKNOWN',
  },
  colorsBar: true,
  payment: PAYMENT,
  rows: [
    dateTimeRow('SECURE.TRANSFER.DATE_TIME'),
    referenceRow('SECURE.TRANSFER.REFERENCE_NUMBER'),
    balanceRow(
      'SECURE.TRANSFER.CURRENT_BALANCE_RM',
      ({ debitingAccount }) => debitingAccount.accBal,
      ['success', 'processing', 'unknown'],
    ),
    reasonRow('SECURE.TRANSFER.ERROR'),
  ],
};

/** How the transfer ended, with its receipt. */
@Component({
  selector: 'kx-transfer-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent, TranslatePipe],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="transfer" [receipt]="receipt">
      @for (rows of cards; track $index) {
        <kx-rows class="card" [rows]="rows" [record]="transfer.record" />
      }
      <button type="button" class="primary" (click)="startAnother()">
        {{ 'COMMON.BUTTON.ANOTHER_TRANSFER' | translate }}
      </button>
    </kx-acknowledgement>
  `,
})
export class TransferAcknowledgementComponent {
  private readonly service = inject(TransferService);
  private readonly shared = inject(SharedService);

  protected readonly table = ACKNOWLEDGEMENT;
  protected readonly transfer = submitted<PayTransferModel>();
  protected readonly cards = [detailRows(this.service.transferEventTypeList), OPTIONAL_DETAILS];
  protected readonly receipt: Receipt<PayTransferModel> = {
    download: (transfer) => this.service.downloadTransferAck(transfer),
    fileName: 'FundTransfer.pdf',
    always: true,
  };

  protected startAnother(): void {
    this.shared.navigate(RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER);
  }
}
