/*
 * Drives a page through the hajj screens: registering oneself or a ward, paying dam and making an
 * appeal. Most flows go in through openHajj, while one's own registration starts at the
 * dashboard's status panel. Both registrations share confirmParticulars and end with the TAC
 * typed; the appeal steps stop with the form filled in and not yet sent.
 */
import { type Page, expect } from '@playwright/test';
import { people } from '../../stand-in/operations/hajj-offer.ts';
import type { Person } from '../../stand-in/world.ts';
import { type TermedForm, agreeAndEnter } from './entry-steps.ts';
import { aminah, choose, enterTac, openFromMenu, press } from './steps.ts';

export const { zaiton, khadijah } = people();

/** From anywhere to the hajj menu, and on through its entries. In either language. */
export async function openHajj(page: Page, ...entries: string[]): Promise<void> {
  await openFromMenu(page, /^(Hajj Services|Perkhidmatan Haji)$/);
  // This button shows that the hajj menu has come up, so entries are pressed only then. Without
  // entries it is the sole wait.
  await expect(page.getByRole('button', { name: /^(Aplikasi )?Pelsaro/ })).toBeVisible();
  for (const entry of entries) await press(page, entry);
}

export async function confirmParticulars(page: Page, who: Person = aminah): Promise<void> {
  // The name may stand on the page more than once, and a strict locator would then fail, hence
  // last().
  await expect(page.getByText(who.fullName, { exact: true }).last()).toBeVisible();
  await expect(page.getByText('Taman Seri Indah').first()).toBeVisible();
  await press(page, /^(Next|Berikutnya)$/);
  await press(page, /^(Yes|Ya)$/);
}

export async function addHimself(page: Page): Promise<void> {
  await press(page, 'Add Applicant');
  // The number is shown masked, six digits and six asterisks, as in 830223******. The check
  // retries, so the second press comes only after the box is filled.
  await expect(page.getByLabel('IC No.')).toHaveValue(/^\d{6}\*{6}$/);
  await press(page, 'Add Applicant');
  await expect(page.getByRole('button', { name: 'Submit and Finish' })).toBeVisible();
}

/** In English, like all steps below. From the dashboard's link to the last button. */
export async function fillInOwnRegistration(page: Page): Promise<void> {
  await page.locator('kx-hajj-status').getByRole('button').click();
  await confirmParticulars(page);
  await press(page, 'Agree');
  await addHimself(page);
  await press(page, 'Submit and Finish');
  await enterTac(page);
}

export async function fillInWardsRegistration(page: Page): Promise<void> {
  await openHajj(page, 'Hajj Registration', 'Hajj Registration for My Trustee only');
  await confirmParticulars(page);
  await press(page, 'Agree');
  await page.getByRole('checkbox', { name: 'Iman' }).check();
  await press(page, 'Submit');
  await enterTac(page);
}

export const OWN_DAM: TermedForm = {
  open: (page) => openHajj(page, 'Dam Payment'),
  async fillIn(page) {
    await page.getByLabel('Own').check();
    // The apostrophe is the curved one; a straight one would not match the entry.
    await choose(page, 'Dam Type Please', 'Tamattu’');
  },
};

export const enterOwnDam = (page: Page): Promise<void> => agreeAndEnter(page, OWN_DAM);

export async function openAppealForm(page: Page): Promise<void> {
  await openHajj(page, 'Hajj Appeal');
  await page.getByLabel('Apply Hajj Appeal').check();
  await press(page, 'Next');
  await press(page, 'Agree');
}

export async function answerAppeal(page: Page): Promise<void> {
  // Both questions have answers with the same labels, so each answer is looked up inside its own
  // group.
  await page.getByRole('group', { name: 'hajj before' }).getByLabel('No').check();
  await page.getByRole('group', { name: 'short notice' }).getByLabel('Yes').check();
  await page.getByLabel('I declare that I am able').check();
}

export async function fillInGeneralAppeal(page: Page): Promise<void> {
  await openAppealForm(page);
  await choose(page, 'Hajj Appeal Category', 'General appeal');
  await press(page, 'Next');
  await answerAppeal(page);
}
