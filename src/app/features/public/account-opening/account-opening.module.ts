/*
 * Sets out the routes of the application and keeps a visitor from entering a step whose data isn't
 * there yet. The steps are children of one parent route, which bounds the life of the draft they
 * share.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts, endsDraft } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { AccountOpeningAcknowledgementComponent } from './account-opening-acknowledgement.component';
import { AccountOpeningDraft } from './account-opening-draft';
import { AccountOpeningInputComponent } from './account-opening-input.component';
import { AccountOpeningInput2Component } from './account-opening-input2.component';
import { AccountOpeningValidationComponent } from './account-opening-validation.component';

const INPUT = RouteConstant.PUBLIC_ACCOUNT_OPENING_INPUT;

/**
 * Entries exist once step 1 is answered, and answers once step 2 is accepted. The functions read
 * the draft at each activation, not when the table is built. The last step checks the submit
 * instead, because its screen ends the draft.
 */
const STEPS: Routes = [
  { path: '', component: AccountOpeningInputComponent },
  {
    path: 'account-opening-input2',
    component: AccountOpeningInput2Component,
    canActivate: [needsRecord(() => inject(Drafts).of(AccountOpeningDraft).entries, INPUT)],
  },
  {
    path: 'account-opening-validation',
    component: AccountOpeningValidationComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(AccountOpeningDraft).answers, INPUT)],
  },
  {
    path: 'account-opening-acknowledgement',
    component: AccountOpeningAcknowledgementComponent,
    canActivate: [needsSubmit(INPUT)],
  },
];

export class AccountOpeningModule {
  /**
   * The guard sits on the parent, which stays active while he moves between the steps, so it runs
   * only when he leaves them altogether.
   */
  static readonly routes: Routes = [
    { path: '', canDeactivate: [endsDraft(AccountOpeningDraft)], children: STEPS },
  ];
}
