/*
 * Lays out the club's routes below its menu component and guards the steps of both flows. `steps`
 * builds the same three screens for a registration and for a maintenance, and each guard reads the
 * current draft to see whether its screen has what it needs. Two fields of the draft tell how far
 * a flow has come: `form` alone, then `form` with `kelabNobiRegModel`, then `kelabNobiRegModel`
 * alone.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { KelabNobiActivityDetailComponent } from './activity/kelab-nobi-activity-detail.component';
import { KelabNobiActivityListComponent } from './activity/kelab-nobi-activity-list.component';
import { KelabNobiLocatorComponent } from './kelab-nobi-locator.component';
import { KelabNobiMembershipCardComponent } from './kelab-nobi-membership-card.component';
import { KelabNobiComponent } from './kelab-nobi.component';
import { KelabNobiAcknowledgementComponent } from './membership/kelab-nobi-acknowledgement.component';
import { KelabNobiInputComponent } from './membership/kelab-nobi-input.component';
import { KelabNobiRegistrationSelectAccountComponent } from './membership/kelab-nobi-registration-select-account.component';
import { KelabNobiValidationComponent } from './membership/kelab-nobi-validation.component';
import { MembershipDraft } from './membership/membership-draft';
import { MAINTENANCE, MembershipFlow, REGISTRATION } from './membership/membership-flows';

/**
 * The path of the form differs: a registration has its account selection at the empty path and the
 * form at `registration/input`, while `maintenance` opens the form directly.
 */
function steps(flow: MembershipFlow, inputPath: string): Routes {
  // Without its record a step gives way to the menu, which is where the form is loaded.
  const needs = (record: (draft: MembershipDraft) => unknown) => [
    needsRecord(() => {
      const draft = inject(Drafts).of(MembershipDraft);
      // The flow has to match too, so a form loaded for a registration doesn't open the steps of a
      // maintenance.
      return draft.flow === flow && record(draft);
    }, RouteConstant.SECURE_KELAB_NOBI),
  ];
  // The outcome is stored in the same field as the validated record, so only the missing `form`
  // tells the two apart. Once the submit has removed it, the input and the validation are closed
  // to that draft, also by way of the browser's back button.
  return [
    {
      path: inputPath,
      component: KelabNobiInputComponent,
      canActivate: needs(({ form }) => form),
    },
    {
      path: 'validation',
      component: KelabNobiValidationComponent,
      canActivate: needs(({ form, kelabNobiRegModel }) => form && kelabNobiRegModel),
    },
    {
      path: 'acknowledgement',
      component: KelabNobiAcknowledgementComponent,
      canActivate: needs(({ form, kelabNobiRegModel }) => !form && kelabNobiRegModel),
    },
  ];
}

export class KelabNobiModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: KelabNobiComponent,
      children: [
        {
          path: 'registration',
          children: [
            { path: '', component: KelabNobiRegistrationSelectAccountComponent },
            ...steps(REGISTRATION, 'input'),
          ],
        },
        { path: 'maintenance', children: steps(MAINTENANCE, '') },
        { path: 'membership-card', component: KelabNobiMembershipCardComponent },
        { path: 'activity', component: KelabNobiActivityListComponent },
        { path: 'activity/detail', component: KelabNobiActivityDetailComponent },
        { path: 'locator', component: KelabNobiLocatorComponent },
      ],
    },
  ];
}
