import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { DistributionAcknowledgementComponent } from './distribution-acknowledgement.component';
import { DistributionConfirmComponent } from './distribution-confirm.component';
import { DistributionInputComponent } from './distribution-input.component';
import { DistributionService } from './distribution.service';

const INPUT = RouteConstant.SECURE_DISTRIBUTION;

export class DistributionModule {
  static readonly routes: Routes = [
    { path: '', component: DistributionInputComponent },
    {
      path: 'validation',
      component: DistributionConfirmComponent,
      canActivate: [needsRecord(() => inject(DistributionService).distributionValModel, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: DistributionAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
