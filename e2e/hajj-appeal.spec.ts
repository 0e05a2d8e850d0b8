import {
  answerAppeal,
  fillInGeneralAppeal,
  khadijah,
  openAppealForm,
  openHajj,
} from './support/hajj-steps.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  farid,
  fileBehind,
  logInByFinger,
  logInInEnglish,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('an appeal that ends at the sadaqah', async ({ page }) => {
  test.slow();
  const main = page.getByRole('main');
  const category = (name: string) => choose(page, 'Hajj Appeal Category', name);
  await logInInEnglish(page, farid);
  await openAppealForm(page);

  await test.step('the category decides what is asked', async () => {
    await category('Age or health');
    await expect(page.getByLabel('Your NRIC No.')).toHaveValue('820317******');
    await page.getByLabel('Old age').check();
    await page.getByLabel('Old age').uncheck();
    await expect(main).toContainText('At least one option must be selected.');
    await page.getByLabel('Old age').check();
    await category('To accompany');
    // This category has an "Old age" as well. The tick given under the former one must not pass
    // over to it, or the appeal would carry a reason nobody chose here.
    await expect(page.getByLabel('Old age')).not.toBeChecked();
    // Fourteen digits, one short of the fifteen required. The message is looked for after the next
    // field has been filled, and the right number replaces this one before Next.
    await page.getByLabel("Pilgrim's KX Account No.").fill('10020030040620');
    await page.getByLabel("Pilgrim's NRIC No.").fill(khadijah.identityNumber);
    await expect(main).toContainText('KX Account Number must be 15 digits long.');
    await page.getByLabel('To serve as mahram').check();
    await checkScreen(page, 'appeal');
    await page.getByLabel("Pilgrim's KX Account No.").fill(khadijah.accounts[0].number);
    await press(page, 'Next');
  });

  await test.step('the answers are sent, the akad is not', async () => {
    await expect(main).toContainText(/581102\*{6}.*To serve as mahram/);
    await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
    await answerAppeal(page);
    await checkScreen(page, 'questions');
    const body = await bodySentTo(page, '/appeal/apply', () => press(page, 'Submit'));
    // toMatchObject lets further properties pass, so a disclaimerFlag in the body would go
    // unnoticed here; its absence has to be asserted separately.
    expect(body).toMatchObject({ disclaimer1: { agree: false }, disclaimer2: { agree: true } });
    expect(body).not.toHaveProperty('disclaimerFlag');
    await expect(main.getByRole('alert')).toContainText('Your appeal has been received.');
    await expect(main).toContainText(/RH1448\d{6}.*hajj before\?\s*No/);
    await checkScreen(page, 'appeal received');
    expect(await fileBehind(page, 'Download')).toBe('HajjAppeal.pdf');
  });

  await test.step('he is invited to give', async () => {
    await press(page, 'Done');
    await expect(page.getByRole('dialog')).toContainText('welfare');
    await checkScreen(page, 'invitation');
    await press(page, 'Agree');
    await expect(page).toHaveTitle(/Sadaqah/);
    await expect(page.getByLabel('From Account')).toContainText(farid.accounts[0].number);
    await choose(page, 'Select Sadaqah', 'Meals for Pilgrims');
  });

  await test.step('a second appeal changes the first; Back keeps the form and the answers', async () => {
    await fillInGeneralAppeal(page);
    await expect(main).toContainText(/Current.*To accompany.*New.*General appeal/);
    await press(page, 'Back');
    await expect(page.getByLabel('Hajj Appeal Category')).toContainText('General appeal');
    await press(page, 'Next');
    // Submit is disabled until the questions are answered, as the first appeal showed. Finding it
    // enabled without answering again proves that the answers outlasted Back and Next.
    await expect(page.getByRole('button', { name: 'Submit' })).toBeEnabled();
  });
});

test('appeals that come to nothing', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  await logInInEnglish(page);

  await test.step('a failed one has its reason, and no way on', async () => {
    await fillInGeneralAppeal(page);
    await press(page, 'Submit');
    await expect(main.getByRole('alert')).toContainText('is failed. You are not on the waiting');
    await expect(main.getByRole('button', { name: /Download|Done/ })).toHaveCount(0);
    await checkScreen(page, 'appeal failed');
  });

  await test.step('nothing can be chosen during a downtime', async () => {
    await standIn.change({ downtime: { 's-hajj-appeal': { global: false } } });
    await openHajj(page, 'Hajj Appeal');
    await press(page, 'OK');
    await expect(page.getByLabel('Apply Hajj Appeal')).toBeDisabled();
    await expect(page.getByRole('button', { name: 'Try Again' })).toBeVisible();
    await checkScreen(page, 'landing');
  });

  await test.step('without an e-mail address she is led back', async () => {
    await page.route('**/downtime/validate/**', (route) => route.fulfill({ json: {} }));
    await standIn.change({ depositors: { aminah: { email: '' } } });
    await openHajj(page, 'Hajj Appeal');
    await expect(page.getByRole('dialog')).toContainText('update your email address');
    await press(page, 'OK');
    await expect(page).toHaveTitle(/^Hajj Services/);
  });
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('what was entered outlives a step-up login', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    const label = 'Age or health';
    const json = {
      categoryList: [{ categoryCode: 'HEALTH', categoryLabel: label, reasonLabel: 'Reasons' }],
      reasonList: [{ key: '01', label: 'Old age' }],
    };
    await page.route('**/appeal/apply', (route) => route.fulfill({ json }), { times: 1 });
    await openAppealForm(page);
    await choose(page, 'Hajj Appeal Category', label);
    await page.getByLabel('Old age').check();
    await press(page, 'Next');
    await stepUp(page);
    await expect(page.getByLabel('Old age')).toBeChecked();
    await press(page, 'Next');
    await expect(page.getByRole('main')).toContainText(/Age or health.*Old age.*hajj before/);
  });
});

testUnansweredSubmit({
  name: 'the hajj appeal',
  operation: 'PUT /appeal/apply',
  // Uses the depositor whose appeal is received; with the default login the same general appeal
  // fails, as shown above, and nothing would be carried out.
  start: (page) => logInInEnglish(page, farid),
  fillIn: fillInGeneralAppeal,
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('General appeal'),
  isCarriedOut: ({ depositors }) => !!depositors.farid.hajjAppeal,
});
