/*
 * Reaches an entry of the profile through the side menu, Settings and My Profile, whose links
 * match in either language.
 */
import type { Page } from '@playwright/test';
import { press } from './steps.ts';

/** An entry of the profile's menu. */
export async function openFromProfile(page: Page, entry: string): Promise<void> {
  await press(page, 'MENU');
  await page.getByRole('link', { name: /^(Settings|Tetapan)$/ }).click();
  await page.getByRole('link', { name: /^(My Profile|Profil Saya)$/ }).click();
  await press(page, entry);
}
