import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { showDate } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { isResumed } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Recipient, THIRD_PARTY, recipientType } from '../recipient/recipient';
import { RecipientComponent } from '../recipient/recipient.component';
import { DebitingListModel } from '../transfer/transfer.records';
import { TransferService } from '../transfer/transfer.service';
import { paymentRequest } from './fpx-requests';
import { FpxValidateReqModel } from './fpx.records';
import { FpxService } from './fpx.service';

const MENU = RouteConstant.SECURE_KXTRANSFER;

/** Which account gets money from the user's bank, and how much. */
@Component({
  selector: 'kx-fpx-input',
  imports: [FORM_KIT, PoweredByComponent, RecipientComponent, RowsComponent, TranslatePipe],
  templateUrl: './fpx-input.component.html',
})
export class FpxInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly fpx = inject(FpxService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly debiting = signal<DebitingListModel>({});

  protected readonly payment: FpxValidateReqModel = {};
  protected readonly recipient = new Recipient(
    async () => {
      if (!this.debiting().debitingAccountList)
        this.debiting.set(await this.fpx.getDebitingAccountList());
    },
    async (kind) =>
      kind === THIRD_PARTY
        ? {}
        : this.fpx.getCreditingAccountList(
            recipientType(this.debiting().fundTransferTrxType, kind),
          ),
  );
  protected readonly toAccIsOwn = computed(
    () =>
      !!this.debiting().debitingAccountList?.some(
        ({ accNo }) => accNo === this.recipient.thirdPartyAccount(),
      ),
  );
  protected readonly today = new Date();
  protected readonly dateRow: readonly Row<Date>[] = [
    {
      label: 'SECURE.TRANSFER.FPX_TRANSACTION_DATE',
      value: (today) => showDate(today),
    },
  ];

  constructor() {
    pageTitle('SECURE.TRANSFER.FPX_TITLE');
    const { to } = this.transfer.takePresets();
    const { entered, fpxTransferValResModel } = this.fpx;
    this.fpx.initSession();
    if (entered && isResumed()) {
      const { amount, email, recipientReference } = fpxTransferValResModel ?? entered.payment;
      this.payment = { amount, email, recipientReference };
      this.recipient.restore(entered.recipient);
    } else if (to) this.recipient.beginWith(to);
  }

  ngOnInit(): void {
    const gate = [ServiceCode.TRANSFER_BANK_TO_KX, MENU] as const;
    void this.recipient.opening.run(this.accessible.enter({ gate }));
  }

  protected readonly next = onTap(async () => {
    const recipient = this.recipient.chosen();
    const payment = paymentRequest(this.payment, recipient);
    // Kept before it is sent: a limited session is asked for a full login here, and comes back.
    this.fpx.entered = { payment, recipient };
    this.fpx.fpxTransferValResModel = await this.fpx.getFpxBankList(payment);
    this.shared.navigate(
      MENU + RouteConstant.SECURE_TRANSFER_FPX_INPUT + RouteConstant.SECURE_TRANSFER_FPX_CONFIRM,
    );
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.payment.email = '';
    this.recipient.clear();
  }
}
