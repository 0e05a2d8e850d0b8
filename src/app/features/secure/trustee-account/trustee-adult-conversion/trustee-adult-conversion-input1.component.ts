import { Component, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { isResumed } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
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
  protected readonly service = inject(TrusteeAdultConversionService);

  protected readonly texts = TEXTS;
  protected readonly rows = ACCOUNT_ROWS;
  protected readonly lines = (account: ConversionToAdultTrusteeModel) => [
    account.trusteeAccNo ?? '',
    account.trusteeName ?? '',
  ];

  protected readonly opening = new Opening(async () => {
    const accounts = this.service.conversionToAdultInitModel;
    if (!accounts()) accounts.set(await this.service.retrieveTrusteeDetails());
  });

  constructor() {
    pageTitle(`${TEXTS}.TITLE`);
    if (!isResumed()) this.service.initSession();
    this.service.isValidated = false;
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected find(): void {
    const { service } = this;
    const { depositorAccNo, depositorIcNo } = service.conversionToAdultInitModel() ?? {};
    const { trusteeAccNo, trusteeName, trusteeIcNo, trusteeEmail } =
      service.selectedTrusteeAcc() ?? {};
    service.isEmailChanged = false;
    service.conversionToAdultApplicationModel.set({
      depositorAccNo,
      depositorIcNo,
      trusteeAccNo,
      trusteeName,
      trusteeIcNo,
      trusteeEmail,
    });
  }

  protected readonly next = onTap(async () => {
    const { service } = this;
    const application = service.conversionToAdultApplicationModel;
    application.set(await service.validateHostEmptyValue({ ...application.record() }));
    service.isValidated = true;
    this.shared.navigate(RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_CONFIRMATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.service.conversionToAdultApplicationModel.clear();
  }
}
