/*
 * Loads the home screen in a set order and starts its chain of windows beside it. The opening
 * waits for the hajj status and then the user info, and decides: either the user must update his
 * profile and no more cards are asked for, or the remaining ones load side by side, each into its
 * own signal. A second run keeps the user and the accounts that are already there. The chain is
 * started once per visit and is not awaited, so cards and windows do not hold each other up.
 */
import { Component, DestroyRef, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { UserInquiryModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { MailboxService } from '@features/secure/mailbox/mailbox.service';
import { MyProfileService } from '@features/secure/my-profile/my-profile.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { askIfMoved } from '@shared/flow/is-moved';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { DashboardService, TopTwoAccountModel } from './dashboard.service';
import { GreetingComponent } from './greeting.component';
import { HajjStatusComponent } from './hajj-status.component';
import { PromotionComponent } from './promotion.component';
import { TopAccountsComponent } from './top-accounts.component';

/** Between an answer of the user and the next window. */
const PAUSE = 1000;

/**
 * The first screen after each login. On the way it fills what other features go by: hajj status, access list,
 * mobile-number flag and mail count. Its windows come one after the other: the notice about the mobile number,
 * the offer to bind this phone, the promotion.
 */
@Component({
  selector: 'kx-dashboard',
  imports: [
    AskAgainComponent,
    GreetingComponent,
    HajjStatusComponent,
    PromotionComponent,
    TopAccountsComponent,
    TranslatePipe,
  ],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.DASHBOARD.TITLE' | translate }}</h1>
      <div class="cards">
        @if (user(); as known) {
          <kx-greeting
            class="card"
            [user]="known"
            [unreadCount]="nav.countModel()?.unreadCount"
            (renamed)="user.set($event)"
          />
        }
        @if (hajjStatus().statusCode) {
          <kx-hajj-status class="card" [status]="hajjStatus()" />
        }
        @if (topAccounts(); as accounts) {
          <kx-top-accounts class="card" [accounts]="accounts" (changed)="topAccounts.set($event)" />
        }
      </div>
      <kx-ask-again [opening]="opening" />
    </div>
    @if (promotion(); as picture) {
      <kx-promotion [picture]="picture" />
    }
  `,
  styles: `
    .page,
    .cards {
      gap: var(--space-3);
    }

    .cards {
      display: grid;
    }

    @media (width >= 768px) {
      .cards {
        grid-template: auto 1fr / minmax(0, 3fr) minmax(0, 2fr);
        align-items: start;
      }

      kx-greeting,
      kx-top-accounts {
        grid-column: 1;
      }

      kx-hajj-status {
        grid-area: 1 / 2;
      }
    }
  `,
})
export class DashboardComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly dashboard = inject(DashboardService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isMoved = askIfMoved();
  private readonly mailbox = inject(MailboxService);
  protected readonly nav = inject(NavService);
  private readonly popups = inject(PopupsService);
  private readonly profile = inject(MyProfileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /**
   * The shared signal itself and not a copy, so what is loaded here is seen wherever SharedService
   * is read.
   */
  protected readonly hajjStatus = this.shared.hajjStatus;
  /** Nothing until the server has sent them. */
  protected readonly user = signal<UserInquiryModel | undefined>(undefined);
  protected readonly topAccounts = signal<readonly TopTwoAccountModel[] | undefined>(undefined);
  /**
   * Filled at the end of the chain of windows; the promotion is drawn as soon as it holds a name.
   */
  protected readonly promotion = signal<string | undefined>(undefined);
  /**
   * Keeps a second run of the opening from starting the chain of windows again.
   */
  private hasBegun = false;

  protected readonly opening = new Opening(async (ask) => {
    // One promise, used twice. Just below, its failure is swallowed so that the other cards still
    // load; in Promise.all the same failure counts, and the opening fails after all.
    const status = this.loadHajjStatus(ask);
    // The rest comes also without it.
    await ask(status.catch(() => undefined));
    // The user may have left while the status was on its way; nothing further is then started for
    // him.
    if (this.destroyRef.destroyed) return;
    await ask(this.accessible.loadUserInfo());
    // Reads the signal, which by now holds the new status or, if loading failed, whatever it held
    // before. This way out skips the windows as well as the other cards.
    if (this.hajjStatus().forceUpdateProfile) return this.forceProfileUpdate(ask);
    // Stands before the cards, so a card that fails to load does not prevent the windows.
    if (!this.hasBegun) this.begin();
    // The loads run at the same time. The first failure rejects the whole, but the others still
    // run on and can fill their signals.
    await Promise.all([
      status,
      this.loadUser(ask),
      ask(this.mailbox.showUnreadCount()),
      this.loadTopAccounts(ask),
    ]);
  });

  constructor() {
    pageTitle('SECURE.DASHBOARD.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  private async loadHajjStatus(ask: Ask): Promise<void> {
    // An empty object means that no status has been loaded yet. The call below then passes
    // "holds", and true once the status has members.
    const isKnown = Object.keys(this.hajjStatus()).length > 0;
    this.hajjStatus.set(await ask(this.dashboard.getHajjStatus(isKnown || 'holds')));
  }

  /** What each visit does once, however often its cards are asked for. */
  private begin(): void {
    this.hasBegun = true;
    // Nothing shows these two.
    void this.dashboard.getBanners();
    void this.dashboard.getAnnouncements();
    // Not awaited, so a slow answer delays neither the cards nor the windows.
    void this.dashboard.validateDeviceBinding();

    // The offer follows only if enter resolves, and then after the pause. Since the promotion is
    // started from the offer, it too depends on this step.
    void this.accessible
      .enter({ needsMobileNumber: 'notice' })
      .then(() => this.later(() => this.offerBinding()));
  }

  private async forceProfileUpdate(ask: Ask): Promise<void> {
    this.popups.showError('SECURE.MY_PROFILE.UPDATE_PROFILE.FORCE_UPDATE_MSG');
    this.shared.validateUserMobileNo();
    try {
      // On success this method does not navigate itself. It does so only after a failure, and not
      // for one that isMoved recognises.
      await ask(
        this.profile.beforeRoute(
          this.translate.text('SECURE.MY_PROFILE.UPDATE_PROFILE.TITLE'),
          RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE,
        ),
      );
    } catch (failure) {
      // Here he would have nothing to do. There the form can be asked for again.
      if (!this.isMoved(failure))
        this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE);
      // Thrown on in either case, so the opening that called this method fails too.
      throw failure;
    }
  }

  private async loadUser(ask: Ask): Promise<void> {
    // A user who is already there is kept, including one whom the greeting has changed through its
    // renamed event; only an undefined one is asked for.
    this.user.set(this.user() ?? (await ask(this.dashboard.getUserInquiry())));
  }

  private async loadTopAccounts(ask: Ask): Promise<void> {
    // An empty account list also counts as loaded, because ?? goes on to the request only for null
    // and undefined.
    this.topAccounts.set(
      this.topAccounts() ?? (await ask(this.dashboard.getTopTwoAccounts())).topTwoAccountList,
    );
  }

  private offerBinding(): void {
    // With nothing to offer, the promotion comes without a further pause: the one after the notice
    // has already passed.
    if (!this.dashboard.canOfferBinding()) {
      void this.promote();
      return;
    }
    // Set before the question is put, so it does not depend on the answer.
    this.dashboard.bindDevicePopUp = true;
    // Used for both answers. A refusal starts the pause at once; a consent starts it only when
    // confirmDeviceBinding has resolved, so the promotion does not come in between.
    const promoteLater = () => this.later(() => void this.promote());
    this.popups.ask(
      'PUBLIC.LOGIN.DEVICE_BIND',
      () => void this.dashboard.confirmDeviceBinding().then(promoteLater),
      promoteLater,
    );
  }

  private async promote(): Promise<void> {
    const { imgName } = await this.dashboard.getPromotion();
    // Without a name the template draws no promotion, and the chain ends here unseen.
    this.promotion.set(imgName);
  }

  /** Ends with the dashboard, and once it is known that the user must update his profile first. */
  private later(action: () => void): void {
    // Both conditions are tested when the time is up, not when the timer is set. If the user
    // leaves 400 ms into the 1000 ms, or a status with forceUpdateProfile arrives by then, the
    // timer still fires but does nothing, and the chain stops.
    setTimeout(() => {
      if (!this.destroyRef.destroyed && !this.hajjStatus().forceUpdateProfile) action();
    }, PAUSE);
  }
}
