/*
 * Shows the opened record in a layer and, as its layout offers, lets the user download a receipt
 * or stop a scheduled transfer. The `record` model drives the window: setting it opens the layer,
 * emptying it closes it. A stop goes from the button through a confirm popup to a final submit.
 * Its outcome leaves as an event with the record concerned, and it is the parent that then renews
 * the list and decides what stays open.
 */
import { Component, computed, inject, model, output } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { askIfMoved } from '@shared/flow/is-moved';
import { PaymentComponent } from '@shared/flow/payment.component';
import { pdfDownload } from '@shared/flow/pdf-download';
import { RowsComponent } from '@shared/flow/rows.component';
import { LayerComponent } from '@shared/layer.component';
import { AccountTransactionHistoryDetailsResModel, SiTxnReqResModel } from '../accounts.records';
import { AccountsService } from '../accounts.service';
import { OpenedRecord } from './opened-record';
import { layoutOf } from './record-layout';

/**
 * One way to stop a transfer: the button's text, the question asked first, and what is sent once
 * the user agrees.
 */
interface Stop {
  /** Dictionary keys. */
  name: string;
  question: string;
  send: () => Promise<void>;
}

/** One transaction in a window of its own, with its receipt; or a scheduled transfer, with the ways to stop it. */
@Component({
  selector: 'kx-history-record',
  imports: [LayerComponent, PaymentComponent, RowsComponent, TranslatePipe],
  template: `
    @let shown = layout();
    <kx-layer
      [open]="!!shown"
      [heading]="shown?.title | translate"
      [class]="shown?.tone"
      (closed)="record.set(undefined)"
    >
      @if (shown) {
        <kx-payment
          [class.failed]="shown.isFailed"
          [payment]="shown.payment"
          [record]="shown.details"
        />
        <kx-rows class="card" [rows]="shown.commonRows" [record]="shown.details" />
        <kx-rows class="card" [rows]="shown.typeRows" [record]="shown.details" />
        @switch (shown.offers) {
          @case ('receipt') {
            <button
              type="button"
              class="secondary"
              (click)="downloadTransactionHistoryDetail(shown.details)"
            >
              {{ 'COMMON.BUTTON.DOWNLOAD' | translate }}
            </button>
          }
          @case ('stop') {
            @for (stop of stops; track stop.name) {
              <button type="button" class="secondary" (click)="stopPayment(stop)">
                {{ stop.name | translate }}
              </button>
            }
          }
        }
      }
    </kx-layer>
  `,
})
export class HistoryRecordComponent {
  private readonly accounts = inject(AccountsService);
  private readonly isMoved = askIfMoved();
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);

  /** None while the window is closed. */
  readonly record = model<OpenedRecord>();
  /** The one that was asked about: another may be open by now. */
  readonly stopped = output<OpenedRecord>();
  readonly refused = output<OpenedRecord>();

  /**
   * Undefined without a record, which is what closes the layer in the template.
   */
  protected readonly layout = computed(() => {
    const record = this.record();
    return record && layoutOf(record);
  });

  /**
   * `stopBy` runs once for each entry, so each way has a final submit of its own and its own note
   * of the record asked about.
   */
  protected readonly stops: readonly Stop[] = [
    {
      name: 'COMMON.BUTTON.STOP_THIS_PAYMENT',
      question: 'SECURE.MY_ACCOUNTS.TRANSACTION_HISTORY.STOP_THIS_PAYMENT_CONFIRM_MSG',
      send: this.stopBy((transfer) => this.accounts.stopSingleSi(transfer)),
    },
    {
      name: 'COMMON.BUTTON.STOP_ALL_FUTURE_PAYMENT',
      question: 'SECURE.MY_ACCOUNTS.TRANSACTION_HISTORY.STOP_ALL_PAYMENT_CONFIRM_MSG',
      send: this.stopBy((transfer) => this.accounts.stopAllSi(transfer)),
    },
  ];

  protected readonly downloadTransactionHistoryDetail = pdfDownload(
    'Transactionhistory.pdf',
    (details: AccountTransactionHistoryDetailsResModel) =>
      this.accounts.downloadTransactionHistoryDetail(details),
  );

  /**
   * Sends nothing by itself: only the popup's primary button starts the call.
   */
  protected stopPayment({ name, question, send }: Stop): void {
    this.modal.showConfirmPopup({
      content: { title: this.translate.text(name), body: this.translate.text(question) },
      callback: { primary: () => void send() },
    });
  }

  /** A final submit: sent a second time, it might stop the payment after the next one too. */
  private stopBy(call: (transfer: SiTxnReqResModel) => Promise<unknown>): Stop['send'] {
    // Shared by the submit and the catch below, so that success and refusal both report the record
    // that was sent, even if the window has since been closed or shows another.
    let asked: OpenedRecord | undefined;
    const submit = finalSubmit({
      send: async () => {
        // Read at the moment of sending. Reading `record` again after the reply could give
        // undefined or another transfer, and the parent would take the wrong row off its list.
        asked = this.record();
        // Sends the transfer as the server gave it, not the details that the window shows. A
        // record without one makes no call.
        return asked?.scheduled && call(asked.scheduled);
      },
      hasEmptyReply: true,
      done: () => asked && this.stopped.emit(asked),
    });
    return async () => {
      try {
        await submit();
      } catch (failure) {
        // Nothing is reported if the failure came before a record was noted, or if `isMoved`
        // recognises it; the parent then leaves list and window alone.
        if (asked && !this.isMoved(failure)) this.refused.emit(asked);
        // Thrown on, because the event tells the parent only which record it was, not what went
        // wrong.
        throw failure;
      }
    };
  }
}
