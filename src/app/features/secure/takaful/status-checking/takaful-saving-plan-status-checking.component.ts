/*
 * Shows the plans of one account at a time and downloads their receipts. One Opening does all the
 * loading: it runs on init to get the accounts, and again after each choice to get that account's
 * records. The records signal feeds the computed lines, from which the template takes three
 * states: undefined shows nothing, an empty list the message, a filled one the table. A click on a
 * plan's reference passes the plan kept beside its cells to the download.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { TakafulTransactionType } from '@core/tables/codes';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { pdfDownload } from '@shared/flow/pdf-download';
import { Translate } from '@shared/flow/rows.component';
import { AccountFieldComponent } from '@shared/form/account-field.component';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { payerLinesByLabel } from '@shared/text/account-lines';
import { TakafulAccount, TakafulRecordItemModel } from '../takaful.records';
import { TakafulService } from '../takaful.service';
import { COLUMNS, statusInfoOf, titleOf } from './plan-status';

/** The plans of an account, each with its status and its receipt. */
@Component({
  selector: 'kx-takaful-saving-plan-status-checking',
  imports: [AccountFieldComponent, AskAgainComponent, TakeFocusDirective, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.TAKAFUL.STATUS_CHECKING' | translate }}</h1>
    <div class="card">
      <kx-account-field
        label="SECURE.TAKAFUL.KX_ACCOUNT_NUMBER_BOLD"
        called="SECURE.TAKAFUL.KX_ACCOUNT_NUMBER"
        [record]="choice"
        member="selectedKxAcc"
        [lines]="accountLines"
        [items]="kxAccList()"
        required
        (changed)="changeAccount()"
      />
    </div>
    @if (lines()?.length) {
      <h2 class="visually-hidden" kxTakeFocus>{{ 'SECURE.TAKAFUL.TAKAFUL_RECORD' | translate }}</h2>
      <div class="plans">
        <table>
          <thead class="web-only">
            <tr>
              @for (title of titles(); track $index) {
                <th scope="col">{{ title }}</th>
              }
            </tr>
          </thead>
          <tbody>
            @for (line of lines(); track $index) {
              <tr>
                @for (cell of line.cells; track $index) {
                  <td>
                    <span class="mobile-only soft small">{{ titles()[$index] }}</span>
                    @if (cell.opensReceipt && cell.value) {
                      <button type="button" class="link" (click)="download(line.plan)">
                        {{ cell.value }}
                      </button>
                    } @else {
                      <div [class]="cell.tone" [class.status]="cell.tone">{{ cell.value }}</div>
                    }
                  </td>
                }
              </tr>
            }
          </tbody>
        </table>
      </div>
    } @else if (lines()) {
      <p class="card soft" role="status">{{ 'COMMON.LABEL.NO_RECORDS_FOUND' | translate }}</p>
    }
    <kx-ask-again [opening]="opening" />
  `,
  styleUrl: './takaful-saving-plan-status-checking.component.scss',
})
export class TakafulSavingPlanStatusCheckingComponent implements OnInit {
  private readonly service = inject(TakafulService);
  private readonly translate = inject(TranslateService);
  /**
   * An arrow function, so that it keeps its this when the functions of COLUMNS call it.
   */
  private readonly text: Translate = (key) => this.translate.text(key);
  /** Nothing until those of the chosen account have arrived. */
  private readonly takafulRecordList = signal<TakafulRecordItemModel[] | undefined>(undefined);

  protected readonly accountLines = payerLinesByLabel;
  protected readonly kxAccList = signal<TakafulAccount[] | undefined>(undefined);
  /**
   * A plain object and no signal: a new choice recomputes nothing by itself, so the field's
   * changed event has to call changeAccount.
   */
  protected readonly choice: { selectedKxAcc?: TakafulAccount } = {};
  /**
   * Each run does what is still to be done. The first finds no list and asks for the accounts; a
   * run after a choice finds the list set, skips that request and asks only for the records. While
   * the list is unset, a further run asks for it again.
   */
  protected readonly opening = new Opening(async (ask) => {
    const type = TakafulTransactionType.STATUS_CHECKING;
    if (!this.kxAccList())
      this.kxAccList.set((await ask(this.service.getTakafulInit(type))).accounts);
    const { selectedKxAcc: account } = this.choice;
    // On the first run nothing is chosen yet; the records stay undefined, so neither the table nor
    // the message appears.
    if (!account) return;
    const reply = await ask(this.service.retrieveTakafulRecord(type, account.accNo));
    // A reply without a list counts as an empty one. Left undefined, it would show a blank page
    // instead of the message that there are no records.
    this.takafulRecordList.set(reply.takafulRecordList ?? []);
  });
  /**
   * In the order of COLUMNS, as the template also looks up a cell's title by the cell's index, for
   * the narrow layout.
   */
  protected readonly titles = computed(() => COLUMNS.map((column) => titleOf(column, this.text)));
  /**
   * Stays undefined until the records are there, which keeps "not loaded" apart from "none". Two
   * plans give two lines of six cells each.
   */
  protected readonly lines = computed(() =>
    this.takafulRecordList()?.map((plan) => ({
      plan,
      cells: COLUMNS.map(({ value, opensReceipt, tone }) => ({
        value: value(plan, this.text),
        opensReceipt,
        tone: tone?.(plan),
      })),
    })),
  );

  constructor() {
    pageTitle('SECURE.TAKAFUL.STATUS_CHECKING');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected changeAccount(): void {
    // Must come before the run: the old plans would otherwise stay on screen during the request,
    // and a click on one would pair it with the newly chosen account.
    this.takafulRecordList.set(undefined);
    void this.opening.run();
  }

  /**
   * The account is read at the click, not when this field is set up, so it is the one whose plans
   * are on screen.
   */
  protected readonly download = pdfDownload(
    'KXSolvaneStatusReceipt.pdf',
    (plan: TakafulRecordItemModel) =>
      this.service.downloadStatusCheckingPdf(statusInfoOf(plan, this.choice.selectedKxAcc)),
  );
}
