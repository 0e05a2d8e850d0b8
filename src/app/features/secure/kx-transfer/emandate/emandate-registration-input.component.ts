import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { mask } from '@shared/text/format';
import { BankFieldComponent } from '../bank-field.component';
import { OptionalDetailsComponent } from '../optional-details.component';
import { OWN, Recipient } from '../recipient/recipient';
import { RecipientComponent } from '../recipient/recipient.component';
import { CreditingListModel } from '../transfer/transfer.records';
import { TransferService } from '../transfer/transfer.service';
import { EmandateConsentComponent } from './emandate-consent.component';
import { Payer, emandateConstant, registrationRequest } from './emandate-requests';
import { RegistrationEntries } from './emandate.records';
import { EmandateService } from './emandate.service';

const MENU = RouteConstant.SECURE_KXTRANSFER;

const PAYER_ROWS: readonly Row<Payer>[] = [
  { label: 'SECURE.EMANDATE.NAME', value: ({ name }) => name },
  { label: 'SECURE.EMANDATE.ICNUMBER', value: ({ icNumber }) => mask(icNumber, 6) },
  { label: 'SECURE.EMANDATE.TELNO', value: ({ mobileNumber }) => mask(mobileNumber, 4) },
];

const FIXED_ROWS: readonly Row<unknown>[] = [
  { label: 'SECURE.EMANDATE.MAXNUMDEBITING', value: () => emandateConstant.MAX_NO_DEBITING },
  { label: 'SECURE.EMANDATE.FREQUENCY', as: 'key', value: () => 'SECURE.TRANSFER.MONTHLY' },
  { label: 'SECURE.EMANDATE.PURPOSE', value: () => emandateConstant.PURPOSE_PAYMENT },
];

/** A new mandate: which account gets how much each month, and from which bank. */
@Component({
  selector: 'kx-emandate-registration-input',
  imports: [
    BankFieldComponent,
    EmandateConsentComponent,
    FORM_KIT,
    OptionalDetailsComponent,
    PoweredByComponent,
    RecipientComponent,
    RowsComponent,
    TranslatePipe,
  ],
  templateUrl: './emandate-registration-input.component.html',
})
export class EmandateRegistrationInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly emandate = inject(EmandateService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly translate = inject(TranslateService);
  private readonly cameBackTo = isOpenedByStepUp() ? this.emandate.enteredRegistration : undefined;
  private trxTypeList: readonly unknown[] = [];
  private ownAccounts: CreditingListModel = {};

  protected readonly payerRows = PAYER_ROWS;
  protected readonly fixedRows = FIXED_ROWS;
  protected readonly banks = computed(() =>
    this.emandate.bankList().map(({ bankId, bankName }) => ({ key: bankId, label: bankName })),
  );

  protected readonly payer = signal<Payer>({});
  protected readonly entries: RegistrationEntries = { ...this.cameBackTo?.entries };
  protected readonly optional = signal(!!this.entries.introducerNumber);
  // The favourites are loaded for a typed number too: the request carries the last list.
  protected readonly recipient = new Recipient(
    () => this.load(),
    async (kind) =>
      kind === OWN ? this.ownAccounts : this.emandate.getCreditingAccountList(this.trxTypeList[1]),
  );

  constructor() {
    pageTitle('SECURE.EMANDATE.TITLE');
    this.emandate.enteredRegistration = undefined;
    const { to } = this.transfer.takePresets();
    if (this.cameBackTo) this.recipient.restore(this.cameBackTo.recipient);
    else if (to) this.recipient.beginWith(to);
  }

  ngOnInit(): void {
    void this.recipient.opening.run(
      this.accessible.enter({
        gate: [ServiceCode.EMANDATE_REGISTRATION, MENU],
        downtime: ServiceCode.EMANDATE_REGISTRATION,
      }),
    );
  }

  private async load(): Promise<void> {
    await Promise.all([
      // The menu may have failed to get them.
      this.emandate.bankList().length || this.emandate.loadBankList(),
      this.payer().icNumber === undefined && this.loadPayer(),
    ]);
  }

  /** The payer is the holder of the first own account, whichever list the user looks at. */
  private async loadPayer(): Promise<void> {
    const { icNumber, mobileNumber, trxTypeList = [] } = await this.emandate.getUserInfor();
    this.trxTypeList = trxTypeList;
    this.ownAccounts = await this.emandate.getCreditingAccountList(trxTypeList[0]);
    const name = this.ownAccounts.creditingAccount?.ownAccount?.[0]?.toAccHolderName;
    this.payer.set({ name, icNumber, mobileNumber });
  }

  protected readonly proceed = onTap(async () => {
    const { entries, recipient } = this;
    this.emandate.enteredRegistration = { entries, recipient: recipient.chosen() };
    this.emandate.eMandateReqResp = await this.emandate.validateInputData(
      registrationRequest(this.payer(), entries, recipient, (key) => this.translate.text(key)),
    );
    this.shared.navigate(MENU + RouteConstant.SECURE_TRANSFER_EMANDATE_REG_SUBMIT);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.entries.email = '';
    this.recipient.clear();
  }

  /** Closing the optional details empties them. */
  protected showOptional(shown: boolean): void {
    this.optional.set(shown);
    if (!shown) this.entries.introducerNumber = undefined;
  }
}
