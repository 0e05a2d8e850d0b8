import {
  Directive,
  ElementRef,
  booleanAttribute,
  effect,
  forwardRef,
  inject,
  input,
} from '@angular/core';
import {
  ControlValueAccessor,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ValidationErrors,
  Validator,
} from '@angular/forms';

/**
 * A box for an amount in ringgit. Its value is a number, or null once the user has emptied it. Faults: `pattern`
 * (more digits than allowed), `lowest`, `highest`.
 */
@Directive({
  selector: 'input[kxAmount]',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => AmountDirective), multi: true },
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => AmountDirective), multi: true },
  ],
  host: {
    inputmode: 'decimal',
    autocomplete: 'off',
    placeholder: '0.00',
    '(input)': 'read()',
    '(blur)': 'touched()',
  },
})
export class AmountDirective implements ControlValueAccessor, Validator {
  /** Digits before the decimal point. */
  readonly digits = input(9);
  /** Takes no further digits, instead of calling them a fault. */
  readonly cut = input(false, { transform: booleanAttribute });
  /** An empty box counts as too low. */
  readonly lowest = input<number>();
  readonly highest = input<number>();

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private changed: (value: number | null) => void = () => undefined;
  private limitsChanged: () => void = () => undefined;
  protected touched: () => void = () => undefined;

  constructor() {
    effect(() => {
      this.lowest();
      this.highest();
      this.limitsChanged();
    });
  }

  writeValue(value: number | string | null | undefined): void {
    this.field.value = value === null || value === undefined ? '' : String(value);
  }

  registerOnChange(changed: (value: number | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  registerOnValidatorChange(changed: () => void): void {
    this.limitsChanged = changed;
  }

  setDisabledState(disabled: boolean): void {
    this.field.disabled = disabled;
  }

  validate(): ValidationErrors | null {
    const text = this.field.value;
    const amount = Number(text);
    const [whole, fraction = ''] = text.split('.');
    const lowest = this.lowest() ?? -Infinity;
    const highest = this.highest() ?? Infinity;
    const faults = {
      ...((whole.length > this.digits() || fraction.length > 2) && { pattern: true }),
      ...(amount < lowest && { lowest: true }),
      ...(text && amount > highest && { highest: true }),
    };
    return Object.keys(faults).length ? faults : null;
  }

  protected read(): void {
    const { value, selectionStart } = this.field;
    const kept = this.keep(value);
    // Writing back an unchanged text would send the caret to its end.
    if (kept !== value) {
      const caret = this.keep(value.slice(0, selectionStart ?? 0)).length;
      this.field.value = kept;
      this.field.setSelectionRange(caret, caret);
    }
    this.changed(kept && kept !== '.' ? Number(kept) : null);
  }

  /** Digits and one decimal point. */
  private keep(text: string): string {
    const [whole, ...rest] = text.replace(/[^.\d]/g, '').split('.');
    const fraction = rest.join('');
    const [wholeLength, fractionLength] = this.cut() ? [this.digits(), 2] : [Infinity, Infinity];
    return (
      whole.slice(0, wholeLength) + (rest.length ? `.${fraction.slice(0, fractionLength)}` : '')
    );
  }
}
