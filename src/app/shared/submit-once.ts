import { inject } from '@angular/core';
import { PageHold } from '@core/popups/page-hold';

export type SubmitOnce<A extends unknown[]> = (...args: A) => Promise<void>;

/**
 * Wraps what a button does: a second tap while it runs does nothing, its calls hold the page, and its end, a failure
 * too, frees the button again. Call it where the component is constructed.
 */
export function submitOnce<A extends unknown[]>(
  run: (...args: A) => Promise<unknown>,
): SubmitOnce<A> {
  const page = inject(PageHold);
  let isBusy = false;
  return async (...args) => {
    if (isBusy) return;
    isBusy = true;
    try {
      await page.act(() => run(...args));
    } finally {
      isBusy = false;
    }
  };
}
