/*
 * Makes the settings menu the parent of its two screens, so that SettingsComponent stays in place
 * when the user goes from one to the other. Both children fetch their route tables by dynamic
 * import, and each table has its screen at the empty path.
 */
import { Routes } from '@angular/router';
import { SettingsComponent } from './settings.component';

export class SettingsModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: SettingsComponent,
      children: [
        {
          path: 'biometrics-settings',
          loadChildren: () =>
            import('./biometrics-settings/biometrics-settings.module').then(
              (m) => m.BiometricsSettingsModule.routes,
            ),
        },
        {
          path: 'device-listing',
          loadChildren: () =>
            import('./device-listing/device-listing.module').then(
              (m) => m.DeviceListingModule.routes,
            ),
        },
      ],
    },
  ];
}
