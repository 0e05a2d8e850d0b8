import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { DistributionAcknowledgementComponent } from './distribution-acknowledgement.component';
import { DistributionConfirmComponent } from './distribution-confirm.component';
import { DistributionDraft } from './distribution-draft';
import { DistributionInputComponent } from './distribution-input.component';

const INPUT = RouteConstant.SECURE_DISTRIBUTION;

export class DistributionModule {
  static readonly routes: Routes = [
    { path: '', component: DistributionInputComponent },
    {
      path: 'validation',
      component: DistributionConfirmComponent,
      canActivate: [
        needsRecord(() => inject(Drafts).of(DistributionDraft).distributionValModel, INPUT),
      ],
    },
    {
      path: 'acknowledgement',
      component: DistributionAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
