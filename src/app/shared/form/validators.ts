import { Directive, OnChanges, booleanAttribute, forwardRef, input } from '@angular/core';
import {
  AbstractControl,
  NG_VALIDATORS,
  ValidationErrors,
  Validator,
  ValidatorFn,
} from '@angular/forms';

const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/i;

/** A check that goes by its attribute's value: bare or true is on, false or unset is off. */
@Directive()
abstract class SwitchedValidator implements OnChanges {
  private checkAgain: () => void = () => undefined;

  ngOnChanges(): void {
    this.checkAgain();
  }

  registerOnValidatorChange(checkAgain: () => void): void {
    this.checkAgain = checkAgain;
  }
}

/** Checks the form of an e-mail address and cuts the blanks around it. An untouched field stays untouched. */
@Directive({
  selector: '[appEmailValidator]',
  providers: [
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => EmailValidatorDirective), multi: true },
  ],
})
export class EmailValidatorDirective extends SwitchedValidator implements Validator {
  readonly appEmailValidator = input(false, { transform: booleanAttribute });

  validate(control: AbstractControl<string | null | undefined>): ValidationErrors | null {
    const { value } = control;
    if (!value || !this.appEmailValidator()) return null;
    const trimmed = value.trim();
    if (trimmed !== value) control.setValue(trimmed);
    return !trimmed || EMAIL.test(trimmed) ? null : { appEmailValidator: true };
  }
}

/** Refuses a text that is made of blanks only. */
@Directive({
  selector: '[appNameValidator]',
  providers: [
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => NameValidatorDirective), multi: true },
  ],
})
export class NameValidatorDirective extends SwitchedValidator implements Validator {
  readonly appNameValidator = input(false, { transform: booleanAttribute });

  validate({ value }: AbstractControl<unknown>): ValidationErrors | null {
    const isBlank = typeof value === 'string' && value && !value.trim();
    return isBlank && this.appNameValidator() ? { appNameValidator: true } : null;
  }
}

/** Cuts the blanks around a text that begins with one. What is left is checked like any other. */
@Directive({
  selector: '[appNoSpaceAtStart]',
  providers: [
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => NoSpaceAtStartDirective), multi: true },
  ],
})
export class NoSpaceAtStartDirective extends SwitchedValidator implements Validator {
  readonly appNoSpaceAtStart = input(false, { transform: booleanAttribute });

  validate(control: AbstractControl<unknown>): ValidationErrors | null {
    const { value } = control;
    if (!this.appNoSpaceAtStart() || typeof value !== 'string' || !value.startsWith(' '))
      return null;
    control.setValue(value.trim());
    return control.errors;
  }
}

/** A rule that looks at more than its own field. Whoever changes what it looks at has the field checked again. */
@Directive({
  selector: '[kxRule]',
  providers: [
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => RuleDirective), multi: true },
  ],
})
export class RuleDirective extends SwitchedValidator implements Validator {
  readonly kxRule = input.required<ValidatorFn>();

  validate(control: AbstractControl): ValidationErrors | null {
    return this.kxRule()(control);
  }
}
