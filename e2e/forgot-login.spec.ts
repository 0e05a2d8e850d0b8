/*
 * Walks through the recovery of a forgotten user name or password without a login. A depositor is
 * identified by identity card, account and mobile number, confirms with a TAC, and then reads his
 * user name or goes on to set a new password. identify and confirmWithTac do these two stages and
 * must run in this order, since the later screens fall back to the first while nothing is known.
 * The tests then log in with what was recovered, or check that nothing of it stays behind.
 */
import type { Page } from '@playwright/test';
import type { Person } from '../stand-in/world.ts';
import {
  aminah,
  checkScreen,
  farid,
  hakim,
  logIn,
  openAddress,
  openInEnglish,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

/**
 * Expects the details form to be open and uses the person's first account. A person without a
 * mobile number leaves that field empty.
 */
async function identify(page: Page, { identityNumber, accounts, mobileNumber }: Person) {
  await page.getByLabel('Identity Card (IC) No.').fill(identityNumber);
  await page.getByLabel('KX Account No.').fill(accounts[0].number);
  await page.getByLabel('Mobile No.').fill(mobileNumber ?? '');
  await press(page, 'Submit');
}

async function confirmWithTac(page: Page) {
  await press(page, 'Request TAC');
  // Once asked for, the button changes its name and is disabled, so a second tap can't request
  // another TAC.
  await expect(page.getByRole('button', { name: 'Requested' })).toBeDisabled();
  await checkScreen(page, 'TAC');
  await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
  await press(page, 'Confirm');
}

test('a later step opens the first one while nothing is known', async ({ page }) => {
  await openInEnglish(page);
  for (const later of [
    'tac-verification',
    'result-page',
    'changepwrd-input-page',
    'changepwrd-ack-page',
  ]) {
    // Starting from the login each time makes sure that the details form below was opened by this
    // address and is not left over from the one before.
    await openAddress(page, '/public/login');
    await expect(page.getByLabel('Username')).toBeVisible();
    await openAddress(page, `/public/forgotidpwrd/forgotidpwrd-${later}`);
    await expect(page.getByLabel('Mobile No.')).toBeVisible();
  }
});

test('a depositor gets his forgotten user name back', async ({ page }) => {
  await openInEnglish(page);
  await press(page, 'Forgot Login Details');
  await test.step('a mobile number is counted in digits', async () => {
    // The allowed range is 10 or 11 digits: the first number has 4, the second 12.
    for (const [typed, fault] of [
      ['0123', 'at least 10 digits'],
      ['012345678901', 'not be more than 11 digits'],
    ]) {
      await page.getByLabel('Mobile No.').fill(typed);
      await page.getByLabel('Mobile No.').blur();
      await expect(page.getByText(fault)).toBeVisible();
    }
  });

  await test.step("somebody else's mobile number gets nothing", async () => {
    // All details are Farid's except the number, so a match on identity card and account alone
    // must not be enough.
    await identify(page, { ...farid, mobileNumber: aminah.mobileNumber });
    await expect(page.getByText('The details do not match our records.')).toBeVisible();
    await press(page, 'OK');
    // The refusal leaves the entries in place; only the mobile number has to be corrected.
    await expect(page.getByLabel('KX Account No.')).toHaveValue(farid.accounts[0].number);
    await checkScreen(page, 'details');
    await page.getByLabel('Mobile No.').fill(farid.mobileNumber ?? '');
    await press(page, 'Submit');
  });

  await test.step('going back keeps what he typed', async () => {
    await press(page, 'Back');
    await expect(page.getByLabel('Mobile No.')).toHaveValue(farid.mobileNumber ?? '');
    await press(page, 'Submit');
  });

  await confirmWithTac(page);
  await expect(page.getByText('Your username is farid1982')).toBeVisible();
  await checkScreen(page, 'user name');
  await press(page, 'Proceed to Login');
  await logIn(page, farid);
  await press(page, 'MENU');
  await expect(page.getByRole('link', { name: 'Log Out' })).toBeVisible();
});

test('a depositor whose login is closed opens it again with a new password', async ({ page }) => {
  // 'New Password' is also part of the label 'Confirm New Password', so the locator finds both
  // fields and first() picks the upper one.
  const password = page.getByLabel('New Password').first();
  const confirmation = page.getByLabel('Confirm New Password');
  const submit = page.getByRole('button', { name: 'Submit' });

  await openInEnglish(page);
  // The login of this depositor is refused, and OK leads straight to the details form, which
  // identify fills without any further step.
  await logIn(page, hakim);
  await press(page, 'OK');
  await identify(page, hakim);
  await confirmWithTac(page);
  await press(page, 'Change Password');

  await test.step('the new password must keep to the rules', async () => {
    // Upper and lower case count in this comparison: 'hakim2001' is refused as the user name,
    // while 'Hakim2001' is accepted below.
    await password.fill('hakim2001');
    await expect(page.getByText('Password cannot be the same as username.')).toBeVisible();
    await checkScreen(page, 'new password');
    await password.fill('Hakim2002');
    // 2002 against 2001 disables Submit. The mismatch is then mended in the first field, so the
    // comparison has to run again although the confirmation is not touched.
    await confirmation.fill('Hakim2001');
    await expect(submit).toBeDisabled();
    // The confirmation is right as soon as the password before it is.
    await password.fill('Hakim2001');
    await expect(submit).toBeEnabled();
  });

  await test.step('a lost connection costs him none of his entries', async () => {
    // Only the first attempt is aborted; the second click sends the same entries and reaches the
    // server.
    await page.route('**/pwrdreset', (route) => route.abort(), { times: 1 });
    await submit.click();
    await press(page, 'OK');
    await expect(confirmation).toHaveValue('Hakim2001');
    // So soon after the first, another tap would count as a double one.
    await submit.click();
  });

  await expect(page.getByText('Your password has been successfully updated.')).toBeVisible();
  await checkScreen(page, 'outcome');
  await press(page, 'Proceed to Login');
  // The stored person still has the old password, so the copy carries the new one.
  await logIn(page, { ...hakim, password: 'Hakim2001' });
  await press(page, 'MENU');
  await expect(page.getByRole('link', { name: 'Log Out' })).toBeVisible();
});

test('a recovery leaves nothing behind for the next person', async ({ page }) => {
  const mobileNumber = page.getByLabel('Mobile No.');
  await openInEnglish(page);
  await press(page, 'Forgot Login Details');
  await identify(page, farid);
  await confirmWithTac(page);
  await press(page, 'Proceed to Login');
  // Waits until the recovery has really been left, before the address of one of its later steps is
  // opened.
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();

  await openAddress(page, '/public/forgotidpwrd/forgotidpwrd-changepwrd-input-page');
  // The details form opens instead of the password form, and without Farid's number: both what was
  // confirmed and what was typed are forgotten.
  await expect(mobileNumber).toHaveValue('');
});

testUnansweredSubmit({
  name: 'a new password',
  operation: 'PUT /pwrdreset',
  hasEmptyReply: true,
  advice: 'Please log in with the new password. If that does not work, reset your password again.',
  start: openInEnglish,
  async fillIn(page) {
    await press(page, 'Forgot Login Details');
    await identify(page, farid);
    await confirmWithTac(page);
    await press(page, 'Change Password');
    await page.getByLabel('New Password').first().fill('Farid#2024');
    await page.getByLabel('Confirm New Password').fill('Farid#2024');
  },
  submit: (page) => press(page, 'Submit'),
  // Submit is enabled only while the two passwords are filled in and agree, so finding it enabled
  // shows that the entries are still there.
  entry: (page) => page.getByRole('button', { name: 'Submit', disabled: false }),
  isCarriedOut: ({ depositors }) => depositors.farid.password === 'Farid#2024',
});
