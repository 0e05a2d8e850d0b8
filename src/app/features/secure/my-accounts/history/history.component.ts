/*
 * Searches an account's transactions by status, period and dates, lists the result and opens a row
 * as a full record. A search turns the choices into a request and stores it in `found` together
 * with its rows. The lines are computed from there and not from the form, which may have changed
 * since. After a stop or a refusal the stored request is sent again, so the same search is
 * renewed.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { DroppedCall } from '@core/transport/request-failure';
import { FORM_KIT } from '@shared/form/form-kit';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import {
  AccountTransactionHistoryReqModel,
  TransactionHistoryFormModel,
  TransactionHistoryRowModel,
} from '../accounts.records';
import { AccountsService } from '../accounts.service';
import { choiceAfter } from '../choice-after';
import { SearchResultDirective } from '../search-result.directive';
import { TransactionListComponent } from '../transaction-list.component';
import { HistoryRecordComponent } from './history-record.component';
import {
  hasDates,
  historyLines,
  historyRequest,
  isEveryStatus,
  isScheduled,
  periodsFor,
} from './history-search';
import { OpenedRecord, transformSiTxnToHist, withQurbanRecipient } from './opened-record';

/** What the list holds, and what was asked for to get it: the form may say something else by now. */
interface Found {
  request: AccountTransactionHistoryReqModel;
  rows: readonly TransactionHistoryRowModel[];
}

/** An account's transactions, by status and period. */
@Component({
  selector: 'kx-history',
  imports: [
    FORM_KIT,
    HistoryRecordComponent,
    SearchResultDirective,
    TransactionListComponent,
    TranslatePipe,
  ],
  host: { class: 'page' },
  templateUrl: './history.component.html',
})
export class HistoryComponent {
  private readonly accounts = inject(AccountsService);
  private readonly popups = inject(PopupsService);
  private readonly translate = inject(TranslateService);

  readonly accNo = input.required<string>();
  readonly choices = input<TransactionHistoryFormModel>();
  /** Brings the choices. */
  readonly opening = input.required<Opening>();
  readonly today = input.required<Date>();

  private readonly status = signal<OptionModel | null>(null);
  /**
   * The choices form a chain: a new status empties the period, and a new period empties both days.
   * A day picked under an earlier period therefore never reaches a request.
   */
  private readonly period = choiceAfter<OptionModel>(this.status);
  protected readonly chosen = {
    status: this.status,
    period: this.period,
    from: choiceAfter<Date>(this.period),
    to: choiceAfter<Date>(this.period),
  };
  /**
   * Undefined until a status is chosen, and also while the server's choices have not arrived.
   */
  protected readonly periods = computed(() =>
    periodsFor(this.status()?.key, this.choices()?.period),
  );
  /**
   * True before a status is chosen as well.
   */
  protected readonly asksPeriod = computed(() => !isScheduled(this.status()?.key));
  protected readonly asksDates = computed(() => hasDates(this.period()?.key));
  /**
   * Compares points in time, and equal ones pass: 5 March to 5 March is fine, 7 March to 5 March
   * is not. It stays false while either day is missing.
   */
  protected readonly endsTooEarly = computed(() => {
    const [from, to] = [this.chosen.from(), this.chosen.to()];
    return !!from && !!to && to < from;
  });

  protected readonly found = signal<Found | undefined>(undefined);
  /**
   * Each line keeps the very row object from `found`, which `showStopped` relies on to take the
   * right one off the list.
   */
  protected readonly lines = computed(() =>
    historyLines(this.found()?.rows ?? [], (key) => this.translate.text(key)),
  );
  /**
   * Goes by the status that was searched for, not the one now in the form. It is true before the
   * first search, when there is no line to open.
   */
  protected readonly canOpen = computed(() => !isEveryStatus(this.found()?.request.status));
  protected readonly opened = signal<OpenedRecord | undefined>(undefined);

