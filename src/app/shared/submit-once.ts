import { Signal, signal } from '@angular/core';

export interface SubmitOnce<A extends unknown[]> {
  (...args: A): Promise<void>;
  /** True while it runs. */
  readonly busy: Signal<boolean>;
}

/**
 * Wraps what a submit button does: a second tap while it runs does nothing, and its end, a failure too, frees
 * the button again.
 */
export function submitOnce<A extends unknown[]>(
  run: (...args: A) => Promise<unknown>,
): SubmitOnce<A> {
  const busy = signal(false);
  const submit = async (...args: A): Promise<void> => {
    if (busy()) return;
    busy.set(true);
    try {
      await run(...args);
    } finally {
      busy.set(false);
    }
  };
  return Object.assign(submit, { busy: busy.asReadonly() });
}
