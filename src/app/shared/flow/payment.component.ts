/*
 * Shows a payment as a card: the payer, the amount in MYR and the payee, with the accessors in
 * `payment` telling where a record of any shape keeps them. All three go through `lines`, which
 * drops empty texts and turns to `confirmed` when the record yields nothing.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { amountText } from '../text/format';
import { READ, Shown, Translate } from './rows.component';

/** Who pays, or who is paid. */
export interface Party<R> {
  /** Dictionary key; its text may hold markup. */
  label: string;
  /** Plain texts. Empty ones are left out; the first stands out. */
  lines: (record: R, text: Translate) => readonly Shown[];
}

/** Where a record keeps the three things that every payment has. */
export interface Payment<R> {
  from: Party<R>;
  amount: (record: R) => Shown;
  to: Party<R>;
}

/** From whom, how much, to whom. */
@Component({
  selector: 'kx-payment',
  imports: [NgTemplateOutlet, TranslatePipe],
  host: { class: 'card' },
  template: `
    <ng-template #party let-label="label" let-lines="lines">
      <div>
        <p class="soft small" [innerHTML]="label | translate"></p>
        @for (line of lines; track $index) {
          <p [class.name]="$first">{{ line }}</p>
        }
      </div>
    </ng-template>

    <ng-container *ngTemplateOutlet="party; context: from()" />
    @if (amount(); as amount) {
      <p class="amount">MYR {{ amount }}</p>
    }
    <ng-container *ngTemplateOutlet="party; context: to()" />
  `,
  styles: `
    @use 'pieces/amount';

    p {
      overflow-wrap: anywhere;
    }

    .name {
      font-weight: 700;
    }

    .amount {
      @include amount.text;

      padding-block: var(--space-3);
      border-block: 1px solid var(--line);
      color: var(--tone, var(--brand));
    }
  `,
})
export class PaymentComponent<R> {
  private readonly read = inject(READ);
  private readonly translate = inject(TranslateService);

  readonly payment = input.required<Payment<R>>();
  readonly record = input.required<R>();
  /** Stands in for whatever the record lacks. */
  readonly confirmed = input<R>();

  protected readonly from = computed(() => this.party(this.payment().from));
  protected readonly to = computed(() => this.party(this.payment().to));
  /**
   * Wrapped as a list of one to share the fallback of `lines`. Joining one text gives it back
   * unchanged, and joining none gives the empty text, for which the template leaves the amount
   * out.
   */
  protected readonly amount = computed(() =>
    this.lines((record) => [amountText(this.payment().amount(record))]).join(),
  );

  /**
   * The result is the context of the `party` template, whose `let-` variables read `label` and
   * `lines` by these names.
   */
  private party({ label, lines }: Party<R>) {
    const text: Translate = (...words) => this.translate.text(...words);
    return { label, lines: this.lines((record) => lines(record, text)) };
  }

  /**
   * The fallback is for the whole list, not line by line: if the record gives ['Ali', ''] and
   * `confirmed` gives ['Ali', '123'], the result is ['Ali']. A missing record, or a read that
   * brings nothing, counts as an empty list.
   */
  private lines(of: (record: R) => readonly Shown[]): Shown[] {
    const filled = (record?: R) => (record && this.read(() => of(record))?.filter(Boolean)) || [];
    const lines = filled(this.record());
    return lines.length ? lines : filled(this.confirmed());
  }
}
