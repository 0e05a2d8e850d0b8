import { Injectable, computed, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { LoginClock } from './login-clock';

/** Token reply of a login. */
export interface OauthSession {
  access_token: string;
  token_type: string;
  /** "quick" marks a limited session, which must step up to a full login for some services. */
  scope?: string;
  /** Seconds that the session lives. */
  expires_in?: number;
}

/** What lives for one run of the app and is never written to the phone. */
@Injectable({ providedIn: 'root' })
export class SessionService {
  /** Once the log-out has begun, it waits here for the call that tells the server. */
  private readonly token = signal<OauthSession | null>(null);
  private readonly deadlines = signal<LoginClock | null>(null);
  /** The deadlines of the login; none once it has ended or its log-out has begun. */
  readonly clock = this.deadlines.asReadonly();
  readonly isLogin = computed(() => !!this.clock());
  /** What calls go out with. A login that is being ended lends its token to nobody. */
  readonly oauthSession = computed(() => (this.isLogin() ? this.token() : null));

  /**
   * Fires with the end of every login, and once more before the next. Whatever keeps something of a depositor's, or
   * still waits for a reply to him, lets go of it here: whoever holds the phone from now on finds nothing.
   */
  readonly loginEnded = new Subject<void>();

  /** The user name given at login. */
  username?: string;

  /**
   * Where a step-up login returns to: on "back", after the right password, and with a finger in its place. The finger
   * would be refused the page once more, unless it was only a tap on it.
   */
  authRequiredLocation: { backLocation?: string; authLocation?: string; fingerLocation?: string } =
    {};

  /** App token of the gateway hand-shake. */
  appAuthToken?: string;
  /** Identifier of this run. */
  deviceId?: string;
  /** Key with which this run signs its requests. */
  hashKey?: string;

  readonly logArr: string[] = [];

  constructor() {
    // After Back in a plain browser, which has kept the page as it was left for the bank: with its login.
    addEventListener('pageshow', ({ persisted }) => {
      if (persisted && this.token()) this.endLogin();
    });
  }

  /** A token reply opens a login in which nothing of an earlier one may show. `idlePeriod` is in seconds. */
  beginLogin(token: OauthSession, idlePeriod?: number): void {
    this.beginLogout();
    this.continueLogin(token, idlePeriod);
  }

  /** The token reply of a step-up: the same depositor goes on with his flow, under new deadlines. */
  continueLogin(token: OauthSession, idlePeriod?: number): void {
    this.token.set(token);
    this.deadlines.set(new LoginClock(token.expires_in, idlePeriod));
    this.authRequiredLocation = {};
  }

  /** There is a login, and neither of its deadlines has passed. */
  isAlive(): boolean {
    const clock = this.clock();
    return !!clock && !clock.passed();
  }

  /** Like `endLogin`, but the token stays for `takeToken`. */
  beginLogout(): void {
    this.deadlines.set(null);
    this.authRequiredLocation = {};
    this.loginEnded.next();
  }

  /** The server has not been told yet. */
  isLoggingOut(): boolean {
    return !!this.token() && !this.isLogin();
  }

  /** For the call that tells the server. Whatever becomes of that, the phone has forgotten the login. */
  takeToken(): OauthSession | null {
    const token = this.token();
    this.token.set(null);
    return token;
  }

  /**
   * Ends the login on the phone, without a word to the server. Open calls are dropped, a secure screen gives way to
   * the login screen, and nothing leads inside before a new token reply. What waits for a step-up login goes on waiting:
   * it ends with the login of anybody else.
   */
  endLogin(): void {
    this.token.set(null);
    if (!this.authRequiredLocation.authLocation) return this.beginLogout();
    this.deadlines.set(null);
    this.authRequiredLocation.backLocation = undefined;
  }

  /** The line's time is that of the phone, on a 12-hour clock. */
  appendLog(text: string): void {
    const now = new Date();
    const local = new Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString();
    const hour = String(now.getHours() % 12 || 12).padStart(2, '0');
    this.logArr.push(`\n${local.slice(0, 10)} ${hour}${local.slice(13, 19)}-${text}`);
  }
}
