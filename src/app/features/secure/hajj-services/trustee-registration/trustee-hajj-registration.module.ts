import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { HajjServicesService } from '../hajj-services.service';
import { HajjRegistrationVerificationComponent } from '../registration-index/hajj-registration-verification.component';
import { TrusteeHajjRegistrationAcknowledgementComponent } from './trustee-hajj-registration-acknowledgement.component';
import { TrusteeHajjRegistrationConfirmationComponent } from './trustee-hajj-registration-confirmation.component';
import { TrusteeHajjRegistrationInputComponent } from './trustee-hajj-registration-input.component';

const FIRST = RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION;

export class TrusteeHajjRegistrationModule {
  static readonly routes: Routes = [
    { path: '', component: HajjRegistrationVerificationComponent, data: { isTrustee: true } },
    { path: 'input', component: TrusteeHajjRegistrationInputComponent },
    {
      path: 'confirmation',
      component: TrusteeHajjRegistrationConfirmationComponent,
      canActivate: [needsRecord(() => inject(HajjServicesService).trusteeHajjInputRes, FIRST)],
    },
    {
      path: 'acknowledgement',
      component: TrusteeHajjRegistrationAcknowledgementComponent,
      canActivate: [needsSubmit(FIRST)],
    },
  ];
}
