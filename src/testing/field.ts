import { Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule, NgForm } from '@angular/forms';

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
    Component({ selector, template, imports: [FormsModule, ...imports] })(Page) as Type<Page>,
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
  field.value = text;
  if (field.selectionStart !== null) field.setSelectionRange(caret, caret);
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

/** Pastes a text; false when the field leaves it to the browser. */
export function pasteInto(field: HTMLInputElement, text: string): boolean {
  const clipboardData = { getData: () => text };
  return !field.dispatchEvent(
    Object.assign(new Event('paste', { bubbles: true, cancelable: true }), { clipboardData }),
  );
}
