import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { TteappAcknowledgementComponent } from './tteapp-acknowledgement.component';
import { TteappConfirmationComponent } from './tteapp-confirmation.component';
import { TteappDraft } from './tteapp-draft';
import { TteappInputComponent } from './tteapp-input.component';

const INPUT = RouteConstant.SECURE_TTEAPP;

export class TteappModule {
  static readonly routes: Routes = [
    { path: '', component: TteappInputComponent },
    {
      path: 'confirmation',
      component: TteappConfirmationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(TteappDraft).tteappInputRes, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: TteappAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
