import { Injectable, inject, signal } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  Router,
} from '@angular/router';
import { SessionService } from '@core/session/session.service';
import { RouteConstant } from '@core/tables/route.constant';

/** Looks that a public page gives to its frame and to the bar. */
export type PublicLook = 'login' | 'prelogin' | 'logout';
/** "focused" leaves the user one way out; the last three are outcomes of a transaction. */
export type NavLook = PublicLook | 'focused' | 'success' | 'processing' | 'failed';

const PRELOGIN: readonly string[] = [
  RouteConstant.PUBLIC_REGISTRATION1,
  RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT,
  RouteConstant.PUBLIC_EFORMS_APPLICATION,
  RouteConstant.PUBLIC_ZEQ,
  RouteConstant.PUBLIC_LOCATE_US,
  RouteConstant.PUBLIC_PRAYER_TIME,
  RouteConstant.PUBLIC_ACCOUNT_OPENING_INPUT,
  RouteConstant.PUBLIC_TAKAFUL_SAVING_PLAN_CLAIM,
];

export function publicLook(address: string): PublicLook | null {
  if (address.includes(RouteConstant.PUBLIC_LOGIN)) return 'login';
  if (PRELOGIN.some((page) => address.includes(page))) return 'prelogin';
  return address.includes(RouteConstant.PUBLIC_LOGOUT) ? 'logout' : null;
}

/** A move to the page already shown is skipped; it ends the same way. */
const MOVE_ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/** What screens tell the bar at the top and the menu at the side. */
@Injectable({ providedIn: 'root' })
export class NavService {
  /** Title of the page; may hold markup. Screens send it with `pageTitle`, anew after each move. */
  readonly navTitle = signal('');
  /** A page with a look of its own sets it in `ngOnInit`: set earlier, the end of the move takes it away again. */
  readonly look = signal<NavLook | null>(null);
  /** The mailbox's reply with the number of unread messages. */
  readonly countModel = signal<{ unreadCount?: number } | undefined>(undefined);
  /** Address of the screen that is shown. */
  readonly address = signal('');
  /** Name of what the user has just deleted. */
  readonly removed = signal('');
  /** The side menu lies over the page, on screens that have no room beside it. */
  readonly menuIsOpen = signal(false);
  /** Each asks before the open page loses entries, and runs the move after a "Yes". False: it has nothing to ask. */
  readonly leaveQuestions = new Set<(move: () => void) => boolean>();

  /** It hears the end of every move. The bar itself would miss the one that has brought it. */
  constructor() {
    const session = inject(SessionService);
    session.loginEnded.subscribe(() => {
      this.countModel.set(undefined);
      this.removed.set('');
    });
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        const { id, urlAfterRedirects: address } = event;
        this.navTitle.set('');
        this.removed.set('');
        this.look.set(publicLook(address));
        this.address.set(address);
        session.appendLog(`[URL Route][${id}][${address}]`);
      }
      if (MOVE_ENDS.some((end) => event instanceof end)) this.menuIsOpen.set(false);
    });
  }

  /** Tells those who listen that it is gone, after the words of what has the focus instead: they would cut it short. */
  tellRemoved(name: string): void {
    const screen = this.address();
    setTimeout(() => screen === this.address() && this.removed.set(name), 500);
  }

  /** A way out that the user takes himself. Where the app moves him, nothing is asked. */
  leave(move: () => void): void {
    if ([...this.leaveQuestions].some((ask) => ask(move))) this.menuIsOpen.set(false);
    else move();
  }
}
