import { Component, inject, viewChild } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { TransferDetailsComponent } from './transfer-details.component';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER;

/** The transfer to read over. Money for an account that the user typed needs a TAC. */
@Component({
  selector: 'kx-transfer-validation',
  imports: [OtpComponent, TransferDetailsComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.TRANSFER.TITLE_CONFIRM' | translate }}</h1>
      <kx-transfer-details [transfer]="transfer" />
      @if (isThirdParty) {
        <kx-otp [details]="transferService.otpInfo" />
      }
      <div class="buttons">
        <button type="button" class="secondary" (click)="goBack()">
          {{ 'COMMON.BUTTON.BACK' | translate }}
        </button>
        <button
          type="button"
          class="primary"
          [disabled]="isThirdParty && !tac()?.valid()"
          (click)="submit()"
        >
          {{ 'COMMON.BUTTON.SUBMIT' | translate }}
        </button>
      </div>
    </div>
  `,
})
export class TransferValidationComponent {
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  protected readonly transferService = inject(TransferService);

  protected readonly transfer = this.transferService.transferModel as PayTransferModel;
  protected readonly isThirdParty = this.transfer.creditingAccount?.creditingType === 'open';
  protected readonly tac = viewChild(OtpComponent);

  constructor() {
    pageTitle('SECURE.TRANSFER.TITLE_CONFIRM');
  }

  protected readonly submit = submitOnce(async () => {
    const { debitingAccount, creditingAccount, localAmount, schedule } = this.transfer;
    const proof = {
      fromAccountNo: debitingAccount.accNo,
      toAccountNo: creditingAccount?.toAcc,
      toAccountName: creditingAccount?.toAccountName,
      amount: localAmount.amount,
    };
    const { activeTokenList, trxToken, trxTimestamp } =
      this.transferService.validateTransferInputRes ?? {};
    const { result } = await this.transferService.insertFundTransfer({
      result: this.transfer,
      authContext:
        this.tac()?.authContext(proof) ?? this.otp.getAuthContextModel(undefined, {}, proof),
      activeTokenList,
      trxToken,
      trxTimestamp,
    });
    this.transferService.transferModel = {
      ...result,
      schedule: { ...result.schedule, repeatLabel: schedule?.repeatLabel },
    };
    this.shared.navigate(INPUT + RouteConstant.ACKNOWLEDGEMENT);
  });

  protected goBack(): void {
    this.transferService.isFTRoute = true;
    this.shared.navigate(INPUT);
  }
}
