import { WritableSignal, linkedSignal } from '@angular/core';

/** A choice, or what was found by it, that is emptied whenever the choice before it changes. */
export const choiceAfter = <T>(source: () => unknown): WritableSignal<T | null> =>
  linkedSignal({ source, computation: (): T | null => null });
