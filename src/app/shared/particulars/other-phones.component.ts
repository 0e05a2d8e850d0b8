import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Member } from '../form/members';
import { TextFieldComponent } from '../form/text-field.component';
import { PARTICULARS } from './particulars.records';

/** The two optional numbers that follow a handphone's: at home and at the office. */
@Component({
  selector: 'kx-other-phones',
  imports: [TextFieldComponent],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { style: 'display: contents' },
  template: `
    @for (member of [house(), office()]; track member) {
      <kx-text-field
        label="{{ texts }}.{{ $first ? 'HOUSE_NO' : 'OFFICE_NO' }}"
        [record]="record()"
        [member]="member"
        kind="tel"
        [max]="15"
      />
    }
  `,
})
export class OtherPhonesComponent<R extends object> {
  readonly record = input.required<R>();
  readonly house = input.required<Member<R>>();
  readonly office = input.required<Member<R>>();

  protected readonly texts = PARTICULARS;
}
