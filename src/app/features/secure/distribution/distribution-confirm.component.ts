/*
 * Shows the validated distribution once more, takes the consent and the TAC, and sends the final
 * submit. The record is read from the draft while the page is being created, so validation has to
 * come first. What is shown, what the TAC is asked for and what is sent all rest on that one
 * record.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { DistributionDraft } from './distribution-draft';
import { DistributionSummaryComponent } from './distribution-summary.component';
import { DistributionModel } from './distribution.records';
import { DistributionService } from './distribution.service';

/** The distribution as the server has validated it, the member's promise to tell his employer, and the TAC. */
@Component({
  selector: 'kx-distribution-confirm',
  imports: [DistributionSummaryComponent, FORM_KIT, OtpComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.DISTRIBUTION.TITLE' | translate }}</h1>
      <kx-distribution-summary [model]="model" />
      <kx-form-section heading="SECURE.DISTRIBUTION.DISCLAIMER_HEADER" mark>
        <kx-tick-field
          label="SECURE.DISTRIBUTION.DISCLAIMER_BODY"
          [record]="consent"
          member="disclaimerFlag"
          required
        />
      </kx-form-section>
      <kx-otp [details]="otpInfo" />
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" [backTo]="input" (pressed)="submit()" />
    </form>
  `,
})
export class DistributionConfirmComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(DistributionService);

  /**
   * The order of these fields counts: the draft gives the model, and the two fields after the
   * model read it during construction.
   */
  private readonly draft = this.drafts.of(DistributionDraft);
  protected readonly input = RouteConstant.SECURE_DISTRIBUTION;
  /**
   * The cast only persuades the compiler; the draft must hold a validated result by now, as the
   * next field reads its account number at once.
   */
  protected readonly model = this.draft.distributionValModel?.result as DistributionModel;
  /**
   * The same object goes to the TAC box and into the submitted body, so both speak of one account
   * and one amount.
   */
  protected readonly otpInfo = { fromAccountNo: this.model.accNo, amount: this.model.totalAmount };
  /**
   * Kept with the draft rather than in this page, and asked for by the validated record.
   */
  protected readonly consent = this.draft.consents.about(this.model);

  constructor() {
    pageTitle('SECURE.DISTRIBUTION.TITLE');
  }

  protected readonly submit = finalSubmit({
    send: async () => {
      // Built at the press and not with the page, from the record, the whole validation answer and
      // the details of the TAC.
      const body = this.otp.submitBody(this.model, this.draft.distributionValModel, this.otpInfo);
      return (await this.service.acknowledgement(body)).result;
    },
    // The draft is ended in a step of its own, because sending still reads the validation answer
    // from it.
    done: () => this.drafts.end(DistributionDraft),
    acknowledgement: RouteConstant.SECURE_DISTRIBUTION + RouteConstant.ACKNOWLEDGEMENT,
  });
}
