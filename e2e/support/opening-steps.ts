/*
 * Fills in the account opening, from the login screen to the consents at its end. passStep1 is
 * fillStep1 and Next; fillStep2 takes over on the following screen and leaves it ready to send,
 * with consent as its last part. Texts go through fill, which finds boxes by their exact names.
 */
import { type Page, expect } from '@playwright/test';
import type { Facts } from '../../stand-in/world.ts';
import { box, choose, press, section } from './steps.ts';

export const clear = (page: Page) => page.getByText('Clear', { exact: true }).click();

/** Types into the boxes with these names. */
export async function fill(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(entries)) await box(page, name).fill(text);
}

/** Sections F and G, in either language. */
export async function consent(page: Page): Promise<void> {
  // The comma belongs to the pattern: it ties the match to the answer that begins with "NO," or
  // "TIDAK,".
  await page.getByRole('radio', { name: /^(NO|TIDAK),/ }).check();
  await page.getByRole('radio', { name: /hereby agree|dengan ini bersetuju/ }).check();
}

export const NAME = "Siti Nur Sa'adah binti Tengku Abdul Kadir Jailani Al-Haj";
/**
 * Its first six digits are the birth date that fillStep1 types: 83, 02, 23 for 23 February 1983.
 */
export const MYKAD = '830223105512';

export const openNow = (page: Page) => page.getByText(/OPEN NOW!|BUKA SEKARANG!/).click();

/** Reads the picture as a person would: the server knows what it drew last. */
export async function answerCaptcha(page: Page): Promise<void> {
  // The picture has to be there first; asked too early, the server might not have drawn it yet,
  // and the last answer would be missing or an older one.
  await expect(page.getByRole('img', { name: /characters|aksara/ })).toBeVisible();
  const { captchas } = (await (await page.request.get('/stand-in/world')).json()) as Facts;
  await page
    .getByRole('textbox', { name: /Retype|Taip semula/ })
    .fill(Object.values(captchas).at(-1) ?? '');
}

/** From the login screen, in English. */
export async function fillStep1(page: Page): Promise<void> {
  await openNow(page);
  await answerCaptcha(page);
  await fill(page, {
    'Full Name (as per MyKad)': NAME,
    Day: '23',
    Month: '02',
    Year: '1983',
    'MyKad No.': MYKAD,
  });
  await page.getByRole('radio', { name: 'Islam' }).check();
  // Exact, as "Malaysian" would otherwise also match any longer name that contains it.
  await page.getByRole('radio', { name: 'Malaysian', exact: true }).check();
}

export async function passStep1(page: Page): Promise<void> {
  await fillStep1(page);
  await press(page, 'Next');
}

/** The least that step 2 asks. */
export async function fillStep2(page: Page): Promise<void> {
  await choose(page, 'Country of Birth', 'Malaysia');
  await choose(page, /^Title/, 'Mrs');
  // With this ticked, only the permanent address is typed below.
  await page.getByLabel('same with permanent address').check();
  await fill(page, {
    "Mother's Name": 'Ma’imunah binti Daud',
    Email: 'saadah@example.com',
    'Permanent Address': 'Lot 7 Kampung Melayu',
    Postcode: '43000',
    'Handphone No.': '0195550123',
  });
  await choose(page, /^State/, 'Selangor');
  await choose(page, 'Gender', 'Female');
  await choose(page, 'Marital Status', /^Single$/);
  await choose(page, /^Preferred Branch/, 'Selangor');
  // The anchor keeps this list apart from "Preferred Branch", which also contains the word.
  await choose(page, /^Branch/, 'Klang');
  await choose(page, 'Employment Sector', 'Not employed');
  await choose(page, 'Employment/Profession', 'Housewife');
  await page.getByRole('checkbox', { name: 'Investments' }).check();
  await page.getByLabel('Annual amount: Investments').fill('999999999.99');
  // Names match by part and in any case, so "No" would also find the "NO," of the consents; the
  // section rules that out.
  await section(page, 'SECTION C').getByRole('radio', { name: 'No' }).check();
  await consent(page);
}
