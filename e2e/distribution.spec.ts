/*
 * Takes the salary deduction distribution through its screens in a browser: entry form,
 * confirmation with tick and TAC, then the outcome. The first test enters new shares in Malay
 * after a full login; the others log in by finger on a bound phone and check that entries survive
 * the step-up login that interrupts them. Steps of a test share one page, and each starts from
 * what the step before left there. Failures come from routes that answer once, so a repeated
 * request gets through, and standIn shows what was stored in the end.
 */
import type { Page } from '@playwright/test';
import { fillInDistribution } from './support/entry-steps.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  checkScreen,
  enterTac,
  farid,
  fileBehind,
  loadAgain,
  logIn,
  logInByFinger,
  openFromMenu,
  press,
  rosnah,
  stepUp,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const PATH = '/transaction/distribution';
const TITLE = 'Distribution of Salary Deduction';
/**
 * The name matches as a part of the group's label, so 'Farid' is enough to find a longer full
 * name.
 */
const shareOf = (page: Page, name: string) =>
  page.getByRole('group', { name }).getByRole('textbox');

test('a first distribution: the own share, then another', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  const form = page.locator('kx-add-applicant');
  const email = page.getByLabel('Emel Majikan');
  await page.goto('/');
  await logIn(page, rosnah);
  await openFromMenu(page, 'Agihan Potongan Gaji');

  await test.step('her own numbers are locked, and the MyKad stays masked after a refusal', async () => {
    // The same label first opens the add form and later, inside it, adds the person.
    await press(page, 'Tambah Pemohon');
    await form.getByLabel('Amaun').fill('0.5');
    await expect(form).toContainText('kurang daripada RM1.00');
    await checkScreen(page, 'own share');
    await form.getByLabel('Amaun').fill('1234567.5');
    // Fails the first attempt to add only. With times at 1, the later attempt by the Enter key
    // goes through.
    await page.route('**/applicant', (route) => route.fulfill({ status: 500, json: {} }), {
      times: 1,
    });
    await press(page, 'Tambah Pemohon');
    await press(page, 'OK');
    // The refusal must not bring back the full number: six digits stay readable and the other six
    // remain stars.
    await expect(form.getByLabel('No. MyKad')).toHaveValue('700905******');
  });

  await test.step('Next leaves out nobody who was typed but not added', async () => {
    // The total has to equal the shares: 1234567.50 for Rosnah plus 32.50 for Farid, who is added
    // in the next step, makes 1234600.
    await page.getByLabel('Amaun Potongan Gaji').fill('1234600');
    await tapGrey(page.getByRole('button', { name: 'Berikutnya' }));
    await expect(main.getByRole('alert')).toContainText('belum ditambah');
    // Focus lands on the button that was forgotten, so the Enter key below adds the waiting share
    // without another tap.
    await expect(page.getByRole('button', { name: 'Tambah Pemohon' })).toBeFocused();
    await checkScreen(page, 'not added');
    await page.keyboard.press('Enter');
    await expect(shareOf(page, 'Rosnah')).toHaveValue('1234567.50');
  });

  await test.step('Enter in the add form adds', async () => {
    await press(page, 'Tambah Pemohon Lain');
    await form.getByLabel('No. MyKad').fill(farid.identityNumber);
    await form.getByLabel('No. Akaun KX').fill(farid.accounts[0].number);
    await form.getByLabel('Amaun').fill('32.5');
    // Filling the amount left the focus in that box, so Enter is pressed inside the form.
    await page.keyboard.press('Enter');
    await expect(shareOf(page, 'Farid')).toHaveValue('32.50');
    await checkScreen(page, 'entry');
  });

  await test.step("Back keeps the employer's address, which is never shown", async () => {
    await press(page, 'Berikutnya');
    // One pattern checks the order as well: total, masked address, masked MyKad, account number.
    await expect(main).toContainText(
      /MYR 1,234,600\.00.*pa\*+ll@s\*+e.*820317\*{6}.*100200300400701/,
    );
    await checkScreen(page, 'confirmation');
    await press(page, 'Kembali');
    // After Back the box holds the masked text. Going on with it untouched must not save those
    // stars as the address; the stored facts are compared at the end.
    await expect(email).toHaveValue('pa*****ll@s****e');
    await expect(main).not.toContainText('Paparan Resit');
    await press(page, 'Berikutnya');
  });

  await test.step('the tick and the TAC submit it', async () => {
    // An early tap on the grey button leads to the tick.
    await tapGrey(page.getByRole('button', { name: 'Mohon TAC' }));
    await expect(page.getByRole('checkbox')).toBeFocused();
    await page.getByRole('checkbox').check();
    await enterTac(page);
    // These values differ from run to run, so only their type is compared.
    const some = expect.any(String);
    // toEqual fails on a surplus member, so everything around result is pinned down. The total
    // appears twice, in result and in authType, and both must be 1234600.
    expect(await bodySentTo(page, PATH, () => press(page, 'Hantar'))).toEqual({
      result: expect.objectContaining({ totalAmount: 1234600 }),
      authContext: {
        authType: {
          otp: '123456',
          handleId: some,
          transactionTimestamp: some,
          fromAccountNo: '100200300400601',
          amount: 1234600,
        },
        trxType: 'DISTRIBUTION',
      },
      activeTokenList: { trxType: 'DISTRIBUTION', activeTokenTypes: ['SMS'] },
      trxToken: some,
      trxTimestamp: some,
    });
    await expect(main.getByRole('alert')).toContainText('Agihan Potongan Gaji anda berjaya');
    await checkScreen(page, 'outcome');
    expect(await fileBehind(page, 'Muat Turun')).toBe('AGIHAN_POTONGAN_GAJI.pdf');
    // The stored address is complete, not the masked text the screen showed, and both shares
    // arrived as numbers.
    expect((await standIn.facts()).depositors.rosnah.distribution).toMatchObject({
      kxAdminEmail: 'payroll@serimelati.example',
      applicants: [{ amount: 1234567.5 }, { amount: 32.5 }],
    });
  });

  await openFromMenu(page, 'Agihan Potongan Gaji');
  expect(await fileBehind(page, 'sini')).toBe('AGIHAN_POTONGAN_GAJI.pdf');
});

