import { Injectable, Injector, inject } from '@angular/core';
import { Route, Routes } from '@angular/router';

/** Safari has no word for an idle moment. */
const idle = (): Promise<unknown> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 100),
  );

/** Gives the routes that were loaded. The router gets them without a wait from now on, and so shows no loader. */
async function load(route: Route): Promise<Routes> {
  const component = (await route.loadComponent?.()) as Route['component'];
  const routes = (await route.loadChildren?.()) as Routes | undefined;
  if (component) route.loadComponent = () => component;
  if (routes) route.loadChildren = () => routes;
  return routes ?? [];
}

/**
 * Sees to it, in idle moments, that a screen opens the first time about as quickly as later: loads the code behind
 * the routes, the upper floors first, and then rehearses the slowest openings. It shows nothing and calls no server.
 * The first failure ends it: what is still missing then comes when it is opened.
 */
@Injectable({ providedIn: 'root' })
export class Preloader {
  private readonly injector = inject(Injector);
  /** It holds for the whole run: a later login has nothing left to do. */
  private isDone = false;

  async preload(routes: Routes): Promise<void> {
    if (this.isDone) return;
    const waiting = [...routes];
    try {
      for (const route of waiting) {
        waiting.push(...(route.children ?? []));
        if (!route.loadChildren && !route.loadComponent) continue;
        await idle();
        waiting.push(...(await load(route)));
      }
      await (await import('./rehearsal')).rehearse(this.injector, idle);
      this.isDone = true;
    } catch (error) {
      console.info('Not all screens were made ready ahead', error);
    }
  }
}
