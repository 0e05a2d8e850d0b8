/*
 * Takes the user through the entry step of a transfer. On opening, the current draft receives the
 * accounts sent along by another screen and the result of the access check. Tapping next builds
 * one record from the draft, has the server validate it and leaves the outcome on the draft, where
 * the confirmation step reads it after the navigation. The draft is the shared state between the
 * steps.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { formatDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RequestOptions } from '@core/transport/base.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { Field } from '@shared/form/field';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { OptionalDetailsComponent } from '../optional-details.component';
import { RecipientComponent } from '../recipient/recipient.component';
import { TransferDraft } from './transfer-draft';
import { FREQUENCIES } from './transfer-schedule';
import { TransferService } from './transfer.service';

/** Where the money comes from, who gets it, how much and when. */
@Component({
  selector: 'kx-transfer-input',
  imports: [FORM_KIT, OptionalDetailsComponent, RecipientComponent, TranslatePipe],
  templateUrl: './transfer-input.component.html',
})
export class TransferInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly otp = inject(OtpService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly translate = inject(TranslateService);
  private readonly drafts = inject(Drafts);
  /**
   * A signal, because clear() replaces the whole draft and the view has to follow the new object.
   */
  protected readonly draft = signal(this.drafts.open(TransferDraft));

  protected readonly frequencies = FREQUENCIES;
  protected readonly dateLines = (date: Date) => [formatDate(date, 'dd MMM yyyy')];

  protected readonly reload = async (options: RequestOptions) =>
    (await this.transfer.getDebitingAccountList(options)).debitingAccountList;

  constructor() {
    pageTitle('SECURE.TRANSFER.FUND_TRANSFER');
  }

  ngOnInit(): void {
    // Arguments are evaluated in order, so the presets are taken before the access check starts.
    this.draft().open(
      this.transfer.takePresets(),
      this.accessible.enter({
        gate: [ServiceCode.TRANSFER_KX_TO_KX, RouteConstant.SECURE_KXTRANSFER],
        downtime: ServiceCode.SEND_MONEY,
      }),
    );
  }

  protected readonly next = onTap(async (startDate: Field) => {
    const draft = this.draft();
    // This has to precede the check below. With a form opened at 23:58 and sent at 00:01, an
    // untouched today moves on, while a picked one is now too early.
    draft.schedule.followTheClock();
    if (draft.schedule.startsTooEarly()) return startDate.reveal();
    // Nothing is read from the form after this: it can still change while the server thinks.
    const record = draft.build();
    const frequency = draft.schedule.isRepeating() && draft.schedule.frequency();
    const repeatLabel = frequency ? this.translate.text(frequency.label) : undefined;
    // If this rejects, nothing below runs: the draft keeps its earlier model and the screen stays.
    const reply = await this.transfer.validateFundTransfer(record);
    const { debitingAccount, creditingAccount, localAmount } = reply.result;
    draft.recipient.confirm();
    // Keeps what was sent, plus two things for display: the holder's name from the reply and the
    // translated frequency, which is undefined for a single transfer.
    draft.transferModel = {
      ...record,
      creditingAccount: {
        ...record.creditingAccount,
        toAccountName: creditingAccount?.toAccountName,
      },
      schedule: { ...record.schedule, repeatLabel },
    };
    draft.validateTransferInputRes = reply;
    draft.otpInfo = {
      fromAccountNo: debitingAccount.accNo,
      toAccountNo: creditingAccount?.toAcc,
      toAccountName: creditingAccount?.toAccountName,
      amount: localAmount.amount,
    };
    // Stored before navigating, so that the tokens are in place when the next screen is created.
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(
      RouteConstant.SECURE_KXTRANSFER + RouteConstant.SECURE_TRANSFER + RouteConstant.VALIDATION,
    );
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    // The form is emptied first, so that the starting values of the new draft are what it shows in
    // the end.
    this.draft.set(this.drafts.begin(TransferDraft));
    this.draft().open({});
  }
}
