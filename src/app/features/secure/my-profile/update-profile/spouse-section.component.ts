/*
 * Serves the section on the spouse, with the record taken from FormPart. Three of the identity
 * numbers are listed once, and the check for a missing number reads the same list, so a number
 * added there counts at once.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { FormPart } from './form-part';
import { Ticks } from './update-profile-form';

/**
 * The literal member names let hasNoNumber read the typed record by them.
 */
const OTHER_NUMBERS = [
  { label: 'SPOUSE_OLD_MYKAD', member: 'spouseOldIcNo' },
  { label: 'ARMY_ID_NO', member: 'spouseArmyId' },
  { label: 'POLICE_ID_NO', member: 'spousePoliceId' },
] as const;

/** Section D: his spouse, with at least one of four identity numbers. */
@Component({
  selector: 'kx-spouse-section',
  imports: [FORM_KIT, OtherPhonesComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './spouse-section.component.html',
  styles: `
    fieldset {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    legend {
      padding: 0;
      font-weight: 600;
    }
  `,
})
export class SpouseSectionComponent extends FormPart {
  readonly ticks = input.required<Ticks>();

  protected readonly otherNumbers = OTHER_NUMBERS;

  /**
   * True only while spouseIcNo and the three listed members are all empty: with spousePoliceId
   * alone filled in, the answer is false.
   */
  protected hasNoNumber(): boolean {
    const record = this.record();
    return !record.spouseIcNo && OTHER_NUMBERS.every(({ member }) => !record[member]);
  }
}
