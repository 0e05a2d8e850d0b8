import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AmountPipe, DateTimePipe } from '@shared/text/pipes';

/** One transaction of a history or of a statement. */
export interface TransactionLine {
  at?: string | number;
  description: string;
  isMarkup?: boolean;
  amount?: string | number | null;
  sign?: 'credit' | 'debit';
  balance?: string | number;
}

const LINES_IN_A_BLOCK = 20;

/**
 * Transactions, one under the other. There may be hundreds: the first block shows at once, the others follow frame
 * by frame, and only those in view are laid out.
 */
@Component({
  selector: 'kx-transaction-list',
  imports: [AmountPipe, DateTimePipe, NgTemplateOutlet, TranslatePipe],
  host: { class: 'card' },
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

  private readonly blocksDrawn = signal(1);
  protected readonly blocks = computed(() =>
    Array.from({ length: this.blocksDrawn() }, (_, index) =>
      this.lines().slice(index * LINES_IN_A_BLOCK, (index + 1) * LINES_IN_A_BLOCK),
    ).filter((block) => block.length),
  );

  /** Looked up once, not for every line with every redraw. */
  protected readonly words = computed(() => ({
    amount: this.translate.text('SECURE.MY_ACCOUNTS.DETAILS.AMOUNT'),
    balance: this.translate.text('SECURE.MY_ACCOUNTS.DETAILS.CURRENT_BALANCE'),
    currency: this.translate.text('COMMON.CURRENCY_CODE.MYR'),
  }));

  constructor() {
    afterRenderEffect((onCleanup) => {
      const drawn = this.blocksDrawn();
      if (drawn * LINES_IN_A_BLOCK >= this.lines().length) return;
      const frame = requestAnimationFrame(() => this.blocksDrawn.set(drawn + 1));
      onCleanup(() => cancelAnimationFrame(frame));
    });
  }
}
