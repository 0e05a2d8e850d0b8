import { Component, inject } from '@angular/core';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { pageTitle } from '@shared/nav/page-title';
import { RecoveryDraft } from './recovery-draft';

/** The forgotten user name. */
@Component({
  selector: 'kx-forgotidpwrd-result-page',
  imports: [OutcomeComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <kx-outcome outcome="success">
        <p>
          {{ 'PUBLIC.FORGOT_LOGIN_DETAILS.RESULT_PAGE_MESSAGE' | translate }} <b>{{ username }}</b>
        </p>
      </kx-outcome>
      <div class="foot buttons">
        <button type="button" class="secondary" (click)="gotoLoginPage()">
          {{ 'COMMON.BUTTON.PROCEED_TO_LOGIN' | translate }}
        </button>
        <button type="button" class="primary" (click)="gotoChangePwrd()">
          {{ 'COMMON.BUTTON.CHANGE_PASSWORD' | translate }}
        </button>
      </div>
    </div>
  `,
})
export class ForgotidpwrdResultPageComponent {
  private readonly shared = inject(SharedService);
  protected readonly username =
    inject(Drafts).of(RecoveryDraft).forgotidpwrdValTacRes?.result.ibsId;

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
    clearAfterAbsence();
  }

  protected gotoLoginPage(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGIN);
  }

  protected gotoChangePwrd(): void {
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_CHANGEPWRD_INPUT);
  }
}
