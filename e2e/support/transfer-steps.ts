/*
 * Opens the Malay form for a transfer between KX accounts and fills it in for a third party,
 * without sending it; openTransfer has to come first, since fillIn expects the form on the page.
 */
import { type Page, expect } from '@playwright/test';
import { choose, openFromMenu } from './steps.ts';

export const ROSNAH = '100200300400601';

export async function openTransfer(page: Page): Promise<void> {
  await openFromMenu(page, 'Pindahan');
  await page.getByRole('button', { name: 'Pindahan - KX ke KX' }).click();
  await expect(page.getByLabel('Daripada Akaun')).toContainText('100200300400501');
}

export async function fillIn(page: Page, amount: string): Promise<void> {
  await choose(page, 'Kepada', 'Akaun KX Pihak Ketiga');
  await page.getByRole('textbox', { name: 'Akaun Kredit' }).fill(ROSNAH);
  await page.getByLabel('Amaun').fill(amount);
  await page.getByLabel('Rujukan Penerima').fill('Sewa rumah');
}
