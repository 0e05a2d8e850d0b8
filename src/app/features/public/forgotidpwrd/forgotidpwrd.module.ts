import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts, endsDraft } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { ForgotidpwrdChangepwrdAckPageComponent } from './forgotidpwrd-changepwrd-ack-page.component';
import { ForgotidpwrdChangepwrdInputPageComponent } from './forgotidpwrd-changepwrd-input-page.component';
import { ForgotidpwrdInputPageComponent } from './forgotidpwrd-input-page.component';
import { ForgotidpwrdResultPageComponent } from './forgotidpwrd-result-page.component';
import { ForgotidpwrdTacVerificationComponent } from './forgotidpwrd-tac-verification.component';
import { RecoveryDraft } from './recovery-draft';

const FIRST = RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT;

const STEPS: Routes = [
  { path: '', component: ForgotidpwrdInputPageComponent },
  {
    path: 'forgotidpwrd-tac-verification',
    component: ForgotidpwrdTacVerificationComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(RecoveryDraft).forgotidpwrdValRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-result-page',
    component: ForgotidpwrdResultPageComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(RecoveryDraft).forgotidpwrdValTacRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-changepwrd-input-page',
    component: ForgotidpwrdChangepwrdInputPageComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(RecoveryDraft).forgotidpwrdValTacRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-changepwrd-ack-page',
    component: ForgotidpwrdChangepwrdAckPageComponent,
    canActivate: [needsRecord(() => inject(Drafts).of(RecoveryDraft).hasNewPassword, FIRST)],
  },
];

export class ForgotidpwrdModule {
  static readonly routes: Routes = [
    { path: '', canDeactivate: [endsDraft(RecoveryDraft)], children: STEPS },
  ];
}
