/*
 * Lets the user choose a year, a range and a part of it, then lists one account's matching
 * statements to open or download. At the start `opening` fetches the months that have statements;
 * a search combines that list with the choices and fills `found`. Opening an entry loads its
 * details into `statement`, from which `lines` is derived. `request` builds what the list, details
 * and download calls send, and reads the range from `found`, so an entry has to come from a
 * search.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { FileService } from '@core/file.service';
import { CommonModalService } from '@core/popups/common-modal.service';
import { yearOf } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { LayerComponent } from '@shared/layer.component';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import {
  AccountDetailsModel,
  StatementDetailsModel,
  StatementMonthModel,
  StatementRequestModel,
} from '../accounts.records';
import { AccountsService } from '../accounts.service';
import { choiceAfter } from '../choice-after';
import { SearchResultDirective } from '../search-result.directive';
import { TransactionListComponent } from '../transaction-list.component';
import { MONTH_RANGES, MonthRange, PartOfYear, hasBegun, statementLine } from './statement-search';

interface Found {
  /**
   * Kept with the entries because `request` sends it along with the one that is opened.
   */
  monthRange: MonthRange;
  entries: readonly StatementMonthModel[];
}

/** An account's statements of a month or of half a year, to read and to download. */
@Component({
  selector: 'kx-statements',
  imports: [
    FORM_KIT,
    LayerComponent,
    SearchResultDirective,
    TransactionListComponent,
    TranslatePipe,
  ],
  templateUrl: './statements.component.html',
  styles: `
    h3,
    p {
      padding-block: var(--space-3);
    }

    .entry {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-3);
      padding-block: var(--space-1);
    }

    .link {
      padding: 0;
    }

    .name {
      flex: auto;
      text-align: start;
      text-decoration: none;
    }
  `,
})
export class StatementsComponent implements OnInit {
  private readonly accounts = inject(AccountsService);
  private readonly file = inject(FileService);
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);

  readonly account = input.required<AccountDetailsModel>();

  /** Nothing while the list is on its way. */
  protected readonly statementsList = signal<readonly StatementMonthModel[] | undefined>(undefined);
  /**
   * Last year and this year, in that order, worked out once when the component is created.
   */
  protected readonly years = [-1, 0].map((back) => yearOf(new Date()) + back);
  protected readonly monthRanges = MONTH_RANGES;

  /**
   * Declared ahead of `chosen` and `found`, whose initialisers already read it.
   */
  private readonly monthRange = signal<MonthRange | null>(null);
  protected readonly chosen = {
    year: signal<number | null>(null),
    monthRange: this.monthRange,
    part: choiceAfter<PartOfYear>(this.monthRange),
  };
  protected readonly parts = computed(() => this.monthRange()?.parts(this.translate.language));

  protected readonly found = choiceAfter<Found>(this.monthRange);
  protected readonly statement = signal<StatementDetailsModel | undefined>(undefined);
  /**
   * Undefined until details have arrived, and also when they hold no `recordList`.
   */
  protected readonly lines = computed(() => this.statement()?.recordList?.map(statementLine));

  protected readonly opening = new Opening(async (ask) => {
    const { monthList } = await ask(this.accounts.getStatementList(this.request()));
    // A reply without a list is stored as an empty one, so that it does not pass for a list still
    // on its way.
    this.statementsList.set(monthList ?? []);
  });

  ngOnInit(): void {
    // Not started in the constructor, because the request reads the required `account` input,
    // which throws before it is set.
    void this.opening.run();
  }

  protected readonly validateAccountStatement = onTap(async () => {
    const [year, monthRange, part] = [this.chosen.year(), this.monthRange(), this.chosen.part()];
    // Without all three choices a tap does nothing.
    if (!year || !monthRange || !part) return;
    if (hasBegun(year, part, new Date())) {
      // If the list has not arrived, a month finds nothing, while a half-year still gives its one
      // statement.
      this.found.set({ monthRange, entries: part.statements(year, this.statementsList() ?? []) });
      return;
    }
    // A part that is yet to begin empties an earlier result but makes no new one. The reply of
    // `validateMonth` then supplies the error for the popup.
    this.found.update((found) => found && { ...found, entries: [] });
    const { errorCode, errorMsg } = await this.accounts.validateMonth({ errorMsg: 'Invalid' });
    this.modal.showErrorPopup({ error: errorCode, error_description: errorMsg });
  });

  protected readonly viewStatementDetails = onTap(async (month: StatementMonthModel) => {
    // Set only after the reply, so a call that fails leaves `statement` as it was.
    this.statement.set(await this.accounts.getStatementDetails(this.request(month)));
  });

  protected readonly downloadMiniStatement = onTap(async (month: StatementMonthModel) => {
    const { pdfInBase64 } = await this.accounts.downloadStatement(this.request(month));
    await this.file.sharePdf(pdfInBase64, 'estatement.pdf');
  });

  private request(month?: StatementMonthModel): StatementRequestModel {
    const { accNumber: accNo, accType } = this.account();
    // Without a month the spread adds nothing, and only the account's number and type are sent.
    return { accNo, accType, ...(month && { range: this.found()?.monthRange.range, month }) };
  }
}
