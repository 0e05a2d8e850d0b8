import { Component, OnInit, inject, signal } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { formatDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { OtpService } from '@shared/flow/otp.service';
import { AmountDirective } from '@shared/form/amount.directive';
import { DatepickerComponent } from '@shared/form/datepicker.component';
import { FieldComponent } from '@shared/form/field.component';
import { emailAddress, freeText } from '@shared/form/fields';
import { KEEP } from '@shared/form/patterns';
import { RestrictInputDirective } from '@shared/form/restrict-input.directive';
import { SelectComponent } from '@shared/form/select.component';
import { TextFieldComponent } from '@shared/form/text-field.component';
import { NoSpaceAtStartDirective } from '@shared/form/validators';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { amountText } from '@shared/text/format';
import { RECIPIENT_KINDS, TransferForm } from './transfer-form';
import { FREQUENCIES } from './transfer-schedule';
import { CreditingAccountModel } from './transfer.records';
import { TransferService } from './transfer.service';

/** Where the money comes from, who gets it, how much and when. */
@Component({
  selector: 'kx-transfer-input',
  imports: [
    AmountDirective,
    DatepickerComponent,
    FieldComponent,
    FormsModule,
    NoSpaceAtStartDirective,
    RestrictInputDirective,
    SelectComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  providers: [TransferForm],
  templateUrl: './transfer-input.component.html',
  styleUrl: './transfer-input.component.scss',
})
export class TransferInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly translate = inject(TranslateService);
  protected readonly draft = inject(TransferForm);

  protected readonly keep = KEEP;
  protected readonly kinds = RECIPIENT_KINDS;
  protected readonly frequencies = FREQUENCIES;
  protected readonly otherDetails = freeText(
    'otherPaymentDetails',
    'SECURE.TRANSFER.OTHER_TRANSFER_DETAILS',
    { max: 30 },
  );
  protected readonly email = emailAddress('email', 'SECURE.TRANSFER.NOTIFY_VIA_EMAIL', {
    asksFor: 'SECURE.TRANSFER.EMAIL_ADDRESS',
    max: undefined,
  });
  protected readonly optional = signal(false);

  protected readonly translated = ({ label }: { label: string }) => [this.translate.text(label)];
  protected readonly debitLines = (account: DebitingAccountModel) => [
    account.accNickName || account.accLabel,
    account.accHolderName,
    account.accNo,
    `${account.currencyCode} ${amountText(account.accBal)}`,
  ];
  protected readonly creditLines = (account: CreditingAccountModel) => [
    account.toAccLabel || account.toAccountName,
    account.toAccHolderName,
    account.toAcc,
  ];
  protected readonly dateLines = (date: Date) => [formatDate(date, 'dd MMM yyyy')];
  protected readonly sameDebit = ({ accNo }: DebitingAccountModel) => accNo;
  protected readonly sameCredit = ({ toAcc }: CreditingAccountModel) => toAcc;
  protected readonly sameDate = (date: Date) => date.getTime();

  constructor() {
    pageTitle('SECURE.TRANSFER.FUND_TRANSFER');
  }

  ngOnInit(): void {
    void this.open();
  }

  private async open(): Promise<void> {
    await this.accessible.enter(ServiceCode.TRANSFER_KX_TO_KX, RouteConstant.SECURE_KXTRANSFER);
    // A service that is down is the transport's matter; nothing here waits for the answer.
    void this.shared.validateDowntime(ServiceCode.SEND_MONEY);
    await this.draft.open();
    this.optional.set(!!this.draft.record().otherPaymentDetails);
  }

  protected readonly next = submitOnce(async () => {
    const record = this.draft.build();
    // Kept before it is sent: a limited session is asked for a full login here, and comes back.
    this.transfer.transferModel = record;
    this.transfer.selectedToType = this.draft.kind() ?? undefined;
    const reply = await this.transfer.validateFundTransfer(record);
    const { debitingAccount, creditingAccount, localAmount } = reply.result;
    this.transfer.transferModel = {
      ...record,
      creditingAccount: {
        ...record.creditingAccount,
        toAccountName: creditingAccount?.toAccountName,
      },
      schedule: { ...record.schedule, repeatLabel: this.repeatLabel() },
    };
    this.transfer.validateTransferInputRes = reply;
    this.transfer.otpInfo = {
      fromAccountNo: debitingAccount.accNo,
      toAccountNo: creditingAccount?.toAcc,
      toAccountName: creditingAccount?.toAccountName,
      amount: localAmount.amount,
    };
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(
      RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER + RouteConstant.VALIDATION,
    );
  });

  protected clear(form: NgForm): void {
    form.resetForm(this.draft.clearedValues());
    this.draft.changeKind();
    this.draft.changeRepetition();
    this.showOptional(false);
  }

  /** Closing the optional details empties them. */
  protected showOptional(shown: boolean): void {
    this.optional.set(shown);
    if (shown) return;
    const record = this.draft.record();
    record.otherPaymentDetails = undefined;
    record.beneficiaryAlert.email = undefined;
  }

  private repeatLabel(): string | undefined {
    const frequency = this.draft.repeats() && this.draft.frequency();
    return frequency ? this.translate.text(frequency.label) : undefined;
  }
}
