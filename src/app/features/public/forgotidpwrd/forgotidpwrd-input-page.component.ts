import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpService } from '@shared/flow/otp.service';
import { accountNumber, phoneNumber, required } from '@shared/form/fields';
import { TextField, TextFieldComponent } from '@shared/form/text-field.component';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { ForgotidpwrdService, ForgotidpwrdValReq } from './forgotidpwrd.service';

/** Who the depositor is. */
@Component({
  selector: 'kx-forgotidpwrd-input-page',
  imports: [FormsModule, TextFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page" (ngSubmit)="gotoverifyTAC()">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <p>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE2' | translate }}</p>
      <section class="card">
        @for (field of fields; track field.name) {
          <kx-text-field [field]="field" [record]="forgotidpwrdModel" />
        }
      </section>
      <div class="buttons">
        <button class="primary" [disabled]="form.invalid">
          {{ 'COMMON.BUTTON.SUBMIT' | translate }}
        </button>
      </div>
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
  protected readonly fields: readonly TextField[] = [
    { name: 'idNo', label: 'PUBLIC.FORGOT_LOGIN_DETAILS.ID_NUMBER', required: true, max: 20 },
    accountNumber('accountNo', 'PUBLIC.FORGOT_LOGIN_DETAILS.KX_ACCOUNT_NUMBER', {
      ...required,
      plain: undefined,
      messages: { minlength: 'MUST_BE_DIGITS_LENGTH' },
    }),
    phoneNumber('mobileNo', 'PUBLIC.FORGOT_LOGIN_DETAILS.MOBILE_NUMBER', {
      ...required,
      max: 11,
      messages: { minlength: 'AT_LEAST_DIGITS_LENGTH' },
    }),
  ];

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
  }

  protected readonly gotoverifyTAC = submitOnce(async () => {
    const reply = await this.forgotidpwrd.valForm(this.forgotidpwrdModel);
    this.forgotidpwrd.clearTickets();
    this.forgotidpwrd.forgotidpwrdModel = this.forgotidpwrdModel;
    this.forgotidpwrd.forgotidpwrdValRes = reply;
    this.otpService.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIDPWRD_TAC_VERIFICATION);
  });
}
