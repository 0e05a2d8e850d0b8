/*
 * Maps the empty path to the status-checking screen, for a parent route to load.
 */
import { Routes } from '@angular/router';
import { TakafulSavingPlanStatusCheckingComponent } from './takaful-saving-plan-status-checking.component';

export class TakafulStatusCheckingModule {
  static readonly routes: Routes = [
    { path: '', component: TakafulSavingPlanStatusCheckingComponent },
  ];
}
