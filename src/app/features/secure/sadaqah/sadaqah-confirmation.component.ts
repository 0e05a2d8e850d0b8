import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { newAmount } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService, TacDetails } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { payerLines } from '@shared/text/account-lines';
import { payment, TRX_DATE } from './sadaqah-rows';
import { SadaqahModel, SadaqahReqResModel } from './sadaqah.records';
import { SadaqahService } from './sadaqah.service';

/** The donation to read over, and its TAC. */
@Component({
  selector: 'kx-sadaqah-confirmation',
  imports: [
    FormFootComponent,
    FormsModule,
    OtpComponent,
    PaymentComponent,
    RowsComponent,
    TranslatePipe,
  ],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.SADAQAH.CONFIRM_TITLE' | translate }}</h1>
      <kx-payment [payment]="payment" [record]="reqResModel" />
      <kx-rows class="card" [rows]="dateRows" [record]="trxDate" />
      <kx-otp [details]="otpInfo" />
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        quiet="COMMON.BUTTON.BACK"
        (pressed)="submit()"
        (quietPressed)="goBack()"
      />
    </form>
  `,
})
export class SadaqahConfirmationComponent {
  private readonly otp = inject(OtpService);
  private readonly service = inject(SadaqahService);
  private readonly shared = inject(SharedService);
  private readonly donation = this.service.sadaqahModel as SadaqahModel;

  protected readonly reqResModel: SadaqahReqResModel = {
    sadaqahInfo: this.donation,
    currentBalance: newAmount(),
    userTransactionHistory: {},
  };
  protected readonly otpInfo: TacDetails = {
    fromAccountNo: this.donation.fromAccount.accNo,
    toAccountNo: null,
    toAccountName: null,
    amount: this.donation.amount,
  };
  protected readonly payment = payment(payerLines);
  protected readonly dateRows = TRX_DATE;
  protected readonly trxDate = new Date();

  constructor() {
    pageTitle('SECURE.SADAQAH.CONFIRM_TITLE');
  }

  protected readonly submit = finalSubmit({
    payment: () => this.reqResModel,
    send: async () => {
      const body = this.otp.submitBody(
        this.reqResModel,
        this.service.sadaqahInputRes,
        this.otpInfo,
      );
      return (await this.service.confirmSadaqah(body)).result;
    },
    done: () => this.service.initSession(),
    acknowledgement: RouteConstant.SECURE_SADAQAH_ACKNOWLEDGEMENT,
  });

  protected goBack(): void {
    this.service.isFTRoute = true;
    this.shared.navigate(RouteConstant.SECURE_SADAQAH);
  }
}
