import { Component, Signal, booleanAttribute, computed, input, signal } from '@angular/core';
import { FormsModule, ValidatorFn, Validators } from '@angular/forms';
import { FieldMessages } from './fault-texts';
import { FieldFrameComponent } from './field-frame.component';
import { KEEP } from './patterns';
import { JOINS_FORM, RecordField } from './record-field';
import { RestrictInputDirective } from './restrict-input.directive';
import {
  EmailValidatorDirective,
  NameValidatorDirective,
  NoSpaceAtStartDirective,
  RuleDirective,
} from './validators';

/** "number" and "tel" take digits only and bring up their keys, "tel" turns +60 into 0; "email" is checked as an address. */
export type TextKind = 'text' | 'email' | 'tel' | 'number';

const INPUT_MODES = { text: null, email: 'email', tel: 'tel', number: 'numeric' } as const;
const KEPT = { text: undefined, email: 'email', tel: 'digits', number: 'digits' } as const;

export const TEXT_FIELD_IMPORTS = [
  EmailValidatorDirective,
  FormsModule,
  FieldFrameComponent,
  NameValidatorDirective,
  NoSpaceAtStartDirective,
  RestrictInputDirective,
  RuleDirective,
] as const;

/** One line of text. Blanks alone don't fill a required one. */
@Component({
  selector: 'kx-text-field',
  imports: [TEXT_FIELD_IMPORTS],
  viewProviders: [JOINS_FORM],
  templateUrl: './text-field.component.html',
})
export class TextFieldComponent<R extends object> extends RecordField<R, string> {
  readonly kind = input<TextKind>();
  /** The characters that can be typed or pasted. */
  readonly keep = input<keyof typeof KEEP>();
  readonly min = input<number>();
  readonly max = input<number>();
  /** The one length that it may have: "must be 12 digits". A `min` or `max` takes its place. */
  readonly exactly = input<number>();
  /** The number of any identity document: a MyKad loses the dashes and blanks that stand on the card. */
  readonly identity = input(false, { transform: booleanAttribute });
  /** Of the whole value. */
  readonly pattern = input<string>();
  readonly capitals = input(false, { transform: booleanAttribute });
  /** The quotes that phone keyboards write become apostrophes, even if `keep` takes them. */
  readonly straightQuotes = input(false, { transform: booleanAttribute });
  /** A blank at the start is cut. */
  readonly noSpaceAtStart = input(false, { transform: booleanAttribute });
  /** Blanks alone are a fault with a message of its own, also in an optional field. */
  readonly notBlank = input(false, { transform: booleanAttribute });

  protected readonly isEmail = computed(() => this.kind() === 'email');
  /** Whether the form of the text is looked at. */
  protected readonly isChecked: Signal<boolean> = signal(true);
  protected readonly inputMode = computed(() => INPUT_MODES[this.kind() ?? 'text']);
  protected readonly emptyText = computed(() => this.asking('PLEASE_ENTER'));
  protected readonly kept = computed(() => {
    const keep = this.keep() ?? KEPT[this.kind() ?? 'text'];
    return keep && KEEP[keep];
  });
  protected readonly lengths = computed(() => {
    const [min, max, exactly] = [this.min(), this.max(), this.exactly()];
    const isExact = min === undefined && max === undefined;
    return isExact ? { min: exactly, max: exactly, isExact: !!exactly } : { min, max };
  });
  /** In the place of `maxlength`, which would cut what comes in one piece, and of `pattern`: an empty one fits no text. */
  protected readonly rule = computed(() => {
    const pattern = this.isChecked() && this.pattern();
    return Validators.compose([
      Validators.maxLength(this.lengths().max ?? Infinity),
      Validators.pattern(pattern ? `(?:${pattern})` : ''),
    ]) as ValidatorFn;
  });
  protected override readonly ownMessages = computed((): FieldMessages => ({
    ...(!this.notBlank() && { appNameValidator: 'IS_REQUIRED' }),
    ...(this.lengths().isExact && {
      minlength: 'MUST_BE_DIGITS_LENGTH_2',
      maxlength: this.messages()?.['minlength'] ?? 'MUST_BE_DIGITS_LENGTH_2',
    }),
  }));
}
