import { Routes } from '@angular/router';
import { HajjRegistrationIndexComponent } from './hajj-registration-index.component';

export class HajjRegistrationIndexModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: HajjRegistrationIndexComponent,
      children: [
        {
          path: 'registration',
          loadChildren: () =>
            import('../registration/hajj-registration.module').then(
              (m) => m.HajjRegistrationModule.routes,
            ),
        },
        {
          path: 'trustee-hajj-registration',
          loadChildren: () =>
            import('../trustee-registration/trustee-hajj-registration.module').then(
              (m) => m.TrusteeHajjRegistrationModule.routes,
            ),
        },
      ],
    },
  ];
}
