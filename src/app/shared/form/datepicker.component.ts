import { Component, computed, forwardRef, input, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { formatDate } from '@core/text/dates';
import { IconComponent } from '../icon.component';

const dayOf = (date: Date | null | undefined): string =>
  date && !Number.isNaN(date.getTime()) ? formatDate(date, 'yyyy-MM-dd') : '';

/**
 * A date that is picked, not typed: the phone's own calendar, under a text in the app's form. The value is the
 * start of that day. Works with `ngModel`.
 */
@Component({
  selector: 'kx-datepicker',
  imports: [IconComponent],
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DatepickerComponent), multi: true },
  ],
  template: `
    <div class="control" aria-hidden="true">
      <span [class.empty]="!date()">{{ shown() || placeholder() }}</span>
      <kx-icon name="calendar" />
    </div>
    <input
      #field
      type="date"
      [value]="day()"
      [min]="earliest()"
      [max]="latest()"
      [disabled]="isDisabled()"
      (click)="field.showPicker()"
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
      color: #66746f;
    }

    input {
      position: absolute;
      inset: 0;
      height: 100%;
      opacity: 0;
    }

    :host:focus-within .control {
      border-color: var(--brand);
      outline: 3px solid var(--brand-tint);
    }
  `,
})
export class DatepickerComponent implements ControlValueAccessor {
  readonly minDate = input<Date | null>();
  readonly maxDate = input<Date | null>();
  readonly placeholder = input('');

  protected readonly date = signal<Date | null>(null);
  protected readonly isDisabled = signal(false);
  protected readonly day = computed(() => dayOf(this.date()));
  protected readonly shown = computed(() => {
    const date = this.date();
    return date ? formatDate(date, 'dd MMM yyyy') : '';
  });
  private readonly year = new Date().getFullYear();
  protected readonly earliest = computed(() => dayOf(this.minDate()) || `${this.year - 9}-01-01`);
  protected readonly latest = computed(() => dayOf(this.maxDate()) || `${this.year + 9}-12-31`);

  private changed: (date: Date | null) => void = () => undefined;
  protected touched: () => void = () => undefined;

  writeValue(date: Date | null | undefined): void {
    this.date.set(date ?? null);
  }

  registerOnChange(changed: (date: Date | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.isDisabled.set(disabled);
  }

  protected pick(field: HTMLInputElement): void {
    const day = field.value;
    // The iPhone's calendar offers every day, whatever the limits.
    if (day && (day < this.earliest() || day > this.latest())) {
      field.value = this.day();
      return;
    }
    const [year, month, date] = day.split('-').map(Number);
    const picked = day ? new Date(year, month - 1, date) : null;
    this.date.set(picked);
    this.changed(picked);
  }

  /** Typed digits would pass through dates that nobody meant. */
  protected keepKeyboardOut(event: KeyboardEvent): void {
    if (event.key === 'Tab') return;
    event.preventDefault();
    if (event.key === 'Enter' || event.key === ' ') (event.target as HTMLInputElement).showPicker();
  }
}
