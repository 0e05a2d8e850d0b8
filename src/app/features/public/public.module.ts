/*
 * The route table of the public area. One parent with an empty path holds the frame, and the
 * screens open in its outlet, so the frame stays while the user moves between them. Login is
 * imported directly and arrives together with this table; the other features come through dynamic
 * imports that resolve to the static routes of their module class.
 */
import { Routes } from '@angular/router';
import { beginsLogout } from '@core/session/login-guards';
import { LoginModule } from './login/login.module';
import { PublicComponent } from './public.component';

/** Every screen that opens without a login. Each feature is loaded on first use. */
export class PublicModule {
  /**
   * The empty path of the parent uses up no part of the address, so the children match as if they
   * stood at the top. The redirect to login needs the full match: as a prefix, an empty path would
   * fit every address.
   */
  static readonly routes: Routes = [
    {
      path: '',
      component: PublicComponent,
      children: [
        { path: '', pathMatch: 'full', redirectTo: 'login' },
        // The first screen of every visit: it comes with the frame.
        { path: 'login', children: LoginModule.routes },
        {
          path: 'registration',
          loadChildren: () =>
            import('./registration/registration.module').then((m) => m.RegistrationModule.routes),
        },
        {
          path: 'forgotidpwrd',
          loadChildren: () =>
            import('./forgotidpwrd/forgotidpwrd.module').then((m) => m.ForgotidpwrdModule.routes),
        },
        {
          path: 'zeq',
          loadChildren: () => import('./zeq/zeq.module').then((m) => m.ZEQModule.routes),
        },
        {
          path: 'logout',
          canMatch: [beginsLogout],
          // The router asks canMatch before it loads the children, so a refusal fetches nothing
          // and this route counts as not matching.
          loadChildren: () => import('./logout/logout.module').then((m) => m.LogoutModule.routes),
        },
        {
          path: 'locate-us',
          loadChildren: () =>
            import('./locate-us/locate-us.module').then((m) => m.LocateUsModule.routes),
        },
        {
          path: 'prayer-time',
          loadChildren: () =>
            import('./prayer-time/prayer-time.module').then((m) => m.PrayerTimeModule.routes),
        },
        {
          path: 'eformsapplication',
          loadChildren: () =>
            import('./eformsapplication/eformsapplication.module').then(
              (m) => m.EformsApplicationModule.routes,
            ),
        },
        {
          path: 'account-opening',
          loadChildren: () =>
            import('./account-opening/account-opening.module').then(
              (m) => m.AccountOpeningModule.routes,
            ),
        },
        {
          path: 'acknowledgement',
          loadChildren: () =>
            import('./acknowledgement/acknowledgement.module').then(
              (m) => m.AcknowledgementModule.routes,
            ),
        },
        {
          path: 'takafulsavingplanclaims',
          loadChildren: () =>
            import('./takafulsavingplanclaims/takafulsavingplanclaims.module').then(
              (m) => m.TakafulsavingplanclaimsModule.routes,
            ),
        },
      ],
    },
  ];
}
