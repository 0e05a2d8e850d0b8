/*
 * Shows a single transaction of the ended session. Everything on display derives from the one
 * input through computed signals: the heading, the outcome with its text, and the form of the
 * amount. The detail rows come from a shared table that decides for itself which of them stand.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Outcome, outcomeOf } from '@shared/flow/outcome';
import { RowsComponent } from '@shared/flow/rows.component';
import { AmountPipe, DateTimePipe } from '@shared/text/pipes';
import { SessionTransaction } from './logout.service';
import { TRANSACTION_ROWS, amountForm, isFpx } from './session-transactions';

/**
 * Partial on purpose: an outcome without an entry gives undefined, and the template then leaves
 * out the whole status line.
 */
const STATUS_TEXTS: Partial<Record<Outcome, string>> = {
  success: 'PUBLIC.LOGOUT.SUCCESSFUL',
  processing: 'PUBLIC.LOGOUT.PROCESSING',
  failed: 'PUBLIC.LOGOUT.FAILED',
};

/** One transaction of the summary: what it was, its details and its amount. */
@Component({
  selector: 'kx-session-transaction',
  imports: [AmountPipe, DateTimePipe, RowsComponent, TranslatePipe],
  template: `
    @let shown = transaction();
    <div>
      <h3 [innerHTML]="description() | translate"></h3>
      <p class="soft small">{{ shown.transactionDateTime | kxDateTime }}</p>
      @if (status(); as status) {
        <p class="status small" [class]="outcome()">{{ status | translate }}</p>
      }
    </div>
    <div>
      <h4>{{ 'PUBLIC.LOGOUT.DETAILS' | translate }}</h4>
      <kx-rows [rows]="rows" [record]="shown" />
    </div>
    @if (form(); as form) {
      <div>
        <h4>{{ 'PUBLIC.LOGOUT.AMOUNT' | translate }}</h4>
        <b [class]="form">{{ shown.currencyCode }} {{ shown.amount | amount }}</b>
      </div>
    }
  `,
  styles: `
    @use 'pieces/signs';

    @use 'pieces/status';

    :host {
      display: grid;
      gap: var(--space-3) var(--space-4);
      padding: var(--space-4) 0;
    }

    h4 {
      margin: 0 0 var(--space-1);
    }

    @media (width >= 768px) {
      :host {
        grid-template-columns: 30fr 50fr 20fr;
      }

      b {
        white-space: nowrap;
      }
    }
  `,
})
export class SessionTransactionComponent {
  /**
   * Has no value yet while the class is constructed. The signals below read it lazily, so they
   * must not be called from a constructor.
   */
  readonly transaction = input.required<SessionTransaction>();

  protected readonly rows = TRANSACTION_ROWS;
  /**
   * A bank payment gets a fixed text in place of the server's description. Both go through the
   * translate pipe and are bound as HTML, since a description may hold markup.
   */
  protected readonly description = computed(() =>
    isFpx(this.transaction())
      ? 'PUBLIC.LOGOUT.FPX_TRANSACTION_DESC'
      : this.transaction().transactionDesc,
  );
  /**
   * Serves twice: as the key into STATUS_TEXTS and as the CSS class of the status line.
   */
  protected readonly outcome = computed(() => outcomeOf(this.transaction().status));
  protected readonly status = computed(() => STATUS_TEXTS[this.outcome()]);
  /**
   * Both the switch for the amount block and the class of the figure. A bank payment of 0 is still
   * shown, as a credit; a transfer of 0 has no block.
   */
  protected readonly form = computed(() => amountForm(this.transaction()));
}
