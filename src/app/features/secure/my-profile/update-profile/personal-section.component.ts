import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import {
  GENDER_ROW,
  HANDPHONE_ROW,
  IDENTITY_ROWS,
  MOTHER_ROW,
} from '@shared/particulars/particulars-rows';
import { FormPart } from './form-part';
import { Ticks, checkMaritalStatus } from './update-profile-form';

/** Section A: who he is, and where he is reached. */
@Component({
  selector: 'kx-personal-section',
  imports: [FORM_KIT, OtherPhonesComponent, RowsComponent],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './personal-section.component.html',
})
export class PersonalSectionComponent extends FormPart {
  readonly ticks = input.required<Ticks>();

  protected readonly rows = {
    identity: IDENTITY_ROWS,
    mother: [MOTHER_ROW],
    handphone: [HANDPHONE_ROW],
    gender: [GENDER_ROW],
  };

  /** Each status has its own relationship; a new one begins with the usual. */
  protected presetRelationship(): void {
    if (!this.record().relationship) checkMaritalStatus(this.record());
  }
}
