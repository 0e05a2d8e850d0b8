import { Component, OnInit, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpService } from '@shared/flow/otp.service';
import { isResumed } from '@shared/flow/step-up';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { Opening } from '@shared/form/opening';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { HajjServicesService } from '../hajj-services.service';
import { TickListFieldComponent } from '../tick-list-field.component';
import {
  TrusteeHajjRegModel,
  TrusteeListInitModel,
  WardModel,
} from './trustee-registration.records';
import { tickedAgain } from './wards';

/** Which of his wards the guardian registers. */
@Component({
  selector: 'kx-trustee-hajj-registration-input',
  imports: [FormFootComponent, FormsModule, TickListFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION' | translate }}</h1>
      <div class="card">
        <kx-tick-list-field
          label="SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION_INPUT"
          [record]="registration()"
          member="trusteeAccountList"
          [items]="trusteeListInit().trusteeAccountList"
          [lines]="wardLines"
          required
        />
      </div>
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        quiet="COMMON.BUTTON.CLEAR"
        [waitsFor]="opening"
        (pressed)="submit()"
        (quietPressed)="form.resetForm()"
      />
    </form>
  `,
})
export class TrusteeHajjRegistrationInputComponent implements OnInit {
  private readonly otp = inject(OtpService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  protected readonly trusteeListInit = signal<TrusteeListInitModel>({});
  protected readonly registration = signal<TrusteeHajjRegModel>({});
  protected readonly opening = new Opening(async () => {
    const list = await this.service.getTrusteeList();
    const before = this.service.trusteeHajjRegModel;
    this.trusteeListInit.set(list);
    this.registration.set({ ...before, trusteeAccountList: tickedAgain(before, list) });
  });
  protected readonly wardLines = (ward: WardModel) => [ward.accountName, ward.accountNo];

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION');
    if (!isResumed()) this.service.trusteeHajjRegModel = undefined;
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly submit = onTap(async () => {
    const { userICNo, userId } = this.trusteeListInit();
    const kxTotalTrustee = String(this.registration().trusteeAccountList?.length);
    const registration = { ...this.registration(), kxTotalTrustee, userICNo, userId };
    // Kept before it is sent: a limited session may be asked for a full login here, and comes back.
    this.service.trusteeHajjRegModel = registration;
    const reply = await this.service.getActiveTokenList(registration);
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.service.trusteeHajjInputRes = reply;
    this.service.trusteeHajjRegModel = reply.result;
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION_CONFIRMATION);
  });
}
