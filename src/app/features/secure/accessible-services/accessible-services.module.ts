/*
 * Maps the empty path to the list of open and restricted services, and "disable" to the page that
 * switches them off.
 */
import { Routes } from '@angular/router';
import { AccessibleServicesDisableComponent } from './accessible-services-disable.component';
import { AccessibleServicesListComponent } from './accessible-services-list.component';

export class AccessibleServicesModule {
  static readonly routes: Routes = [
    { path: '', component: AccessibleServicesListComponent },
    { path: 'disable', component: AccessibleServicesDisableComponent },
  ];
}
