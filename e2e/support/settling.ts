import { type Page, expect } from '@playwright/test';
import { openCalls } from './late-reply.ts';

/**
 * Gives a function that waits until all that a tap or a move has set off has ended, and closes or agrees to what comes
 * up meanwhile. It returns the texts of those windows. `kept` is the end of an address whose call the test keeps on its way.
 */
export function settling(page: Page): (kept?: string) => Promise<string[]> {
  const calls = openCalls(page);
  const held = page.locator('body[aria-disabled]');
  const fading = page.locator('dialog:not([open]):visible');
  const window = page.locator('kx-popup dialog[open]');
  /** Between two calls of an opening none may be on its way. */
  const coming = page
    .locator('kx-loader > :popover-open')
    .or(page.getByRole('main').getByText(/^(Please wait|Sila tunggu)$/));
  /** What still keeps the user waiting. */
  const waits = async (kept?: string): Promise<string[]> => {
    const asked = Array.from(calls, (call) => call.url());
    const others = kept ? asked.filter((url) => !url.endsWith(kept)) : asked;
    if (others.length || (await fading.count())) return [...others, 'a window that closes'];
    if ((await window.count()) || others.length < asked.length) return [];
    return (await held.count()) || (await coming.count()) ? ['what is to come'] : [];
  };
  return async (kept) => {
    const read: string[] = [];
    for (;;) {
      await page.evaluate(() => new Promise(requestAnimationFrame));
      await expect.poll(() => waits(kept), { intervals: [20, 50, 100] }).toEqual([]);
      if (!(await window.isVisible())) return read;
      // At one go: another text may take the place of this one at any moment.
      const text = await window.evaluate((dialog: HTMLElement) => {
        const shown = dialog.innerText;
        dialog.querySelector<HTMLElement>('.primary')?.click();
        return shown;
      });
      read.push(text);
    }
  };
}
