/*
 * Maps the empty path to the dashboard's page component.
 */
import { Routes } from '@angular/router';
import { DashboardComponent } from './dashboard.component';

export class DashboardModule {
  static readonly routes: Routes = [{ path: '', component: DashboardComponent }];
}
