import type { Page } from '@playwright/test';
import { CLAIMS } from './support/claim-steps.ts';
import { CLUB } from './support/entry-steps.ts';
import {
  BOUND_PHONE,
  expectPopup,
  leaveSummary,
  logInByFinger,
  openFromMenu,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

test.use({ kept: BOUND_PHONE });

/** The server wants the full login for these calls too. */
const refuse = (page: Page, calls: string) =>
  page.route(calls, (route) => route.fulfill({ status: 403, json: {} }));

test('who gives up the login that a page asks for as it opens comes to its menu', async ({
  page,
  standIn,
}) => {
  await logInByFinger(page, standIn);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  await refuse(page, '**/{kelabnobi/state,accounts/summary*,nominee/init}');

  for (const [menu, entry] of [
    [CLUB, /Locator/],
    [CLUB, /E-Membership Card/],
    [CLAIMS, 'Semak Status Penamaan/Hibah Amanah'],
  ]) {
    await openFromMenu(page, menu, entry, 'No');
    await expect(page.getByRole('button', { name: entry })).toBeVisible();
  }
});

test('who gives up the login that a forced update asks for is logged out', async ({
  page,
  standIn,
}) => {
  await page.route('**/dashboard/hajj-status', (route) =>
    route.fulfill({ json: { forceUpdateProfile: true } }),
  );
  await refuse(page, '**/user-contact/list');
  await logInByFinger(page, standIn);
  await expectPopup(page, 'Please update your profile');
  await press(page, 'No');
  await leaveSummary(page);
  await expect(page.getByRole('button', { name: /biometric/ })).toBeVisible();
});
