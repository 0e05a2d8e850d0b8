import type { Page } from '@playwright/test';

/**
 * The user leaves the app for something else, and finds it again after so many minutes. No timer runs meanwhile, except
 * for so many milliseconds that the phone stays `awake`.
 */
export const leaveFor = (page: Page, minutes: number, awake = 0): Promise<void> =>
  page.evaluate(
    async ([time, awake]) => {
      const show = (isShown: boolean) => {
        Object.defineProperty(document, 'hidden', { value: !isShown, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      };
      show(false);
      const now = Date.now.bind(Date);
      Date.now = () => now() + time;
      if (awake) await new Promise((resolve) => setTimeout(resolve, awake));
      show(true);
    },
    [minutes * 60_000, awake],
  );
