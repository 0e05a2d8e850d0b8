import type { Page } from '@playwright/test';
import type { Depositor } from '../../stand-in/world.ts';

/** Starts the app in English and logs a depositor in with his password. */
export async function logIn(page: Page, { userName = '', password = '' }: Depositor) {
  await page.goto('/');
  await page.getByRole('button', { name: 'English' }).tap();
  await page.getByLabel('Username').fill(userName);
  await page.getByRole('button', { name: 'Login', exact: true }).tap();
  await page.getByRole('button', { name: 'Yes' }).tap();
  await page.getByLabel('Password').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).tap();
}
