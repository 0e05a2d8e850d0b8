import { Directive, Provider, Type, forwardRef, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

export const worksWithNgModel = (control: () => Type<unknown>): Provider => ({
  provide: NG_VALUE_ACCESSOR,
  useExisting: forwardRef(control),
  multi: true,
});

/** What `ngModel` needs of a control that is no native box. By itself it makes one control of several boxes. */
@Directive({
  selector: '[kxValue]',
  providers: [worksWithNgModel(() => ValueAccessor)],
})
export class ValueAccessor<T> implements ControlValueAccessor {
  protected readonly value = signal<T | null>(null);
  protected readonly isDisabled = signal(false);
  private changed: (value: T | null) => void = () => undefined;
  /** The user has been here. */
  touched: () => void = () => undefined;

  /** What the user chose. */
  set(value: T | null): void {
    this.value.set(value);
    this.changed(value);
  }

  writeValue(value: T | null | undefined): void {
    this.value.set(value ?? null);
  }

  registerOnChange(changed: (value: T | null) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.isDisabled.set(disabled);
  }
}
