import { type Page } from '@playwright/test';
import { box } from './steps.ts';

export const clear = (page: Page) => page.getByText('Clear', { exact: true }).click();

/** Types into the boxes with these names. */
export async function fill(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(entries)) await box(page, name).fill(text);
}

/** Sections F and G, in either language. */
export async function consent(page: Page): Promise<void> {
  await page.getByRole('radio', { name: /^(NO|TIDAK),/ }).check();
  await page.getByRole('radio', { name: /hereby agree|dengan ini bersetuju/ }).check();
}
