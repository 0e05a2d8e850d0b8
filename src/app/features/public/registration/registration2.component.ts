import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { OtpService } from '@shared/flow/otp.service';
import { phoneNumber, required } from '@shared/form/fields';
import { TextField } from '@shared/form/text-field.component';
import { submitOnce } from '@shared/submit-once';
import { CustomerDetailsComponent } from './customer-details.component';
import { RegistrationModel, RegistrationService } from './registration.service';

/** Second step: the mobile number that the fund knows. */
@Component({
  selector: 'kx-registration2',
  imports: [CustomerDetailsComponent],
  template: `
    <kx-customer-details
      [fields]="fields"
      [record]="regModel"
      button="COMMON.BUTTON.SUBMIT"
      (completed)="gotoRegistration3()"
    />
  `,
})
export class Registration2Component {
  private readonly otpService = inject(OtpService);
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  protected readonly regModel: RegistrationModel = { ...this.registration.RegDisplayModel };
  protected readonly fields: readonly TextField[] = [
    phoneNumber('mobileNo', 'PUBLIC.REGISTRATION.PHONE_NUMBER', { ...required, max: 11 }),
  ];

  protected readonly gotoRegistration3 = submitOnce(async () => {
    const { activeTokenList } = await this.registration.submitRegMobile(this.regModel);
    this.registration.RegDisplayModel = this.regModel;
    this.otpService.setActiveTokenList(activeTokenList);
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION3);
  });
}
