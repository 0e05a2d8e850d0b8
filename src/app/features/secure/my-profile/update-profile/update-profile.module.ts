/*
 * Maps the steps of the profile update to their screens: the input page opens freely, the
 * validation asks for a record in the draft, and the acknowledgement asks for a submit.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { UpdateProfileAcknowledgementComponent } from './update-profile-acknowledgement.component';
import { UpdateProfileDraft } from './update-profile-draft';
import { UpdateProfileInputPageComponent } from './update-profile-input-page.component';
import { UpdateProfileValidationComponent } from './update-profile-validation.component';

/**
 * Handed to both guards as the address of the step that has to come first.
 */
const INPUT = RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE;

export class UpdateProfileModule {
  /**
   * The draft is looked up inside an arrow function because `inject` throws when it runs outside
   * an injection context, as it would while this class is being loaded.
   */
  static readonly routes: Routes = [
    { path: '', component: UpdateProfileInputPageComponent },
    {
      path: 'validation',
      component: UpdateProfileValidationComponent,
      canActivate: [
        needsRecord(() => inject(Drafts).of(UpdateProfileDraft).updateProfileModel, INPUT),
      ],
    },
    {
      path: 'acknowledgement',
      component: UpdateProfileAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
