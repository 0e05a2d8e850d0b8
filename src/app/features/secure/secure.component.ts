import {
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  effect,
  inject,
  untracked,
} from '@angular/core';
import { ActivatedRoute, NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { browser } from '@core/platform/abilities';
import { CommonModalService } from '@core/popups/common-modal.service';
import { DEADLINE_TEXTS } from '@core/session/login-guards';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { FooterComponent } from '@shared/nav/footer.component';
import { NavComponent } from '@shared/nav/nav.component';
import { NavService } from '@shared/nav/nav.service';
import { preload } from './preload';

/** The frame of every screen behind the login. While it stands, it watches over the end of the login. */
@Component({
  selector: 'kx-secure',
  imports: [FooterComponent, NavComponent, RouterOutlet],
  template: `
    <!-- In a block of its own the bar is drawn first, so that a screen that breaks can still be left. -->
    @if (session.isLogin()) {
      <kx-nav />
    }
    <!-- Nothing of the depositor's shows once his login is over, however long the next screen takes. -->
    @if (session.isLogin()) {
      <div class="container" [inert]="nav.menuIsOpen()">
        <main><router-outlet /></main>
        <kx-footer />
      </div>
    }
  `,
})
export class SecureComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  protected readonly session = inject(SessionService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  protected readonly nav = inject(NavService);

  /** The same with every second that the warning counts down, so that it stays one popup. */
  private readonly answers = { secondary: () => this.logOut() };

  constructor() {
    void preload(inject(ActivatedRoute).routeConfig?.children ?? [], this.session.isLogin);
    // The move that should have followed the end of the login has failed, or there was none.
    effect(() => {
      if (!this.session.isLogin() && !this.router.currentNavigation())
        untracked(() => this.shared.navigate(RouteConstant.PUBLIC_LOGIN));
    });
  }

  ngOnInit(): void {
    // Not in the template: there every movement would redraw the page.
    const closed = new AbortController();
    const noteInput = () => this.noteInput();
    this.element.addEventListener('mousemove', noteInput, { signal: closed.signal });
    // With a click on "Yes" the login goes on.
    for (const type of ['keydown', 'click'])
      window.addEventListener(type, noteInput, { capture: true, signal: closed.signal });

    const ticker = setInterval(() => this.watchLogin(), 1000);
    // A warning ends with its screen, like any question. It must not vanish under a finger until the next second.
    const moves = this.router.events.subscribe(
      (event) => event instanceof NavigationEnd && this.watchLogin(),
    );
    this.destroyRef.onDestroy(() => {
      closed.abort();
      clearInterval(ticker);
      moves.unsubscribe();
    });
    this.watchLogin();
  }

  private noteInput(): void {
    this.session.clock()?.noteInput();
  }

  private watchLogin(): void {
    // Who comes back late from his bank gets its result first. That page is public, and every way inside is guarded.
    const target = this.router.currentNavigation()?.extractedUrl.toString();
    if (target === `${RouteConstant.PUBLIC_TRANSFER_ACK}`) return;
    const clock = this.session.clock();
    const deadline = clock?.passed();
    const secondsLeft = clock?.warning();
    if (deadline) {
      this.modal.showErrorPopup(this.translate.text(DEADLINE_TEXTS[deadline]), true);
      this.logOut();
    } else if (secondsLeft !== undefined) this.warn(secondsLeft);
  }

  private warn(secondsLeft: number): void {
    // She would not see the question under it.
    browser.close();
    const texts = ['WARNING_MESSAGE', 'TIME_REMAINING', secondsLeft === 1 ? 'SECOND' : 'SECONDS'];
    const [warning, remaining, seconds] = texts.map((key) =>
      this.translate.text(`COMMON.LOGOUT.${key}`),
    );
    this.modal.showConfirmPopup({
      content: warning,
      countdown: remaining + secondsLeft + seconds,
      callback: this.answers,
    });
  }

  private logOut(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGOUT);
  }
}
