import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FormSectionComponent } from '../form/form-section.component';
import { OptionComponent, RadioFieldComponent } from '../form/radio-field.component';
import { PARTICULARS } from './particulars.records';

/** Section G: the five statements, and his agreement. Without a record it shows them as agreed; its content is another mark for that. */
@Component({
  selector: 'kx-undertakings',
  imports: [FormSectionComponent, OptionComponent, RadioFieldComponent, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @let statement = texts + '.ACKNOWLEDGEMENT_';
    <kx-form-section
      heading="{{ texts }}.SECTION_G"
      attr.data-section="{{ texts }}.SEC_G"
      [mark]="!!record()"
    >
      <p [innerHTML]="statement + '1' | translate"></p>
      <p>
        <span [innerHTML]="statement + '2_1' | translate"></span>
        <a [href]="'LINKS.TERM_AND_CONDITION_WAKALAH' | translate">{{ terms() | translate }}</a>
        <span [innerHTML]="statement + '2_2' | translate"></span>
      </p>
      @for (number of [3, 4, 5]; track number) {
        <p [innerHTML]="statement + number | translate"></p>
      }
      @if (record(); as record) {
        <kx-radio-field
          label="{{ texts }}.SECTION_G"
          quiet
          [record]="record"
          member="acknowledgement"
          [messages]="{ required: 'AGREE_TO_GO_ON' }"
          required
        >
          <kx-option [value]="value()" text="{{ statement }}AGREE" />
        </kx-radio-field>
      } @else {
        <label class="choice">
          <ng-content><input type="radio" checked disabled /></ng-content>
          <b [innerHTML]="statement + 'AGREE' | translate"></b>
        </label>
      }
    </kx-form-section>
  `,
})
export class UndertakingsComponent {
  readonly record = input<{ acknowledgement?: string | null }>();
  /** What `acknowledgement` gets when he agrees. */
  readonly value = input('true');
  /** Key of the words that lead to the terms. */
  readonly terms = input(`${PARTICULARS}.ACKNOWLEDGE_TNC`);

  protected readonly texts = PARTICULARS;
}
