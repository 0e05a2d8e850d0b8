import { DestroyRef, Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';

/** What the user must do with a complete form before he can send it, such as asking for a TAC. */
export interface EarlierStep {
  /** Key of the main button's words until then. With null it keeps its own and is grey: `run` tells why. */
  label: string | null;
  run: () => void;
}

type Place = WritableSignal<Signal<EarlierStep | undefined> | undefined>;

const places = new WeakMap<NgForm, Place>();

function placeIn(form: NgForm): Place {
  const place: Place = places.get(form) ?? signal(undefined);
  places.set(form, place);
  return place;
}

/** Hands a step to the foot of the form around a component. Call it where the component is constructed. */
export function comesBeforeSending(step: Signal<EarlierStep | undefined>): void {
  const form = inject(NgForm, { optional: true });
  if (!form) return;
  const place = placeIn(form);
  place.set(step);
  inject(DestroyRef).onDestroy(() => place.set(undefined));
}

/** For the foot. */
export function stepBefore(form: NgForm | null): Signal<EarlierStep | undefined> {
  const place = form && placeIn(form);
  return computed(() => place?.()?.());
}
