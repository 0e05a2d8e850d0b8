/*
 * Lays out the four steps of registering wards: verification, input, confirmation and
 * acknowledgement. The last two are guarded, since each depends on what the step before it has
 * left behind: the validation reply for the confirmation, a submit for the acknowledgement.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { HajjRegistrationVerificationComponent } from '../registration-index/hajj-registration-verification.component';
import { TrusteeHajjRegistrationAcknowledgementComponent } from './trustee-hajj-registration-acknowledgement.component';
import { TrusteeHajjRegistrationConfirmationComponent } from './trustee-hajj-registration-confirmation.component';
import { TrusteeHajjRegistrationInputComponent } from './trustee-hajj-registration-input.component';
import { TrusteeRegistrationDraft } from './trustee-registration-draft';

/**
 * Start of the flow, given to both guards as the place to go when their condition is not met.
 */
const FIRST = RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION;

export class TrusteeHajjRegistrationModule {
  /**
   * The first step is a component from the registration-index folder, told by isTrustee that it
   * serves guardians. The draft is injected inside the guard's callback, so it is looked up at
   * navigation; calling inject while this static field is set up would throw.
   */
  static readonly routes: Routes = [
    { path: '', component: HajjRegistrationVerificationComponent, data: { isTrustee: true } },
    { path: 'input', component: TrusteeHajjRegistrationInputComponent },
    {
      path: 'confirmation',
      component: TrusteeHajjRegistrationConfirmationComponent,
      canActivate: [
        needsRecord(() => inject(Drafts).of(TrusteeRegistrationDraft).trusteeHajjInputRes, FIRST),
      ],
    },
    {
      path: 'acknowledgement',
      component: TrusteeHajjRegistrationAcknowledgementComponent,
      canActivate: [needsSubmit(FIRST)],
    },
  ];
}
