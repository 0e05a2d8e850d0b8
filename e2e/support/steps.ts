import { type Page, expect } from '@playwright/test';
import { makeDepositors } from '../../stand-in/depositors.ts';
import { tac } from '../../stand-in/tac.ts';
import type { Person } from '../../stand-in/world.ts';

export { checkScreen } from './check-screen.ts';

export const { aminah, rosnah, farid, salmah, yusof, hakim, nabila } = makeDepositors();

/** Presses the button with exactly this name. */
export const press = (page: Page, name: string | RegExp): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/** Starts the app in English. Without this it speaks Malay. */
export async function openInEnglish(page: Page): Promise<void> {
  await page.goto('/');
  await press(page, /English/);
}

/** From the login screen into the secure area, in either language: user name, picture, password. */
export async function logIn(
  page: Page,
  { userName = '', password = '' }: Pick<Person, 'userName' | 'password'> = aminah,
): Promise<void> {
  const logInButton = /^(Log Masuk|Login)$/;
  await page.getByRole('textbox', { name: /^(ID Pengguna|Username)$/ }).fill(userName);
  await press(page, logInButton);
  await press(page, /^(Ya|Yes)$/);
  await page.getByRole('textbox', { name: /^(Kata Laluan|Password)$/ }).fill(password);
  await press(page, logInButton);
}

/** Picks an entry of a list that opens over the page, and waits until the page can be used again. */
export async function choose(
  page: Page,
  list: string | RegExp,
  entry: string | RegExp,
): Promise<void> {
  await page.getByLabel(list).click();
  await page.getByRole('option', { name: entry }).click();
  await expect(page.getByRole('option')).toHaveCount(0);
}

/** An entry of the side menu. */
export async function openFromMenu(page: Page, entry: string): Promise<void> {
  await press(page, 'MENU');
  await page.getByRole('link', { name: entry, exact: true }).click();
}

/** Opens a page of the app that no other page leads to. */
export const openAddress = (page: Page, address: string): Promise<void> =>
  page.evaluate((path) => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** Starts the app in English, logs Aminah in and waits for her dashboard. */
export async function logInInEnglish(page: Page): Promise<void> {
  await openInEnglish(page);
  await logIn(page);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
}

/** Asks for a TAC and types it into the box, which has taken the focus. In either language. */
export async function enterTac(page: Page): Promise<void> {
  await press(page, /^(Mohon|Request) TAC$/);
  await expect(page.getByRole('textbox', { name: 'TAC' })).toBeFocused();
  await page.keyboard.type(tac);
}
