import { type Page, expect } from '@playwright/test';
import { people } from '../../stand-in/operations/hajj-offer.ts';
import type { Person } from '../../stand-in/world.ts';
import { logIn, openInEnglish, press } from './steps.ts';

export const { zaiton, khadijah } = people();

/** Starts the app in a language, logs a depositor in and waits for his dashboard. */
export async function startAs(page: Page, who: Person, language: 'en' | 'bm'): Promise<void> {
  await (language === 'en' ? openInEnglish(page) : page.goto('/'));
  await logIn(page, who);
  await expect(page.getByRole('heading', { name: /^(Hajj Status|Status Haji)$/ })).toBeVisible();
}

/** From anywhere to the hajj menu, and on through its entries. In either language. */
export async function openHajj(page: Page, ...entries: string[]): Promise<void> {
  await press(page, 'MENU');
  await page.getByRole('link', { name: /^(Hajj Services|Perkhidmatan Haji)$/ }).click();
  await expect(page.getByRole('button', { name: /^(Aplikasi )?Pelsaro/ })).toBeVisible();
  for (const entry of entries) await press(page, entry);
}
