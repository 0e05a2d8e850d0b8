import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { replaceLineSpacing } from '@shared/text/format';
import { HajjServicesService } from '../hajj-services.service';
import { DamDraft } from './dam-draft';
import { isForThirdParty, withRateText } from './dam-form';
import { DETAILS, PAYMENT } from './dam-rows';
import { DamModel } from './dam.records';

/** The priced payment to read over. The akad stands in the place of a TAC. */
@Component({
  selector: 'kx-dam-confirmation',
  imports: [FORM_KIT, PaymentComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.DAM' | translate }}</h1>
      <kx-payment [payment]="payment" [record]="dam" />
      <kx-rows class="card" [rows]="rows" [record]="dam" />
      @if (akad) {
        <kx-form-section heading="SECURE.HAJJ_SERVICES.AKAD_DAM">
          <kx-tick-field [label]="akad" [record]="agreement" member="checkAkad" required />
        </kx-form-section>
      } @else {
        <p class="card">{{ 'SECURE.HAJJ_SERVICES.DAM_NOT_FOR_THIRD_PARTY' | translate }}</p>
      }
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        [backTo]="input"
        [blocked]="!akad"
        (pressed)="submit()"
      />
    </form>
  `,
})
export class DamConfirmationComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(HajjServicesService);

  private readonly draft = this.drafts.of(DamDraft);
  protected readonly input = RouteConstant.SECURE_HAJJ_SERVICES_DAM;
  protected readonly dam = this.draft.damModel as DamModel;
  protected readonly payment = PAYMENT;
  protected readonly rows = DETAILS;
  /** One's own dam always has its tick; a third party's only with the words for it. */
  protected readonly akad = replaceLineSpacing(
    isForThirdParty(this.dam)
      ? (this.dam.thirdPartyAkad ?? '')
      : this.dam.ownAkad || 'SECURE.HAJJ_SERVICES.AKAD_DAM',
  );
  protected readonly agreement = this.draft.consents.about(this.dam);

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.DAM');
  }

  protected readonly submit = finalSubmit({
    payment: () => this.dam,
    send: async () => withRateText(await this.service.insertDamTransaction(this.dam)),
    done: () => this.drafts.end(DamDraft),
    acknowledgement: this.input + RouteConstant.ACKNOWLEDGEMENT,
  });
}
