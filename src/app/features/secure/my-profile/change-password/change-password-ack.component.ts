/*
 * Confirms the change of password and, if the change was forced, ends the login. Which case it is
 * comes from the submitted record, which the change page fills from the server's answer about an
 * expired password.
 */
import { Component, OnInit, inject } from '@angular/core';
import { SessionService } from '@core/session/session.service';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { submitted } from '@shared/flow/submitted';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';

/** The password is changed. After a forced change the user logs in again, with the new one. */
@Component({
  selector: 'kx-change-password-ack',
  imports: [OutcomeComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ title | translate }}</h1>
    <kx-outcome outcome="success">
      <p>{{ 'SECURE.MY_PROFILE.CHANGE_PASSWORD.SUCCESS' | translate }}</p>
    </kx-outcome>
  `,
})
export class ChangePasswordAckComponent implements OnInit {
  private readonly popups = inject(PopupsService);
  private readonly session = inject(SessionService);
  /**
   * Holds the `forceChangePassword` that `send` returned on the change page.
   */
  private readonly change = submitted<{ forceChangePassword: boolean }>().record;

  protected readonly title = 'SECURE.MY_PROFILE.CHANGE_PASSWORD.TITLE';

  constructor() {
    pageTitle(this.title);
  }

  /**
   * A voluntary change stops at the first line: the user stays logged in and just sees the success
   * message. Only a forced one ends the login and then opens the popup, in that order, so that the
   * popup outlives the login.
   */
  ngOnInit(): void {
    if (!this.change.forceChangePassword) return;
    // What is told before goes with the login.
    this.session.endLogin();
    this.popups.showError('SECURE.MY_PROFILE.CHANGE_PASSWORD.FORCE_CHANGE_PASSWORD_SUCCESS');
  }
}
