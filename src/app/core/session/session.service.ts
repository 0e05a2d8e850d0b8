import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { formatDate } from '../text/dates';

/** Token reply of a login. */
export interface OauthSession {
  access_token: string;
  token_type: string;
  /** "quick" marks a limited session, which must step up to a full login for some services. */
  scope?: string;
  /** Seconds that the session lives. */
  expires_in?: number;
}

export interface Fingerprint {
  /** The phone can do it. */
  isAvailable: boolean;
  /** The user has set it up, so it can be used now. */
  isReady: boolean;
  isFace: boolean;
  icon: string;
}

/** What lives for one run of the app and is never written to the phone. */
@Injectable({ providedIn: 'root' })
export class SessionService {
  readonly oauthSession = signal<OauthSession | null>(null);

  /**
   * Fires just before a login moves into the secure area. Every service that keeps records of a logged-in flow
   * empties them here, so that the next depositor on this phone sees nothing of the last one.
   */
  readonly newLogin = new Subject<void>();

  /** The user name given at login. */
  username?: string;

  readonly fingerprint = signal<Fingerprint>({
    isAvailable: false,
    isReady: false,
    isFace: false,
    icon: './assets/icon/biometrics-fingerprint.svg',
  });

  /** Where a step-up login returns to: on "back", and after the right password. */
  authRequiredLocation: { backLocation?: string; authLocation?: string } = {};

  /** App token of the gateway hand-shake. */
  appAuthToken?: string;
  /** Identifier of this run. */
  deviceId?: string;
  /** Key with which this run signs its requests. */
  hashKey?: string;

  readonly logArr: string[] = [];

  appendLog(text: string): void {
    this.logArr.push(`\n${formatDate(new Date(), 'yyyy-MM-dd hh:mm:ss')}-${text}`);
  }
}
