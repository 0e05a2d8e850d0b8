/*
 * Shows the validated transfer for confirmation and submits it. The record comes from the draft
 * that the entry step filled, and is displayed and sent from the same object, so the user confirms
 * exactly what goes out. After submission the draft is ended and the acknowledgement route comes
 * next.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { TransferDraft } from './transfer-draft';
import { OPTIONAL_DETAILS, PAYMENT, detailRows } from './transfer-rows';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

/** The transfer to read over. Money for an account that the user typed needs a TAC. */
@Component({
  selector: 'kx-transfer-validation',
  imports: [ConfirmationComponent, PaymentComponent, RowsComponent],
  template: `
    <kx-confirmation
      heading="SECURE.TRANSFER.TITLE_CONFIRM"
      label="COMMON.BUTTON.SUBMIT"
      [tac]="isThirdParty ? draft.otpInfo : undefined"
      (confirmed)="submit()"
      [backTo]="input"
    >
      <kx-payment [payment]="payment" [record]="transfer" />
      @for (rows of cards; track $index) {
        <kx-rows class="card" [rows]="rows" [record]="transfer" />
      }
    </kx-confirmation>
  `,
})
export class TransferValidationComponent {
  private readonly otp = inject(OtpService);
  private readonly service = inject(TransferService);
  private readonly drafts = inject(Drafts);
  protected readonly draft = this.drafts.of(TransferDraft);

  protected readonly input = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER;
  /**
   * The cast relies on the route guard, which admits this screen only when the draft holds a
   * transfer.
   */
  protected readonly transfer = this.draft.transferModel as PayTransferModel;
  protected readonly isThirdParty = this.transfer.creditingAccount?.creditingType === 'open';
  protected readonly payment = PAYMENT;
  /**
   * Built once on creation, from the list of kinds that the service holds at that moment.
   */
  protected readonly cards = [detailRows(this.service.transferEventTypeList), OPTIONAL_DETAILS];

  protected readonly submit = finalSubmit({
    payment: () => this.transfer,
    send: async () => {
      const { debitingAccount, creditingAccount, localAmount, schedule } = this.transfer;
      // The validation reply goes into the body together with the transfer, tying the submission
      // to the validation that preceded it.
      const { result } = await this.service.insertFundTransfer(
        this.otp.submitBody(this.transfer, this.draft.validateTransferInputRes, {
          fromAccountNo: debitingAccount.accNo,
          toAccountNo: creditingAccount?.toAcc,
          toAccountName: creditingAccount?.toAccountName,
          amount: localAmount.amount,
        }),
      );
      // The translated frequency is copied from the local record, so that a repeating result can
      // be displayed in the user's words; a single transfer has none.
      if (result?.schedule?.repeatType) result.schedule.repeatLabel = schedule?.repeatLabel;
      return result;
    },
    // Ending the draft doesn't disturb this screen, which holds its own reference to the record.
    done: () => this.drafts.end(TransferDraft),
    acknowledgement: this.input + RouteConstant.ACKNOWLEDGEMENT,
  });
}
