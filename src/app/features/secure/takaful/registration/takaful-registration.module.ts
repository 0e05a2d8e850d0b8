/*
 * Gives the registration flow its routes: `flowRoutes` puts the three components at `input1`,
 * `input2` and `input3` in the order of the array, so that order matters, and adds the guards and
 * the two closing screens.
 */
import { Routes } from '@angular/router';
import { flowRoutes } from '../flow-routes';
import { REGISTRATION } from '../takaful-flows';
import { TakafulSavingPlanRegistrationInput1Component } from './takaful-saving-plan-registration-input1.component';
import { TakafulSavingPlanRegistrationInput2Component } from './takaful-saving-plan-registration-input2.component';
import { TakafulSavingPlanRegistrationInput3Component } from './takaful-saving-plan-registration-input3.component';

export class TakafulRegistrationModule {
  static readonly routes: Routes = flowRoutes(REGISTRATION, [
    TakafulSavingPlanRegistrationInput1Component,
    TakafulSavingPlanRegistrationInput2Component,
    TakafulSavingPlanRegistrationInput3Component,
  ]);
}
