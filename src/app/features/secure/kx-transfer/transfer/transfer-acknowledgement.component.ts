import { Component, OnInit, inject } from '@angular/core';
import { FileService } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { outcomeOf } from '@shared/flow/outcome';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { TransferDetailsComponent } from './transfer-details.component';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

const TITLES = {
  success: 'SECURE.TRANSFER.TITLE_SUCCESSFUL',
  processing: 'SECURE.TRANSFER.TITLE_PROCESSING',
  failed: 'SECURE.TRANSFER.TITLE_FAILED',
  unknown: 'SECURE.TRANSFER.TITLE_UNKNOWN',
} as const;

/** How the transfer ended, with its receipt. */
@Component({
  selector: 'kx-transfer-acknowledgement',
  imports: [OutcomeComponent, TransferDetailsComponent, TranslatePipe],
  template: `
    <div class="page">
      @if (outcome) {
        <kx-outcome [outcome]="outcome" [heading]="title | translate" />
      }
      <kx-transfer-details [transfer]="transfer" />
      <div class="buttons">
        <button type="button" class="secondary" (click)="download()">
          {{ 'COMMON.BUTTON.DOWNLOAD' | translate }}
        </button>
        <button type="button" class="primary" (click)="startAnother()">
          {{ 'COMMON.BUTTON.ANOTHER_TRANSFER' | translate }}
        </button>
      </div>
    </div>
  `,
})
export class TransferAcknowledgementComponent implements OnInit {
  private readonly file = inject(FileService);
  private readonly nav = inject(NavService);
  private readonly shared = inject(SharedService);
  private readonly transferService = inject(TransferService);

  protected readonly transfer = this.transferService.transferModel as PayTransferModel;
  protected readonly outcome = outcomeOf(this.transfer.transactionStatus.status);
  protected readonly title = this.outcome ? TITLES[this.outcome] : '';

  constructor() {
    // The transfer is over: nothing leads back to its confirmation.
    this.transferService.initSession();
    pageTitle(this.title);
  }

  ngOnInit(): void {
    if (this.outcome && this.outcome !== 'unknown') this.nav.look.set(this.outcome);
  }

  protected readonly download = submitOnce(async () => {
    const { base64PdfStr } = await this.transferService.downloadTransferAck(this.transfer);
    await this.file.sharePdf(base64PdfStr, 'FundTransfer.pdf');
  });

  protected startAnother(): void {
    this.shared.navigate(RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER);
  }
}
