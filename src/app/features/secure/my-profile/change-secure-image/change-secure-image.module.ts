/*
 * Routes the change of the picture and its acknowledgement, which opens only after a submission.
 */
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsSubmit } from '@shared/flow/submitted';
import { ChangeSecureImageAckComponent } from './change-secure-image-ack.component';
import { ChangeSecureImageComponent } from './change-secure-image.component';

export class ChangeSecureImageModule {
  /**
   * Without a submitted record the acknowledgement would have no picture to show, hence its guard.
   */
  static readonly routes: Routes = [
    { path: '', component: ChangeSecureImageComponent },
    {
      path: 'acknowledgement',
      component: ChangeSecureImageAckComponent,
      canActivate: [needsSubmit(RouteConstant.SECURE_MY_PROFILE_CHANGE_SECURITY_IMAGE)],
    },
  ];
}
