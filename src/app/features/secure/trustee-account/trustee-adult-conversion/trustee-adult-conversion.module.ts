import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { ConversionDraft } from './conversion-draft';
import { TrusteeAdultConversionAcknowledgementComponent } from './trustee-adult-conversion-acknowledgement.component';
import { TrusteeAdultConversionConfirmationComponent } from './trustee-adult-conversion-confirmation.component';
import { TrusteeAdultConversionInput1Component } from './trustee-adult-conversion-input1.component';

const INPUT = RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_INPUT1;

export class TrusteeAdultConversionModule {
  static readonly routes: Routes = [
    { path: 'input1', component: TrusteeAdultConversionInput1Component },
    {
      path: 'confirmation',
      component: TrusteeAdultConversionConfirmationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(ConversionDraft).validated, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: TrusteeAdultConversionAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
