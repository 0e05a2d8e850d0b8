/*
 * Binds the applicant's part of the form to the record, flags, lists and branches that its parent
 * hands in. It works on the parent's own objects and keeps no copy, so a new marital status is
 * written straight into them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BranchesByState } from '@core/tables/models';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { isMarried } from '@shared/particulars/particulars-rules';
import { populateRelationship } from './account-opening-form';
import { IDENTITY_ROWS } from './account-opening-rows';
import {
  AccountOpeningModel,
  AccountOpeningSelectModel,
  OpeningFlags,
  TEXTS,
} from './account-opening.records';

/** Section A: who he is, where he is reached, and at which branch he wants his account. */
@Component({
  selector: 'kx-applicant-section',
  imports: [FORM_KIT, OtherPhonesComponent, RowsComponent],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './applicant-section.component.html',
})
export class ApplicantSectionComponent {
  readonly record = input.required<AccountOpeningModel>();
  readonly flags = input.required<OpeningFlags>();
  /**
   * Required although it may be undefined: the parent has to bind it even while there are no lists
   * yet.
   */
  readonly lists = input.required<AccountOpeningSelectModel | undefined>();
  readonly branches = input.required<BranchesByState | undefined>();

  protected readonly texts = TEXTS;
  protected readonly identityRows = IDENTITY_ROWS;
  /**
   * The template reaches only members of the class, hence this field for an imported function.
   */
  protected readonly populateRelationship = populateRelationship;

  /**
   * Works the flag out anew from the record instead of toggling it, so a change away from married
   * takes it back too.
   */
  protected checkMaritalStatus(): void {
    this.flags().isMarried = isMarried(this.record().maritalStatus);
    populateRelationship(this.record());
  }
}
