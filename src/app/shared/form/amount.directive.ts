import {
  Directive,
  ElementRef,
  booleanAttribute,
  effect,
  forwardRef,
  inject,
  input,
  untracked,
} from '@angular/core';
import {
  ControlValueAccessor,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ValidationErrors,
  Validator,
} from '@angular/forms';
import { decimals } from '../text/format';

/**
 * A typed amount in plain digits with a point, or nothing where its commas leave it in doubt. Before exactly three
 * digits a comma groups them; before one or two last digits it is the point, for which some number pads have no key.
 */
function understood(text: string): string | undefined {
  const [, whole, afterPoint, afterComma] =
    /^([1-9]\d*(?:,\d{3})+|\d*)(?:\.(\d*)|,(\d\d?))?$/.exec(text) ?? [];
  const fraction = afterPoint ?? afterComma;
  return whole?.replaceAll(',', '').concat(fraction ? `.${fraction}` : '');
}

/**
 * A box for an amount in ringgit. Its value is a number, or null while it holds none. Faults: `required`, `pattern`
 * (too many digits, a comma in doubt), `lowest`, `highest`.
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
    '[attr.aria-required]': 'mandatory() || null',
    '(blur)': 'leave()',
  },
})
export class AmountDirective implements ControlValueAccessor, Validator {
  /** Digits before the decimal point. */
  readonly digits = input(9);
  /** Takes no further digits, instead of calling them a fault. */
  readonly cut = input(false, { transform: booleanAttribute });
  readonly lowest = input<number>();
  readonly highest = input<number>();
  readonly emptyIsTooLow = input(false, { transform: booleanAttribute });
  /** In the place of `required`, which would call a box empty that holds an unreadable amount. */
  readonly mandatory = input(false, { transform: booleanAttribute });

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private changed: (value: number | null) => void = () => undefined;
  private limitsChanged: () => void = () => undefined;
  private touched: () => void = () => undefined;

  constructor() {
    effect(() => {
      this.lowest();
      this.highest();
      this.emptyIsTooLow();
      this.mandatory();
      this.digits();
      untracked(this.limitsChanged);
    });
  }

  writeValue(value: number | string | null | undefined): void {
    this.field.value = decimals(value);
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
    const text = understood(this.field.value);
    if (text === undefined) return { pattern: true };
    const amount = Number(text);
    const faults = {
      ...(!text && this.mandatory() && { required: true }),
      ...(this.isTooLong(text) && { pattern: true }),
      ...((text || this.emptyIsTooLow()) && amount < (this.lowest() ?? 0) && { lowest: true }),
      ...(text && amount > (this.highest() ?? Infinity) && { highest: true }),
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
    const text = understood(kept);
    this.changed(text ? Number(text) : null);
  }

  /** Shows the amount as it was understood. */
  protected leave(): void {
    const text = understood(this.field.value);
    if (text !== undefined && !this.isTooLong(text)) this.writeValue(text && Number(text));
    this.touched();
  }

  private isTooLong(text: string): boolean {
    const [whole, fraction = ''] = text.split('.');
    return whole.length > this.digits() || fraction.length > 2;
  }

  /** Digits, commas and one point. Digits around a comma are never cut: that could change what it means. */
  private keep(text: string): string {
    const [whole, ...rest] = text.replace(/[^.,\d]/g, '').split('.');
    const fraction = rest.join('');
    const cuts = this.cut() && !text.includes(',');
    const [wholeLength, fractionLength] = cuts ? [this.digits(), 2] : [Infinity, Infinity];
    return (
      whole.slice(0, wholeLength) + (rest.length ? `.${fraction.slice(0, fractionLength)}` : '')
    );
  }
}
