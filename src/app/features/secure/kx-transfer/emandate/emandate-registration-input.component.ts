import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { mask } from '@shared/text/format';
import { BankFieldComponent } from '../bank-field.component';
import { OptionalDetailsComponent } from '../optional-details.component';
import { RecipientComponent } from '../recipient/recipient.component';
import { TransferService } from '../transfer/transfer.service';
import { EmandateConsentComponent } from './emandate-consent.component';
import { RegistrationDraft } from './emandate-drafts';
import { emandateConstant, registrationRequest } from './emandate-requests';
import { Payer } from './emandate.records';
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
  private readonly drafts = inject(Drafts);

  protected readonly payerRows = PAYER_ROWS;
  protected readonly fixedRows = FIXED_ROWS;
  protected readonly banks = computed(() =>
    this.emandate.bankList()?.map(({ bankId, bankName }) => ({ key: bankId, label: bankName })),
  );

  protected readonly draft = signal(this.drafts.open(RegistrationDraft));

  constructor() {
    pageTitle('SECURE.EMANDATE.TITLE');
    const { to } = this.transfer.takePresets();
    if (to) this.draft().recipient.beginWith(to);
  }

  ngOnInit(): void {
    void this.draft().recipient.opening.run(
      this.accessible.enter({
        gate: [ServiceCode.EMANDATE_REGISTRATION, MENU],
        downtime: ServiceCode.EMANDATE_REGISTRATION,
      }),
    );
  }

  protected readonly proceed = onTap(async () => {
    const draft = this.draft();
    draft.eMandateReqResp = await this.emandate.validateInputData(
      registrationRequest(draft, (key) => this.translate.text(key)),
    );
    this.shared.navigate(MENU + RouteConstant.SECURE_TRANSFER_EMANDATE_REG_SUBMIT);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.set(this.drafts.begin(RegistrationDraft));
    this.draft().entries.email = '';
    void this.draft().recipient.opening.run();
  }
}
