/*
 * Shows the checked appeal once more, collects the user's answers and agreement, and submits it.
 * The fields write into the appeal that the draft holds, and the submission sends a copy of that
 * same model. The draft is ended through the submission's done step. The acknowledgement page that
 * follows needs nothing from it.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { HajjServicesService } from '../hajj-services.service';
import { AnsweredAppeal, AppealDraft } from './appeal-draft';
import { disclaimersOf, summaryRows } from './appeal-form';

/** The appeal to read over. The server's questions and the akad stand in the place of a TAC. */
@Component({
  selector: 'kx-hajj-appeal-apply-validation',
  imports: [FORM_KIT, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL' | translate }}</h1>
      <kx-rows class="card" [rows]="rows" [record]="formModel" />
      @if (disclaimers.length) {
        <div class="card">
          @for (disclaimer of disclaimers; track disclaimer) {
            <kx-radio-field
              [label]="disclaimer.label"
              [record]="disclaimer"
              member="agree"
              yesNo
              required
            />
          }
        </div>
      }
      @if (formModel.akadLabel; as akad) {
        <kx-form-section heading="SECURE.HAJJ_SERVICES.AKAD_APPEAL">
          <kx-tick-field [label]="akad" [record]="appeal" member="disclaimerFlag" required />
        </kx-form-section>
      }
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" [backTo]="input" (pressed)="confirm()" />
    </form>
  `,
})
export class HajjAppealApplyValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(HajjServicesService);

  /**
   * The input page's path serves twice: as the target of the back button and as the start of the
   * acknowledgement's path.
   */
  protected readonly input = RouteConstant.SECURE_HAJJ_SERVICES_APPEAL_APPLY;
  /**
   * The route's guard has made sure of the appeal, and the input page has given it a form model
   * before coming here. The fields below are read from it in turn, so their order matters.
   */
  protected readonly appeal = this.drafts.of(AppealDraft).appeal as Required<AnsweredAppeal>;
  protected readonly formModel = this.appeal.hajjAppealFormModel;
  protected readonly rows = summaryRows(this.formModel);
  /**
   * The same objects as in formModel. Each radio field gets one as its record, so the choice ends
   * up in what is sent.
   */
  protected readonly disclaimers = disclaimersOf(this.formModel);

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.HAJJ_APPEAL');
  }

  protected readonly confirm = finalSubmit({
    // The copy is made when send runs, so it holds the answers as they are at that moment. Being a
    // deep copy, it shares no question or list with the form on the page.
    send: () => this.service.submitHajjAppealForm(structuredClone(this.formModel)),
    // This component keeps its own reference to the appeal, so the page can go on showing it after
    // the draft has ended.
    done: () => this.drafts.end(AppealDraft),
    acknowledgement: this.input + RouteConstant.ACKNOWLEDGEMENT,
  });
}
