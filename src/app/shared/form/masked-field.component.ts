import {
  Component,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  model,
  viewChild,
} from '@angular/core';
import { mask, maskEmail } from '../text/format';
import { JOINS_FORM } from './record-field';
import { RestrictInputDirective } from './restrict-input.directive';
import { TEXT_FIELD_IMPORTS, TextFieldComponent } from './text-field.component';
import { selectAll } from './typed-text';

/**
 * A number or an e-mail address that the server knows: it is shown masked, and sent whole, until the user edits it.
 * Nobody can correct what he can't read: the first edit takes the place of all of it.
 */
@Component({
  selector: 'kx-masked-field',
  imports: [TEXT_FIELD_IMPORTS],
  viewProviders: [JOINS_FORM],
  host: {
    '(beforeinput)': 'replaceMask($event)',
    // Pasted back, its few digits would count.
    '(cut)': 'isMasked() && $event.preventDefault()',
    '(focusin)': 'enter($event)',
    '(click)': 'enter($event)',
  },
  templateUrl: './text-field.component.html',
})
export class MaskedFieldComponent<R extends object> extends TextFieldComponent<R> {
  /** The value is the user's own, and shown as it is. The flow keeps this for Back, and lowers it to mask again. */
  readonly edited = model.required<boolean>();
  /** How many of a number's last digits are stars. */
  readonly hides = input(4);
  /** Deleting empties the box alone; the record has the old text until a new one is typed. */
  readonly keepsRecord = input(false, { transform: booleanAttribute });

  /** A masked address is none. */
  protected override readonly isChecked = this.edited;
  private readonly isEmptied = linkedSignal({
    source: () => [this.record(), this.edited()],
    computation: () => false,
  });

  protected readonly isMasked = computed(
    () => !!this.value() && !this.edited() && !this.isEmptied(),
  );
  private readonly typed = viewChild.required(RestrictInputDirective);

  protected override shown(): unknown {
    const value = this.value() as string | null | undefined;
    if (this.edited()) return value;
    if (this.isEmptied()) return '';
    return value && (this.isEmail() ? maskEmail(value) : mask(value, this.hides()));
  }

  protected enter({ target }: Event): void {
    const { box } = this.typed();
    if (target === box && this.isMasked()) selectAll(box);
  }

  /** Wherever the caret stands. Enter comes as an edit too. */
  protected replaceMask(edit: InputEvent): void {
    if (!this.isMasked() || /^history|LineBreak$/.test(edit.inputType)) return;
    edit.preventDefault();
    this.typed().retype(edit.data, !edit.cancelable);
  }

  protected override write(text: string): void {
    const isEdit = !!this.model()?.dirty;
    const isEmptied = isEdit && !text && this.isMasked();
    this.isEmptied.set(isEmptied);
    if (isEmptied && this.keepsRecord()) return;
    if (isEdit && !isEmptied) this.edited.set(true);
    super.write(text);
  }
}
