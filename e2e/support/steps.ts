import type { Page } from '@playwright/test';

const people = {
  aminah: ['aminah88', 'Harapan#88'],
  rosnah: ['rosnah1970', 'Cekal!1970'],
  farid: ['farid1982', 'Tabah1982'],
  salmah: ['salmah1960', 'Tenang@60'],
  yusof: ['yusof1955', 'Amanah#55'],
  hakim: ['hakim2001', 'Sabar#2001'],
} as const;

/** Presses the button with exactly this name. */
export const press = (page: Page, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/** From the login screen into the secure area, in Malay: user name, picture, password. */
export async function logIn(page: Page, person: keyof typeof people = 'aminah'): Promise<void> {
  const [userName, password] = people[person];
  await page.getByLabel('ID Pengguna').fill(userName);
  await press(page, 'Log Masuk');
  await press(page, 'Ya');
  await page.getByLabel('Kata Laluan').fill(password);
  await press(page, 'Log Masuk');
}

/** An entry of the side menu. */
export async function openFromMenu(page: Page, entry: string): Promise<void> {
  await press(page, 'MENU');
  await page.getByRole('link', { name: entry, exact: true }).click();
}
