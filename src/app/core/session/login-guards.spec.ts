import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { needsLogin } from './login-guards';
import { SessionService } from './session.service';

it.each([
  // The log-out has begun, and its screen is still on its way.
  ['/secure/transfer', 'beginLogout', '/public/logout'],
  ['/secure/transfer', 'endLogin', '/public/login'],
  ['/public/logout', 'beginLogout', '/public/logout'],
  // The server has not confirmed it, so the token is still there.
  ['/public/prayer-time', 'beginLogout', '/public/login'],
] as const)('A late move inside, on %s after %s, ends on %s', async (screen, end, target) => {
  const children = [{ path: '**', children: [] }];
  const secure = { path: 'secure', canActivateChild: [needsLogin], children };
  TestBed.configureTestingModule({
    providers: [provideRouter([secure, { path: 'public', children }])],
  });
  const router = TestBed.inject(Router);
  const session = TestBed.inject(SessionService);
  session.beginLogin({ access_token: 'T1', token_type: 'Bearer' });
  await router.navigateByUrl(screen);
  expect(router.url).toBe(screen);

  session[end]();
  await router.navigateByUrl('/secure/acknowledgement');
  expect(router.url).toBe(target);
});
