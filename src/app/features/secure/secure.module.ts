/*
 * Maps the addresses behind the login to their features, all drawn inside one frame component.
 * Each entry names a path and a function that imports the feature's module and picks its route
 * table. The frame also reads this list of children from its own route and hands it to `preload`,
 * so an entry added here reaches that as well.
 */
import { Routes } from '@angular/router';
import { SecureComponent } from './secure.component';

/** Every screen that needs a login. Each feature is loaded on first use. */
export class SecureModule {
  /**
   * The empty child path leads to the dashboard. It needs `pathMatch: 'full'`, since an empty path
   * is otherwise a prefix of every address and, standing first, would catch them all.
   */
  static readonly routes: Routes = [
    {
      path: '',
      component: SecureComponent,
      children: [
        { path: '', pathMatch: 'full', redirectTo: 'dashboard' },
        {
          path: 'dashboard',
          // The import sits inside a function so that the feature's code is not fetched along with
          // this table. The path must be a literal for the bundler to split it off.
          loadChildren: () =>
            import('./dashboard/dashboard.module').then((m) => m.DashboardModule.routes),
        },
        {
          path: 'my-accounts',
          // `rehearse` plays this table too, under the path `accounts`, and likewise those of
          // qurban, sadaqah and distribution.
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
          // This feature lives among the public ones. Here its screens appear inside the frame for
          // the logged-in user.
          loadChildren: () =>
            import('@features/public/locate-us/locate-us.module').then(
              (m) => m.LocateUsModule.routes,
            ),
        },
        {
          path: 'my-profile',
          loadChildren: () =>
            import('./my-profile/my-profile.module').then((m) => m.MyProfileModule.routes),
        },
        {
          path: 'mailbox',
          loadChildren: () =>
            import('./mailbox/mailbox.module').then((m) => m.MailboxModule.routes),
        },
        {
          path: 'transaction-dashboard',
          loadChildren: () =>
            import('./transaction-dashboard/transaction-dashboard.module').then(
              (m) => m.TransactionDashboardModule.routes,
            ),
        },
        {
          path: 'favorites',
          loadChildren: () =>
            import('./favorites/favorites.module').then((m) => m.FavoritesModule.routes),
        },
        {
          path: 'hajj-services',
          loadChildren: () =>
            import('./hajj-services/hajj-services.module').then((m) => m.HajjServicesModule.routes),
        },
        {
          path: 'kelab-nobi',
          loadChildren: () =>
            import('./kelab-nobi/kelab-nobi.module').then((m) => m.KelabNobiModule.routes),
        },
        {
          path: 'services',
          loadChildren: () =>
            import('./services/services.module').then((m) => m.ServicesModule.routes),
        },
        {
          path: 'settings',
          loadChildren: () =>
            import('./settings/settings.module').then((m) => m.SettingsModule.routes),
        },
        {
          path: 'qurban',
          // The feature's paths are added to this one: its `validation` becomes
          // `qurban/validation`, and its empty path is `qurban` itself.
          loadChildren: () => import('./qurban/qurban.module').then((m) => m.QurbanModule.routes),
        },
        {
          path: 'trustee-account',
          loadChildren: () =>
            import('./trustee-account/trustee-account.module').then(
              (m) => m.TrusteeAccountModule.routes,
            ),
        },
        {
          path: 'sadaqah',
          // The screens navigate by `RouteConstant`, so a path renamed here has to be changed
          // there as well.
          loadChildren: () =>
            import('./sadaqah/sadaqah.module').then((m) => m.SadaqahModule.routes),
        },
        {
          path: 'distribution',
          loadChildren: () =>
            import('./distribution/distribution.module').then((m) => m.DistributionModule.routes),
        },
        {
          path: 'takaful-saving-plan',
          // The address and the folder differ: `takaful-saving-plan` is served from `takaful`.
          loadChildren: () =>
            import('./takaful/takaful.module').then((m) => m.TakafulModule.routes),
        },
        {
          path: 'nomination-hibah-services',
          loadChildren: () =>
            import('./nomination-hibah/nomination-hibah-services.module').then(
              (m) => m.NominationHibahServicesModule.routes,
            ),
        },
      ],
    },
  ];
}
