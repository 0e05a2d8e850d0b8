import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { OPTIONAL_DETAILS, PAYMENT, detailRows } from './transfer-rows';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER;

/** The transfer to read over. Money for an account that the user typed needs a TAC. */
@Component({
  selector: 'kx-transfer-validation',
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
      <h1>{{ 'SECURE.TRANSFER.TITLE_CONFIRM' | translate }}</h1>
      <kx-payment [payment]="payment" [record]="transfer" />
      @for (rows of cards; track $index) {
        <kx-rows class="card" [rows]="rows" [record]="transfer" />
      }
      @if (isThirdParty) {
        <kx-otp [details]="service.otpInfo" />
      }
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        quiet="COMMON.BUTTON.BACK"
        (pressed)="submit()"
        (quietPressed)="goBack()"
      />
    </form>
  `,
})
export class TransferValidationComponent {
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  protected readonly service = inject(TransferService);

  protected readonly transfer = this.service.transferModel as PayTransferModel;
  protected readonly isThirdParty = this.transfer.creditingAccount?.creditingType === 'open';
  protected readonly payment = PAYMENT;
  protected readonly cards = [detailRows(this.service.transferEventTypeList), OPTIONAL_DETAILS];

  constructor() {
    pageTitle('SECURE.TRANSFER.TITLE_CONFIRM');
  }

  protected readonly submit = finalSubmit({
    payment: () => this.transfer,
    send: async () => {
      const { debitingAccount, creditingAccount, localAmount, schedule } = this.transfer;
      const { result } = await this.service.insertFundTransfer(
        this.otp.submitBody(this.transfer, this.service.validateTransferInputRes, {
          fromAccountNo: debitingAccount.accNo,
          toAccountNo: creditingAccount?.toAcc,
          toAccountName: creditingAccount?.toAccountName,
          amount: localAmount.amount,
        }),
      );
      if (result?.schedule?.repeatType) result.schedule.repeatLabel = schedule?.repeatLabel;
      return result;
    },
    done: () => this.service.initSession(),
    acknowledgement: INPUT + RouteConstant.ACKNOWLEDGEMENT,
  });

  protected goBack(): void {
    this.service.isFTRoute = true;
    this.shared.navigate(INPUT);
  }
}
