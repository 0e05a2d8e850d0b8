import type { Page } from '@playwright/test';

/**
 * What happens to the phone: the user leaves the app for something else, so many minutes pass, he comes back. The app's
 * timers run only between two calls.
 */
export const live = (page: Page, ...events: ('leave' | 'come back' | number)[]): Promise<void> =>
  page.evaluate((events) => {
    for (const event of events) {
      if (typeof event === 'number') {
        const now = Date.now.bind(Date);
        Date.now = () => now() + event * 60_000;
        continue;
      }
      Object.defineProperty(document, 'hidden', { value: event === 'leave', configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  }, events);

/** The user leaves the app and finds it again after so many minutes. */
export const leaveFor = (page: Page, minutes: number): Promise<void> =>
  live(page, 'leave', minutes, 'come back');

/** So many milliseconds pass while no timer runs, as on a phone that sleeps. Then the clock stands. */
export const sleep = async (page: Page, time: number): Promise<void> =>
  page.clock.setFixedTime((await page.evaluate(() => Date.now())) + time);
