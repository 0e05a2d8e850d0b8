import { Routes } from '@angular/router';
import { SessionService } from './core/session.service';
import { RouteConstant } from './core/tables/route.constant';
import { PublicModule } from './features/public/public.module';
import { needs } from './shared/nav/needs';

export const routes: Routes = [
  // Comes with the app itself: its login is the first screen.
  { path: 'public', children: PublicModule.routes },
  {
    path: 'secure',
    canActivate: [
      needs(SessionService, (session) => session.oauthSession(), RouteConstant.PUBLIC_LOGIN),
    ],
    loadChildren: () =>
      import('./features/secure/secure.module').then((module) => module.SecureModule.routes),
  },
];
