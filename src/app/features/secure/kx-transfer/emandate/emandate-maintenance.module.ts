import { inject } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { handOffRoute } from '../hand-off/fpx-submit.component';
import { HAND_OFFS } from '../hand-off/hand-offs';
import { ChosenMandate } from './emandate-drafts';
import { EmandateMaintenanceInputComponent } from './emandate-maintenance-input.component';
import { EmandateMaintenanceComponent } from './emandate-maintenance.component';
import { MAINTENANCE, Mode, TERMINATION } from './emandate-modes';

const LIST = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER_EMANDATE_MAINTENANCE;

const input = (path: string, mode: Mode): Route => ({
  path,
  component: EmandateMaintenanceInputComponent,
  data: { mode },
  canActivate: [needsRecord(() => inject(Drafts).of(ChosenMandate).emandateModel, LIST)],
});

export class EmandateMaintenanceModule {
  static readonly routes: Routes = [
    { path: '', component: EmandateMaintenanceComponent },
    input('maintenance', MAINTENANCE),
    handOffRoute('maint-submit', HAND_OFFS.maintenance),
    input('termination', TERMINATION),
    handOffRoute('termination-submit', HAND_OFFS.termination),
  ];
}
