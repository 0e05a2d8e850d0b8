import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AmountPipe, DatePipe } from '@shared/text/pipes';

/** One transaction of a history or of a statement. */
export interface TransactionLine {
  at?: string | number;
  description: string;
  isMarkup?: boolean;
  amount?: string | number | null;
  sign?: 'credit' | 'debit';
  balance?: string | number;
}

/** Transactions, one under the other. There may be hundreds: only those in view are laid out. */
@Component({
  selector: 'kx-transaction-list',
  imports: [AmountPipe, DatePipe, NgTemplateOutlet, TranslatePipe],
  host: { class: 'card entries' },
  templateUrl: './transaction-list.component.html',
  styleUrl: './transaction-list.component.scss',
})
export class TransactionListComponent<L extends TransactionLine> {
  private readonly translate = inject(TranslateService);

  readonly lines = input.required<readonly L[]>();
  /** Dictionary key of the first column's title. */
  readonly heading = input.required<string>();
  readonly withBalance = input(false, { transform: booleanAttribute });
  readonly canOpen = input(false);
  readonly opened = output<L>();

  /** Looked up once, not for every line with every redraw. */
  protected readonly words = computed(() => ({
    amount: this.translate.text('SECURE.MY_ACCOUNTS.DETAILS.AMOUNT'),
    balance: this.translate.text('SECURE.MY_ACCOUNTS.DETAILS.CURRENT_BALANCE'),
    currency: this.translate.text('COMMON.CURRENCY_CODE.MYR'),
  }));
}
