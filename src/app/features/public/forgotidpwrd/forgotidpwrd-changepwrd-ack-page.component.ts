import { Component, inject } from '@angular/core';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';

@Component({
  selector: 'kx-forgotidpwrd-changepwrd-ack-page',
  imports: [FormFootComponent, OutcomeComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <kx-outcome outcome="success">
        <p>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.CHANGE_PASSWORD_ACK_MESSAGE' | translate }}</p>
      </kx-outcome>
      <kx-form-foot label="COMMON.BUTTON.PROCEED_TO_LOGIN" (pressed)="gotoLoginPage()" />
    </div>
  `,
})
export class ForgotidpwrdChangepwrdAckPageComponent {
  private readonly shared = inject(SharedService);

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
    clearAfterAbsence();
  }

  protected gotoLoginPage(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGIN);
  }
}
