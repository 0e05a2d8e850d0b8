/*
 * Shows the validated order and submits it after the consent. Everything is built from the draft's
 * qurbanModel when the component is created. One record, qurbanReqResModel, feeds both the payment
 * on the screen and the call to confirmQurban, so what is shown is what is sent. The steps of the
 * submit are handed to finalSubmit as functions, together with the address of the acknowledgement.
 */
import { Component, inject } from '@angular/core';
import { newAmount } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslateService } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { PaymentComponent } from '@shared/flow/payment.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { payerLines } from '@shared/text/account-lines';
import { QurbanDraft } from './qurban-draft';
import { qurbanTitle } from './qurban-order';
import { ORDER_ROWS, payment } from './qurban-rows';
import { QurbanModel, QurbanReqResModel } from './qurban.records';
import { QurbanService } from './qurban.service';

/** The order with its price, and the consent to its akad. Without an akad nothing can be ordered. */
@Component({
  selector: 'kx-qurban-validation',
  imports: [FORM_KIT, PaymentComponent, RowsComponent],
  template: `
    <form class="page">
      <h1>{{ qurbanTitle }}</h1>
      <kx-payment [payment]="payment" [record]="qurbanReqResModel" />
      <kx-rows class="card" [rows]="rows" [record]="order" />
      @if (order.qurbanType.akad; as akad) {
        <kx-form-section heading="SECURE.QURBAN.AKAD">
          <kx-tick-field [label]="akad" [record]="consent" member="akadChecked" required />
        </kx-form-section>
      }
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        [backTo]="input"
        [blocked]="!order.qurbanType.akad"
        (pressed)="submit()"
        (refused)="order.qurbanType.akad || popups.tell('SECURE.QURBAN.NO_AKAD')"
      />
    </form>
  `,
})
export class QurbanValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(QurbanService);
  private readonly translate = inject(TranslateService);
  protected readonly popups = inject(PopupsService);

  private readonly draft = this.drafts.of(QurbanDraft);
  protected readonly input = RouteConstant.SECURE_QURBAN;
  /**
   * The cast checks nothing at run time. The input screen must have stored an order in the draft
   * first; without one the template would fail at order.qurbanType.
   */
  protected readonly order = this.draft.qurbanModel as QurbanModel;
  /**
   * The consent is asked for by the whole order, price included, and not by its type alone.
   */
  protected readonly consent = this.draft.consents.about(this.order);
  protected readonly qurbanTitle = qurbanTitle(this.translate, this.order);
  /**
   * Before the submit there is neither a balance nor an outcome, so newAmount() and the empty
   * history only fill members that the type demands. The reply of the same type is what the
   * acknowledgement reads them from.
   */
  protected readonly qurbanReqResModel: QurbanReqResModel = {
    qurbanInfo: this.order,
    currentBalance: newAmount(),
    userTransactionHistory: {},
  };
  protected readonly payment = payment(payerLines);
  protected readonly rows = ORDER_ROWS;

  constructor() {
    pageTitle(this.qurbanTitle);
  }

  protected readonly submit = finalSubmit({
    payment: () => this.qurbanReqResModel,
    send: () => this.service.confirmQurban(this.qurbanReqResModel),
    // Ends the whole draft, so that the entries, the consent and the priced order go together and
    // none of them outlives the others.
    done: () => this.drafts.end(QurbanDraft),
    acknowledgement: RouteConstant.SECURE_QURBAN + RouteConstant.ACKNOWLEDGEMENT,
  });
}
