/*
 * Shows the list of bound phones at the empty path, under its parent's address.
 */
import { Routes } from '@angular/router';
import { DeviceListingComponent } from './device-listing.component';

export class DeviceListingModule {
  static readonly routes: Routes = [{ path: '', component: DeviceListingComponent }];
}
