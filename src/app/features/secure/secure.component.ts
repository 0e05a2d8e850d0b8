import { Component, DestroyRef, ElementRef, OnInit, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { InitService } from '@core/start/init.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { FooterComponent } from '@shared/nav/footer.component';
import { NavComponent } from '@shared/nav/nav.component';
import { NavService } from '@shared/nav/nav.service';
import { LoginClock } from './login-clock';

/** The frame of every screen behind the login. While it stands, it watches over the end of the login. */
@Component({
  selector: 'kx-secure',
  imports: [FooterComponent, NavComponent, RouterOutlet],
  template: `
    <kx-nav />
    <div class="container" [inert]="nav.menuIsOpen()">
      <main><router-outlet /></main>
      <kx-footer />
    </div>
  `,
})
export class SecureComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modal = inject(CommonModalService);
  private readonly session = inject(SessionService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  protected readonly nav = inject(NavService);

  private readonly clock = new LoginClock(
    this.session.oauthSession()?.expires_in,
    inject(InitService).initResModel().sessionTimeout?.postlogin,
  );
  private ticker?: ReturnType<typeof setInterval>;

  ngOnInit(): void {
    // Not in the template: there every movement would redraw the page.
    const closed = new AbortController();
    const noteInput = () => this.clock.noteInput();
    this.element.addEventListener('mousemove', noteInput, { signal: closed.signal });
    window.addEventListener('keydown', noteInput, { signal: closed.signal });

    this.ticker = setInterval(() => this.watchLogin(), 1000);
    this.destroyRef.onDestroy(() => {
      closed.abort();
      clearInterval(this.ticker);
    });
    this.watchLogin();
  }

  private watchLogin(): void {
    const state = this.clock.state();
    if (state === 'running') return;
    if (typeof state === 'object') this.warn(state.secondsLeft);
    else if (state === 'idle') this.endLogin('COMMON.LOGOUT.LOGGED_OUT_MESSAGE');
    // Without a session the transport has ended the login and said so.
    else if (this.session.oauthSession()) this.endLogin('COMMON.LOGOUT.SESSION_TIMEOUT_MESSAGE');
  }

  private warn(secondsLeft: number): void {
    const texts = ['WARNING_MESSAGE', 'TIME_REMAINING', secondsLeft === 1 ? 'SECOND' : 'SECONDS'];
    const [warning, remaining, seconds] = texts.map((key) =>
      this.translate.text(`COMMON.LOGOUT.${key}`),
    );
    this.modal.showConfirmPopup({
      content: warning + remaining + secondsLeft + seconds,
      callback: { primary: () => this.clock.noteInput(), secondary: () => this.logOut() },
    });
  }

  private endLogin(reason: string): void {
    this.modal.showErrorPopup(this.translate.text(reason));
    this.logOut();
  }

  private logOut(): void {
    clearInterval(this.ticker);
    this.shared.navigate(RouteConstant.PUBLIC_LOGOUT);
  }
}
