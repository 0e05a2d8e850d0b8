import { type Page, expect } from '@playwright/test';
import { choose, openFromMenu, press } from './steps.ts';

/** An entry of the payments menu, in either language. */
export const openPayment = (page: Page, entry: string | RegExp): Promise<void> =>
  openFromMenu(page, /^(Pindahan|Fund Transfer)$/, entry);

/** In Malay, from anywhere inside. */
export async function fillPayment(page: Page, amount: string): Promise<void> {
  await openPayment(page, 'Pindahan - Bank ke Akaun KX');
  await choose(page, 'Akaun Kredit', '100200300400502');
  await page.getByLabel('Amaun').fill(amount);
  await page.getByLabel('Rujukan Penerima').fill('Simpanan bulanan');
}

/** The same, on to the last button before the bank. */
export async function preparePayment(page: Page, amount: string): Promise<void> {
  await fillPayment(page, amount);
  await press(page, 'Berikutnya');
  await choose(page, 'Sila pilih Bank', 'Bank Seri');
}

/** At the bank, whose page shows only once the network has accepted the posted form. */
export async function decide(bank: Page, decision: 'Approve' | 'Leave pending' | 'Refuse') {
  await expect(bank.getByText(/^MYR .* to Quorvald$/)).toBeVisible();
  await bank.getByRole('button', { name: decision }).click({ noWaitAfter: true });
}
