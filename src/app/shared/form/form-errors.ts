import { NgForm } from '@angular/forms';

/** Makes every field of a form say what is wrong with it. */
export function validateFormErrors(form: NgForm): void {
  form.control.markAllAsTouched();
}

/** Takes the user to a field, which gets the focus. */
export function goToField(field: HTMLElement): void {
  const focusable = ':is(input, textarea, button):enabled';
  const box = field.matches(focusable) ? field : field.querySelector<HTMLElement>(focusable);
  box?.focus({ preventScroll: true });
  scrollToField(field);
}

/**
 * Brings a field to the top of the window, with its label. Where the label is only spoken, the question stands somewhere
 * above: then as much of the section comes along as there is room for.
 */
export function scrollToField(field: HTMLElement): void {
  const shown = field.closest('.field') ?? field;
  const section =
    shown.querySelector('.visually-hidden') &&
    shown.closest('kx-form-section, :not(kx-form-section) > .card');
  (section ?? shown).scrollIntoView({ block: 'start' });
  shown.scrollIntoView({ block: 'nearest' });
}

/** For what comes above the box that has the focus, and would push it out of sight or under the main button. */
export function keepFocusInSight(): void {
  const focused = document.activeElement;
  if (focused?.closest('.field')) focused.scrollIntoView({ block: 'nearest' });
}

/** Takes the user to the first control inside an element that is wrong or missing, and gives that control. */
export function scrollToFirstInvalidControl(within: Element): HTMLElement | null {
  const control = within.querySelector<HTMLElement>('.ng-invalid:not(form)');
  if (control) goToField(control);
  return control;
}
