import { effect, inject, untracked } from '@angular/core';
import { SharedService } from '../shared.service';
import { InitService } from '../start/init.service';
import { RouteConstant } from '../tables/route.constant';
import { swallow } from '../taps/hold-keys';
import { LoginClock } from './login-clock';
import { SessionService } from './session.service';

const INPUTS = ['keydown', 'pointerdown', 'pointermove', 'click'];

/**
 * For a screen that shows what a login, or an accepted TAC, has opened. After a login's idle period without an input
 * whoever comes may be somebody else: `clear` takes it away, or else the login opens. The period begins when the owner
 * can see it: once `isShown` gives true, on a page that isn't hidden.
 */
export function clearAfterAbsence(clear?: () => void, isShown = () => true): void {
  const { initResModel } = inject(InitService);
  const session = inject(SessionService);
  const shared = inject(SharedService);
  const end = clear ?? (() => shared.navigate(RouteConstant.PUBLIC_LOGIN));

  effect((onCleanup) => {
    if (!isShown()) return;
    let patience: LoginClock | undefined;
    const renew = (): void => {
      patience = new LoginClock(undefined, initResModel().sessionTimeout?.postlogin);
    };
    const watch = (): void => {
      if (patience?.passed()) return end();
      if (document.hidden) return;
      if (!patience) renew();
      // The survey keeps its inputs to itself: whoever has entered it gets as long as a login can live.
      else if (document.activeElement instanceof HTMLIFrameElement) patience.noteInput();
    };
    const noteInput = (input: Event): void => {
      // The first touch of whoever finds the phone comes before any timer.
      if (patience?.passed()) return swallow(input);
      session.clock()?.noteInput();
      renew();
    };

    untracked(watch);
    const over = new AbortController();
    const options = { capture: true, signal: over.signal };
    // Looks again when the page comes back: timers may have stood still.
    addEventListener('visibilitychange', watch, options);
    for (const type of INPUTS) addEventListener(type, noteInput, options);
    const ticker = setInterval(watch, 1000);
    onCleanup(() => {
      over.abort();
      clearInterval(ticker);
    });
  });
}
