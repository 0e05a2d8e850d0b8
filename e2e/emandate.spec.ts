/*
 * Registers, changes and ends direct debit mandates, with the bank's approval in between, and
 * compares the bodies sent and the mandates stored. The long first test is one life of a mandate,
 * so its steps depend on their order: the change and the end both work on what the registration
 * left. Two tests after a finger login check that entries survive the step-up. The last one slows
 * the replies down to make the first lists arrive after the user has already chosen a recipient.
 */
import type { Page } from '@playwright/test';
import { decide, openPayment } from './support/fpx-steps.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  logIn,
  logInByFinger,
  logInInEnglish,
  outcome,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

const agree = (page: Page) => page.getByRole('checkbox').check();

/** The bank's pages have replaced the app, and its login with it. */
async function openMandates(page: Page): Promise<void> {
  await page.goto('/');
  await logIn(page);
  await openPayment(page, /^Direct Debit Maintenance/);
}

test('a mandate is registered, changed and ended', async ({ page, standIn }) => {
  // Triples the time limit, as this test goes through the bank three times and logs in anew after
  // leaving it.
  test.slow();
  const main = page.getByRole('main');
  const proceed = page.getByRole('button', { name: 'Proceed' });
  // Asks again on every call, so a check sees the state after the latest approval.
  const mandates = async () => (await standIn.facts()).depositors.aminah.mandates;
  await logInInEnglish(page);
  await openPayment(page, /^Direct Debit Registration/);

  await test.step('the long title leaves the bar as it is', async () => {
    await expect(page.getByRole('heading', { name: /^Direct Debit Registration/ })).toBeVisible();
    // At this width the long title has little room. The size is not set back, so the rest of the
    // test runs on the narrow screen too.
    await page.setViewportSize({ width: 320, height: 640 });
    // boundingBox measures once without retrying, hence the wait for the heading beforehand.
    expect((await page.locator('kx-nav header').boundingBox())?.height).toBe(56);
  });

  await test.step('another kind of recipient asks for the bank again', async () => {
    await expect(main).toContainText(/Aminah binti Abdul Rahman.*880214\*{6}.*012555\*{4}/);
    await choose(page, 'Please select Bank', 'Bank Seri');
    await choose(page, 'Select KX Account', 'Third Party');
    await page.getByLabel('Crediting Account').fill('100200300400701');
    // Finding the placeholder again proves that the change to Third Party cleared the first bank.
    // If Bank Seri had stayed, this choice would have nothing to open.
    await choose(page, 'Please select Bank', 'Bank Amanah');
    await page.getByLabel('Direct Debit Amount').fill('1250');
    await page.getByLabel('Email').fill('aminah@example.com');
  });

  await test.step('reading the terms agrees to nothing', async () => {
    // The link belongs to the terms that the tick box accepts. Opening and closing them must leave
    // the box empty, and with it Proceed disabled although the fields are filled.
    await main.getByRole('link', { name: 'Terms & Conditions' }).click();
    await expect(page.getByRole('dialog')).toContainText('13. Prevailing Version');
    await checkScreen(page, 'terms');
    await press(page, 'Close');
    await expect(proceed).toBeDisabled();
    await agree(page);
  });

  await test.step('the registration', async () => {
    await press(page, 'Optional Details');
    await page.getByRole('textbox', { name: 'Introducer KT No.' }).fill('123456');
    await checkScreen(page, 'registration');
    // Folds the details away again. The body expected below has no introducer number, and toEqual
    // fails on a surplus member, so a folded number must not be sent.
    await press(page, 'Optional Details');
    // The screen masks the identity and phone numbers, but the request carries them in full. The
    // amount goes as the number 1250, and the key in selectedToType must keep its odd capitals,
    // since it is compared exactly.
    expect(await bodySentTo(page, '/validate/input', () => proceed.click())).toEqual({
      eMandate: {
        trxStatus: {},
        creditingList: ['100200300400601', '100200300400701'].map((toAcc) =>
          expect.objectContaining({ toAcc }),
        ),
        selectedToType: {
          key: 'THIRD_PARTY_aCCOUNT',
          label: 'Third Party <strong><em>KX</em></strong> Account',
        },
        name: 'Aminah binti Abdul Rahman',
        icNumber: '880214105566',
        mobileNumber: '0125550188',
        email: 'aminah@example.com',
        amount: 1250,
        maxNoOfDebiting: '1',
        frequency: 'M',
        purposeOfPayment: 'Deposit to Quorvald',
        bank: 'Bank Amanah Rakyat Islamic Berhad',
        bankId: 'BK03',
        creditingAccount: { creditingType: 'open', currencyCode: 'MYR', toAcc: '100200300400701' },
        toAccTrxType: 'TP',
        thirdPartyAccount: '100200300400701',
      },
    });
    await decide(page, 'Approve');
    await expect(outcome(page)).toContainText('Your Direct Debit registration is successful.');
    await expect(main).toContainText(/880214\*{6}.*am\*+ah@e\*+m.*MYR 1,250\.00.*Monthly/);
    await checkScreen(page, 'registered');
  });

  await test.step('the change, after a "No" that keeps the entries', async () => {
    await openMandates(page);
    // Both buttons of the list work on a chosen mandate, so this one stays disabled until a radio
    // button is set.
    await expect(page.getByRole('button', { name: 'Maintenance' })).toBeDisabled();
    await page.getByLabel('Deposit to Quorvald-Muhammad Farid').check();
    await checkScreen(page, 'list');
    await press(page, 'Maintenance');
    await expect(page.getByLabel('Direct Debit Amount')).toHaveValue('1250.00');
    await page.getByLabel('Direct Debit Amount').fill('80.5');
    await agree(page);
    await checkScreen(page, 'change');
    await proceed.click();
    // No closes the question and nothing else. The second Proceed works at once because the amount
    // and the tick are still there.
    await press(page, 'No');
    await proceed.click();
    await press(page, 'Yes');
    await decide(page, 'Approve');
    await expect(outcome(page)).toContainText('Your Direct Debit maintenance is successful.');
    // The order counts: the first mandate keeps its 50, and only the chosen one moves from 1250 to
    // 80.5.
    expect((await mandates()).map(({ kxAmount }) => kxAmount)).toEqual([50, 80.5]);
  });

  await test.step('the end', async () => {
    await openMandates(page);
    await page.getByLabel('Deposit to Quorvald-Muhammad Farid').check();
    await press(page, 'Termination');
    await agree(page);
    // The tick alone is not enough here; a reason is required as well.
    await expect(proceed).toBeDisabled();
    await page.getByLabel('Reason for Termination').fill('Saved enough');
    await checkScreen(page, 'termination');
    await proceed.click();
    await press(page, 'Yes');
    await decide(page, 'Approve');
    await expect(outcome(page)).toContainText('Your Direct Debit termination is successful.');
    await expect(main).toContainText('Saved enough');
    await expect(main).not.toContainText('Email');
    await checkScreen(page, 'ended');
    // Two mandates were stored before, so one left means that only the chosen one ended.
    expect(await mandates()).toHaveLength(1);
  });
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('a registration outlives the step-up', async ({ page, standIn }) => {
    // Used before and after the step-up, so that the two bodies can be compared.
    const send = () => bodySentTo(page, '/validate/input', () => press(page, 'Proceed'));
    await logInByFinger(page, standIn);
    await openPayment(page, /^Direct Debit Registration/);
    await choose(page, 'Select KX Account', 'Favourite');
    await choose(page, 'Crediting Account', 'Rosnah');
    await page.getByLabel('Direct Debit Amount').fill('45');
    await choose(page, 'Please select Bank', 'Bank Seri');
    await agree(page);
    await press(page, 'Optional Details');
    await page.getByRole('textbox', { name: 'Introducer KT No.' }).fill('123456');
    // This request is turned down for want of a full login, but its body is kept as the measure
    // for the second one.
    const refused = await send();
    await stepUp(page);

    await expect(page.getByRole('textbox', { name: 'Introducer KT No.' })).toHaveValue('123456');
    await expect(page.getByRole('main')).toContainText('Aminah binti Abdul Rahman');
    // Equality of the whole body covers what the screen doesn't show, such as the bank's id and
    // the chosen recipient.
    expect(await send()).toEqual(refused);
    await decide(page, 'Approve');
    await expect(outcome(page)).toContainText('Your Direct Debit registration is successful.');
  });

  test('a change outlives the step-up', async ({ page, standIn }) => {
    const [mandate] = (await standIn.facts()).depositors.aminah.mandates;
    const amount = page.getByLabel('Direct Debit Amount');
    // Leaves a single mandate, so the lone radio button below is unambiguous. Its 4.50 lies under
    // the minimum of RM5.00, and the fault must show on opening, before anything is typed.
    await standIn.change({ depositors: { aminah: { mandates: [{ ...mandate, kxAmount: 4.5 }] } } });
    await logInByFinger(page, standIn);
    await openPayment(page, /^Direct Debit Maintenance/);
    await page.getByRole('radio').check();
    await press(page, 'Maintenance');

    await expect(amount).toHaveValue('4.50');
    await expect(page.getByText('cannot be less than RM5.00')).toBeVisible();
    await amount.fill('60');
    await agree(page);
    await press(page, 'Proceed');
    await press(page, 'Yes');
    // The step-up starts only after Yes, when the change is actually sent. The 60.00 typed before
    // it must be back afterwards, not the stored 4.50.
    await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
    await stepUp(page);
    await expect(amount).toHaveValue('60.00');
  });
});

