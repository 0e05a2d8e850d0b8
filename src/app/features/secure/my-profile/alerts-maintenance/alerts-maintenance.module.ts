/*
 * Lays out the three steps of changing the alerts: input, validation and acknowledgement. The
 * later two are guarded: the validation needs validated alerts in the draft, the acknowledgement
 * needs a submission.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { needsSubmit } from '@shared/flow/submitted';
import { AlertsDraft } from './alerts-draft';
import { AlertsMaintenanceAcknowledgementComponent } from './alerts-maintenance-acknowledgement.component';
import { AlertsMaintenanceInputComponent } from './alerts-maintenance-input.component';
import { AlertsMaintenanceValidationComponent } from './alerts-maintenance-validation.component';

/**
 * The input page's route, given to both guards.
 */
const INPUT = RouteConstant.SECURE_MY_PROFILE_ALERTS;

export class AlertsMaintenanceModule {
  /**
   * The draft is looked up inside the arrow function, when the guard asks for it; `inject` would
   * fail if it ran while this static field is set up.
   */
  static readonly routes: Routes = [
    { path: '', component: AlertsMaintenanceInputComponent },
    {
      path: 'validation',
      component: AlertsMaintenanceValidationComponent,
      canActivate: [needsRecord(() => inject(Drafts).of(AlertsDraft).userAlertModel, INPUT)],
    },
    {
      path: 'acknowledgement',
      component: AlertsMaintenanceAcknowledgementComponent,
      canActivate: [needsSubmit(INPUT)],
    },
  ];
}
