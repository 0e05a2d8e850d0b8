/*
 * Puts the dashboard component at the empty path of its feature.
 */
import { Routes } from '@angular/router';
import { TransactionDashboardComponent } from './transaction-dashboard.component';

export class TransactionDashboardModule {
  static readonly routes: Routes = [{ path: '', component: TransactionDashboardComponent }];
}
