import { Component, booleanAttribute, computed, input } from '@angular/core';
import { formatDate, readDate, yearOf } from '@core/text/dates';
import { IconComponent } from '../icon.component';
import { ValueAccessor, worksWithNgModel } from './value-accessor';

const dayOf = (date: Date | null | undefined): string =>
  date && !Number.isNaN(date.getTime()) ? formatDate(date, 'yyyy-MM-dd') : '';

/**
 * A date that is picked, not typed: the phone's own calendar, under a text in the app's form. The value is that
 * day of the fund. Works with `ngModel`.
 */
@Component({
  selector: 'kx-datepicker',
  imports: [IconComponent],
  providers: [worksWithNgModel(() => DatepickerComponent)],
  template: `
    <div class="control" aria-hidden="true">
      <span [class.empty]="!value()">{{ shown() || placeholder() }}</span>
      <kx-icon name="calendar" />
    </div>
    <input
      #field
      type="date"
      [value]="day()"
      [min]="earliest()"
      [max]="latest()"
      [disabled]="isDisabled()"
      [attr.aria-required]="required() || null"
      (click)="open(field)"
      (keydown)="keepKeyboardOut($event)"
      (change)="pick(field)"
      (blur)="touched()"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .control {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    .empty {
      color: var(--ink-faint);
    }

    /* Its own text never shows, and other boxes that can't be changed do. */
    input:is(:enabled, :disabled) {
      position: absolute;
      inset: 0;
      height: 100%;
      opacity: 0;
    }

    /* On a desk each of these hidden parts would be a stop of its own for Tab. On the way back Chromium stops only at the
       calendar's button, so that goes only while the box itself has the focus. */
    input::-webkit-datetime-edit,
    input:focus::-webkit-calendar-picker-indicator {
      display: none;
    }

    :host:has([aria-invalid='true']) .control {
      border-color: var(--bad);
      background: var(--bad-tint);
    }

    :host:has(:disabled) .control {
      border-color: var(--line);
      background: var(--still);
    }

    :host:focus-within .control {
      outline: 3px solid var(--gold);
      outline-offset: 2px;
    }
  `,
})
export class DatepickerComponent extends ValueAccessor<Date> {
  readonly minDate = input<Date | null>();
  readonly maxDate = input<Date | null>();
  readonly placeholder = input('');
  readonly required = input(false, { transform: booleanAttribute });

  protected readonly day = computed(() => dayOf(this.value()));
  protected readonly shown = computed(() => {
    const date = this.value();
    return date ? formatDate(date, 'dd MMM yyyy') : '';
  });
  private readonly year = yearOf(new Date());
  protected readonly earliest = computed(() => dayOf(this.minDate()) || `${this.year - 9}-01-01`);
  protected readonly latest = computed(() => dayOf(this.maxDate()) || `${this.year + 9}-12-31`);

  /** No browser tells when its calendar closes without a pick, so the tap counts as the visit. */
  protected open(field: HTMLInputElement): void {
    this.touched();
    field.showPicker();
  }

  protected pick(field: HTMLInputElement): void {
    const day = field.value;
    // The iPhone's calendar offers every day, whatever the limits.
    if (day && (day < this.earliest() || day > this.latest())) {
      field.value = this.day();
      return;
    }
    this.set(day ? readDate(day) : null);
  }

  /** Typed digits would pass through dates that nobody meant. */
  protected keepKeyboardOut(event: KeyboardEvent): void {
    if (event.key === 'Tab') return;
    event.preventDefault();
    if (event.repeat || (event.key !== 'Enter' && event.key !== ' ')) return;
    // Once the key is let go: in an open calendar it would go on and pick a day.
    const field = event.target as HTMLInputElement;
    field.addEventListener('keyup', () => this.open(field), { once: true });
  }
}
