import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  OnInit,
  Type,
  computed,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import type { Fingerprint } from '@core/session/biometric-prompt';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { InitService } from '@core/start/init.service';
import { Introduction } from '@core/start/introduction';
import { StartUp } from '@core/start/start-up';
import { untilLoaded } from '@core/start/until-loaded';
import { RouteConstant } from '@core/tables/route.constant';
import { PageHold } from '@core/taps/page-hold';
import { TranslatePipe } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import { DroppedCall } from '@core/transport/request-failure';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import type { Entrance } from './entrance';
import { LoginFieldComponent, fits } from './login-field.component';
import type { SecureWordResponseModel } from './login.service';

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
  private readonly base = inject(BaseService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly init = inject(InitService);
  private readonly injector = inject(Injector);
  private readonly introduction = inject(Introduction);
  private readonly page = inject(PageHold);
  private readonly shared = inject(SharedService);
  private readonly startUp = inject(StartUp);
  private readonly session = inject(SessionService);

  /** Apart from the first bundle: the form stands without them. */
  protected readonly links = signal<Type<unknown> | null>(null);
  /** Its own: every other pattern would have to be loaded with it. */
  protected readonly keep = '[a-zA-Z0-9]';
  protected readonly usernameLimits = { minLength: 6, maxLength: 20 };

  protected readonly username = signal('');
  protected readonly password = signal('');
  /** In full, also where the field shows it masked. */
  protected readonly sentUsername = signal('');
  protected readonly sentPassword = signal<string | undefined>(undefined);
  /** The user name comes from the key store: it is shown masked and can't be changed. */
  protected readonly isUsernameAutoPopulated = signal(false);
  /** There once a finger can log in the depositor whom this phone remembers. */
  protected readonly fingerprint = signal<Fingerprint | undefined>(undefined);
  /** The reply with the security picture; from then on the user name stands. */
  readonly secureWord = signal<SecureWordResponseModel | null>(null);
  protected readonly isConfirmedSecureImage = signal(false);
  /** The first step shows again, after a later one. */
  protected readonly hasComeBack = signal(false);

  protected readonly passwordLimits = computed(() => this.init.passwordLimits());
  protected readonly canSendUsername = computed(
    () => this.isUsernameAutoPopulated() || fits(this.username(), this.usernameLimits),
  );
  protected readonly canSendPassword = computed(() => fits(this.password(), this.passwordLimits()));

  /** The field has the name that this phone remembers. */
  private prepared = Promise.resolve();
  private way?: Entrance;

  ngOnInit(): void {
    // A limited login may have run out on the public pages. What was refused to it goes on with the next one.
    if (this.session.clock()?.passed()) this.session.endLogin();
    void this.startUp.whenOpened.then(async () => {
      const [{ LoginLinksComponent }] = await untilLoaded(() =>
        Promise.all([import('./login-links.component'), import('./entrance')]),
      );
      this.links.set(LoginLinksComponent);
    });
    this.prepared = this.prepare();
  }

  protected readonly validateUsername = onTap(async () => {
    if (this.canSendUsername()) {
      // Whoever is faster than the start of the app waits for it. If it fails, he has been told.
      const start = this.introduction.current();
      // A script that got lost on the way is asked for again.
      this.prepared = this.prepared.catch(() => this.prepare());
      await this.page.during(() => this.prepared);
      if (await start) return;
    }
    const name = await this.fullUsername();
    if (!this.canSendUsername()) return this.showMissing();
    this.sentUsername.set(name);
    const entrance = await this.entrance();
    this.secureWord.set(await entrance.askForPicture(name));
  });

  protected readonly validatePassword = onTap(async () => {
    if (!this.canSendPassword()) return this.showMissing();
    const username = await this.fullUsername();
    this.sentPassword.set(this.password());
    const entrance = await this.entrance();
    await entrance.enterByPassword(username, this.password());
  });

  protected readonly scanFingerprint = onTap(async () => {
    const entrance = await this.entrance();
    // The finger may have been removed from the phone since the button came, or its secret refused.
    await entrance.enterByBiometrics().finally(() => this.recall());
  });

  /** Like the links it comes once the screen stands. */
  private async entrance(): Promise<Entrance> {
    const { Entrance } = await import('./entrance');
    if (this.destroyRef.destroyed) throw new DroppedCall();
    return (this.way ??= runInInjectionContext(this.injector, () => new Entrance(this)));
  }

  /** Nobody is there any more. */
  close(): void {
    // A login that is still on its way goes too.
    this.session.endLogin();
    this.startOver();
    if (!this.isUsernameAutoPopulated()) this.username.set('');
  }

  /** "No" on the picture and "Cancel" on the password. */
  protected backToUsername(): void {
    const { authLocation, backLocation } = this.session.authRequiredLocation;
    if (backLocation) {
      // The refused page itself finds its entries again.
      this.shared.navigate(backLocation, backLocation === authLocation ? 'step-up' : undefined);
      return;
    }
    this.hasComeBack.set(true);
    this.startOver();
    if (!this.isUsernameAutoPopulated() && !this.init.initResModel().isDeviceBinded)
      this.username.set('');
  }

  private startOver(): void {
    this.password.set('');
    this.secureWord.set(null);
    this.isConfirmedSecureImage.set(false);
    void this.recall();
  }

  protected async openPrayerTime(): Promise<void> {
    await this.startUp.whenOpened;
    this.shared.navigate(RouteConstant.PUBLIC_PRAYER_TIME);
  }

  private async prepare(): Promise<void> {
    // The server may no longer accept what the phone has kept.
    const failure = await this.introduction.current();
    const name = await this.recall();
    // Nobody here has asked for it, so nobody else tells.
    if (failure) this.base.tell(failure);
    if (!name || !this.session.oauthSession() || this.destroyRef.destroyed) return;
    if (!this.isUsernameAutoPopulated()) this.username.set(name);
    void this.validateUsername();
  }

  /**
   * Fills in the name of the depositor whose phone this is. Once it is nobody's any more, the box is free: what somebody
   * has typed there stays. Gives the stored name in full.
   */
  private async recall(): Promise<string | undefined> {
    const { username, maskedName, fingerprint } = await (await this.entrance()).recall();
    // From the picture on the name stands.
    if (this.secureWord()) return username;
    if (maskedName || this.isUsernameAutoPopulated()) this.username.set(maskedName ?? '');
    this.isUsernameAutoPopulated.set(!!maskedName);
    // A phone that can't say it just now has not lost its finger.
    this.fingerprint.update((last) => (fingerprint?.isAvailable === false ? last : fingerprint));
    return username;
  }

  /** A tap on the grey button, or an Enter that comes early. */
  private showMissing(): void {
    const box = this.host.querySelector<HTMLElement>('kx-login-field input');
    box?.focus();
    // It says what it lacks once it was left.
    box?.dispatchEvent(new Event('blur'));
  }

  /** The field shows a remembered name only masked. Empty when the phone has let go of it: then it is typed again. */
  private async fullUsername(): Promise<string> {
    const name = this.isUsernameAutoPopulated() && (await this.recall());
    return (this.isUsernameAutoPopulated() && name) || this.username();
  }
}
