/*
 * Maps the paths of the appeal to their pages and keeps out anyone who skips a step. Each step of
 * applying requires what the step before it left behind: the form data, then the checked appeal,
 * then a submission.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { AppealDraft } from './appeal-draft';
import { HajjAppealApplyAcknowledgementComponent } from './hajj-appeal-apply-acknowledgement.component';
import { HajjAppealApplyInputComponent } from './hajj-appeal-apply-input.component';
import { HajjAppealApplyValidationComponent } from './hajj-appeal-apply-validation.component';
import { HajjAppealCheckStatusComponent } from './hajj-appeal-check-status.component';
import { HajjAppealLandingComponent } from './hajj-appeal-landing.component';

/**
 * The place that the guards are given for a user who lacks what a step needs. Starting there opens
 * a draft again.
 */
const LANDING = RouteConstant.SECURE_HAJJ_SERVICES_APPEAL;

export class HajjAppealModule {
  /**
   * The landing page and the status page have no guard, since both load what they need themselves.
   * The guards' functions read the draft when they run, not when this table is built.
   */
  static readonly routes: Routes = [
    { path: '', component: HajjAppealLandingComponent },
    {
      path: 'apply',
      component: HajjAppealApplyInputComponent,
      canActivate: [
        needsRecord(() => inject(Drafts).of(AppealDraft).hajjAppealInitFormModel, LANDING),
      ],
    },
    {
      path: 'apply/validation',
      component: HajjAppealApplyValidationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(AppealDraft).appeal, LANDING)],
    },
    {
      path: 'apply/acknowledgement',
      component: HajjAppealApplyAcknowledgementComponent,
      canActivate: [needsSubmit(LANDING)],
    },
    { path: 'check-status', component: HajjAppealCheckStatusComponent },
  ];
}
