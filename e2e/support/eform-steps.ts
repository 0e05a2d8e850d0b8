import type { Locator, Page } from '@playwright/test';
import { fill } from './opening-steps.ts';
import { press, section } from './steps.ts';

/** From the start of the app to one of the fund's forms, in Malay, like all steps below. */
export async function openEform(page: Page, name: string | RegExp): Promise<void> {
  await page.goto('/');
  await press(page, 'eBorang');
  await press(page, name);
}

/** Types into the boxes with these names in a part of a form; with `number`, into the later ones of that name. */
async function fillIn(part: Locator, entries: Record<string, string>, number = 0): Promise<void> {
  for (const [name, text] of Object.entries(entries))
    await part.getByRole('textbox', { name, exact: true }).nth(number).fill(text);
}

/** Somebody answers for a transaction on another person's account. */
export async function fillIndemnity(page: Page): Promise<void> {
  await openEform(page, /^JP025/);
  await fill(page, {
    Nama: 'Siti Aminah',
    'No. Kad Pengenalan': '880214105566',
    Alamat: '12 Jalan Melur',
    'No. Kad Pengenalan (Pemilik Akaun)': '500131105511',
    'Nama Pendeposit (Pemilik Akaun)': 'Ismail bin Yusof',
    'No. Akaun Quorvald / No. Akaun Kanak-Kanak': '101002003004005',
  });
  await page.getByRole('radio', { name: 'Pengeluaran Pendeposit Uzur' }).check();
  await page.getByRole('textbox', { name: 'catatan' }).first().fill('Terlantar');
  await page.getByRole('radio', { name: 'Sebahagian' }).check();
  await page.getByRole('textbox', { name: 'Sebahagian' }).fill('500');
}

/** A depositor names two people who receive his savings. */
export async function fillNomination(page: Page): Promise<void> {
  await openEform(page, /^Borang Penamaan/);
  const [about, nominees, relations] = ['A', 'B', 'C'].map((letter) =>
    section(page, `BAHAGIAN ${letter}`),
  );
  await fillIn(about, {
    Nama: 'Ismail bin Yusof',
    Alamat: '7 Jalan Kenanga',
    Poskod: '50480',
    'No. Akaun KX': '101002003004005',
    'No. K/P Baru': '500131105511',
    'No. Telefon': '0123456789',
    Pekerjaan: 'Pesara',
  });
  await about.getByPlaceholder('dd').fill('31');
  await about.getByPlaceholder('mm').fill('01');
  await about.getByPlaceholder('yyyy').fill('1950');
  const [wife, son] = [
    { Nama: 'Aisyah', 'No. MyKad / No. Pasport': 'A1', Perhubungan: 'isteri' },
    { Nama: 'Hassan', 'No. MyKad / No. Pasport': 'A2', Perhubungan: 'anak' },
  ];
  await fillIn(nominees, wife);
  await nominees.getByRole('checkbox').check();
  await fillIn(nominees, son, 1);
  await relations.getByRole('checkbox').check();
  for (const [number, label] of ['Isteri', 'Anak lelaki'].entries()) {
    await relations.getByRole('button').nth(number).click();
    await page.getByRole('option', { name: label }).click();
  }
  await page.getByRole('checkbox', { name: 'Saya bersetuju' }).check();
}
