/*
 * Draws the question on promotional material with its two answers and binds it to one member of
 * the parent's record. The translated introduction is bound as HTML, so markup in that text takes
 * effect.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FormSectionComponent } from '../form/form-section.component';
import { Member } from '../form/members';
import { OptionComponent, RadioFieldComponent } from '../form/radio-field.component';
import { PARTICULARS } from './particulars.records';

/** Section F: whether he wants promotional material ("01") or not ("02"). */
@Component({
  selector: 'kx-marketing-consent',
  imports: [FormSectionComponent, OptionComponent, RadioFieldComponent, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <kx-form-section
      heading="{{ texts }}.SECTION_F"
      attr.data-section="{{ texts }}.SEC_F"
      [mark]="!readonly()"
    >
      <p [innerHTML]="texts + '.MARKETING_MATERIALS' | translate"></p>
      <kx-radio-field
        label="{{ texts }}.SECTION_F"
        quiet
        [record]="record()"
        [member]="member()"
        [disabled]="readonly()"
        [required]="!readonly()"
      >
        <kx-option value="01" text="{{ texts }}.AGREE_MARKETING_MATERIALS" />
        <kx-option value="02" text="{{ texts }}.DISAGREE_MARKETING_MATERIALS" />
      </kx-radio-field>
    </kx-form-section>
  `,
})
export class MarketingConsentComponent<R extends object> {
  readonly record = input.required<R>();
  /**
   * Which member holds the answer is the parent's choice, so records that name it differently can
   * share this section.
   */
  readonly member = input.required<Member<R>>();
  /**
   * Switches three things together: the section loses its mark, and the answer is disabled and no
   * longer required. The bare attribute counts as true, the text "false" as false.
   */
  readonly readonly = input(false, { transform: booleanAttribute });

  protected readonly texts = PARTICULARS;
}
