/*
 * Lets the user read the application over, takes the consents and submits it. The model and the
 * consents belong to the shared draft, so what is written here stays there until the draft ends.
 * On submit, request() merges the two into a copy to send, and finish() completes the reply for
 * the acknowledgement and ends the draft.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { statementOf } from './application';
import { TakafulDisclosureComponent } from './blocks/takaful-disclosure.component';
import { TakafulSummaryComponent } from './blocks/takaful-summary.component';
import { TakafulDraft, TakafulOffer } from './takaful-draft';
import { REGISTRATION, openedFlow } from './takaful-flows';
import { TakafulReqResModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/** A registration or a change of the beneficiary, to read over and to consent to. */
@Component({
  selector: 'kx-takaful-saving-plan-confirmation',
  imports: [FORM_KIT, TakafulDisclosureComponent, TakafulSummaryComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ flow.title | translate }}</h1>
      <kx-takaful-summary [application]="model" [isRegistration]="isRegistration" />
      @if (isRegistration) {
        <kx-takaful-disclosure [application]="model" [consents]="consents" />
      } @else {
        <div class="card">
          <kx-tick-field
            label="SECURE.TAKAFUL.DISCLAIMER_MAINTENANCE"
            [record]="consents"
            member="termConditions"
            required
          />
        </div>
      }
      <kx-form-foot label="COMMON.BUTTON.CONFIRM" [backTo]="flow.input1" (pressed)="submit()" />
    </form>
  `,
})
export class TakafulSavingPlanConfirmationComponent {
  private readonly drafts = inject(Drafts);
  private readonly draft = this.drafts.of(TakafulDraft);
  private readonly service = inject(TakafulService);

  protected readonly flow = openedFlow();
  protected readonly isRegistration = this.flow === REGISTRATION;
  /**
   * The draft's own object and no copy: what the constructor adds is written into the draft.
   */
  protected readonly model = this.draft.takafulRegistrationModel;
  /**
   * Ticks given earlier come back only if the statement is still the same; after a change the user
   * starts with none.
   */
  protected readonly consents = this.draft.consents.about(statementOf(this.model));

  constructor() {
    pageTitle(this.flow.title);
    // request() spreads the model, so both additions travel with the application, and finish()
    // reads tncContent from there.
    this.model.queryResult = this.draft.takafulQueryResultModel;
    this.model.tncContent = this.drafts.of(TakafulOffer).tncContent;
  }

  private readonly ending = {
    // Builds the request when it is sent, so it holds the ticks as they are then.
    send: () => this.service.submitTakaful(this.request()),
    done: (reply: TakafulReqResModel) => this.finish(reply),
    acknowledgement: this.flow.acknowledgement,
  };

  /** Joining costs the annual payment, so an unanswered registration can't be sent again. */
  protected readonly submit = finalSubmit(
    this.isRegistration ? { ...this.ending, payment: () => this.request() } : this.ending,
  );

  /**
   * Later spreads win. In a registration termMarketing starts as 'N', and a 'Y' among the consents
   * replaces it; in a change of beneficiary marketing is false, which spreads nothing. The clone
   * keeps later writes to the draft out of what was sent.
   */
  private request(): TakafulReqResModel {
    const marketing = this.isRegistration && { termMarketing: 'N' as const };
    return { result: structuredClone({ ...this.model, ...marketing, ...this.consents }) };
  }

  /** The acknowledgement and the receipt need what the server doesn't send back. */
  private finish(reply: TakafulReqResModel): void {
    const { tncContent, questionList } = this.model;
    // Without a result in the reply, the application as sent takes its place. The terms and
    // questions come after it, so they override whatever the server returned under those names.
    reply.result = {
      ...(reply.result ?? this.request().result),
      tncContent,
      ...(this.isRegistration && { questionList }),
    };
    this.drafts.end(TakafulDraft);
  }
}
