import { Routes } from '@angular/router';
import { Registration1Component } from './registration1.component';

export class RegistrationModule {
  static readonly routes: Routes = [{ path: '', component: Registration1Component }];
}
