/*
 * Gives the maintenance flow its routes: `flowRoutes` puts the three components at `input1`,
 * `input2` and `input3` in the order of the array, so that order matters, and adds the guards and
 * the two closing screens.
 */
import { Routes } from '@angular/router';
import { flowRoutes } from '../flow-routes';
import { MAINTENANCE } from '../takaful-flows';
import { TakafulSavingPlanMaintenanceInput1Component } from './takaful-saving-plan-maintenance-input1.component';
import { TakafulSavingPlanMaintenanceInput2Component } from './takaful-saving-plan-maintenance-input2.component';
import { TakafulSavingPlanMaintenanceInput3Component } from './takaful-saving-plan-maintenance-input3.component';

export class TakafulMaintenanceModule {
  static readonly routes: Routes = flowRoutes(MAINTENANCE, [
    TakafulSavingPlanMaintenanceInput1Component,
    TakafulSavingPlanMaintenanceInput2Component,
    TakafulSavingPlanMaintenanceInput3Component,
  ]);
}