  protected readonly validateTransactionHistory = onTap(async () => {
    const status = this.status()?.key;
    if (!status) return;
    const { period, from, to } = this.chosen;
    // Should the new list get lost, the former would pass for it.
    this.found.set(undefined);
    // Choices that do not go with the status are dropped by `historyRequest`, so all of them can
    // be passed as they are.
    await this.searchTransactionHistory(
      historyRequest(this.accNo(), { status, period: period()?.key, from: from(), to: to() }),
    );
  });

  /**
   * The status is an argument because the form may have moved on since the search, and it decides
   * which call fetches the record.
   */
  protected readonly viewTransactionHistoryDetails = onTap(
    async (row: TransactionHistoryRowModel, status: string) => {
      this.opened.set(await this.fetchRecord(row, status));
    },
  );

  /**
   * The new list is the word that it was stopped. Should it get lost, that is said, and the row is gone: a second stop
   * might stop the payment after it too.
   */
  protected readonly showStopped = onTap(
    async ({ request, rows }: Found, stopped: OpenedRecord) => {
      // The user may have opened another record while the stop was under way; that window must
      // stay.
      if (this.opened() === stopped) this.opened.set(undefined);
      // Compares objects, not identifiers, so another payment of the same transfer stays listed.
      // It works because `fetchRecord` puts the row itself into the record.
      this.found.set({ request, rows: rows.filter((row) => row !== stopped.row) });
      try {
        await this.searchTransactionHistory(request, true);
      } catch (failure) {
        // A dropped call is passed on without the message below, which is meant for a list that
        // failed to load.
        if (failure instanceof DroppedCall) throw failure;
        this.popups.showError('SECURE.MY_ACCOUNTS.TRANSACTION_HISTORY.STOPPED', true);
      }
    },
  );

  /** It may have been stopped elsewhere. The new list knows; its window stays only while the same payment is there. */
  protected readonly showRefused = onTap(async ({ request }: Found, refused: OpenedRecord) => {
    // If this fails, nothing below runs, and both the list and the window stay as they were.
    await this.searchTransactionHistory(request, true);
    const { recurTransactionId, transactionDateTime } = refused.row;
    // The new list holds new objects, so the payment is found by its transfer and its date. The
    // identifier alone could match another payment of the same transfer.
    const row = this.found()?.rows.find(
      (one) =>
        one.recurTransactionId === recurTransactionId &&
        one.transactionDateTime === transactionDateTime,
    );
    // Without a match this sets undefined and closes the window. Otherwise the new row replaces
    // the old one, so that a later stop can find it in the new list by identity; the details shown
    // remain the earlier ones.
    this.opened.set(row && { ...refused, row });
  });

  private async searchTransactionHistory(
    request: AccountTransactionHistoryReqModel,
    screenTells = false,
  ): Promise<void> {
    const { listTransactionHistory: rows } = await this.accounts.getTransactionHistoryList(
      request,
      screenTells,
    );
    // Request and rows are set together and only after the reply, so they always match, and a
    // failed call changes nothing here.
    this.found.set({ request, rows });
  }

  private async fetchRecord(
    row: TransactionHistoryRowModel,
    status: string,
  ): Promise<OpenedRecord> {
    // The two kinds have different calls and identifiers: a scheduled transfer is asked for by its
    // recurring identifier and its status, any other transaction by its own.
    if (!isScheduled(status)) {
      const details = await this.accounts.getTransactionHistoryDetails(row.transactionId ?? '');
      return { row, status, details: withQurbanRecipient(details) };
    }
    const scheduled = await this.accounts.getSiTxnDetails({
      recurringTransactionId: row.recurTransactionId ?? '',
      statusCode: status,
    });
    // The transfer is reshaped so that the window can lay it out like other transactions. The
    // reply is kept beside it in `scheduled`, because that is what a stop sends back.
    return { row, status, details: transformSiTxnToHist(scheduled.result), scheduled };
  }
}
