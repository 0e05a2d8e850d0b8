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
import { HajjServicesService } from '../hajj-services.service';
import { DETAILS, PAYMENT } from './dam-rows';
import { DamModel } from './dam.records';

const ACKNOWLEDGEMENT: Acknowledgement<DamModel> = {
  result: ({ userTrxHist }) => userTrxHist,
  titles: {
    success: 'SECURE.HAJJ_SERVICES.PAY_DAM_SUCCESSFUL',
    processing: 'SECURE.HAJJ_SERVICES.PAY_DAM_PROCESSING',
    failed: 'SECURE.HAJJ_SERVICES.PAY_DAM_FAILED',
  },
  colorsBar: true,
  payment: PAYMENT,
  rows: [
    dateTimeRow('SECURE.HAJJ_SERVICES.DAM_DATE_TIME'),
    referenceRow('SECURE.HAJJ_SERVICES.DAM_REFERENCE_NUMBER'),
    balanceRow('SECURE.HAJJ_SERVICES.DAM_CURRENT_BALANCE', ({ currentBalance }) => currentBalance),
    reasonRow('SECURE.HAJJ_SERVICES.DAM_REASON_FAILURE'),
  ],
};

/** How the payment of dam ended, with its receipt. */
@Component({
  selector: 'kx-dam-acknowledgement',
  imports: [AcknowledgementComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table" [submitted]="dam" [receipt]="receipt">
      <kx-rows class="card" [rows]="rows" [record]="dam.record" />
    </kx-acknowledgement>
  `,
})
export class DamAcknowledgementComponent {
  private readonly service = inject(HajjServicesService);

  protected readonly table = ACKNOWLEDGEMENT;
  protected readonly dam = submitted<DamModel>();
  protected readonly rows = DETAILS;
  protected readonly receipt: Receipt<DamModel> = {
    download: (dam) => this.service.downloadHajjDamAck(dam),
    fileName: 'HajjDam.pdf',
  };
}
