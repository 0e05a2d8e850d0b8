import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { RegistrationAckComponent } from './registration-ack.component';
import { RegistrationService } from './registration.service';
import { Registration1Component } from './registration1.component';
import { Registration2Component } from './registration2.component';
import { Registration3Component } from './registration3.component';
import { Registration4Component } from './registration4.component';

const FIRST = RouteConstant.PUBLIC_REGISTRATION1;

export class RegistrationModule {
  static readonly routes: Routes = [
    { path: '', component: Registration1Component },
    {
      path: 'registration2',
      component: Registration2Component,
      canActivate: [needsRecord(() => inject(RegistrationService).RegDisplayModel, FIRST)],
    },
    {
      path: 'registration3',
      component: Registration3Component,
      canActivate: [
        needsRecord(() => inject(RegistrationService).RegDisplayModel?.mobileNo, FIRST),
      ],
    },
    {
      path: 'registration4',
      component: Registration4Component,
      canActivate: [needsRecord(() => inject(RegistrationService).authRegModel, FIRST)],
    },
    {
      path: 'registration_ack',
      component: RegistrationAckComponent,
      canActivate: [needsRecord(() => inject(RegistrationService).completedReg, FIRST)],
    },
  ];
}
