import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { browser } from '../platform/abilities';
import { CommonModalService } from '../popups/common-modal.service';
import { LoginClock } from '../session/login-clock';
import { isSecure } from '../session/login-guards';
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

  /** The server knows this run; overnight it may forget it. */
  private isKnown = false;

  constructor() {
    const init = inject(InitService);
    void init.initEvent.then((success) => (this.isKnown = success));

    let wasInside = false;
    // "Long" is what ends a login.
    let patience = new LoginClock();
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) {
        wasInside = isSecure(this.router.url);
        patience = new LoginClock(undefined, init.initResModel().sessionTimeout?.postlogin);
        return;
      }
      const isLong = !!patience.passed();
      this.isKnown &&= !isLong;
      // The end of his login is told first.
      if (wasInside) return;
      if (isLong && AROUND_LOGINS.includes(this.router.url)) this.startAnew();
      else this.openLogin();
    });

    this.router.events.subscribe((event) => {
      // So is the reason why he was sent to the login.
      if (event instanceof NavigationEnd && !this.modal.popupIsShown()) this.openLogin();
    });

    // After Back in a plain browser, which has kept the page as it was left for the bank: with its login.
    addEventListener('pageshow', ({ persisted }) => persisted && location.replace('/'));
  }

  private openLogin(): void {
    // Without a network it would only fail again.
    if (!this.isKnown && navigator.onLine && this.router.url === `${RouteConstant.PUBLIC_LOGIN}`)
      this.startAnew();
  }

  private startAnew(): void {
    if (this.session.startingUp() || this.session.isAlive() || browser.isOpen()) return;
    // Without the payment that the address may name.
    location.replace('/');
  }
}
