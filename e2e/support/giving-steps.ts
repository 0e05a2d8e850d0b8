import { type Page, expect } from '@playwright/test';
import type { Facts, Patch, Person } from '../../stand-in/world.ts';
import { aminah, logIn, openFromMenu, press } from './steps.ts';

/** A phone on which Aminah logs in by her finger: `kept` for the phone, `facts` for the server. */
export const BOUND_PHONE = {
  kept: {
    'kx.uuid': 'phone-1',
    'kx.useridentifier': 'aminah88',
    'kx.deviceSecret': 'secret-1',
    'kx.biometrics': 'fingerprint',
  },
  facts: { depositors: { aminah: { deviceSecrets: { 'phone-1': 'secret-1' } } } },
};

/** Aminah's money has gone elsewhere. */
export const EMPTIED: Patch<Facts> = {
  depositors: { aminah: { accounts: aminah.accounts.map((one) => ({ ...one, balance: 1 })) } },
};

/** Does something, and gives the record that the app then sends to the address with this end. */
export async function bodySentTo(
  page: Page,
  path: string,
  action: () => Promise<unknown>,
): Promise<unknown> {
  const [request] = await Promise.all([
    page.waitForRequest((request) => request.url().endsWith(path) && request.method() !== 'GET'),
    action(),
  ]);
  return (request.postDataJSON() as { requestBody: unknown }).requestBody;
}

/** Presses a button, and gives the name of the file that is then offered. */
export async function fileBehind(page: Page, button: string): Promise<string> {
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, button)]);
  return download.suggestedFilename();
}

/** The full login that Aminah's limited session is asked for, in English. */
export async function stepUp(page: Page): Promise<void> {
  await press(page, 'Yes');
  await page.getByRole('textbox', { name: 'Password' }).fill(aminah.password ?? '');
  await press(page, 'Login');
}

/** One depositor logs out and the next one in, in English. The phone forgets whose it was; the app runs on. */
export async function handOverTo(page: Page, next: Person): Promise<void> {
  await page.evaluate(() => localStorage.removeItem('kx.useridentifier'));
  await openFromMenu(page, 'Log Out');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await press(page, 'Log In Again');
  await logIn(page, next);
  await expect(page.getByText(`Welcome, ${next.preferredName}!`)).toBeVisible();
}
