import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { AmountPipe } from '@shared/text/pipes';
import { DETAILS, OPTIONAL_DETAILS, RESULT, ShownTransfer } from './transfer-rows';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

/** A transfer to read over: from whom, how much, to whom, and everything else; with the result, once there is one. */
@Component({
  selector: 'kx-transfer-details',
  imports: [AmountPipe, RowsComponent, TranslatePipe],
  template: `
    @let shown = this.shown();
    <section class="card">
      <div>
        <p class="soft small">{{ 'SECURE.TRANSFER.FROM_ACCOUNT' | translate }}</p>
        @let from = shown.debitingAccount;
        <p>
          <b>{{ from.accNickName || from.accLabel }}</b>
        </p>
        <p>{{ from.accHolderName }}</p>
        <p>{{ from.accNo }}</p>
      </div>
      <p class="amount">MYR {{ shown.amount.amount | amount }}</p>
      <div>
        <p class="soft small">{{ 'SECURE.TRANSFER.TO_ACCOUNT' | translate }}</p>
        @let to = shown.creditingAccount;
        @if (to?.creditingType === 'own') {
          <p>
            <b>{{ to?.toAccLabel }}</b>
          </p>
        }
        <p>{{ to?.toAccountName }}</p>
        <p>{{ to?.toAcc }}</p>
      </div>
    </section>
    @if (shown.transactionStatus.status) {
      <section class="card"><kx-rows [rows]="result" [record]="shown" /></section>
    }
    <section class="card"><kx-rows [rows]="details" [record]="shown" /></section>
    @if (shown.otherPaymentDetails || shown.beneficiaryAlert?.email) {
      <section class="card"><kx-rows [rows]="optionalDetails" [record]="shown" /></section>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
    }

    p {
      overflow-wrap: anywhere;
    }

    .amount {
      padding-block: var(--space-3);
      border-block: 1px solid var(--line);
      color: var(--brand);
      font-weight: 700;
      font-size: var(--text-amount);
      line-height: 1.2;
    }
  `,
})
export class TransferDetailsComponent {
  private readonly transferService = inject(TransferService);
  private readonly translate = inject(TranslateService);

  readonly transfer = input.required<PayTransferModel>();

  protected readonly details = DETAILS;
  protected readonly optionalDetails = OPTIONAL_DETAILS;
  protected readonly result = RESULT;
  protected readonly shown = computed<ShownTransfer>(() => {
    const transfer = this.transfer();
    const { transferEventTypeList } = this.transferService;
    return {
      ...transfer,
      eventTypeLabel: transferEventTypeList.find(({ key }) => key === transfer.transferEventType)
        ?.label,
      timesLabel: this.translate.text('SECURE.TRANSFER.TIMES'),
    };
  });
}
