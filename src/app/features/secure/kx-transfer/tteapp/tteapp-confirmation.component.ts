import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { newAmount } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { DETAILS, payment } from './tteapp-rows';
import { canBeSubmitted } from './tteapp-rules';
import { TteappReqResModel } from './tteapp.records';
import { TteappService } from './tteapp.service';

/** The application to read over, with its charge, and the TAC. */
@Component({
  selector: 'kx-tteapp-confirmation',
  imports: [ConfirmationComponent, PaymentComponent, RowsComponent],
  template: `
    <kx-confirmation
      heading="SECURE.TTEAPP.TITLE_CONFIRM"
      label="COMMON.BUTTON.SUBMIT"
      [tac]="service.otpInfo"
      (confirmed)="submit()"
      (back)="goBack()"
    >
      <kx-payment [payment]="payment" [record]="record" />
      <kx-rows class="card" [rows]="rows" [record]="record" />
    </kx-confirmation>
  `,
})
export class TteappConfirmationComponent {
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  protected readonly service = inject(TteappService);

  protected readonly payment = payment(payerLines);
  protected readonly rows = DETAILS;
  protected readonly record: TteappReqResModel = {
    tteAppInfo: this.service.tteappModel ?? {},
    currentBalance: newAmount(),
    userTransactionHistory: {},
  };

  protected submit(): void {
    if (canBeSubmitted(this.record.tteAppInfo)) void this.send();
  }

  private readonly send = finalSubmit({
    payment: () => this.record,
    send: async () => {
      const { tteappInputRes, otpInfo } = this.service;
      const { result } = await this.service.confirmTteapp(
        this.otp.submitBody(this.record, tteappInputRes, otpInfo),
      );
      // The receipt reads the charge here.
      if (result?.tteAppInfo)
        result.tteAppInfo.serviceCharges = result.tteAppInfo.selectedBank?.serviceCharges;
      return result;
    },
    done: () => this.service.initSession(),
    acknowledgement: RouteConstant.SECURE_TTEAPP_ACKNOWLEDGEMENT,
  });

  protected goBack(): void {
    this.shared.navigate(RouteConstant.SECURE_TTEAPP, 'back');
  }
}