test.describe('on a bound phone', () => {
  // Holds for this block only; the tests outside it keep the default.
  test.use({ kept: BOUND_PHONE });

  test('the own share that was typed outlives a step-up login', async ({ page, standIn }) => {
    // Leaves Aminah as the sole applicant with nothing assigned yet, so her own share is still to
    // be typed. It is set before the login, ahead of the screen's first load.
    const applicants = [{ accNo: aminah.accounts[0].number, amount: 0 }];
    const amount = page.locator('kx-add-applicant').getByLabel('Amount');
    await standIn.change({ depositors: { aminah: { distribution: { applicants } } } });
    await logInByFinger(page, standIn);
    await openFromMenu(page, TITLE);
    await press(page, 'Add Applicant');
    await amount.fill('1500.5');
    // A 403 on adding is what calls for the step-up login here.
    await page.route('**/applicant', (route) => route.fulfill({ status: 403, json: {} }), {
      times: 1,
    });
    await press(page, 'Add Applicant');
    await stepUp(page);
    await expect(amount).toHaveValue('1500.50');
    // The amount came back as typed text, not as an added applicant. Next stays shut until it is
    // added again.
    await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
    await press(page, 'Add Applicant');
    // An array in toMatchObject must match in length too, so exactly one applicant is sent.
    expect(await bodySentTo(page, PATH, () => press(page, 'Next'))).toMatchObject({
      applicants: [{ amount: 1500.5 }],
    });
  });

  test('a distribution is changed, and outlives a step-up login', async ({ page, standIn }) => {
    const main = page.getByRole('main');
    const next = page.getByRole('button', { name: 'Next' });
    const email = page.getByLabel('Employer Email');
    await logInByFinger(page, standIn);

    await test.step('what was typed before the record came stays', async () => {
      // Drops the first load of the record. The screen can be typed into after OK, and the reply
      // then comes with the second load.
      await page.route(`**${PATH}`, (route) => route.abort(), { times: 1 });
      await openFromMenu(page, TITLE);
      await press(page, 'OK');
      await page.getByLabel('Staff ID').fill('SM-9');
      await loadAgain(page);
      await expect(shareOf(page, 'Farid')).toHaveValue('250.00');
      // The late record fills the untouched boxes, such as Farid's 250.00, but must not overwrite
      // this one.
      await expect(page.getByLabel('Staff ID')).toHaveValue('SM-9');
      await expect(main).toContainText('For last update applied');
    });

    await test.step('a share that is too small holds Next until it is raised or deleted', async () => {
      await expect(shareOf(page, 'Hakim')).toBeDisabled();
      await shareOf(page, 'Farid').fill('0.5');
      await expect(main).toContainText('cannot be less than RM1.00');
      await expect(next).toBeDisabled();
      await checkScreen(page, 'too small');
      // The second click may hit whatever moves into the deleted row's place. Hakim must still be
      // there afterwards.
      await page.getByRole('button', { name: /Delete Muhammad Farid/ }).dblclick();
      await expect(shareOf(page, 'Hakim')).toBeVisible();
      // The pressed button went with its row, so the focus needs a new place that still exists.
      await expect(main.getByRole('heading', { name: 'Hakim' })).toBeFocused();
      await expect(main).not.toContainText('cannot be less than RM1.00');
      await expect(next).toBeEnabled();
      await shareOf(page, 'Aminah').fill('1450.5');
    });

    await test.step('one who deletes in the address empties it, and then none is sent', async () => {
      // A single key press clears the whole masked address, not one character of it.
      await email.press('Delete');
      await expect(email).toHaveValue('');
      // Both members have to be empty, or the old address would still go along. This request also
      // leads to the step-up login of the next step.
      expect(await bodySentTo(page, PATH, () => next.click())).toMatchObject({
        kxAdminEmail: '',
        maskedEmail: null,
      });
    });

    await test.step('the edits are there after the login, a typed address also after Back', async () => {
      await stepUp(page);
      await expect(shareOf(page, 'Aminah')).toHaveValue('1450.50');
      await email.fill('hr@example');
      await expect(main).toContainText('Invalid email format.');
      await email.fill('hr@example.com');
      await next.click();
      await press(page, 'Back');
      // An address typed in this session comes back in full, unlike the stored one, which is shown
      // masked.
      await expect(email).toHaveValue('hr@example.com');
      await next.click();
    });

    await test.step('a failure says why, and has no receipt', async () => {
      await page.route(
        `**${PATH}`,
        (route) => {
          // Sends the submitted result back with a failed status added, so the outcome screen has
          // all its other values to show.
          const { result } = (route.request().postDataJSON() as { requestBody: { result: object } })
            .requestBody;
          const trxStatus = {
            status: 'F',
            errorCode: 'E7',
            errorMsg: 'Closed for this month.',
            dateTime: new Date(),
          };
          return route.fulfill({ json: { result: { ...result, trxStatus } } });
        },
        { times: 1 },
      );
      await page.getByRole('checkbox').check();
      await enterTac(page);
      await press(page, 'Submit');
      await expect(main).toContainText(/unsuccessful.*E7 - Closed for this month/);
      await expect(main).not.toContainText(/Reference|Download/);
      await checkScreen(page, 'failure');
    });
  });
});

testUnansweredSubmit({
  name: 'a distribution',
  operation: `PUT ${PATH}`,
  fillIn: fillInDistribution,
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('SM-7'),
  // SM-7 is looked for on the screen and in the stored facts alike. Change it in both places
  // together with what fillInDistribution types.
  isCarriedOut: ({ depositors }) => depositors.aminah.distribution.kxAdminName === 'SM-7',
});
