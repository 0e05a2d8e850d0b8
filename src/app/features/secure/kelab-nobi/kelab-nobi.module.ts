import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { KelabNobiActivityDetailComponent } from './activity/kelab-nobi-activity-detail.component';
import { KelabNobiActivityListComponent } from './activity/kelab-nobi-activity-list.component';
import { KelabNobiLocatorComponent } from './kelab-nobi-locator.component';
import { KelabNobiMembershipCardComponent } from './kelab-nobi-membership-card.component';
import { KelabNobiComponent } from './kelab-nobi.component';
import { KelabNobiService, Stage } from './kelab-nobi.service';
import { KelabNobiAcknowledgementComponent } from './membership/kelab-nobi-acknowledgement.component';
import { KelabNobiInputComponent } from './membership/kelab-nobi-input.component';
import { KelabNobiRegistrationSelectAccountComponent } from './membership/kelab-nobi-registration-select-account.component';
import { KelabNobiValidationComponent } from './membership/kelab-nobi-validation.component';
import { MAINTENANCE, MembershipFlow, REGISTRATION } from './membership/membership-flows';

function steps(flow: MembershipFlow, inputPath: string): Routes {
  // Without its record a step gives way to the menu, which is where the form is loaded.
  const needs = (...stages: Stage[]) => [
    needsRecord(() => {
      const service = inject(KelabNobiService);
      return service.flow === flow && stages.some((stage) => stage === service.stage);
    }, RouteConstant.SECURE_KELAB_NOBI),
  ];
  return [
    {
      path: inputPath,
      component: KelabNobiInputComponent,
      canActivate: needs('form', 'validated'),
    },
    {
      path: 'validation',
      component: KelabNobiValidationComponent,
      canActivate: needs('validated'),
    },
    {
      path: 'acknowledgement',
      component: KelabNobiAcknowledgementComponent,
      canActivate: needs('submitted'),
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
