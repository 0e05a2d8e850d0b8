import { Routes } from '@angular/router';
import { TrusteeAccountComponent } from './trustee-account.component';

export class TrusteeAccountModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: TrusteeAccountComponent,
      children: [
        {
          path: 'account-opening-trustee',
          loadChildren: () =>
            import('./account-opening-trustee/account-opening-trustee.module').then(
              (m) => m.AccountOpeningTrusteeModule.routes,
            ),
        },
        {
          path: 'trustee-adult-conversion',
          loadChildren: () =>
            import('./trustee-adult-conversion/trustee-adult-conversion.module').then(
              (m) => m.TrusteeAdultConversionModule.routes,
            ),
        },
      ],
    },
  ];
}
