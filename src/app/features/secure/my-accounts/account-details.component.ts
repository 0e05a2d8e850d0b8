/*
 * Holds what the window of one account needs: the rows on its state, the two tabs with the one
 * that is active, and a fixed time. It fetches nothing itself. The account, the menu and the
 * choices of the history's search come from the parent, as does the `Opening` that loads those
 * choices.
 */
import { Component, input, signal } from '@angular/core';
import { showDate } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { Opening } from '@shared/opening';
import { RowMenuComponent, RowMenuEntry } from '@shared/row-menu.component';
import { codeText } from '@shared/text/format';
import { AmountPipe, DateTimePipe } from '@shared/text/pipes';
import { AccountDetailsModel, TransactionHistoryFormModel } from './accounts.records';
import { HistoryComponent } from './history/history.component';
import { StatementsComponent } from './statements/statements.component';

/**
 * Types both the active tab and the ids in `tabs`, so an id that is misspelt in either does not
 * compile.
 */
type Tab = 'history' | 'statements';

/** One account: its card, its transactions and its statements. It lives as long as its window is open. */
@Component({
  selector: 'kx-account-details',
  imports: [
    AmountPipe,
    DateTimePipe,
    HistoryComponent,
    RowMenuComponent,
    RowsComponent,
    StatementsComponent,
    TranslatePipe,
  ],
  templateUrl: './account-details.component.html',
  styleUrl: './account-details.component.scss',
})
export class AccountDetailsComponent {
  readonly account = input.required<AccountDetailsModel>();
  readonly menu = input.required<readonly RowMenuEntry<AccountDetailsModel>[]>();
  /**
   * Absent at first: the parent sets the account, which opens the window, and only then loads
   * these choices. For accounts opened later they are usually there from the start.
   */
  readonly historyForm = input<TransactionHistoryFormModel>();
  readonly historyOpening = input.required<Opening>();

  /** The time of what is shown. */
  protected readonly today = new Date();
  /**
   * Belongs to the instance, so a newly created window begins with the history.
   */
  protected readonly activeTab = signal<Tab>('history');
  protected readonly tabs: readonly { id: Tab; label: string }[] = [
    { id: 'history', label: 'SECURE.MY_ACCOUNTS.TRANSACTION_HISTORY.LABEL' },
    { id: 'statements', label: 'SECURE.MY_ACCOUNTS.MINI_STATEMENT.LABEL' },
  ];
  protected readonly rows: readonly Row<AccountDetailsModel>[] = [
    {
      label: 'SECURE.MY_ACCOUNTS.DETAILS.ACCOUNT_STATUS',
      value: ({ accStatus }, text) => codeText(text, 'COMMON.ACCOUNT_STATUS', accStatus),
      dash: true,
    },
    {
      label: 'SECURE.MY_ACCOUNTS.DETAILS.DATE_LAST_UPDATED',
      // Of the last change to the account, not the time at which it was looked up; that is
      // `today`.
      value: ({ date }) => showDate(date),
    },
  ];
}
