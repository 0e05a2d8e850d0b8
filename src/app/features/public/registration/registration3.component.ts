import { Component, inject, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { newTransaction } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpComponent } from '@shared/flow/otp.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { RegistrationModel, RegistrationService } from './registration.service';

/** Third step: a TAC proves that the mobile number is the depositor's. */
@Component({
  selector: 'kx-registration3',
  imports: [FormsModule, OtpComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page" (ngSubmit)="gotoRegistration4()">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        <kx-rows [rows]="rows" [record]="regModel" />
      </section>
      <kx-otp #tac [request]="requestOtp" />
      <div class="buttons">
        <button type="button" class="secondary" (click)="tac.clear()">
          {{ 'COMMON.BUTTON.CLEAR' | translate }}
        </button>
        <button class="primary" [disabled]="!tac.valid()">
          {{ 'COMMON.BUTTON.NEXT' | translate }}
        </button>
      </div>
    </form>
  `,
})
export class Registration3Component {
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);
  private readonly tac = viewChild.required(OtpComponent);

  protected readonly regModel: RegistrationModel = { ...this.registration.RegDisplayModel };
  protected readonly rows: readonly Row<RegistrationModel>[] = [
    { label: 'PUBLIC.REGISTRATION.ID_NUMBER', value: ({ idNo }) => idNo },
    { label: 'PUBLIC.REGISTRATION.KX_ACCOUNT_NUMBER', value: ({ accountNo }) => accountNo },
    { label: 'PUBLIC.REGISTRATION.PHONE_NUMBER', value: ({ mobileNo }) => mobileNo },
  ];

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  protected readonly requestOtp = () => this.registration.requestOtp(this.regModel.tokenId);

  protected readonly gotoRegistration4 = submitOnce(async () => {
    this.registration.authRegModel = await this.registration.valRegInput({
      ...newTransaction(),
      authContext: this.tac().authContext(),
      tokenId: this.regModel.tokenId,
    });
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION4);
  });
}
