import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router, Routes } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { RouteConstant } from '@core/tables/route.constant';
import { PublicModule } from '@features/public/public.module';

/** Without a login the secure area leads to the login screen. */
const needsLogin: CanActivateFn = () =>
  !!inject(SessionService).oauthSession() ||
  new RedirectCommand(inject(Router).parseUrl(RouteConstant.PUBLIC_LOGIN), {
    skipLocationChange: true,
  });

export const routes: Routes = [
  // Comes with the app itself: its login is the first screen.
  { path: 'public', children: PublicModule.routes },
  {
    path: 'secure',
    canActivate: [needsLogin],
    loadChildren: () =>
      import('@features/secure/secure.module').then((module) => module.SecureModule.routes),
  },
];
