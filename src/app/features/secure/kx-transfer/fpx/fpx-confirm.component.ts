import { Component, inject } from '@angular/core';
import { Environment } from '@core/environment';
import { SharedService } from '@core/shared.service';
import { OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { showDate } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { askIfMoved } from '@shared/flow/is-moved';
import { Payment, PaymentComponent } from '@shared/flow/payment.component';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { maskEmail } from '@shared/text/format';
import { BankFieldComponent } from '../bank-field.component';
import { FpxDraft } from './fpx-draft';
import { bankRequest } from './fpx-requests';
import { FpxValidateResModel } from './fpx.records';
import { FpxService } from './fpx.service';

const INPUT = RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER_FPX_INPUT;

const PAYMENT: Payment<{ payment: FpxValidateResModel; bank?: OptionModel | null }> = {
  from: { label: 'PUBLIC.FPX.FROM', lines: ({ bank }) => ['Bank', bank?.label] },
  amount: ({ payment }) => payment.amount,
  to: {
    label: 'SECURE.TRANSFER.FPX_TO_ACCOUNT',
    lines: ({ payment }) => [payment.toAccName, payment.toAccNo],
  },
};

const ROWS: readonly Row<FpxValidateResModel & { effectiveDate: Date }>[] = [
  { label: 'SECURE.TRANSFER.REFERENCE_NUMBER', value: ({ refNo }) => refNo },
  { label: 'SECURE.TRANSFER.RECIPIENT_REFERENCE', value: (payment) => payment.recipientReference },
  {
    label: 'SECURE.TRANSFER.FPX_TRANSACTION_DATE',
    value: ({ effectiveDate }) => showDate(effectiveDate),
  },
  { label: 'SECURE.TRANSFER.FPX_EMAIL', value: ({ email }) => maskEmail(email), dash: true },
];

/** The payment to read over, and the bank that pays it. No money moves before the user is at that bank. */
@Component({
  selector: 'kx-fpx-confirm',
  imports: [
    BankFieldComponent,
    FORM_KIT,
    PaymentComponent,
    PoweredByComponent,
    RowsComponent,
    TranslatePipe,
  ],
  template: `
    <form class="page">
      <h1 [innerHTML]="'SECURE.TRANSFER.FPX_CONFIRMATION_TITLE_LOGO' | translate"></h1>
      <kx-payment [payment]="fromBank" [record]="{ payment, bank: choice.bank }" />
      <kx-rows class="card" [rows]="rows" [record]="payment" />
      <section class="card">
        <kx-bank-field [banks]="banks" [record]="choice" />
        <p>
          {{ 'SECURE.TRANSFER.FPX_TERM_AND_CONDITION' | translate }}
          <a [href]="terms">{{ 'SECURE.TRANSFER.FPX_TERM_AND_CONDITION_HYPERLINK' | translate }}</a>
        </p>
      </section>
      <kx-powered-by />
      <kx-form-foot
        label="COMMON.BUTTON.PROCEED"
        quiet="COMMON.BUTTON.BACK"
        (pressed)="proceed()"
        (quietPressed)="goBack()"
      />
    </form>
  `,
})
export class FpxConfirmComponent {
  private readonly fpx = inject(FpxService);
  private readonly isMoved = askIfMoved();
  private readonly shared = inject(SharedService);
  private readonly draft = inject(Drafts).of(FpxDraft);

  protected readonly payment = { ...this.draft.fpxTransferValResModel, effectiveDate: new Date() };
  protected readonly fromBank = PAYMENT;
  protected readonly rows = ROWS;
  protected readonly banks = this.payment.bankList ?? [];
  protected readonly choice: { bank?: OptionModel | null } = {};
  protected readonly terms = Environment.fpxTermsUrl;

  constructor() {
    pageTitle('SECURE.TRANSFER.FPX_TITLE_MOBILE');
  }

  protected readonly proceed = onTap(async () => {
    const { bank } = this.choice;
    if (!bank) return;
    try {
      this.draft.fpxTransferValResModel = await this.fpx.getFpxBankList(
        bankRequest(this.payment, bank),
      );
    } catch (failure) {
      // A reference number is used once. The form, with all that he has entered, asks for a new one.
      if (!this.isMoved(failure)) this.goBack();
      throw failure;
    }
    this.shared.navigate(INPUT + RouteConstant.SECURE_TRANSFER_FPX_SUBMIT);
  });

  protected goBack(): void {
    this.shared.navigate(INPUT, 'back');
  }
}
