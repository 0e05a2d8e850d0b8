import { Component, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { ConversionDraft } from './conversion-draft';
import { ACCOUNT_ROWS } from './conversion-rows';
import { ConversionToAdultTrusteeModel, TEXTS } from './trustee-adult-conversion.records';
import { TrusteeAdultConversionService } from './trustee-adult-conversion.service';

/** Which child's account, and the e-mail address under which the child will hear of it. */
@Component({
  selector: 'kx-trustee-adult-conversion-input1',
  imports: [FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './trustee-adult-conversion-input1.component.html',
})
export class TrusteeAdultConversionInput1Component implements OnInit {
  private readonly shared = inject(SharedService);
  private readonly service = inject(TrusteeAdultConversionService);
  protected readonly draft = inject(Drafts).open(ConversionDraft);

  /** Who was found before the user came back from the confirmation. */
  protected readonly restored = this.draft.conversionToAdultApplicationModel.record();
  protected readonly texts = TEXTS;
  protected readonly rows = ACCOUNT_ROWS;
  protected readonly lines = (account: ConversionToAdultTrusteeModel) => [
    account.trusteeAccNo ?? '',
    account.trusteeName ?? '',
  ];

  protected readonly opening = new Opening(async (ask) => {
    const accounts = this.draft.conversionToAdultInitModel;
    if (!accounts()) accounts.set(await ask(this.service.retrieveTrusteeDetails()));
  });

  constructor() {
    pageTitle(`${TEXTS}.TITLE`);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected find(): void {
    const { draft } = this;
    const { depositorAccNo, depositorIcNo } = draft.conversionToAdultInitModel() ?? {};
    const { trusteeAccNo, trusteeName, trusteeIcNo, trusteeEmail } =
      draft.selectedTrusteeAcc() ?? {};
    draft.isEmailChanged = false;
    draft.conversionToAdultApplicationModel.set({
      depositorAccNo,
      depositorIcNo,
      trusteeAccNo,
      trusteeName,
      trusteeIcNo,
      trusteeEmail,
    });
  }

  protected readonly next = onTap(async () => {
    const application = this.draft.conversionToAdultApplicationModel.record() ?? {};
    this.draft.validated = await this.service.validateHostEmptyValue({ ...application });
    Object.assign(application, this.draft.validated);
    this.shared.navigate(RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_CONFIRMATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.conversionToAdultApplicationModel.clear();
  }
}
