import { Routes } from '@angular/router';
import { RouteConstant } from '../../../core/tables/route.constant';
import { needs } from '../../../shared/nav/needs';
import { ForgotidpwrdChangepwrdAckPageComponent } from './forgotidpwrd-changepwrd-ack-page.component';
import { ForgotidpwrdChangepwrdInputPageComponent } from './forgotidpwrd-changepwrd-input-page.component';
import { ForgotidpwrdInputPageComponent } from './forgotidpwrd-input-page.component';
import { ForgotidpwrdResultPageComponent } from './forgotidpwrd-result-page.component';
import { ForgotidpwrdTacVerificationComponent } from './forgotidpwrd-tac-verification.component';
import { ForgotidpwrdService } from './forgotidpwrd.service';

const FIRST = RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT;

export class ForgotidpwrdModule {
  static readonly routes: Routes = [
    { path: '', component: ForgotidpwrdInputPageComponent },
    {
      path: 'forgotidpwrd-tac-verification',
      component: ForgotidpwrdTacVerificationComponent,
      canActivate: [needs(ForgotidpwrdService, (own) => own.forgotidpwrdValRes, FIRST)],
    },
    {
      path: 'forgotidpwrd-result-page',
      component: ForgotidpwrdResultPageComponent,
      canActivate: [needs(ForgotidpwrdService, (own) => own.forgotidpwrdValTacRes, FIRST)],
    },
    {
      path: 'forgotidpwrd-changepwrd-input-page',
      component: ForgotidpwrdChangepwrdInputPageComponent,
      canActivate: [needs(ForgotidpwrdService, (own) => own.forgotidpwrdValTacRes, FIRST)],
    },
    {
      path: 'forgotidpwrd-changepwrd-ack-page',
      component: ForgotidpwrdChangepwrdAckPageComponent,
      canActivate: [needs(ForgotidpwrdService, (own) => own.hasNewPassword, FIRST)],
    },
  ];
}
