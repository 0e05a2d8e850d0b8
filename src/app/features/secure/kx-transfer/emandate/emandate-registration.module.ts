import { Routes } from '@angular/router';
import { handOffRoute } from '../hand-off/fpx-submit.component';
import { HAND_OFFS } from '../hand-off/hand-offs';
import { EmandateRegistrationInputComponent } from './emandate-registration-input.component';

export class EmandateRegistrationModule {
  static readonly routes: Routes = [
    { path: '', component: EmandateRegistrationInputComponent },
    handOffRoute('submit', HAND_OFFS.registration),
  ];
}
