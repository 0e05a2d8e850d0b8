/*
 * Runs the real router with the preloading strategy and records which lazy loaders are called,
 * first without a login and then with one. The preloader looks at the routes after each finished
 * navigation, so the second visit to the same address is what lets it see the login.
 */
import { TestBed } from '@angular/core/testing';
import {
  Route,
  Router,
  RouterPreloader,
  Routes,
  provideRouter,
  withPreloading,
} from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { PreloadSecure } from './preload-secure';

it('The secure screens are loaded ahead once a depositor is inside, whatever fails on the way', async () => {
  const loaded: string[] = [];
  const lazy = (path: string, routes?: Routes): Route => ({
    path,
    loadChildren: () => {
      loaded.push(path);
      return routes ? Promise.resolve(routes) : Promise.reject(new Error('offline'));
    },
  });
  vi.stubGlobal('requestIdleCallback', (work: () => void) => setTimeout(work));
  // 'broken' rejects and stands first, so the others load only if its failure is swallowed.
  // 'appeal' becomes known only when 'hajj' has delivered its children.
  const pages = [lazy('broken'), lazy('hajj', [lazy('appeal', [])]), lazy('club', [])];
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [
          { path: '', pathMatch: 'full', children: [] },
          { path: 'public', children: [lazy('help', [])] },
          ...pages,
        ],
        withPreloading(PreloadSecure),
      ),
    ],
  });
  TestBed.inject(RouterPreloader).setUpPreloading();
  // Without 'reload' the router would ignore the second visit to '/', and nothing would set off
  // the preloader.
  const open = () => TestBed.inject(Router).navigateByUrl('/', { onSameUrlNavigation: 'reload' });
  await open();
  expect(loaded).toEqual([]);

  TestBed.inject(SessionService).beginLogin({ access_token: 'T1', token_type: 'Bearer' });
  await open();
  await vi.waitFor(() => expect(loaded.sort()).toEqual(['appeal', 'broken', 'club', 'hajj']));
});
