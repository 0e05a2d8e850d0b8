import { inject } from '@angular/core';
import { CanDeactivateFn, Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { ForgotidpwrdChangepwrdAckPageComponent } from './forgotidpwrd-changepwrd-ack-page.component';
import { ForgotidpwrdChangepwrdInputPageComponent } from './forgotidpwrd-changepwrd-input-page.component';
import { ForgotidpwrdInputPageComponent } from './forgotidpwrd-input-page.component';
import { ForgotidpwrdResultPageComponent } from './forgotidpwrd-result-page.component';
import { ForgotidpwrdTacVerificationComponent } from './forgotidpwrd-tac-verification.component';
import { ForgotidpwrdService } from './forgotidpwrd.service';

const FIRST = RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT;

const STEPS: Routes = [
  { path: '', component: ForgotidpwrdInputPageComponent },
  {
    path: 'forgotidpwrd-tac-verification',
    component: ForgotidpwrdTacVerificationComponent,
    canActivate: [needsRecord(() => inject(ForgotidpwrdService).forgotidpwrdValRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-result-page',
    component: ForgotidpwrdResultPageComponent,
    canActivate: [needsRecord(() => inject(ForgotidpwrdService).forgotidpwrdValTacRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-changepwrd-input-page',
    component: ForgotidpwrdChangepwrdInputPageComponent,
    canActivate: [needsRecord(() => inject(ForgotidpwrdService).forgotidpwrdValTacRes, FIRST)],
  },
  {
    path: 'forgotidpwrd-changepwrd-ack-page',
    component: ForgotidpwrdChangepwrdAckPageComponent,
    canActivate: [needsRecord(() => inject(ForgotidpwrdService).hasNewPassword, FIRST)],
  },
];

/** Whoever leaves the flow leaves nothing behind for the next person. */
const endsFlow: CanDeactivateFn<unknown> = () => {
  inject(ForgotidpwrdService).clearModels();
  return true;
};

export class ForgotidpwrdModule {
  static readonly routes: Routes = [{ path: '', canDeactivate: [endsFlow], children: STEPS }];
}
