import type { Page } from '@playwright/test';
import type { Depositor } from '../../stand-in/world.ts';

/** Starts the app in English, at the login. */
export async function openLogin(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: 'English' }).tap();
}

/** From the login screen into the secure area: user name, picture, password. */
export async function enter(
  page: Page,
  { userName = '', password = '' }: Pick<Depositor, 'userName' | 'password'>,
) {
  await page.getByLabel('Username').fill(userName);
  await page.getByRole('button', { name: 'Login', exact: true }).tap();
  await page.getByRole('button', { name: 'Yes' }).tap();
  await page.getByLabel('Password').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).tap();
}

/** Starts the app in English and logs a depositor in with his password. */
export async function logIn(page: Page, depositor: Depositor) {
  await openLogin(page);
  await enter(page, depositor);
}
