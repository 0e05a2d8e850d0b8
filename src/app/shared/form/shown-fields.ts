import { DestroyRef, inject } from '@angular/core';
import { NgForm } from '@angular/forms';

interface ShownField {
  readonly record: () => object;
  readonly member: () => string;
  /** Takes what it holds out of the record. */
  forget(): void;
}

interface Fields {
  shown: Set<ShownField>;
  /** Another choice has taken them off the screen. */
  gone: Set<ShownField>;
}

const forms = new WeakMap<NgForm, Fields>();

/** Call it where the field is constructed. */
export function noteShownField(field: ShownField): void {
  const form = inject(NgForm, { optional: true });
  if (!form) return;
  const fields = forms.get(form) ?? { shown: new Set(), gone: new Set() };
  forms.set(form, fields);
  fields.shown.add(field);
  inject(DestroyRef).onDestroy(() => {
    fields.shown.delete(field);
    fields.gone.add(field);
  });
}

/**
 * What the user has typed or chosen and no longer sees is not sent. It waits until he goes on, since he may only have
 * mistapped. Another field may show the same member.
 */
export function forgetUnseen(form: NgForm): void {
  const { shown, gone } = forms.get(form) ?? { shown: new Set(), gone: new Set() };
  for (const field of gone) {
    const isShown = [...shown].some(
      (other) => other.record() === field.record() && other.member() === field.member(),
    );
    if (!isShown) field.forget();
  }
  gone.clear();
}
