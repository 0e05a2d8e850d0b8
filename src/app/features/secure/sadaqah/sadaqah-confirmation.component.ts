/*
 * Shows the donation as it stood when the entry screen asked for its tokens, and submits it. One
 * record, `reqResModel`, feeds both the payment shown and the body sent, so the two agree. The
 * tokens in the draft and the TAC details join it at the submit, and the draft is ended through
 * `done`.
 */
import { Component, inject } from '@angular/core';
import { newAmount } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService, TacDetails } from '@shared/flow/otp.service';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { SadaqahDraft } from './sadaqah-draft';
import { TRX_DATE, payment } from './sadaqah-rows';
import { SadaqahModel, SadaqahReqResModel } from './sadaqah.records';
import { SadaqahService } from './sadaqah.service';

/** The donation to read over, and its TAC. */
@Component({
  selector: 'kx-sadaqah-confirmation',
  imports: [ConfirmationComponent, PaymentComponent, RowsComponent],
  template: `
    <kx-confirmation
      heading="SECURE.SADAQAH.CONFIRM_TITLE"
      label="COMMON.BUTTON.SUBMIT"
      [tac]="otpInfo"
      (confirmed)="submit()"
      [backTo]="input"
    >
      <kx-payment [payment]="payment" [record]="reqResModel" />
      <kx-rows class="card" [rows]="dateRows" [record]="trxDate" />
    </kx-confirmation>
  `,
})
export class SadaqahConfirmationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(SadaqahService);
  /**
   * The fields are filled from top to bottom: `drafts` must stand above `draft`, and `draft` above
   * `donation`, which the records below read at once.
   */
  private readonly draft = this.drafts.of(SadaqahDraft);
  /**
   * The cast rests on the route's guard, which asks for `sadaqahInputRes`. The entry screen sets
   * that right after `sadaqahModel`, so where the one is present the other is too.
   */
  private readonly donation = this.draft.sadaqahModel as SadaqahModel;

  protected readonly input = RouteConstant.SECURE_SADAQAH;
  /**
   * The balance and the history are only placeholders here. The acknowledgement reads both from
   * the record of the submit.
   */
  protected readonly reqResModel: SadaqahReqResModel = {
    sadaqahInfo: this.donation,
    currentBalance: newAmount(),
    userTransactionHistory: {},
  };
  /**
   * A donation names a programme and no receiving account, hence the nulls. The same object goes
   * to the template and into the submit's body.
   */
  protected readonly otpInfo: TacDetails = {
    fromAccountNo: this.donation.fromAccount.accNo,
    toAccountNo: null,
    toAccountName: null,
    amount: this.donation.amount,
  };
  protected readonly payment = payment(payerLines);
  protected readonly dateRows = TRX_DATE;
  protected readonly trxDate = new Date();

  protected readonly submit = finalSubmit({
    payment: () => this.reqResModel,
    send: async () => {
      const body = this.otp.submitBody(this.reqResModel, this.draft.sadaqahInputRes, this.otpInfo);
      // The reply wraps its record in `result`, while the acknowledgement works on the bare
      // record.
      return (await this.service.confirmSadaqah(body)).result;
    },
    done: () => this.drafts.end(SadaqahDraft),
    acknowledgement: RouteConstant.SECURE_SADAQAH_ACKNOWLEDGEMENT,
  });
}
