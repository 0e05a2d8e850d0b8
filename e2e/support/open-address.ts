import type { Page } from '@playwright/test';

/** Opens a page of the app that no other page leads to. */
export const openAddress = (page: Page, address: string): Promise<void> =>
  page.evaluate((path) => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
