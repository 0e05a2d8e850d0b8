import { type Page, expect } from '@playwright/test';
import { press } from './steps.ts';

export const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const told = (page: Page) => page.getByRole('main').getByRole('alert');
export const clear = (page: Page) => page.getByText('Clear', { exact: true }).click();

/** Types into the boxes with these names. */
export async function fill(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(entries)) await box(page, name).fill(text);
}

export async function expectRefusal(page: Page, text: string): Promise<void> {
  await expect(page.getByRole('dialog')).toContainText(text);
  await press(page, 'OK');
}

/** The record that an action sends to an operation. */
export async function bodyOf(
  page: Page,
  operation: string,
  action: () => Promise<void>,
): Promise<Record<string, unknown>> {
  const [request] = await Promise.all([page.waitForRequest(`**/${operation}`), action()]);
  return (request.postDataJSON() as { requestBody: Record<string, unknown> }).requestBody;
}

/** Sections F and G, in either language. */
export async function consent(page: Page): Promise<void> {
  await page.getByRole('radio', { name: /^(NO|TIDAK),/ }).check();
  await page.getByRole('radio', { name: /hereby agree|dengan ini bersetuju/ }).check();
}

/** Presses Download and gives the name of the file. */
export async function download(page: Page): Promise<string> {
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    press(page, /^(Download|Muat Turun)$/),
  ]);
  return file.suggestedFilename();
}
