import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { ForgotidpwrdService } from './forgotidpwrd.service';
import { RecoveryDraft } from './recovery-draft';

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
          [messages]="{
            minlength: 'AT_LEAST_DIGITS_LENGTH',
            maxlength: 'MUST_NOT_BE_MORE_THAN_DIGITS_LENGTH',
          }"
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

  private readonly draft = inject(Drafts).of(RecoveryDraft);
  protected readonly forgotidpwrdModel = this.draft.forgotidpwrdModel;

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
  }

  protected readonly gotoverifyTAC = onTap(async () => {
    const reply = await this.forgotidpwrd.valForm(this.forgotidpwrdModel);
    this.draft.forgotidpwrdValRes = reply;
    this.otpService.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_TAC_VERIFICATION);
  });
}
