import { type Page, expect } from '@playwright/test';

export const press = (page: Page, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).tap();

/** Starts the app in English, at the login. */
export async function openLogin(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'English' }).tap();
  await expect(page.getByRole('heading', { name: 'Welcome to Velmora' })).toBeVisible();
}

/** The first half of a login: the server's answer to a user name is his security picture. */
export async function giveUserName(page: Page, userName: string): Promise<string | null> {
  await page.getByRole('textbox', { name: 'Username' }).fill(userName);
  await press(page, 'Login');
  return page.getByAltText('Security Picture').getAttribute('src');
}

export async function givePassword(page: Page, password: string): Promise<void> {
  await press(page, 'Yes');
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await press(page, 'Login');
}

/** The menu is on every page but the login. */
export const expectToBeInside = (page: Page): Promise<void> =>
  expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
