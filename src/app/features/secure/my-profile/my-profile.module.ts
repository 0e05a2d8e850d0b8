/*
 * Lays out the profile's addresses: MyProfileComponent is the parent at the empty path and the
 * five sections are its children, so its frame stays around them. Each child imports its own
 * module dynamically and hands the router that module's static routes, which keeps the sections'
 * code out of this one.
 */
import { Routes } from '@angular/router';
import { MyProfileComponent } from './my-profile.component';

export class MyProfileModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: MyProfileComponent,
      children: [
        {
          path: 'update-profile',
          // The import resolves to the module's namespace; the router gets the plain array of
          // routes from its class.
          loadChildren: () =>
            import('./update-profile/update-profile.module').then(
              (m) => m.UpdateProfileModule.routes,
            ),
        },
        {
          path: 'change-password',
          loadChildren: () =>
            import('./change-password/change-password.module').then(
              (m) => m.ChangePasswordModule.routes,
            ),
        },
        {
          path: 'change-secure-image',
          loadChildren: () =>
            import('./change-secure-image/change-secure-image.module').then(
              (m) => m.ChangeSecureImageModule.routes,
            ),
        },
        {
          path: 'daily-limit',
          loadChildren: () =>
            import('./daily-limit/daily-limit-maintenance.module').then(
              (m) => m.DailyLimitMaintenanceModule.routes,
            ),
        },
        {
          path: 'alerts-maintenance',
          loadChildren: () =>
            import('./alerts-maintenance/alerts-maintenance.module').then(
              (m) => m.AlertsMaintenanceModule.routes,
            ),
        },
      ],
    },
  ];
}
