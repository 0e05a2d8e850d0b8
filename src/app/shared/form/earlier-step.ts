import { DestroyRef, Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';

/** What the user must do before he can send a form, such as looking somebody up or asking for a TAC. */
export interface EarlierStep {
  /** Key of the main button's words until then. With null it keeps its own and is grey: `run` tells why. */
  label: string | null;
  run: () => void;
  /** Given by a step that doesn't wait for the rest of the form, but only for boxes of its own. */
  isReady?: boolean;
}

type Step = Signal<EarlierStep | undefined>;

const steps = new WeakMap<NgForm, WritableSignal<readonly Step[]>>();

function stepsOf(form: NgForm): WritableSignal<readonly Step[]> {
  const list = steps.get(form) ?? signal<readonly Step[]>([]);
  steps.set(form, list);
  return list;
}

/** Hands a step to the foot of the form around a component. Call it where the component is constructed. */
export function comesBeforeSending(step: Step): void {
  const form = inject(NgForm, { optional: true });
  if (!form) return;
  const list = stepsOf(form);
  list.update((all) => [...all, step]);
  inject(DestroyRef).onDestroy(() => list.update((all) => all.filter((one) => one !== step)));
}

/** For the foot: the first step that is still to be done. */
export function stepBefore(form: NgForm | null): Step {
  const list = form && stepsOf(form);
  return computed(() => {
    for (const step of list?.() ?? []) if (step()) return step();
    return undefined;
  });
}
