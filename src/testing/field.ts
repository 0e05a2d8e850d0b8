import { Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule, NgForm } from '@angular/forms';
import { ShownFieldsDirective } from '@shared/form/kept-entries';

let pages = 0;

/**
 * Shows a control in a form, as a screen would. Its markup binds it to `record.value` under the name "value" and
 * may use the given members.
 */
export async function showField(
  markup: string,
  imports: Type<unknown>[],
  members: Record<string, unknown> = {},
) {
  const record: { value?: unknown } = {};
  class Page {
    constructor() {
      Object.assign(this, { record, ...members });
    }
  }
  const template = `<form>${markup}</form>`;
  const selector = `kx-page-${pages++}`;
  const fixture = TestBed.createComponent(
    Component({ selector, template, imports: [FormsModule, ShownFieldsDirective, ...imports] })(
      Page,
    ) as Type<Page>,
  );
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const form = fixture.debugElement.children[0].injector.get(NgForm);
  return {
    page,
    form,
    /** What the form would send. */
    record,
    input: page.querySelector('input') as HTMLInputElement,
    faults: () => Object.keys(form.controls['value'].errors ?? {}),
    redraw: () => fixture.whenStable(),
  };
}

/** Leaves a field with this text, as a key press does, with the caret behind the new character. */
export function typeInto(field: HTMLInputElement, text: string, caret = text.length): void {
  if (!announce(field)) return;
  field.value = text;
  if (field.selectionStart !== null) field.setSelectionRange(caret, caret);
  tell(field);
}

/** False where the field refuses it. */
const announce = (field: HTMLInputElement, data?: string, isComposing = false) =>
  field.dispatchEvent(
    new InputEvent('beforeinput', {
      data,
      inputType: isComposing ? 'insertCompositionText' : 'insertText',
      bubbles: true,
      cancelable: !isComposing,
    }),
  );
const tell = (field: HTMLInputElement) =>
  field.dispatchEvent(new Event('input', { bubbles: true }));

/** Puts a text at the caret, in the place of what is selected. */
function insert(field: HTMLInputElement, text: string): void {
  if (!announce(field, text)) return;
  field.setRangeText(text, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
  tell(field);
}

/** How a text gets into a field, at its caret. */
export const WAYS: Record<string, (field: HTMLInputElement, text: string) => void> = {
  'key by key': (field, text) => {
    for (const key of text) insert(field, key);
  },
  'in one piece': insert,
  /** The keyboard writes the whole word anew with every key. */
  composed: (field, text) => {
    let start: number | undefined;
    for (let length = 1; length <= text.length; length++) {
      const word = text.slice(0, length);
      field.dispatchEvent(new Event('compositionupdate', { bubbles: true }));
      announce(field, word, true);
      start ??= field.selectionStart ?? 0;
      field.setRangeText(word, start, field.selectionEnd ?? 0, 'end');
      tell(field);
    }
    field.dispatchEvent(new Event('compositionend', { bubbles: true }));
  },
};

/** Shows a form and acts on it as a user does. Fields are found by the start of their label; `nth` tells twins apart. */
export async function showForm<C>(component: Type<C>) {
  const fixture = TestBed.createComponent(component);
  const page = fixture.nativeElement as HTMLElement;
  const redraw = async () => {
    // A field catches up with its record a moment after it was written to.
    await Promise.resolve();
    await fixture.whenStable();
  };
  const all = <E extends HTMLElement>(selector: string, within = page) =>
    Array.from(within.querySelectorAll<E>(selector));
  const byText = (selector: string, text: string, within = page, nth = 0) =>
    all(selector, within).filter(({ textContent }) => textContent.trim().startsWith(text))[nth];
  const field = (label: string, nth = 0) => byText('.field', label, page, nth);
  const box = (label: string, nth = 0) => all<HTMLInputElement>('input', field(label, nth))[0];
  const tap = async (text: string, within = page) => {
    byText('button, label', text, within).click();
    await redraw();
  };
  await redraw();
  return {
    screen: fixture.componentInstance,
    page,
    redraw,
    field,
    box,
    tap,
    type: async (label: string, text: string) => {
      typeInto(box(label), text);
      await redraw();
    },
    choose: async (label: string, entry: string) => {
      all('button', field(label))[0].click();
      await redraw();
      await tap(entry, all('[role=listbox]')[0]);
    },
    chosen: (label: string) =>
      all('button', field(label))[0].textContent.replace(/\s+/g, ' ').trim(),
    messages: (label?: string) =>
      all('.messages p', label ? field(label) : page).map(({ textContent }) =>
        textContent.replace('COMMON.VALIDATION.', ''),
      ),
    canGoOn: () => !page.querySelector('kx-form-foot [aria-disabled]'),
  };
}
