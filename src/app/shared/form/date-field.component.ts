/*
 * Joins the calendar box to a record and a form: the inherited `shown` supplies its value and a
 * pick comes back through `write`. The limits are only passed on; the calendar box itself turns
 * down a day outside them.
 */
import { Component, computed, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DatepickerComponent } from './datepicker.component';
import { FieldFrameComponent } from './field-frame.component';
import { JOINS_FORM, RecordField } from './record-field';

/** A day from the phone's calendar. The record gets that day of the fund. */
@Component({
  selector: 'kx-date-field',
  imports: [DatepickerComponent, FormsModule, FieldFrameComponent],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this">
      <kx-datepicker
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        [required]="required()"
        [minDate]="minDate()"
        [maxDate]="maxDate()"
        [placeholder]="emptyText()"
      />
    </kx-field-frame>
  `,
})
export class DateFieldComponent<R extends object> extends RecordField<R, Date | null> {
  /**
   * Null or nothing leaves this side to the calendar box's own bound, nine years from the current
   * one.
   */
  readonly minDate = input<Date | null>();
  readonly maxDate = input<Date | null>();

  /**
   * Stands in the box only while there is no date to show.
   */
  protected readonly emptyText = computed(() => this.asking('PLEASE_SELECT'));
}
