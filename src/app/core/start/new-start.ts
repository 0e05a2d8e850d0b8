import { Injectable, effect, inject, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { browser } from '../platform/abilities';
import { CommonModalService } from '../popups/common-modal.service';
import { LoginClock } from '../session/login-clock';
import { SessionService } from '../session/session.service';
import { RouteConstant } from '../tables/route.constant';
import { InitService } from './init.service';

/** Where no visitor enters anything, but what a login has left may still stand. */
const AROUND_LOGINS: readonly string[] = [
  RouteConstant.PUBLIC_LOGIN,
  RouteConstant.PUBLIC_LOGOUT,
  RouteConstant.PUBLIC_TRANSFER_ACK,
];

/**
 * Back only puts the app aside, so a launch may last for weeks. Who comes back without a login gets a new start, as if he
 * had opened the app, when the last one has failed or the app was put aside for long: the page loads anew. A visitor's
 * entries stay until he goes to the login.
 */
@Injectable({ providedIn: 'root' })
export class NewStart {
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  private readonly session = inject(SessionService);

  private hasStarted = false;
  /** The server knows this run; overnight it may forget it. */
  private isKnown = false;
  private readonly isDue = signal(false);
  /** What has opened since, such as the result of a payment, was not seen yet. */
  private leftAt?: string;

  constructor() {
    const init = inject(InitService);
    void init.initEvent.then((success) => (this.hasStarted = this.isKnown = success));

    // "Long" is what ends a login.
    let patience = new LoginClock();
    document.addEventListener('visibilitychange', () => {
      if (!document.hidden) this.comeBack(!!patience.passed());
      // One that is due already only waits until a notice was read.
      else if (!this.isDue()) {
        patience = new LoginClock(undefined, init.initResModel().sessionTimeout?.postlogin);
        this.leftAt = this.router.url;
      }
    });
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.comeBack(false);
    });
    // A phone that has just woken up finds its network a moment later, when the new start may have failed for want of it.
    addEventListener('online', () => {
      if (!this.isDue()) this.comeBack(false);
    });
    effect(() => {
      // A notice may tell why the login has ended. Of a start that has failed all is said.
      const isRead = !this.modal.popupIsShown() || !this.hasStarted;
      // Without the payment that the address may name.
      if (this.isDue() && isRead) location.replace('/');
    });

    // After Back in a plain browser, which has kept the page as it was left for the bank: with its login.
    addEventListener('pageshow', ({ persisted }) => persisted && location.replace('/'));
  }

  private comeBack(afterLong: boolean): void {
    this.isKnown &&= !afterLong;
    const { url } = this.router;
    // Without a network a start would only fail again.
    const needsStart = !this.isKnown && navigator.onLine && url === `${RouteConstant.PUBLIC_LOGIN}`;
    const isBusy = this.session.startingUp() || this.session.isAlive() || browser.isOpen();
    const isOld = afterLong && url === this.leftAt && AROUND_LOGINS.includes(url);
    this.isDue.set(!isBusy && (needsStart || isOld));
  }
}
