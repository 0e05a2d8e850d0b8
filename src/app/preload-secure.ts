import { Injectable, inject } from '@angular/core';
import { PreloadingStrategy, Route, Router, Routes } from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { EMPTY, Observable, catchError, concatMap, from } from 'rxjs';

/** Safari has no word for an idle moment. */
const idle = (): Promise<unknown> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 100),
  );

const holds = (routes: Routes, wanted: Route): boolean =>
  routes.some((route) => route === wanted || holds(route.children ?? [], wanted));

/** Once a depositor is inside, the code of the secure screens comes in idle moments, one after the other. */
@Injectable({ providedIn: 'root' })
export class PreloadSecure implements PreloadingStrategy {
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);
  private turn: Promise<unknown> = Promise.resolve();

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    const publicArea = this.router.config.filter(({ path }) => path === 'public');
    if (!this.session.isLogin() || holds(publicArea, route)) return EMPTY;
    this.turn = this.turn.then(idle);
    // What is still missing comes when it is opened.
    return from(this.turn).pipe(
      concatMap(load),
      catchError(() => EMPTY),
    );
  }
}
