/*
 * Routes the empty path of this section to the accounts listing.
 */
import { Routes } from '@angular/router';
import { AccountsListingComponent } from './accounts-listing.component';

export class MyAccountsModule {
  static readonly routes: Routes = [{ path: '', component: AccountsListingComponent }];
}
