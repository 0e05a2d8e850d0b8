/*
 * Puts the feedback form at the empty path and its acknowledgement one step below. The
 * acknowledgement is guarded by needsSubmit, which is given the address of the feedback screen,
 * while the form opens without a guard of its own.
 */
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsSubmit } from '@shared/flow/submitted';
import { CustomerFeedbackAcknowledgementComponent } from './customer-feedback-acknowledgement.component';
import { CustomerFeedbackInputComponent } from './customer-feedback-input.component';

export class CustomerFeedbackModule {
  static readonly routes: Routes = [
    { path: '', component: CustomerFeedbackInputComponent },
    {
      path: 'acknowledgement',
      component: CustomerFeedbackAcknowledgementComponent,
      canActivate: [needsSubmit(RouteConstant.SECURE_SERVICES_CUSTOMER_FEEDBACK)],
    },
  ];
}
