import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { ForgotidpwrdService, ForgotidpwrdValReq } from './forgotidpwrd.service';

/** Who the depositor is. */
@Component({
  selector: 'kx-forgotidpwrd-input-page',
  imports: [FORM_KIT, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <p>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE2' | translate }}</p>
      <section class="card">
        <kx-text-field
          label="PUBLIC.FORGOT_LOGIN_DETAILS.ID_NUMBER"
          [record]="forgotidpwrdModel"
          member="idNo"
          [max]="20"
          identity
          required
        />
        <kx-text-field
          label="PUBLIC.FORGOT_LOGIN_DETAILS.KX_ACCOUNT_NUMBER"
          [record]="forgotidpwrdModel"
          member="accountNo"
          kind="number"
          [exactly]="15"
          [messages]="{ minlength: 'MUST_BE_DIGITS_LENGTH' }"
          required
        />
        <kx-text-field
          label="PUBLIC.FORGOT_LOGIN_DETAILS.MOBILE_NUMBER"
          [record]="forgotidpwrdModel"
          member="mobileNo"
          kind="tel"
          [min]="10"
          [max]="11"
          [messages]="{ minlength: 'AT_LEAST_DIGITS_LENGTH' }"
          required
        />
      </section>
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" (pressed)="gotoverifyTAC()" />
    </form>
  `,
})
export class ForgotidpwrdInputPageComponent {
  private readonly forgotidpwrd = inject(ForgotidpwrdService);
  private readonly otpService = inject(OtpService);
  private readonly shared = inject(SharedService);

  protected readonly forgotidpwrdModel: ForgotidpwrdValReq = {
    ...this.forgotidpwrd.forgotidpwrdModel,
  };

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
  }

  protected readonly gotoverifyTAC = onTap(async () => {
    const reply = await this.forgotidpwrd.valForm(this.forgotidpwrdModel);
    this.forgotidpwrd.clearModels();
    this.forgotidpwrd.forgotidpwrdModel = this.forgotidpwrdModel;
    this.forgotidpwrd.forgotidpwrdValRes = reply;
    this.otpService.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_TAC_VERIFICATION);
  });
}
