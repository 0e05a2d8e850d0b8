/*
 * Lays out the four steps of the trustee account opening and guards the later ones. The second
 * step needs the model from the first, the confirmation needs the validated record, and the
 * acknowledgement needs a submission. The guards thus rely on each page storing its result before
 * it navigates.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { AccountOpeningTrusteeAcknowledgementComponent } from './account-opening-trustee-acknowledgement.component';
import { AccountOpeningTrusteeInput1Component } from './account-opening-trustee-input1.component';
import { AccountOpeningTrusteeInput2Component } from './account-opening-trustee-input2.component';
import { AccountOpeningTrusteeValidationComponent } from './account-opening-trustee-validation.component';
import { TrusteeDraft } from './trustee-draft';

/**
 * Handed to the three guards as the address of the first step.
 */
const INPUT = RouteConstant.SECURE_ACC_OPEN_TRUSTEE;

export class AccountOpeningTrusteeModule {
  /**
   * The guards get functions, not values, so the draft is looked up when a route is entered. When
   * this table is built there is no draft to read yet.
   */
  static readonly routes: Routes = [
    { path: '', component: AccountOpeningTrusteeInput1Component },
    {
      path: 'input2',
      component: AccountOpeningTrusteeInput2Component,
      canActivate: [needsRecord(() => inject(Drafts).of(TrusteeDraft).model, INPUT)],
    },
    {
      path: 'validation',
      component: AccountOpeningTrusteeValidationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(TrusteeDraft).validated, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: AccountOpeningTrusteeAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
