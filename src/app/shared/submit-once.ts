export type SubmitOnce<A extends unknown[]> = (...args: A) => Promise<void>;

/**
 * Wraps what a submit button does: a second tap while it runs does nothing, and its end, a failure too, frees
 * the button again.
 */
export function submitOnce<A extends unknown[]>(
  run: (...args: A) => Promise<unknown>,
): SubmitOnce<A> {
  let isBusy = false;
  return async (...args) => {
    if (isBusy) return;
    isBusy = true;
    try {
      await run(...args);
    } finally {
      isBusy = false;
    }
  };
}
