import { ChangeDetectionStrategy, Component, OnInit, inject, input } from '@angular/core';
import { FORM_KIT } from '@shared/form/form-kit';
import { RowsComponent } from '@shared/flow/rows.component';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import {
  GENDER_ROW,
  HANDPHONE_ROW,
  IDENTITY_ROWS,
  MOTHER_ROW,
} from '@shared/particulars/particulars-rows';
import { MyProfileService } from '../my-profile.service';
import { FormPart } from './form-part';
import { Ticks, asMailing, checkMaritalStatus } from './update-profile-form';

/** Section A: who he is, and where he is reached. */
@Component({
  selector: 'kx-personal-section',
  imports: [FORM_KIT, OtherPhonesComponent, RowsComponent],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './personal-section.component.html',
})
export class PersonalSectionComponent extends FormPart implements OnInit {
  protected readonly service = inject(MyProfileService);

  readonly ticks = input.required<Ticks>();

  protected readonly rows = {
    identity: IDENTITY_ROWS,
    mother: [MOTHER_ROW],
    handphone: [HANDPHONE_ROW],
    gender: [GENDER_ROW],
  };
  protected readonly checkMaritalStatus = checkMaritalStatus;

  ngOnInit(): void {
    if (!this.ticks().same) this.ticks().mailing = asMailing(this.record(), 'mailing');
  }

  protected toggleSame(same: boolean): void {
    Object.assign(
      this.record(),
      same ? asMailing(this.record(), 'permanent') : this.ticks().mailing,
    );
  }
}
