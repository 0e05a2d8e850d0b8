/*
 * Turns a list of questions into one yes/no radio field each, or a "no records" line if there are
 * none. With `disabled` set, the same fields only display, and they stop being required.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { RadioFieldComponent } from '@shared/form/radio-field.component';
import { TakafulQuestionModel } from '../takaful.records';
import { asMarkup } from './as-markup';

/** The health questions: to answer, or as they were answered. */
@Component({
  selector: 'kx-takaful-questions',
  imports: [FormSectionComponent, RadioFieldComponent, TranslatePipe],
  template: `
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_PRE_EXISTING_ILLNESS_QUESTIONNAIRE">
      @for (entry of asked(); track $index) {
        <kx-radio-field
          [label]="entry.label"
          [record]="entry.question"
          member="answer"
          [yesNo]="['Y', 'N']"
          [required]="!disabled()"
          [disabled]="disabled()"
        />
      } @empty {
        <p class="soft">{{ 'COMMON.LABEL.NO_RECORDS_FOUND' | translate }}</p>
      }
    </kx-form-section>
  `,
  styles: `
    kx-radio-field {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class TakafulQuestionsComponent {
  /**
   * Read once at construction, so the labels keep this language for as long as the component
   * lives.
   */
  private readonly lang = inject(TranslateService).language;

  readonly questions = input.required<readonly TakafulQuestionModel[] | undefined>();
  readonly disabled = input(false, { transform: booleanAttribute });

  /**
   * Each entry carries the caller's own question object, not a copy, as that is the record the
   * radio field is bound to. Any language but `en` takes `questionBm`. A missing list gives
   * undefined, which the template treats like an empty one.
   */
  protected readonly asked = computed(() =>
    this.questions()?.map((question) => ({
      question,
      label: asMarkup(this.lang === 'en' ? question.questionEn : question.questionBm),
    })),
  );
}
