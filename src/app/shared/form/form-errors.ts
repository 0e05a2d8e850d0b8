import { NgForm, NgModelGroup } from '@angular/forms';

const INVALID = '.ng-invalid:not(form, kx-form-section, [ngModelGroup])';
const FOCUSABLE = ':is(input, textarea, button):enabled';

/** Makes every field of a form, or of one of its sections, say what is wrong with it. */
export function validateFormErrors({ control }: NgForm | NgModelGroup): void {
  control.markAllAsTouched();
}

/** Takes the user to the first field inside an element that is wrong or missing, and gives that field. */
export function scrollToFirstInvalidControl(within: Element): HTMLElement | undefined {
  const control = within.querySelector<HTMLElement>(INVALID);
  if (!control) return undefined;
  const box = control.matches(FOCUSABLE) ? control : control.querySelector<HTMLElement>(FOCUSABLE);
  box?.focus({ preventScroll: true });
  (control.closest('kx-labelled') ?? control).scrollIntoView({ block: 'start' });
  return control;
}
