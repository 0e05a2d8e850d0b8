import { Injectable, computed, signal, untracked } from '@angular/core';
import { NgForm } from '@angular/forms';

const INVALID = '.ng-invalid:not(form)';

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
  const control = within.querySelector<HTMLElement>(INVALID);
  if (control) goToField(control);
  return control;
}

/** The names of the sections inside an element that are not complete, from top to bottom. */
export const incompleteSections = (within: Element): string[] =>
  Array.from(within.querySelectorAll<HTMLElement>('[data-section]'))
    .filter((section) => section.querySelector(INVALID))
    .map(({ dataset }) => dataset.section ?? '');

interface SectionField {
  isValid(): boolean;
  touch(): void;
}

/** The fields that stand in a section; each adds itself. */
@Injectable()
export class SectionFields {
  readonly all = signal<readonly SectionField[]>([]);
  readonly areValid = computed(() => this.all().every((field) => field.isValid()));

  /** Gives what takes the field out again. */
  add(field: SectionField): () => void {
    // Fields come and go while a template is drawn.
    untracked(() => this.all.update((all) => [...all, field]));
    return () => untracked(() => this.all.update((all) => all.filter((other) => other !== field)));
  }
}
