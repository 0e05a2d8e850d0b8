import { Routes } from '@angular/router';
import { comingSoon } from '../../shared/coming-soon.component';
import { SecureComponent } from './secure.component';

/** Every screen that needs a login. Each feature is loaded on first use. */
export class SecureModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: SecureComponent,
      children: [
        { path: '', pathMatch: 'full', redirectTo: 'dashboard' },
        {
          path: 'dashboard',
          loadChildren: () =>
            import('./dashboard/dashboard.module').then((m) => m.DashboardModule.routes),
        },
        {
          path: 'my-accounts',
          loadChildren: () =>
            import('./my-accounts/my-accounts.module').then((m) => m.MyAccountsModule.routes),
        },
        {
          path: 'kx-transfer',
          loadChildren: () =>
            import('./kx-transfer/kx-transfer.module').then((m) => m.KxTransferModule.routes),
        },
        {
          path: 'accessible-services',
          loadChildren: () =>
            import('./accessible-services/accessible-services.module').then(
              (m) => m.AccessibleServicesModule.routes,
            ),
        },
        {
          path: 'locate-us',
          loadChildren: () =>
            import('../public/locate-us/locate-us.module').then((m) => m.LocateUsModule.routes),
        },
        comingSoon('my-profile'),
        comingSoon('mailbox'),
        comingSoon('transaction-dashboard'),
        comingSoon('favorites'),
        comingSoon('hajj-services'),
        comingSoon('kelab-nobi'),
        comingSoon('services'),
        comingSoon('settings'),
        comingSoon('qurban'),
        comingSoon('trustee-account'),
        comingSoon('sadaqah'),
        comingSoon('distribution'),
        comingSoon('takaful-saving-plan'),
        comingSoon('nomination-hibah-services'),
      ],
    },
  ];
}
