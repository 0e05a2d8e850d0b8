import { Routes } from '@angular/router';
import { needsLogin } from '@core/session/login-guards';
import { PublicModule } from '@features/public/public.module';

export const routes: Routes = [
  // Comes with the app itself: its login is the first screen.
  { path: 'public', children: PublicModule.routes },
  {
    path: 'secure',
    canActivateChild: [needsLogin],
    loadChildren: () =>
      import('@features/secure/secure.module').then((module) => module.SecureModule.routes),
  },
];
