/*
 * Adds the mobile number to the record begun in the first step and sends it off. The reply brings
 * a list of active tokens, which goes to the shared OTP service and not into the draft, and then
 * the TAC step opens.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { RegistrationDraft } from './registration-draft';
import { RegistrationService } from './registration.service';

/** Second step: the mobile number that the fund knows. */
@Component({
  selector: 'kx-registration2',
  imports: [FORM_KIT, TranslatePipe],
  template: `
    <form #form="ngForm" class="page">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        <kx-text-field
          label="PUBLIC.REGISTRATION.PHONE_NUMBER"
          [record]="regModel"
          member="mobileNo"
          kind="tel"
          [min]="10"
          [max]="11"
          required
        />
      </section>
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        (pressed)="gotoRegistration3()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="form.resetForm()"
      />
    </form>
  `,
})
export class Registration2Component {
  private readonly otpService = inject(OtpService);
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  /**
   * The same object that the first step filled, so the request below carries the identity number,
   * the account number and the token along with the mobile number.
   */
  protected readonly regModel = inject(Drafts).of(RegistrationDraft).RegDisplayModel;

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  /**
   * The order matters: the list is handed over before the screen with the TAC field is created. If
   * the request fails, the list stays as it was and no navigation follows.
   */
  protected readonly gotoRegistration3 = onTap(async () => {
    const { activeTokenList } = await this.registration.submitRegMobile(this.regModel);
    this.otpService.setActiveTokenList(activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION3);
  });
}
