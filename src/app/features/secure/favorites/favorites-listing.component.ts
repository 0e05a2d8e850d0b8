import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { TransferService } from '@features/secure/kx-transfer/transfer/transfer.service';
import { FavouriteAccountModel } from '@features/secure/my-accounts/accounts.records';
import { AccountsService } from '@features/secure/my-accounts/accounts.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { RowMenuComponent, RowMenuEntry } from '@shared/row-menu.component';
import { AddFavService } from './add-fav.service';

/** The accounts that the user often sends to. */
@Component({
  selector: 'kx-favorites-listing',
  imports: [AskAgainComponent, RowMenuComponent, RowsComponent, TranslatePipe],
  host: { class: 'page' },
  templateUrl: './favorites-listing.component.html',
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: var(--space-2);
      padding-block: var(--space-1);

      > :first-child {
        flex: 1 1 7rem;
        overflow-wrap: anywhere;
      }
    }

    article {
      padding-bottom: var(--space-4);
    }

    h4 {
      margin: 0 0 var(--space-2);
      font-weight: 600;
    }

    p {
      padding-block: var(--space-4);
    }
  `,
})
export class FavoritesListingComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly accounts = inject(AccountsService);
  private readonly addFav = inject(AddFavService);
  private readonly nav = inject(NavService);
  private readonly transfer = inject(TransferService);
  protected readonly shared = inject(SharedService);

  /** Nothing until they are known: nobody shall read meanwhile that he has none. */
  protected readonly favourites = signal<readonly FavouriteAccountModel[] | null>(null);
  protected readonly opening = new Opening(async (ask) =>
    this.favourites.set(await ask(this.getFavourites())),
  );
  protected readonly rows: readonly Row<FavouriteAccountModel>[] = [
    { label: 'SECURE.FAVORITES.ACCOUNT_NAME', value: ({ name }) => name },
    { label: 'SECURE.FAVORITES.ACCOUNT_NUMBER', value: ({ accNumber }) => accNumber },
  ];
  protected readonly menu: readonly RowMenuEntry<FavouriteAccountModel>[] = [
    {
      name: 'SECURE.MY_ACCOUNTS.SUMMARY.MENU_ACTIONS.FUND_TRANSFER',
      choose: (favourite) => this.transferTo(favourite),
    },
  ];

  constructor() {
    pageTitle('SECURE.FAVORITES.MY_FAVORITES');
  }

  ngOnInit(): void {
    void this.load();
  }

  protected add(): void {
    if (!this.shared.isMobileNoEmpty())
      this.shared.navigate(RouteConstant.SECURE_FAVORITES_ADD_FAV);
  }

  /** After a failure the list is asked for: the favourite may be gone. */
  protected async delete(favourite: FavouriteAccountModel, row: HTMLElement): Promise<void> {
    try {
      await this.remove(favourite, row);
    } catch (failure) {
      await this.opening.run();
      throw failure;
    }
  }

  private readonly remove = onTap(async (favourite: FavouriteAccountModel, row: HTMLElement) => {
    const { listFavouriteAccount } = await this.addFav.deleteAddFav(favourite.favId);
    const left = listFavouriteAccount ?? (await this.getFavourites());
    // The next one comes under the finger, where she sees it come.
    const closing = { height: [`${row.offsetHeight}px`, '0'], opacity: [1, 0], overflow: 'clip' };
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    await row.animate(closing, isStill ? 0 : 400).finished;
    this.favourites.set(left);
    this.nav.tellRemoved(favourite.favorNickname);
  });

  private async load(): Promise<void> {
    const hasNumber = await this.accessible.enter({
      needsMobileNumber: 'notice',
      gate: [ServiceCode.FAVOURITES, RouteConstant.SECURE_DASHBOARD],
    });
    if (hasNumber) await this.opening.run();
    else this.favourites.set([]);
  }

  private async getFavourites(): Promise<FavouriteAccountModel[]> {
    const request = { page: null, pageSize: null };
    return (await this.accounts.getFavoriteAccountList(request)).listFavouriteAccount ?? [];
  }

  private transferTo(favourite: FavouriteAccountModel): void {
    this.transfer.selectedToAccountFromFav = favourite;
    this.shared.navigate(RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER);
  }
}
