/*
 * Routes the change of password and its acknowledgement, which opens only after a submission.
 */
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsSubmit } from '@shared/flow/submitted';
import { ChangePasswordAckComponent } from './change-password-ack.component';
import { ChangePasswordComponent } from './change-password.component';

export class ChangePasswordModule {
  /**
   * The acknowledgement reads the submitted record as it is created, hence the guard.
   */
  static readonly routes: Routes = [
    { path: '', component: ChangePasswordComponent },
    {
      path: 'acknowledgement',
      component: ChangePasswordAckComponent,
      canActivate: [needsSubmit(RouteConstant.SECURE_MY_PROFILE_CHANGE_PASSWORD)],
    },
  ];
}
