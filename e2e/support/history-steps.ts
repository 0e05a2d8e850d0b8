/*
 * Finds transactions in an account's history and checks what is shown of them. The Malay path runs
 * from findInHistory, which returns a reference number, to followPayment, which looks for that
 * number again after logging out. The English path goes through openAccount and then search, whose
 * labels exist in English only here.
 */
import { type Page, expect } from '@playwright/test';
import { aminah, choose, openFromMenu, press } from './steps.ts';

/**
 * The child combinator takes only lines that lie directly in a block, not lines nested deeper.
 */
export const rowsOf = (page: Page) => page.locator('kx-history .block > .line');

export const windowOf = (page: Page, name: string) =>
  page.getByRole('dialog', { name, exact: true });

export async function close(page: Page, name: string): Promise<void> {
  const window = windowOf(page, name);
  await window.getByRole('button', { name: /^(Close|Tutup)$/ }).click();
  await expect(window).toBeHidden();
}

interface Payment {
  /**
   * Goes unescaped into a regular expression, followed by " Baki", to find the account's button.
   */
  account: string;
  /** As it is shown: "MYR 1,800.00". */
  amount: string;
  /** What its record in the history says beside the amount. */
  details: RegExp;
}

/** In Malay: the account's newest successful transaction is this payment. Gives its reference number. */
export async function findInHistory(
  page: Page,
  { account, amount, details }: Payment,
): Promise<string> {
  await openFromMenu(page, 'Ringkasan Akaun');
  await press(page, new RegExp(`${account} Baki`));
  await choose(page, 'Jenis Transaksi', /^Berjaya/);
  await choose(page, 'Tempoh Sejarah', '30 Hari');
  await press(page, 'Cari Transaksi');
  // Waits for the result of the search; without it the click could hit a row that was listed
  // before.
  await expect(rowsOf(page).first()).toContainText(amount);
  await rowsOf(page).first().click();
  const record = windowOf(page, 'Transaksi Berjaya');
  await expect(record).toContainText(amount);
  await expect(record).toContainText(details);
  // The whole text must be KX and at least six digits or capitals, as in KX12AB34, so a sentence
  // that mentions a reference is passed over.
  const reference = await record.getByText(/^\s*KX[0-9A-Z]{6,}\s*$/).innerText();
  // Two windows are open by now, the record and the account beneath it. They are closed from the
  // top down, which leaves the menu free for the next step.
  await close(page, 'Transaksi Berjaya');
  await close(page, 'Akaun Simpanan KX');
  return reference;
}

/** In Malay: finds a payment of this login in the history, logs out, and finds it in the summary. */
export async function followPayment(
  page: Page,
  payment: Payment & { summary: RegExp },
): Promise<void> {
  // The reference has to be read before the log-out, as it alone picks the right entry from the
  // summary.
  const reference = await findInHistory(page, payment);
  await openFromMenu(page, 'Log Keluar');
  const entry = page.locator('kx-session-transaction').filter({ hasText: reference });
  await expect(entry.getByText('Berjaya', { exact: true })).toBeVisible();
  await expect(entry).toContainText(payment.amount);
  await expect(entry).toContainText(payment.summary);
}

export async function openAccount(page: Page, menuEntry = 'Account Overview'): Promise<void> {
  await openFromMenu(page, menuEntry);
  await press(page, new RegExp(`${aminah.accounts[0].number} (Current|Baki)`));
}

export async function search(page: Page, status: string, period?: string): Promise<void> {
  await choose(page, 'Transaction Type', status);
  if (period) await choose(page, 'History Period', period);
  await press(page, 'Search Transactions');
}

export async function openUpcoming(page: Page): Promise<void> {
  await openAccount(page);
  await search(page, 'Upcoming');
  // Without first(), the click also demands that exactly one upcoming transaction is listed.
  await rowsOf(page).click();
}
