/*
 * Lets the user choose an account and shows its figures as a ring with a legend. One routine does
 * both loads: the first run fetches the accounts and stops, and a run after a choice reuses them
 * and fetches the figures. The reply is turned into a single summary, which is set in one go so
 * that balance, ring and legend belong to the same account.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AccountFieldComponent } from '@shared/form/account-field.component';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { accountLinesByType } from '@shared/text/account-lines';
import { AmountPipe } from '@shared/text/pipes';
import { LegendItem, Slice, getTranslatedDate, legendOf, slicesOf } from './doughnut';
import {
  DashboardAccountModel,
  TransactionDashboardService,
} from './transaction-dashboard.service';

interface Summary {
  asAt: string;
  balance?: number | string;
  slices: Slice[];
  /** The ring in words, for a screen reader. */
  shares: string;
  legend: LegendItem[];
}

/** How the money of one account has moved, as a ring around its balance. */
@Component({
  selector: 'kx-transaction-dashboard',
  imports: [
    AccountFieldComponent,
    AmountPipe,
    AskAgainComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './transaction-dashboard.component.html',
  styleUrl: './transaction-dashboard.component.scss',
})
export class TransactionDashboardComponent implements OnInit {
  private readonly dashboard = inject(TransactionDashboardService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  /**
   * Taken once, so the date line and the year in the legend go by the same day.
   */
  private readonly today = new Date();

  protected readonly accountLines = accountLinesByType;
  /**
   * Undefined means not loaded yet. An empty list counts as loaded and is not asked for again.
   */
  protected readonly accounts = signal<readonly DashboardAccountModel[] | undefined>(undefined);
  /** The accounts, and then the figures of the chosen one. */
  protected readonly opening = new Opening(async (ask) => {
    this.accounts.set(
      this.accounts() ?? (await ask(this.dashboard.getTransactionDashboard())).accounts,
    );
    // Nothing is chosen on the first run, so it ends with the list of accounts.
    if (!this.chosen.account) return;
    const { accNumber: accNo, icNo } = this.chosen.account;
    const reply = await ask(this.dashboard.getSummarizedData({ accNo, icNo }));
    // A reply without the list is treated as an empty one, which gives the grey ring and no
    // legend.
    const categories = reply.statisticalDataList ?? [];
    this.summary.set({
      asAt: getTranslatedDate(this.today, this.translate.language),
      balance: reply.currentBalance,
      slices: slicesOf(categories),
      shares: categories.map(({ name, percentage }) => `${name} ${percentage}%`).join(', '),
      legend: legendOf(reply, this.today),
    });
  });
  /**
   * A plain object, not a signal, so a change of account does not start a load by itself;
   * `selectKxAcc` does that.
   */
  protected readonly chosen: { account?: DashboardAccountModel | null } = {};
  protected readonly summary = signal<Summary | undefined>(undefined);

  constructor() {
    pageTitle('SECURE.TRANSACTION_DASHBOARD.TITLE');
  }

  ngOnInit(): void {
    // If the mobile number check does not pass, no account is asked for.
    if (this.shared.validateUserMobileNo()) void this.opening.run();
  }

  protected selectKxAcc(): void {
    // Cleared before the new request, so that the old account's figures do not stand under the new
    // choice while the reply is under way or if it fails.
    this.summary.set(undefined);
    void this.opening.run();
  }

  protected navigateToAccOverview(): void {
    this.shared.navigate(RouteConstant.SECURE_ACCOUNTS);
  }
}
