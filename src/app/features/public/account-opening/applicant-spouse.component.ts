/*
 * Binds the spouse's part of the form to the parent's record and tells whether an identity number
 * has been entered.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { AccountOpeningModel, TEXTS } from './account-opening.records';

/**
 * `as const` keeps each `member` a literal name, which lets `record[member]` be read as a text.
 */
const OTHER_NUMBERS = [
  { label: 'OLD_IC_PASS_NO', member: 'spouseOldNRIC' },
  { label: 'ARMY_ID', member: 'spouseArmyId' },
  { label: 'POLICE_ID', member: 'spousePoliceId' },
] as const;

/** Section D: the applicant's spouse, who needs one of four identity numbers. */
@Component({
  selector: 'kx-applicant-spouse',
  imports: [FORM_KIT, OtherPhonesComponent, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './applicant-spouse.component.html',
})
export class ApplicantSpouseComponent {
  readonly record = input.required<AccountOpeningModel>();

  protected readonly texts = TEXTS;
  protected readonly otherNumbers = OTHER_NUMBERS;

  /**
   * One number is enough. With no spouseNRIC, a spouseArmyId of 'T12' gives true, while one of
   * blanks alone is trimmed to nothing and doesn't count.
   */
  protected hasNumber(): boolean {
    const record = this.record();
    return !!record.spouseNRIC || OTHER_NUMBERS.some(({ member }) => record[member]?.trim());
  }
}
