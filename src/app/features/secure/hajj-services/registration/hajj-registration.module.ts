import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { HajjRegistrationVerificationComponent } from '../registration-index/hajj-registration-verification.component';
import { HajjRegistrationAcknowledgementComponent } from './hajj-registration-acknowledgement.component';
import { HajjRegistrationDraft } from './hajj-registration-draft';
import { HajjRegistrationInputComponent } from './hajj-registration-input.component';
import { HajjRegistrationValidationComponent } from './hajj-registration-validation.component';

const FIRST = RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION;

export class HajjRegistrationModule {
  static readonly routes: Routes = [
    { path: '', component: HajjRegistrationVerificationComponent },
    { path: 'input', component: HajjRegistrationInputComponent },
    {
      path: 'validation',
      component: HajjRegistrationValidationComponent,
      canActivate: [
        needsRecord(() => inject(Drafts).of(HajjRegistrationDraft).hajjServicesRegisModel, FIRST),
      ],
    },
    {
      path: 'acknowledgement',
      component: HajjRegistrationAcknowledgementComponent,
      canActivate: [needsSubmit(FIRST)],
    },
  ];
}
