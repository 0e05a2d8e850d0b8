import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '../../../core/shared.service';
import { RouteConstant } from '../../../core/tables/route.constant';
import { TranslatePipe } from '../../../core/translate.service';
import { OtpService } from '../../../shared/flow/otp.service';
import { KEEP } from '../../../shared/form/patterns';
import { TextField, TextFieldComponent } from '../../../shared/form/text-field.component';
import { pageTitle } from '../../../shared/nav/page-title';
import { submitOnce } from '../../../shared/submit-once';
import { RegistrationModel, RegistrationService } from './registration.service';

/** Second step: the mobile number that the fund knows. */
@Component({
  selector: 'kx-registration2',
  imports: [FormsModule, TextFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page" (ngSubmit)="gotoRegistration3()">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        <kx-text-field [field]="mobileNo" [record]="regModel" />
      </section>
      <div class="buttons">
        <button type="button" class="secondary" (click)="form.resetForm()">
          {{ 'COMMON.BUTTON.CLEAR' | translate }}
        </button>
        <button class="primary" [disabled]="form.invalid">
          {{ 'COMMON.BUTTON.SUBMIT' | translate }}
        </button>
      </div>
    </form>
  `,
})
export class Registration2Component {
  private readonly otpService = inject(OtpService);
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  protected readonly regModel: RegistrationModel = { ...this.registration.RegDisplayModel };
  protected readonly mobileNo: TextField = {
    name: 'mobileNo',
    label: 'PUBLIC.REGISTRATION.PHONE_NUMBER',
    required: true,
    min: 10,
    max: 11,
    keep: KEEP.digits,
    kind: 'tel',
  };

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  protected readonly gotoRegistration3 = submitOnce(async () => {
    const { activeTokenList } = await this.registration.submitRegMobile(this.regModel);
    this.registration.RegDisplayModel = this.regModel;
    this.otpService.setActiveTokenList(activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION3);
  });
}
