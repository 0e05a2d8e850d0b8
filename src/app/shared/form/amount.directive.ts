import { Directive, booleanAttribute, effect, forwardRef, input, untracked } from '@angular/core';
import { NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';
import { decimals } from '../text/format';
import { TypedText } from './typed-text';
import { worksWithNgModel } from './value-accessor';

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
    worksWithNgModel(() => AmountDirective),
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => AmountDirective), multi: true },
  ],
  host: {
    inputmode: 'decimal',
    autocomplete: 'off',
    placeholder: '0.00',
    '[attr.aria-required]': 'mandatory() || null',
  },
})
export class AmountDirective extends TypedText<number | null> implements Validator {
  /** Digits before the decimal point. */
  readonly digits = input(9);
  /** A full one takes no further key. Otherwise, as with a text in one piece, it is a fault. */
  readonly cut = input(false, { transform: booleanAttribute });
  readonly lowest = input<number>();
  readonly highest = input<number>();
  readonly emptyIsTooLow = input(false, { transform: booleanAttribute });
  /** In the place of `required`, which would call a box empty that holds an unreadable amount. */
  readonly mandatory = input(false, { transform: booleanAttribute });

  private limitsChanged: () => void = () => undefined;

  constructor() {
    super();
    effect(() => {
      this.lowest();
      this.highest();
      this.emptyIsTooLow();
      this.mandatory();
      this.digits();
      untracked(this.limitsChanged);
    });
  }

  override writeValue(value: number | string | null | undefined): void {
    super.writeValue(decimals(value));
  }

  registerOnValidatorChange(changed: () => void): void {
    this.limitsChanged = changed;
  }

  validate(): ValidationErrors | null {
    const text = understood(this.text);
    if (text === undefined || this.isTooLong(text)) return { pattern: true };
    const amount = Number(text);
    const isTooLow = (text || this.emptyIsTooLow()) && amount < (this.lowest() ?? 0);
    const faults = {
      ...(!text && this.mandatory() && { required: true }),
      ...(isTooLow && { lowest: true }),
      ...(text && !isTooLow && amount > (this.highest() ?? Infinity) && { highest: true }),
    };
    return Object.keys(faults).length ? faults : null;
  }

  protected override tell(typed: string): void {
    const text = understood(typed);
    this.changed(text ? Number(text) : null);
  }

  protected override meant(typed: string): string {
    const text = understood(typed);
    return text === undefined || this.isTooLong(text) ? typed : decimals(text && Number(text));
  }

  private isTooLong(text: string): boolean {
    const [whole, fraction = ''] = text.split('.');
    return whole.length > this.digits() || fraction.length > 2;
  }

  /**
   * Digits, commas and one point. "RM30 for 2 of us", "10-20" or "Yes, RM50" is no amount, and stands there whole;
   * "1, 000.00" is one.
   */
  protected override clean(text: string): string {
    if (/[\d.,](?!, \d{3}\.)(\D{2,}|[^\w\s.,])\d/.test(text)) return text;
    const [whole, ...rest] = text.replace(/[^.,\d]/g, '').split('.');
    return whole + (rest.length ? `.${rest.join('')}` : '');
  }

  protected override hasRoomFor(typed: string): boolean {
    return !this.cut() || !this.isTooLong(understood(typed) ?? '');
  }
}