test('a recipient that is chosen before the first lists have come can be paid', async ({
  page,
}) => {
  await logInInEnglish(page);
  let calls = 0;
  await page.route('**/mbgw/**', async (route) => {
    // The counter moves only for addresses ending in userInfor, because && stops early for the
    // others. The first such call finds 0 and waits 3000 ms; later ones find 1 or more and wait
    // 1000 ms, so their replies can overtake it.
    const isFirst = route.request().url().endsWith('/userInfor') && !calls++;
    await new Promise((resolve) => setTimeout(resolve, isFirst ? 3000 : 1000));
    await route.fallback();
  });
  // Set up before the screen opens, as a request that has already gone out would be missed.
  // Awaiting it makes sure the choices begin while the first reply is still held.
  const asked = page.waitForRequest('**/userInfor');
  await openPayment(page, /^Direct Debit Registration/);
  await asked;
  await choose(page, 'Select KX Account', 'Favourite');
  await choose(page, 'Crediting Account', 'Rosnah');
  await page.getByLabel('Direct Debit Amount').fill('45');
  await choose(page, 'Please select Bank', 'Bank Seri');
  await page.getByRole('checkbox').check();
  const sent = await bodySentTo(page, '/validate/input', () => press(page, 'Proceed'));
  // The lists that arrive late must not reset the recipient or leave the account empty in the
  // request.
  expect(sent).toMatchObject({ eMandate: { creditingAccount: { toAcc: '100200300400601' } } });
});
