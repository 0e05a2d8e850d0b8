import { Component, inject } from '@angular/core';
import { newAmount } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { TteappDraft } from './tteapp-draft';
import { DETAILS, payment } from './tteapp-rows';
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
      [tac]="draft.otpInfo"
      (confirmed)="submit()"
      [backTo]="input"
    >
      <kx-payment [payment]="payment" [record]="record" />
      <kx-rows class="card" [rows]="rows" [record]="record" />
    </kx-confirmation>
  `,
})
export class TteappConfirmationComponent {
  private readonly otp = inject(OtpService);
  private readonly service = inject(TteappService);
  private readonly drafts = inject(Drafts);
  protected readonly draft = this.drafts.of(TteappDraft);

  protected readonly input = RouteConstant.SECURE_TTEAPP;
  protected readonly payment = payment(payerLines);
  protected readonly rows = DETAILS;
  protected readonly record: TteappReqResModel = {
    tteAppInfo: this.draft.tteappModel ?? {},
    currentBalance: newAmount(),
    userTransactionHistory: {},
  };

  protected readonly submit = finalSubmit({
    payment: () => this.record,
    send: async () => {
      const { tteappInputRes, otpInfo } = this.draft;
      const { result } = await this.service.confirmTteapp(
        this.otp.submitBody(this.record, tteappInputRes, otpInfo),
      );
      // The receipt too reads the charge here, which belongs to the total.
      if (result?.tteAppInfo)
        result.tteAppInfo.serviceCharges = this.record.tteAppInfo.serviceCharges;
      return result;
    },
    done: () => this.drafts.end(TteappDraft),
    acknowledgement: RouteConstant.SECURE_TTEAPP_ACKNOWLEDGEMENT,
  });
}
