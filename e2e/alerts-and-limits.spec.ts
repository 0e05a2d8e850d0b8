import type { Page } from '@playwright/test';
import { askForTransferAlerts } from './support/entry-steps.ts';
import {
  bodySentTo,
  checkScreen,
  choose,
  enterTac,
  logInInEnglish,
  logInInMalay,
  openFromProfile,
  outcome,
  popup,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { fillIn, openTransfer } from './support/transfer-steps.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const tick = (page: Page, name: string) => page.getByRole('checkbox', { name });
const limitOf = (page: Page, type: RegExp) => page.getByRole('region', { name: type });
const THIRD_PARTY = /third party|pihak ketiga/;
const OWN = /own account|akaun sendiri/;

/**
 * The pattern is tied to the start of the name only, because the chosen limit follows it, as in
 * "New Limit MYR 300".
 */
const newLimit = (page: Page, type: RegExp) =>
  limitOf(page, type).getByRole('button', { name: /^(New Limit|Had Baharu)/ });

/**
 * Matches the option exactly, so that no longer amount with the same beginning is taken, and waits
 * until the list has closed before the next step touches the form.
 */
async function pickLimit(page: Page, type: RegExp, limit: string): Promise<void> {
  await newLimit(page, type).click();
  await page.getByRole('option', { name: `MYR ${limit}`, exact: true }).click();
  await expect(page.getByRole('option')).toHaveCount(0);
}

test('a lowered daily limit refuses a transfer', async ({ page }) => {
  const submit = page.getByRole('button', { name: 'Hantar' });
  await logInInMalay(page);
  await openFromProfile(page, 'Penyelenggaraan Had Harian');
  await expect(limitOf(page, THIRD_PARTY)).toContainText(/Had Semasa\s*MYR 5,000/);

  await test.step('a limit that is cleared again counts as none', async () => {
    await pickLimit(page, OWN, '50,000');
    await enterTac(page);
    await expect(submit).toBeEnabled();
    // Two buttons are called Padam: this one, inside the region, drops the chosen limit, while the
    // one in the form's foot clears the TAC.
    await limitOf(page, OWN).getByRole('button', { name: 'Padam' }).click();
    await expect(submit).toBeDisabled();
    await expect(page.getByText('sekurang-kurangnya satu Had Baharu')).toBeVisible();
  });

  await test.step('the limit that holds is no new one', async () => {
    await newLimit(page, THIRD_PARTY).click();
    // The current limit of 5,000 is missing from the choices, which otherwise run from 0 to
    // 20,000.
    await expect(page.getByRole('option')).toHaveText(
      ['0', '300', '1,000', '10,000', '20,000'].map((limit) => `MYR ${limit}`),
    );
    await page.keyboard.press('Escape');
  });

  await test.step('Clear empties only the TAC', async () => {
    await pickLimit(page, THIRD_PARTY, '1,000');
    await checkScreen(page, 'daily limits');
    await page.locator('kx-form-foot').getByRole('button', { name: 'Padam' }).click();
    await expect(submit).toBeDisabled();
    // Only the TAC is typed again before submitting, so the success that follows shows that Clear
    // kept the 1,000.
    await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
    await submit.click();
    await expect(outcome(page)).toContainText('berjaya menukar had transaksi harian');
    await expect(page.getByRole('definition')).toHaveText([THIRD_PARTY, 'RM 1,000.00']);
    await checkScreen(page, 'daily limits changed');
  });

  await openTransfer(page);
  // 1,250.50 is above the new limit of 1,000 but below the former 5,000, so the refusal can only
  // come from the change made above.
  await fillIn(page, '1250.50');
  await press(page, 'Berikutnya');
  await expect(popup(page)).toContainText('Amaun melebihi had harian anda');
});

test('alerts are changed, amended and kept', async ({ page }) => {
  const submit = page.getByRole('button', { name: 'Submit' });
  const atLogin = tick(page, 'After each successful login');
  await logInInEnglish(page);
  await openFromProfile(page, 'Alert');

  await test.step('an alert needs its amount and the e-mail; Clear restores all', async () => {
    await expect(tick(page, 'Failed')).toBeHidden();
    await page.getByRole('radio', { name: 'Please alert Me' }).check();
    await expect(tick(page, 'Failed')).toBeChecked();
    await expect(submit).toBeDisabled();
    await choose(page, 'for amounts above', 'MYR 0');
    await expect(submit).toBeEnabled();
    await tick(page, 'aminah@example.com').uncheck();
    await expect(submit).toBeDisabled();
    await tick(page, 'change of password').uncheck();
    await press(page, 'Clear');
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
    await expect(page.getByRole('radio', { name: "Don't Alert Me" })).toBeChecked();
    // With alerts switched off again, the form can be submitted without an amount.
    await expect(submit).toBeEnabled();
  });

  await test.step('Amend goes on from what was validated', async () => {
    await askForTransferAlerts(page);
    await tick(page, 'Failed').uncheck();
    await checkScreen(page, 'alerts');
    await submit.click();
    await press(page, 'Amend');
    // The amount outlives the way back from the validated form, and one more tick is added before
    // it is validated a second time.
    await expect(page.getByLabel('for amounts above')).toContainText('MYR 500');
    await atLogin.check();
    await submit.click();
    // Confirm must not be offered before the TAC is entered.
    await expect(page.getByRole('button', { name: 'Confirm' })).toBeHidden();
    await enterTac(page);
    await checkScreen(page, 'alerts to confirm');
  });

  await test.step('the whole validation goes back with the TAC', async () => {
    // The validated choices travel together with the token list and the TAC; toMatchObject lets
    // the body hold further fields.
    const body = await bodySentTo(page, '/useralert', () => press(page, 'Confirm'));
    expect(body).toMatchObject({
      result: { email: 'aminah@example.com', isSuccessChecked: true, isFailChecked: false },
      activeTokenList: { trxType: 'USER_ALERT' },
      authContext: { authType: { otp: '123456' } },
    });
    await expect(outcome(page)).toContainText('New Alert Set');
    await expect(page.getByRole('main')).toContainText('for amounts above: MYR 500');
    await checkScreen(page, 'alerts set');
    await press(page, 'Done');
    // Opening the alerts anew shows the saved state and not what the form still held.
    await press(page, 'Alert');
    await expect(atLogin).toBeChecked();
  });
});

testUnansweredSubmit({
  name: 'a daily limit',
  operation: 'PUT /user-trx-limit/update',
  hasEmptyReply: true,
  async fillIn(page) {
    await openFromProfile(page, 'Daily Limit Maintenance');
    await pickLimit(page, THIRD_PARTY, '300');
    await enterTac(page);
  },
  submit: (page) => press(page, 'Submit'),
  // The button bears this name only while 300 is picked, so finding it proves that the entry is
  // there.
  entry: (page) => page.getByRole('button', { name: 'New Limit MYR 300' }),
  isCarriedOut: ({ depositors }) => depositors.aminah.dailyLimits['s-sm-t-fn'] === 300,
});

testUnansweredSubmit({
  name: 'new alerts',
  operation: 'PUT /useralert',
  hasEmptyReply: true,
  async fillIn(page) {
    await openFromProfile(page, 'Alert');
    await askForTransferAlerts(page);
    // The first Submit only validates, so it belongs to the filling in; the call under test is the
    // one behind Confirm.
    await press(page, 'Submit');
    await enterTac(page);
  },
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText('MYR 500'),
  isCarriedOut: ({ depositors }) => depositors.aminah.alerts.isSuccessChecked,
});
