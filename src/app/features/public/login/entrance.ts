import { Signal, inject } from '@angular/core';
import { device } from '@core/platform/abilities';
import { CommonModalService } from '@core/popups/common-modal.service';
import { clearAfterAbsence } from '@core/session/absence';
import { Fingerprint, confirmByBiometrics, probeBiometrics } from '@core/session/biometric-prompt';
import { encryptValues } from '@core/session/encryption';
import { findInKeystore } from '@core/session/keystore';
import { LoginClock } from '@core/session/login-clock';
import { OauthSession, SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { InitService } from '@core/start/init.service';
import { KeystoreKey } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { DroppedCall, RequestFailure } from '@core/transport/request-failure';
import { maskMiddle } from '@shared/text/mask-middle';
import {
  LoginGrantType,
  LoginRequestBody,
  LoginService,
  SecureWordResponseModel,
} from './login.service';

/** The server's code for a user who must recover his login first. */
const INACTIVE_USER = 'USRSTA008';

/** What this phone has kept of a depositor. */
interface Memory {
  username?: string;
  /** It is his phone: bound to him, or ready to log him in by his finger. Else anybody may type his name. */
  maskedName?: string;
  /** There when the phone has his secret. */
  fingerprint?: Fingerprint;
}

/** The two ways from the login screen into the secure area. They don't stay open for whoever comes later. */
export class Entrance {
  private readonly init = inject(InitService);
  private readonly loginService = inject(LoginService);
  private readonly modal = inject(CommonModalService);
  private readonly session = inject(SessionService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /** The login that the server has begun. It stays open for the next password only when one is refused. */
  private authId?: string;
  /** The passwords that it got. The server may have ended it before the last one: sent again, that begins a new login. */
  private tried: string[] = [];

  constructor(login: { secureWord: Signal<unknown>; close(): void }) {
    clearAfterAbsence(
      () => {
        this.tried = [];
        login.close();
      },
      () => !!login.secureWord(),
    );
  }

  /** The server may take something away whenever the app introduces itself. */
  async recall(): Promise<Memory> {
    const [username, secret, binded] = await Promise.all(
      [KeystoreKey.USER_IDENTIFIER, KeystoreKey.DEVICE_SECRET, KeystoreKey.DEVICE_BINDED].map(
        findInKeystore,
      ),
    );
    if (!username || !(secret || binded === 'true')) return { username };
    const fingerprint = secret ? await probeBiometrics() : undefined;
    return { username, maskedName: maskMiddle(username), fingerprint };
  }

  /** With the name the server begins a login, which waits for the password. */
  async askForPicture(username: string): Promise<SecureWordResponseModel> {
    const reply = await this.loginService.performSecureWord({
      grant_type: LoginGrantType.IBS_CREDENTIAL,
      username: encryptValues(username),
    });
    this.authId = reply.authId;
    this.tried = [];
    return reply;
  }

  async enterByPassword(username: string, password: string): Promise<void> {
    const patience = this.patience();
    if (!this.authId || this.tried.includes(password)) await this.askForPicture(username);
    this.tried.push(password);
    const { authId } = this;
    this.authId = undefined;
    const token = await this.askForToken(
      { authId, password: encryptValues(password), grant_type: LoginGrantType.IBS_CREDENTIAL },
      patience,
    );
    if (!token) {
      this.session.endLogin();
      return;
    }
    this.enter(token, username);
  }

  async enterByBiometrics(): Promise<void> {
    const answer = await confirmByBiometrics();
    if (answer === 'refused') return;
    const secret = answer === 'confirmed' && (await findInKeystore(KeystoreKey.DEVICE_SECRET));
    if (!secret) {
      this.modal.showErrorPopup(this.translate.text('PUBLIC.LOGIN.NO_SECRET'));
      return;
    }
    const token = await this.askForToken({
      grant_type: LoginGrantType.TOUCH_ID,
      deviceKey: (await device.data()).uuid,
      deviceSecret: encryptValues(secret),
    });
    if (token) this.enter(token, await findInKeystore(KeystoreKey.USER_IDENTIFIER));
  }

  private patience(): LoginClock {
    return new LoginClock(undefined, this.idlePeriod());
  }

  private async askForToken(
    request: LoginRequestBody,
    patience = this.patience(),
  ): Promise<OauthSession | undefined> {
    try {
      const reply = await this.loginService.performLogin(request);
      // The phone has slept on the way.
      if (patience.passed()) throw new DroppedCall(true);
      return reply.access_token ? (reply as OauthSession) : undefined;
    } catch (failure) {
      if (failure instanceof RequestFailure && !failure.isUnanswered) this.authId = request.authId;
      this.recoverInactiveUser(failure);
      throw failure;
    }
  }

  /** Into the secure area: as a new login, or back to the page that was refused to a limited one. */
  private enter(token: OauthSession, username?: string): void {
    const idlePeriod = this.idlePeriod();
    // Another depositor must not get the flow of the limited session.
    const isSame = username === this.session.username;
    const { authLocation, fingerLocation } = this.session.authRequiredLocation;
    const refused = isSame && (token.scope === 'quick' ? fingerLocation : authLocation);
    this.session.username = username;
    if (refused) {
      this.session.continueLogin(token, idlePeriod);
      this.shared.navigate(refused, 'step-up');
    } else {
      this.session.beginLogin(token, idlePeriod);
      this.shared.navigate(RouteConstant.SECURE);
    }
  }

  private idlePeriod(): number | undefined {
    return this.init.initResModel().sessionTimeout?.postlogin;
  }

  private recoverInactiveUser(failure: unknown): void {
    const text = failure instanceof RequestFailure && failure.record.internal_description;
    if (text && /\[([^\]]*)\]/.exec(text)?.[1] === INACTIVE_USER)
      this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT);
  }
}
