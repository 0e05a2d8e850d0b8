/*
 * Lets the guardian tick wards, has the choice validated and passes the reply on to the
 * confirmation. The ticks are written straight into the draft's record, while the list of wards is
 * fetched anew at each opening and matched with ticks made earlier. Submitting stores the tokens
 * and the reply before it navigates, because the next route opens only with a reply in the draft.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { HajjServicesService } from '../hajj-services.service';
import { TickListFieldComponent } from '../tick-list-field.component';
import { TrusteeRegistrationDraft } from './trustee-registration-draft';
import { TrusteeListInitModel, WardModel } from './trustee-registration.records';
import { tickedAgain } from './wards';

/** Which of his wards the guardian registers. */
@Component({
  selector: 'kx-trustee-hajj-registration-input',
  imports: [FORM_KIT, TickListFieldComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION' | translate }}</h1>
      <div class="card">
        <kx-tick-list-field
          label="SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION_INPUT"
          [record]="registration"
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

  /**
   * Empty until the list arrives, so the tick list gets undefined as its items and draws no boxes.
   */
  protected readonly trusteeListInit = signal<TrusteeListInitModel>({});
  private readonly draft = inject(Drafts).open(TrusteeRegistrationDraft);
  /**
   * The same object as in the draft, not a copy: what the field writes here is in the draft at
   * once.
   */
  protected readonly registration = this.draft.trusteeHajjRegModel;
  protected readonly opening = new Opening(async (ask) => {
    const list = await ask(this.service.getTrusteeList());
    // Earlier ticks are replaced by the matching objects of the fresh list, found by account
    // number, because the tick list compares by identity. With ticks on B and A and a fresh list
    // of A and C, only the new A stays ticked; B is dropped.
    this.registration.trusteeAccountList = tickedAgain(this.registration, list);
    this.trusteeListInit.set(list);
  });
  /**
   * A ward has no `label`, `desc` or `name`, so the field needs to be told its texts: the name
   * first, the account number in a softer line below.
   */
  protected readonly wardLines = (ward: WardModel) => [ward.accountName, ward.accountNo];

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly submit = onTap(async () => {
    // The guardian's own identifiers came with the list and are not in the draft's record, so they
    // are added here.
    const { userICNo, userId } = this.trusteeListInit();
    const kxTotalTrustee = String(this.registration.trusteeAccountList?.length);
    // A copy, so the count and the identifiers go to the server without being written into the
    // draft. With two wards ticked, kxTotalTrustee is '2'.
    const registration = { ...this.registration, kxTotalTrustee, userICNo, userId };
    const reply = await this.service.getActiveTokenList(registration);
    // If the validation call fails, none of the following steps run and the user stays on this
    // page. The reply has to be in the draft before the navigation, or the confirmation's guard
    // would find nothing.
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.draft.trusteeHajjInputRes = reply;
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION_CONFIRMATION);
  });
}
