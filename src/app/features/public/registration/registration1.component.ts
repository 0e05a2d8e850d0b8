import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { accountNumber, required } from '@shared/form/fields';
import { TextField } from '@shared/form/text-field.component';
import { submitOnce } from '@shared/submit-once';
import { CustomerDetailsComponent } from './customer-details.component';
import { RegistrationModel, RegistrationService } from './registration.service';

/** First step: who the depositor is. */
@Component({
  selector: 'kx-registration1',
  imports: [CustomerDetailsComponent],
  template: `
    <kx-customer-details
      [fields]="fields"
      [record]="regModel"
      button="COMMON.BUTTON.NEXT"
      (completed)="gotoRegistration2()"
    />
  `,
})
export class Registration1Component {
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  protected readonly regModel: RegistrationModel = {};
  protected readonly fields: readonly TextField[] = [
    { name: 'idNo', label: 'PUBLIC.REGISTRATION.ID_NUMBER', required: true, max: 12 },
    accountNumber('accountNo', 'PUBLIC.REGISTRATION.KX_ACCOUNT_NUMBER', {
      ...required,
      plain: undefined,
    }),
  ];

  protected readonly gotoRegistration2 = submitOnce(async () => {
    const { tokenId } = await this.registration.submitRegInput(this.regModel);
    this.registration.RegDisplayModel = { ...this.regModel, tokenId };
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION2);
  });
}
