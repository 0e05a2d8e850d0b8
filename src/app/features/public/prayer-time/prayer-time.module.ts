/*
 * Puts the prayer time screen at the feature's own address.
 */
import { Routes } from '@angular/router';
import { PrayerTimeComponent } from './prayer-time.component';

export class PrayerTimeModule {
  static readonly routes: Routes = [{ path: '', component: PrayerTimeComponent }];
}
