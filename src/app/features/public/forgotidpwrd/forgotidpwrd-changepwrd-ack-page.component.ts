import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { pageTitle } from '@shared/nav/page-title';

@Component({
  selector: 'kx-forgotidpwrd-changepwrd-ack-page',
  imports: [OutcomeComponent, TranslatePipe],
  template: `
    <div class="page">
      <kx-outcome outcome="success" [heading]="'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate">
        <p>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.CHANGE_PASSWORD_ACK_MESSAGE' | translate }}</p>
      </kx-outcome>
      <div class="buttons">
        <button type="button" class="primary" (click)="gotoLoginPage()">
          {{ 'COMMON.BUTTON.PROCEED_TO_LOGIN' | translate }}
        </button>
      </div>
    </div>
  `,
})
export class ForgotidpwrdChangepwrdAckPageComponent {
  private readonly shared = inject(SharedService);

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
  }

  protected gotoLoginPage(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGIN);
  }
}
