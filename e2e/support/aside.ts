import type { Page } from '@playwright/test';

/** The user leaves the app for something else, and finds it again after so many minutes. No timer has run meanwhile. */
export const leaveFor = (page: Page, minutes: number): Promise<void> =>
  page.evaluate((time) => {
    const show = (isShown: boolean) => {
      Object.defineProperty(document, 'hidden', { value: !isShown, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    show(false);
    const now = Date.now.bind(Date);
    Date.now = () => now() + time;
    show(true);
  }, minutes * 60_000);
