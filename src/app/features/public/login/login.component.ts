import { NgComponentOutlet } from '@angular/common';
import { Component, DestroyRef, OnInit, Type, computed, inject, signal } from '@angular/core';
import { device } from '@core/platform/abilities';
import { CommonModalService } from '@core/popups/common-modal.service';
import { confirmByBiometrics } from '@core/session/biometric-prompt';
import { encryptValues } from '@core/session/encryption';
import { findInKeystore } from '@core/session/keystore';
import { OauthSession, SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { InitService } from '@core/start/init.service';
import { StartUp } from '@core/start/start-up';
import { KeystoreKey } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { ForgotidpwrdService } from '@features/public/forgotidpwrd/forgotidpwrd.service';
import { KEEP } from '@shared/form/patterns';
import { submitOnce } from '@shared/submit-once';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { maskMiddle } from '@shared/text/format';
import { LoginFieldComponent, fits } from './login-field.component';
import {
  LoginGrantType,
  LoginRequestBody,
  LoginService,
  SecureWordResponseModel,
} from './login.service';

/** The server's code for a user who must recover his login first. */
const INACTIVE_USER = 'USRSTA008';

/**
 * User name, security picture, password; or a finger. While a session exists on this screen it is a limited one
 * that steps up to a full login.
 */
@Component({
  selector: 'kx-login',
  imports: [LoginFieldComponent, NgComponentOutlet, TakeFocusDirective, TranslatePipe],
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
})
export class LoginComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly forgotidpwrd = inject(ForgotidpwrdService);
  private readonly init = inject(InitService);
  private readonly loginService = inject(LoginService);
  private readonly modal = inject(CommonModalService);
  private readonly shared = inject(SharedService);
  private readonly startUp = inject(StartUp);
  protected readonly session = inject(SessionService);

  /** Apart from the first bundle: the form stands without them. */
  protected readonly links = signal<Type<unknown> | null>(null);
  protected readonly keep = KEEP.alphanumeric;
  protected readonly usernameLimits = { minLength: 6, maxLength: 20 };

  protected readonly username = signal('');
  protected readonly password = signal('');
  /** The user name comes from the key store: it is shown masked and can't be changed. */
  protected readonly isUsernameAutoPopulated = signal(false);
  protected readonly isFingerprintAvailable = signal(false);
  /** A typed user name may go out. */
  protected readonly isInitSuccess = signal(false);
  /** The reply with the security picture; from then on the user name stands. */
  protected readonly secureWord = signal<SecureWordResponseModel | null>(null);
  protected readonly isConfirmedSecureImage = signal(false);
  /** The first step shows again, after a later one. */
  protected readonly hasComeBack = signal(false);

  protected readonly passwordLimits = computed(() => this.init.passwordLimits());
  protected readonly canSendUsername = computed(
    () =>
      this.isUsernameAutoPopulated() ||
      (this.isInitSuccess() && fits(this.username(), this.usernameLimits)),
  );
  protected readonly canSendPassword = computed(() => fits(this.password(), this.passwordLimits()));

  ngOnInit(): void {
    void this.startUp.whenPainted.then(async () =>
      this.links.set((await import('./login-links.component')).LoginLinksComponent),
    );
    void this.prepare();
  }

  protected readonly validateUsername = submitOnce(async () => {
    if (!this.canSendUsername()) return;
    const name = await this.fullUsername();
    if (!name) return;
    this.secureWord.set(
      await this.loginService.performSecureWord({
        grant_type: LoginGrantType.IBS_CREDENTIAL,
        username: encryptValues(name),
      }),
    );
  });

  protected readonly validatePassword = submitOnce(async () => {
    const token = await this.askForToken({
      authId: this.secureWord()?.authId,
      password: encryptValues(this.password()),
      grant_type: LoginGrantType.IBS_CREDENTIAL,
    });
    if (!token) {
      this.session.endLogin();
      return;
    }
    // A typed name may be another depositor's, who must not get the flow of the limited session.
    const refused = this.isUsernameAutoPopulated()
      ? this.session.authRequiredLocation.authLocation
      : undefined;
    this.enter(token, await this.fullUsername(), refused);
  });

  protected readonly scanFingerprint = submitOnce(async () => {
    if (!(await confirmByBiometrics())) return;
    const secret = await findInKeystore(KeystoreKey.DEVICE_SECRET);
    if (!secret) {
      this.modal.showErrorPopup('Unexpected error. Please setup your biometric again.');
      return;
    }
    const token = await this.askForToken({
      grant_type: LoginGrantType.TOUCH_ID,
      deviceKey: (await device.data()).uuid,
      deviceSecret: encryptValues(secret),
    });
    if (token) this.enter(token, await findInKeystore(KeystoreKey.USER_IDENTIFIER));
  });

  /** "No" on the picture and "Cancel" on the password. */
  protected backToUsername(): void {
    const { backLocation } = this.session.authRequiredLocation;
    if (backLocation) {
      this.session.authRequiredLocation = {};
      this.shared.navigate(backLocation);
      return;
    }
    this.password.set('');
    this.hasComeBack.set(true);
    this.secureWord.set(null);
    this.isConfirmedSecureImage.set(false);
    if (!this.isUsernameAutoPopulated() && !this.init.initResModel().isDeviceBinded)
      this.username.set('');
  }

  protected openPrayerTime(): void {
    this.shared.navigate(RouteConstant.PUBLIC_PRAYER_TIME);
  }

  /** Waits for the public init, then fills in the user name that this phone remembers. */
  private async prepare(): Promise<void> {
    this.isInitSuccess.set(this.init.appHasInit() || (await this.init.initEvent));
    const name = await findInKeystore(KeystoreKey.USER_IDENTIFIER);
    const [secret, binded] = await Promise.all([
      findInKeystore(KeystoreKey.DEVICE_SECRET),
      findInKeystore(KeystoreKey.DEVICE_BINDED),
    ]);
    if (!name || this.destroyRef.destroyed) return;

    // After a failed init nobody knows whether the server still accepts this phone.
    if (this.init.initResModel().passwordLength && (secret || binded === 'true')) {
      this.username.set(maskMiddle(name));
      this.isUsernameAutoPopulated.set(true);
      this.isFingerprintAvailable.set(!!secret && this.session.fingerprint().isReady);
    }
    if (this.session.oauthSession()) {
      if (!this.isUsernameAutoPopulated()) this.username.set(name);
      await this.validateUsername();
    }
  }

  /** The field shows a remembered name only masked. */
  private async fullUsername(): Promise<string | undefined> {
    return this.isUsernameAutoPopulated()
      ? findInKeystore(KeystoreKey.USER_IDENTIFIER)
      : this.username();
  }

  private async askForToken(request: LoginRequestBody): Promise<OauthSession | undefined> {
    try {
      const reply = await this.loginService.performLogin(request);
      return reply.access_token ? (reply as OauthSession) : undefined;
    } catch (failure) {
      this.recoverInactiveUser(failure);
      throw failure;
    }
  }

  /** Into the secure area: as a new login, or back to the page that was refused to a limited one. */
  private enter(token: OauthSession, username?: string, refused?: string): void {
    const idlePeriod = this.init.initResModel().sessionTimeout?.postlogin;
    this.session.username = username;
    this.forgotidpwrd.clearModels();
    if (refused) {
      this.session.continueLogin(token, idlePeriod);
      this.shared.navigate(refused, 'step-up');
    } else {
      this.session.beginLogin(token, idlePeriod);
      this.shared.navigate(RouteConstant.SECURE);
    }
  }

  private recoverInactiveUser(failure: unknown): void {
    const text = failure instanceof RequestFailure && failure.record.internal_description;
    if (text && /\[([^\]]*)\]/.exec(text)?.[1] === INACTIVE_USER)
      this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT);
  }
}
