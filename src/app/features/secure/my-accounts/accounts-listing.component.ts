/*
 * Loads the account summary when the page starts and opens an account's details in a window on a
 * tap. Replies end up in signals: the summary as sections, one account as the details, and the
 * search choices in a form that is kept for the accounts opened after it. Both menus lead to the
 * transfer page with the chosen account.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { TransferService } from '@features/secure/kx-transfer/transfer/transfer.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { LayerComponent } from '@shared/layer.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { RowMenuComponent, RowMenuEntry } from '@shared/row-menu.component';
import { AmountPipe } from '@shared/text/pipes';
import { AccountDetailsComponent } from './account-details.component';
import { AccountSection, accountSections } from './account-sections';
import {
  AccountDetailsModel,
  AccountSummaryItemModel,
  TransactionHistoryFormModel,
} from './accounts.records';
import { AccountsService } from './accounts.service';

/** The user's accounts and those that he holds for children, with what is in them. */
@Component({
  selector: 'kx-accounts-listing',
  imports: [
    AccountDetailsComponent,
    AmountPipe,
    AskAgainComponent,
    LayerComponent,
    RowMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './accounts-listing.component.html',
  styleUrl: './accounts-listing.component.scss',
})
export class AccountsListingComponent implements OnInit {
  private readonly accounts = inject(AccountsService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);

  /** None until it is known which accounts there are: nobody shall read meanwhile that he has none. */
  protected readonly sections = signal<readonly AccountSection[]>([]);
  /**
   * The signal is set only once the reply is in, so a call that fails leaves the sections as they
   * were.
   */
  protected readonly opening = new Opening(async (ask) =>
    this.sections.set(accountSections(await ask(this.accounts.getAccountsSummary()))),
  );
  protected readonly accountDetails = signal<AccountDetailsModel | undefined>(undefined);
  /** The choices of the history's search, which are the same for every account. */
  protected readonly historyForm = signal<TransactionHistoryFormModel | undefined>(undefined);
  /**
   * Run for every account that is opened, but it asks only while the choices are missing. After a
   * failure the signal is still empty, so the next run asks again.
   */
  protected readonly historyOpening = new Opening(async (ask) => {
    if (!this.historyForm())
      this.historyForm.set(await ask(this.accounts.getTransactionHistoryForm()));
  });

  /**
   * The two menus differ only in the dictionary key of their single entry.
   */
  protected readonly menu = this.menuOf('SECURE.MY_ACCOUNTS.SUMMARY.MENU_ACTIONS.FUND_TRANSFER');
  protected readonly detailsMenu = this.menuOf(
    'SECURE.MY_ACCOUNTS.DETAILS.MENU_ACTIONS.FUND_TRANSFER',
  );

  constructor() {
    pageTitle('SECURE.MY_ACCOUNTS.SUMMARY.TITLE');
  }

  ngOnInit(): void {
    // When this check returns false, the summary is not asked for and the sections stay empty.
    if (this.shared.validateUserMobileNo()) void this.opening.run();
  }

  /** Its window can be used, and closed, while the choices of the search are still on their way. */
  protected async showDetails(account: AccountSummaryItemModel): Promise<void> {
    // The details go first, so that they do not wait for the choices of the search.
    await this.openDetails(account);
    await this.historyOpening.run();
  }

  private readonly openDetails = onTap(async ({ accRelId, accType }: AccountSummaryItemModel) =>
    this.accountDetails.set(await this.accounts.getAccountDetails(accRelId, accType)),
  );

  /**
   * Asks for no more than an account number, so that the same entries serve the summary's items
   * and the details, which are different types.
   */
  private menuOf(name: string): readonly RowMenuEntry<{ accNumber: string }>[] {
    return [{ name, choose: (account) => this.navigateToFundTransfer(account) }];
  }

  private navigateToFundTransfer(account: { accNumber: string }): void {
    // Must be set before navigating: the route carries no account, so the service is what takes it
    // along.
    this.transfer.selectedAccountFromAccountSummary = account;
    this.shared.navigate(RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER);
  }
}
