/*
 * Shows the details entered so far for reading only and has the depositor confirm them with a TAC.
 * The OTP component fetches the TAC through a function given to it and later yields the
 * authentication context; this class sends that with the registration token and stores the reply
 * for the last step.
 */
import { Component, inject, viewChild } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { newTransaction } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpComponent } from '@shared/flow/otp.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { RegistrationDraft } from './registration-draft';
import { RegistrationModel, RegistrationService } from './registration.service';

/** Third step: a TAC proves that the mobile number is the depositor's. */
@Component({
  selector: 'kx-registration3',
  imports: [FORM_KIT, OtpComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        <kx-rows [rows]="rows" [record]="regModel" />
      </section>
      <kx-otp #tac [request]="requestOtp" />
      <kx-form-foot
        (pressed)="gotoRegistration4()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="tac.clear()"
      />
    </form>
  `,
})
export class Registration3Component {
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);
  /**
   * Available only once the view exists, so it is read in the tap handler and not in the
   * constructor.
   */
  private readonly tac = viewChild.required(OtpComponent);

  private readonly draft = inject(Drafts).of(RegistrationDraft);
  protected readonly regModel = this.draft.RegDisplayModel;
  /**
   * Each row takes its value from the record by a function.
   */
  protected readonly rows: readonly Row<RegistrationModel>[] = [
    { label: 'PUBLIC.REGISTRATION.ID_NUMBER', value: ({ idNo }) => idNo },
    { label: 'PUBLIC.REGISTRATION.KX_ACCOUNT_NUMBER', value: ({ accountNo }) => accountNo },
    { label: 'PUBLIC.REGISTRATION.PHONE_NUMBER', value: ({ mobileNo }) => mobileNo },
  ];

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  /**
   * An arrow function, since the OTP component calls it detached from this class and it still
   * needs its own "this".
   */
  protected readonly requestOtp = () => this.registration.requestOtp(this.regModel.tokenId);

  protected readonly gotoRegistration4 = onTap(async () => {
    // The members after the spread win over any of the same name in the new transaction.
    this.draft.authRegModel = await this.registration.valRegInput({
      ...newTransaction(),
      authContext: this.tac().authContext(),
      tokenId: this.regModel.tokenId,
    });
    // Only now does the draft hold authRegModel, without which the guard of the fourth step
    // doesn't let the user in. A rejected check ends before the assignment.
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION4);
  });
}
