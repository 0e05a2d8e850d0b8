import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { DamAcknowledgementComponent } from './dam-acknowledgement.component';
import { DamConfirmationComponent } from './dam-confirmation.component';
import { DamDraft } from './dam-draft';
import { DamInputComponent } from './dam-input.component';

const INPUT = RouteConstant.SECURE_HAJJ_SERVICES_DAM;
const needsPrice = needsRecord(() => inject(Drafts).of(DamDraft).damModel, INPUT);

export class DamModule {
  static readonly routes: Routes = [
    { path: '', component: DamInputComponent },
    { path: 'confirmation', component: DamConfirmationComponent, canActivate: [needsPrice] },
    {
      path: 'acknowledgement',
      component: DamAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
