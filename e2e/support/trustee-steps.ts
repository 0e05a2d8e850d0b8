/*
 * Fills in the opening of a trustee account for a child up to the review page, and finds an
 * existing one for the guardian's consent. reviewChild joins the two form steps and stops when
 * Confirm shows, so the caller decides whether to submit.
 */
import { type Page, expect } from '@playwright/test';
import { consent, fill } from './opening-steps.ts';
import { aminah, box, button, choose, openFromMenu, press } from './steps.ts';

export const CHILD = 'Nur Alya Humaira binti Muhammad Hafiz Zulkarnain';
/**
 * Counted from today, so that the child does not outgrow the form as years pass.
 */
export const YEAR = String(new Date().getFullYear() - 5);
/**
 * The number starts with the birth date that nameChild enters: born on 05/03/2021, the child gets
 * 210305 and then the fixed rest.
 */
export const MYKID = `${YEAR.slice(2)}0305100422`;

export async function nameChild(page: Page): Promise<void> {
  await fill(page, {
    'Full Name (as per MyKid/MyKad)': CHILD,
    Day: '05',
    Month: '03',
    Year: YEAR,
    'Birth Certificate No.': 'cx#4471',
    'MyKid/MyKad No.': MYKID,
  });
}

export async function describeChild(page: Page): Promise<void> {
  await choose(page, 'Country of Birth', 'Malaysia');
  await choose(page, "Child's Title", 'Miss');
  await box(page, "Mother's Name").fill(aminah.fullName);
  await choose(page, 'Gender', 'Perempuan');
  await choose(page, /^Preferred Branch/, 'Perak');
  await choose(page, /^Branch/, 'Ipoh');
  await choose(page, 'Relationship with Child', 'Mother');
  await consent(page);
}

export async function reviewChild(page: Page): Promise<void> {
  await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
  await nameChild(page);
  await press(page, 'Next');
  await describeChild(page);
  await press(page, 'Next');
  await expect(button(page, 'Confirm')).toBeVisible();
}

export async function findSarah(page: Page): Promise<void> {
  await openFromMenu(page, 'Trustee Account', /^Guardian Consent/);
  await choose(page, 'Account Number', 'Sarah');
  await press(page, 'Find');
}
