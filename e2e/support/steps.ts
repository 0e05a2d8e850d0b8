import { readFile } from 'node:fs/promises';
import { type Locator, type Page, type Request, expect } from '@playwright/test';
import { makeDepositors } from '../../stand-in/depositors.ts';
import { tac } from '../../stand-in/tac.ts';
import type { Facts, Patch, Person } from '../../stand-in/world.ts';
import type { StandIn } from './test.ts';

export { checkScreen } from './check-screen.ts';

export const { aminah, rosnah, farid, salmah, yusof, hakim, nabila } = makeDepositors();

export const popup = (page: Page) => page.getByRole('dialog');
export const section = (page: Page, name: string | RegExp) => page.getByRole('region', { name });
export const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** The head of an acknowledgement, or the refusal above a form. */
export const outcome = (page: Page) =>
  page.getByRole('main').locator('kx-outcome, kx-refusal:not([hidden])');

/** Presses the button with exactly this name. A window that it closes has faded out afterwards. */
export async function press(page: Page, name: string | RegExp): Promise<void> {
  await page.getByRole('button', { name, exact: true }).click();
  await expect(page.locator('dialog:not([open]):visible')).toHaveCount(0);
}

/** Taps a grey button, which then shows what is missing. */
export async function tapGrey(button: Locator): Promise<void> {
  const page = button.page();
  // Nothing may lie over it: neither the loader nor a window that fades out.
  await expect(page.locator('body[aria-disabled], dialog:not([open]):visible')).toHaveCount(0);
  await button.click({ force: true });
}

/** Asks again for what a screen failed to load, in either language. */
export const loadAgain = (page: Page): Promise<void> => press(page, /^(Try Again|Cuba Lagi)$/);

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
  // Its cross bears its name too.
  await page.getByLabel(list).and(page.locator('[aria-haspopup=listbox]')).click();
  await page.getByRole('option', { name: entry }).click();
  await expect(page.getByRole('option')).toHaveCount(0);
}

/** An entry of the side menu, and on through the buttons with these names. */
export async function openFromMenu(
  page: Page,
  entry: string | RegExp,
  ...buttons: (string | RegExp)[]
): Promise<void> {
  await press(page, 'MENU');
  await page.getByRole('link', { name: entry, exact: true }).click();
  for (const name of buttons) await press(page, name);
}

/** An entry of the profile's menu, in either language. */
export async function openFromProfile(page: Page, entry: string): Promise<void> {
  await openFromMenu(page, /^(Settings|Tetapan)$/);
  await page.getByRole('link', { name: /^(My Profile|Profil Saya)$/ }).click();
  await press(page, entry);
}

/** Opens a page of the app that no other page leads to. */
export const openAddress = (page: Page, address: string): Promise<void> =>
  page.evaluate((path) => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);

/** Opens a screen that belongs to no flow, so that the next one is built anew. */
export async function stepAside(page: Page): Promise<void> {
  await openAddress(page, '/secure/settings');
  await expect(page.getByRole('link', { name: 'My Profile' })).toBeVisible();
}

/** Starts the app in English, logs a depositor in and waits for the dashboard. */
export async function logInInEnglish(page: Page, who = aminah): Promise<void> {
  await openInEnglish(page);
  await logIn(page, who);
  await expect(page.getByText(`Welcome, ${who.preferredName}!`)).toBeVisible();
}

export async function logInInMalay(page: Page, who = aminah): Promise<void> {
  await page.goto('/');
  await logIn(page, who);
  await expect(page.getByText(`Selamat Datang, ${who.preferredName}!`)).toBeVisible();
}

/** Asks for a TAC and types it into the box, which has taken the focus. In either language. */
export async function enterTac(page: Page): Promise<void> {
  await press(page, /^(Mohon|Request) TAC$/);
  await expect(page.getByRole('textbox', { name: 'TAC' })).toBeFocused();
  await page.keyboard.type(tac);
}

/** What a phone keeps on which Aminah logs in by her finger. */
export const BOUND_PHONE = {
  'kx.uuid': 'phone-1',
  'kx.useridentifier': 'aminah88',
  'kx.deviceSecret': 'secret-1',
  'kx.biometrics': 'fingerprint',
};

/** The server knows that phone. */
export const KNOWN_PHONE: Patch<Facts> = {
  depositors: { aminah: { deviceSecrets: { 'phone-1': 'secret-1' } } },
};

/** Starts the app on her bound phone, in English, and opens a limited session. */
export async function logInByFinger(page: Page, standIn: StandIn): Promise<void> {
  await standIn.change(KNOWN_PHONE);
  page.on('dialog', (dialog) => void dialog.accept());
  await openInEnglish(page);
  await press(page, /biometric/);
}

/** Aminah's money has gone elsewhere. */
export const EMPTIED: Patch<Facts> = {
  depositors: { aminah: { accounts: aminah.accounts.map((one) => ({ ...one, balance: 1 })) } },
};

const isPresent = (value: unknown): boolean =>
  /^\d{4}-\d\d-\d\dT/.test(String(value)) &&
  Math.abs(Date.parse(String(value)) - Date.now()) < 60_000;

/** The record that a request brings, to be compared with another: in each the present time reads "now". */
export function timelessBody(request: Request): unknown {
  const body = JSON.parse(request.postData() ?? '', (_, value: unknown) =>
    isPresent(value) ? 'now' : value,
  ) as { requestBody: unknown };
  return body.requestBody;
}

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
  return timelessBody(request);
}

/** Presses a button, and gives the file that is then offered. */
export async function download(
  page: Page,
  name: string | RegExp,
): Promise<{ name: string; text: string }> {
  const [file] = await Promise.all([page.waitForEvent('download'), press(page, name)]);
  return { name: file.suggestedFilename(), text: await readFile(await file.path(), 'latin1') };
}

/** Only that file's name. */
export const fileBehind = async (page: Page, name: string | RegExp): Promise<string> =>
  (await download(page, name)).name;

/** The full login that Aminah's limited session is asked for, in English. */
export async function stepUp(page: Page): Promise<void> {
  // The question that led here may have had a "Yes" too.
  await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  await page.getByRole('main').getByRole('button', { name: 'Yes' }).click();
  await page.getByRole('textbox', { name: 'Password' }).fill(aminah.password ?? '');
  await press(page, 'Login');
}

/** Through the log-out to the login screen, in either language. */
export async function logOutToLogin(page: Page): Promise<void> {
  await openFromMenu(page, /^(Log Out|Log Keluar)$/);
  await leaveSummary(page);
}

/** From the log-out screen, past its survey, to the login screen. */
export async function leaveSummary(page: Page): Promise<void> {
  await page
    .locator('kx-logout')
    .getByRole('dialog')
    .getByRole('button', { name: /^(Close|Tutup)$/ })
    .first()
    .click();
  await press(page, /^(Log In Again|Log Masuk Semula)$/);
}

/** One depositor logs out and the next one in, in English. The phone forgets whose it was; the app runs on. */
export async function handOverTo(page: Page, next: Person): Promise<void> {
  await page.evaluate(() => localStorage.removeItem('kx.useridentifier'));
  await logOutToLogin(page);
  await logIn(page, next);
  await expect(page.getByText(`Welcome, ${next.preferredName}!`)).toBeVisible();
}

/** Reads a popup and closes it. */
export async function expectPopup(page: Page, text: string): Promise<void> {
  await expect(page.getByRole('dialog')).toContainText(text);
  await press(page, 'OK');
}
