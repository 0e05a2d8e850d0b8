/*
 * Routes of the daily limits: the empty path shows the page for picking them, and the
 * acknowledgement is guarded by needsSubmit with the address of that page.
 */
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsSubmit } from '@shared/flow/submitted';
import { DailyLimitAckComponent } from './daily-limit-ack.component';
import { DailyLimitMaintenanceComponent } from './daily-limit-maintenance.component';

export class DailyLimitMaintenanceModule {
  static readonly routes: Routes = [
    { path: '', component: DailyLimitMaintenanceComponent },
    {
      path: 'acknowledgement',
      component: DailyLimitAckComponent,
      canActivate: [needsSubmit(RouteConstant.SECURE_MY_PROFILE_DAILY_LIMITS_MAINTENANCE)],
    },
  ];
}
