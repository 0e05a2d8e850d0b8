/*
 * Drives the claim screens in the browser and makes the files that are uploaded there. The steps
 * build on one another: fillInHibah goes on from attachToHibah, which runs from the menu through
 * the look-up, the day of death and the terms to two attached files. One PickedFile serves the
 * upload and, through asSent and asKept, also gives the records to compare with it.
 */
import { createHash } from 'node:crypto';
import { type Page, expect } from '@playwright/test';
import { makePdf } from '../../stand-in/receipt.ts';
import { openFromMenu, press } from './steps.ts';

export const CLAIMS = 'Penamaan/Pusaka/Hibah Amanah';
export const PUSAKA = 'Permohonan Tuntutan Pusaka';
export const HIBAH = 'Permohonan Tuntutan Hibah Amanah';

/**
 * These three fields are what Playwright's setFiles takes for a file in memory, so nothing has to
 * lie on the disk.
 */
export interface PickedFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

export const pdf = (name: string): PickedFile => ({
  name,
  mimeType: 'application/pdf',
  buffer: makePdf([name]),
});

/** Every byte there is, behind the mark of a photograph. */
export const PHOTO: PickedFile = {
  name: 'IMG_20240306_091544_salinan_kad_pengenalan_arwah_ayah.jpg',
  mimeType: 'image/jpeg',
  buffer: Buffer.from([0xff, 0xd8, 0xff, ...Array.from({ length: 256 }, (_, byte) => byte)]),
};

/** A file as it travels. */
export const asSent = ({ name, mimeType, buffer }: PickedFile) => ({
  fileName: name,
  fileType: mimeType,
  base64Data: buffer.toString('base64'),
  file: {},
});

/** A file as the stand-in server keeps it. */
export const asKept = ({ name, buffer }: PickedFile) => ({
  name,
  sha256: createHash('sha256').update(buffer).digest('hex'),
});

export const openClaims = (page: Page, ...entries: string[]): Promise<void> =>
  openFromMenu(page, CLAIMS, ...entries);

/** In either language, like all steps below. */
export async function lookUp(page: Page, deceased: string): Promise<void> {
  await page.getByRole('textbox', { name: /MyKad/ }).fill(deceased);
  await press(page, /^(Find|Cari|Check Status|Semak Status)$/);
}

export async function enterDeath(page: Page, day = '5', month = '3', year = '2024'): Promise<void> {
  // Without `exact` a placeholder matches any part of a text in either case, so "dd" would also
  // find a box that says "Address".
  await page.getByPlaceholder('dd', { exact: true }).fill(day);
  await page.getByPlaceholder('mm', { exact: true }).fill(month);
  await page.getByPlaceholder('yyyy').fill(year);
  await page.getByRole('textbox', { name: /Death Certificate|Sijil Kematian/ }).fill('MT00588024');
}

/** Picks a file in the open window. */
export async function pick(page: Page, file: PickedFile): Promise<void> {
  // The wait has to start before the press, as the chooser may open before a later wait could
  // notice it.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    press(page, /^(Choose File|Pilih Fail)$/),
  ]);
  await chooser.setFiles(file);
}

export async function attach(page: Page, slot: string, file: PickedFile): Promise<void> {
  await page.locator('[data-slot]').filter({ hasText: slot }).click();
  await pick(page, file);
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^(Submit|Hantar)$/ })
    .click();
  // Holds the next step back until the file is listed and has the focus. Two listed files of the
  // same name would both match, and the check would fail.
  await expect(page.getByRole('listitem').filter({ hasText: file.name })).toBeFocused();
}

export const FATHER = '520101105100';
export const GRANDMOTHER = '400707105200';
export const CERTIFICATE = pdf('sijil kematian.pdf');

/** From the menu to the documents of a hibah claim, in English. */
export async function attachToHibah(page: Page): Promise<void> {
  await openClaims(page, HIBAH, 'Claim Application');
  await lookUp(page, GRANDMOTHER);
  await enterDeath(page);
  await press(page, 'Next');
  await press(page, 'Agree');
  await attach(page, 'MyKad', PHOTO);
  await attach(page, 'Death Certificate', CERTIFICATE);
}

/** From the menu to the confirmation of a hibah claim, ticked, in English. */
export async function fillInHibah(page: Page): Promise<void> {
  await attachToHibah(page);
  await press(page, 'Next');
  await page.getByRole('checkbox').check();
}
