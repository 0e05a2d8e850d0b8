import { inject } from '@angular/core';
import { PageHold } from '@core/taps/page-hold';

export type Tap<A extends unknown[]> = (...args: A) => Promise<void>;

/**
 * What a tap does. Its calls hold the page until it has ended, and a second tap meanwhile does nothing; a failure frees
 * the button too. What a screen loads when it opens is no tap: that is an `Opening`. Call it where the component is
 * constructed.
 */
export function onTap<A extends unknown[]>(run: (...args: A) => Promise<unknown>): Tap<A> {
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
