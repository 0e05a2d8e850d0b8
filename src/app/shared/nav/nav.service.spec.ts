/*
 * Runs the service against Angular's real router with a tiny route table, to see that the menu
 * closes and the loader hides however a move ends. A second table checks which look an address
 * gets.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { PageHold } from '@core/taps/page-hold';
import { NavService, publicLook } from './nav.service';

describe('NavService', () => {
  // One row for each way a move ends, in this order: completed, skipped, cancelled, failed.
  it.each<[string, string]>([
    ['reaches its page', '/secure/qurban'],
    ['leads to the page already shown', '/secure'],
    ['is refused', '/refused'],
    ['finds nothing', '/broken'],
  ])('closes the menu and hides the loader when a move %s', async (_, address) => {
    // The router takes the first route that fits, so the catch-all must stay last.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'refused', canActivate: [() => false], children: [] },
          { path: 'broken', loadChildren: () => Promise.reject(new Error('gone')) },
          { path: '**', children: [] },
        ]),
      ],
    });
    // Created before the first move, because the service learns the address only from router
    // events it hears.
    const nav = TestBed.inject(NavService);
    const page = TestBed.inject(PageHold);
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/secure');
    // Set after the first move, whose end would have closed the menu and cleared the look.
    nav.menuIsOpen.set(true);
    nav.look.set('success');
    // A failed load rejects the promise; the catch lets the test go on to its checks.
    const move = router.navigateByUrl(address).catch(() => false);
    // Checked before the move is awaited: the loader shows at once, except for the skipped move to
    // '/secure'.
    expect(page.isLoading()).toBe(address !== '/secure');
    await move;
    expect([nav.menuIsOpen(), page.isLoading()]).toEqual([false, false]);
    // A page's own look ends with the page.
    expect(nav.look()).toBe(nav.address() === '/secure' ? 'success' : null);
    // Only a completed move writes a log line. After the other three the last line is still that
    // of the first move, and `address` is still '/secure'.
    expect(TestBed.inject(SessionService).logArr.at(-1)).toMatch(
      new RegExp(`^\\n[\\d-]+ [\\d:]+-\\[URL Route\\]\\[\\d+\\]\\[${nav.address()}\\]$`),
    );
  });

  it.each([
    ['/public/login', 'login'],
    ['/public/logout', 'logout'],
    ['/public/registration/registration2', 'prelogin'],
    ['/public/eformsapplication/jp005/acknowledge', 'prelogin'],
    ['/public/acknowledgement', null],
    ['/secure/my-accounts', null],
  ])('%s looks "%s"', (address, look) => {
    expect(publicLook(address)).toBe(look);
  });
});
