import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { showDate } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { RecipientComponent } from '../recipient/recipient.component';
import { TransferService } from '../transfer/transfer.service';
import { FpxDraft } from './fpx-draft';
import { paymentRequest } from './fpx-requests';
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
  private readonly drafts = inject(Drafts);
  private readonly draft = signal(this.drafts.open(FpxDraft));

  protected readonly payment = computed(() => this.draft().payment);
  protected readonly recipient = computed(() => this.draft().recipient);
  protected readonly toAccIsOwn = computed(
    () =>
      !!this.draft()
        .debiting()
        .debitingAccountList?.some(({ accNo }) => accNo === this.recipient().thirdPartyAccount()),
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
    if (to) this.recipient().beginWith(to);
  }

  ngOnInit(): void {
    const gate = [ServiceCode.TRANSFER_BANK_TO_KX, MENU] as const;
    void this.recipient().opening.run(this.accessible.enter({ gate }));
  }

  protected readonly next = onTap(async () => {
    const draft = this.draft();
    draft.fpxTransferValResModel = await this.fpx.getFpxBankList(
      paymentRequest(draft.payment, draft.recipient.chosen()),
    );
    this.shared.navigate(
      MENU + RouteConstant.SECURE_TRANSFER_FPX_INPUT + RouteConstant.SECURE_TRANSFER_FPX_CONFIRM,
    );
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.set(this.drafts.begin(FpxDraft));
    this.payment().email = '';
    void this.recipient().opening.run();
  }
}
