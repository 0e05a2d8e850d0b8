import { NgForm } from '@angular/forms';

/** Makes every field of a form say what is wrong with it. */
export function validateFormErrors(form: NgForm): void {
  form.control.markAllAsTouched();
}

/** Brings a field to the top of the window, with its label, and gives it the focus. */
export function goToField(field: HTMLElement): void {
  const focusable = ':is(input, textarea, button):enabled';
  const box = field.matches(focusable) ? field : field.querySelector<HTMLElement>(focusable);
  box?.focus({ preventScroll: true });
  (field.closest('.field') ?? field).scrollIntoView({ block: 'start' });
}

/** Takes the user to the first control inside an element that is wrong or missing, and gives that control. */
export function scrollToFirstInvalidControl(within: Element): HTMLElement | null {
  const control = within.querySelector<HTMLElement>('.ng-invalid:not(form)');
  if (control) goToField(control);
  return control;
}
