/*
 * Lays out a whole application for reading by handing one record to the row lists, the product
 * block and the questions block. `isRegistration` switches between two layouts: true adds the card
 * with the place and the introducer, false puts the plan's reference and certificate rows before
 * the beneficiary's name. The terms come last, bound as HTML, which Angular sanitizes on binding;
 * without any content the box is empty.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { TakafulRegistrationModel } from '../takaful.records';
import { TakafulProductComponent } from './takaful-product.component';
import { TakafulQuestionsComponent } from './takaful-questions.component';
import { APPLICANT, BENEFICIARY, PLACE, PLAN } from './takaful-rows';

/** The whole application and its terms, to read. */
@Component({
  selector: 'kx-takaful-summary',
  imports: [
    FormSectionComponent,
    RowsComponent,
    TakafulProductComponent,
    TakafulQuestionsComponent,
    TranslatePipe,
  ],
  host: { class: 'page' },
  template: `
    @let record = application();
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_APPLICANT_INFORMATION">
      <kx-rows [rows]="rows.APPLICANT" [record]="record" />
    </kx-form-section>
    @if (isRegistration()) {
      <kx-rows class="card" [rows]="rows.PLACE" [record]="record" />
    }
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_BENEFICIARY_INFORMATION">
      @if (!isRegistration()) {
        <kx-rows [rows]="rows.PLAN" [record]="record" />
      }
      <kx-rows [rows]="rows.BENEFICIARY" [record]="record" />
    </kx-form-section>
    <kx-takaful-product [application]="record" />
    <kx-takaful-questions [questions]="record.questionList" disabled />
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_TERMS_AND_CONDITIONS">
      <div
        class="terms"
        role="group"
        tabindex="0"
        [attr.aria-label]="'SECURE.TAKAFUL.TITLE_TERMS_AND_CONDITIONS' | translate"
        [innerHTML]="record.tncContent ?? ''"
      ></div>
    </kx-form-section>
  `,
  styles: `
    @use 'pieces/terms';
  `,
})
export class TakafulSummaryComponent {
  /**
   * Every block in the template gets this same object. The questions are passed on with
   * `disabled`, and the product block disables its own choice.
   */
  readonly application = input.required<TakafulRegistrationModel>();
  /** It has a branch or office and an introducer; a change of the beneficiary has its plan. */
  readonly isRegistration = input.required<boolean>();

  /**
   * A template reaches only members of its class, so the imported lists are gathered here under
   * their own names.
   */
  protected readonly rows = { APPLICANT, PLACE, PLAN, BENEFICIARY };
}
