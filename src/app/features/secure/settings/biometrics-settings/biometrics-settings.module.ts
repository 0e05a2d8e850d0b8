/*
 * Shows the biometrics screen at the empty path, directly under its parent's address.
 */
import { Routes } from '@angular/router';
import { BiometricsSettingsComponent } from './biometrics-settings.component';

export class BiometricsSettingsModule {
  static readonly routes: Routes = [{ path: '', component: BiometricsSettingsComponent }];
}
