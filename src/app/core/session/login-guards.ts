import { inject } from '@angular/core';
import { CanActivateChildFn, CanMatchFn, RedirectCommand, Router } from '@angular/router';
import { CommonModalService } from '../popups/common-modal.service';
import { RouteConstant } from '../tables/route.constant';
import { TranslateService } from '../text/translate.service';
import { Deadline } from './login-clock';
import { SessionService } from './session.service';

/** What the user reads when a deadline has ended his login. */
export const DEADLINE_TEXTS: Record<Deadline, string> = {
  expired: 'COMMON.LOGOUT.SESSION_TIMEOUT_MESSAGE',
  idle: 'COMMON.LOGOUT.LOGGED_OUT_MESSAGE',
};

/** Asked before every move into the secure area, and within it. */
export const needsLogin: CanActivateChildFn = () => {
  const router = inject(Router);
  const session = inject(SessionService);
  const leadTo = (address: string) =>
    new RedirectCommand(router.parseUrl(address), { skipLocationChange: true });

  if (session.isAlive()) {
    // Whoever is inside has given up a step-up login.
    session.authRequiredLocation = {};
    return true;
  }
  const deadline = session.clock()?.passed();
  if (deadline) {
    const reason = inject(TranslateService).text(DEADLINE_TEXTS[deadline]);
    inject(CommonModalService).showErrorPopup(reason, true);
    if (!session.authRequiredLocation.authLocation) return leadTo(RouteConstant.PUBLIC_LOGOUT);
    session.endLogin();
  }
  // The last move of a closed screen neither replaces the log-out screen nor keeps it from opening.
  if (router.url.startsWith(RouteConstant.PUBLIC_LOGOUT)) return false;
  const isLoggingOut = session.isLoggingOut() && isSecure(router.url);
  return leadTo(isLoggingOut ? RouteConstant.PUBLIC_LOGOUT : RouteConstant.PUBLIC_LOGIN);
};

/** The login ends with the first step towards the log-out screen, whether or not its code can be loaded. */
export const beginsLogout: CanMatchFn = () => {
  inject(SessionService).beginLogout();
  return true;
};

export const isSecure = (address: string): boolean => address.startsWith(RouteConstant.SECURE);
