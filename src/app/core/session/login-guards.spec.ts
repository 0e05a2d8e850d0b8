/*
 * Drives needsLogin through a real router, with catch-all child routes in place of screens, to see
 * where a move into the secure area lands once the login has ended. The session is ended either
 * directly, which leaves no clock, or by a token that has run out, which the guard itself must
 * notice.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { needsLogin } from './login-guards';
import { SessionService } from './session.service';

it.each([
  // The log-out has begun, and its screen is still on its way.
  ['/secure/transfer', 'beginLogout', '/public/logout'],
  ['/secure/transfer', 'endLogin', '/public/login'],
  ['/public/logout', 'beginLogout', '/public/logout'],
  // The server has not been told, so the token is still there.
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

  // Both ways remove the clock, so the guard finds no deadline and chooses by the current address
  // and the token: beginLogout keeps it, endLogin drops it.
  session[end]();
  await router.navigateByUrl('/secure/acknowledgement');
  expect(router.url).toBe(target);
});

it('A login that runs out while a full one is awaited leaves its entries to the next, and to nobody inside', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        {
          path: 'secure',
          canActivateChild: [needsLogin],
          children: [{ path: '**', children: [] }],
        },
        { path: '**', children: [] },
      ]),
    ],
  });
  const router = TestBed.inject(Router);
  const session = TestBed.inject(SessionService);
  const ended = vi.fn();
  const token = { access_token: 'T1', token_type: 'Bearer' };
  // One second less the one taken off early leaves zero, so this login has expired from the start.
  session.beginLogin({ ...token, expires_in: 1 });
  // Set after beginLogin, which empties it; the subscription also comes later, as beginLogin
  // itself fires loginEnded.
  session.authRequiredLocation = { backLocation: '/secure', authLocation: '/secure/transfer' };
  session.loginEnded.subscribe(ended);

  await router.navigateByUrl('/secure/home');
  expect(router.url).toBe('/public/login');
  // With an authLocation waiting, endLogin clears only backLocation and doesn't fire loginEnded.
  expect(session.authRequiredLocation).toEqual({ authLocation: '/secure/transfer' });
  expect(ended).not.toHaveBeenCalled();

  // Firing was only put off: beginLogin goes through beginLogout first, so the old entries are
  // dropped before the new token is set.
  session.beginLogin(token);
  expect(ended).toHaveBeenCalledOnce();
  expect(session.authRequiredLocation).toEqual({});
});
