import type { Page } from '@playwright/test';
import type { Person } from '../stand-in/world.ts';
import {
  addHimself,
  confirmParticulars,
  fillInOwnRegistration,
  fillInWardsRegistration,
  openHajj,
} from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  download,
  enterTac,
  fileBehind,
  logInByFinger,
  logInInEnglish,
  logInInMalay,
  nabila,
  openFromMenu,
  outcome,
  press,
  rosnah,
  stepUp,
  tapGrey,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

/**
 * The name matches as a part, regardless of case, so "Adam" finds a card with his full name.
 * Someone listed twice gives two matches, which the count of two below relies on.
 */
const applicant = (page: Page, name: string) => page.getByRole('group', { name });
/**
 * Gives the numbers under the keys the requests use, so the same function supplies what is typed
 * and what a sent entry is compared with. The first account stands for the person.
 */
const numbersOf = ({ accounts, identityNumber }: Person) => ({
  accNo: accounts[0].number,
  idNo: identityNumber,
});

async function typeCompanion(page: Page, companion: Person): Promise<void> {
  await press(page, 'Add Another Applicant');
  await page.getByLabel('KX Account Number').fill(numbersOf(companion).accNo);
  await page.getByLabel('IC No.').fill(numbersOf(companion).idNo);
}

/**
 * Waits until Cancel is gone, the sign that the card has closed. A refused companion keeps the
 * card open and fails here; without the wait, the next step could act on a card that is still
 * being processed.
 */
async function addCompanion(page: Page, companion: Person): Promise<void> {
  await typeCompanion(page, companion);
  await press(page, 'Add Applicant');
  await expect(page.getByRole('button', { name: 'Cancel' })).toBeHidden();
}

test("from the dashboard's link to the slip, with a companion", async ({ page, standIn }) => {
  test.slow();
  const main = page.getByRole('main');
  await logInInEnglish(page);
  await main.locator('kx-hajj-status').getByRole('button').click();

  await test.step('she reads her particulars and agrees to the terms', async () => {
    await expect(main).toContainText(/880214\*{6}.*SPOUSE DETAILS.*Hafiz.*SUAMI/);
    await checkScreen(page, 'particulars');
    await press(page, 'Update My Profile');
    await expect(page.getByRole('dialog')).toContainText('Velmora Web (/website)');
    await press(page, 'OK');
    await confirmParticulars(page);
    await press(page, 'Agree');
    await checkScreen(page, 'nobody yet');
    // Not "Cancel", where a second press would close the card.
    await press(page, 'Add Applicant');
    // The focus moves into the opened card and, after Cancel, back to the button that opened it,
    // so that somebody using the keyboard does not lose the place.
    await expect(page.getByLabel('KX Account Number')).toBeFocused();
    await press(page, 'Cancel');
    await expect(page.getByRole('button', { name: 'Add Applicant' })).toBeFocused();
  });

  await test.step('she comes first, and stays when her repetition is deleted', async () => {
    await addHimself(page);
    await addCompanion(page, aminah);
    await expect(applicant(page, aminah.fullName)).toHaveCount(2);
    await press(page, `Delete ${aminah.fullName}`);
    await expect(applicant(page, aminah.fullName)).toHaveCount(1);
  });

  await test.step('a companion is checked, here and by the server', async () => {
    const submit = page.getByRole('button', { name: 'Submit and Finish' });
    await press(page, 'Add Another Applicant');
    // An open card that is still empty does not hold back the submit. Once something has been
    // typed into it, the button turns grey, and tapping it names the reason.
    await expect(submit).toBeEnabled();
    // One digit short: fourteen instead of fifteen. This is caught in the form, where Add
    // Applicant stays disabled.
    await page.getByLabel('KX Account Number').fill('10020030040110');
    await page.getByLabel('IC No.').fill(yusof.identityNumber);
    await expect(main).toContainText('KX Account Number must be 15 digits long.');
    await tapGrey(submit);
    await expect(main.getByRole('alert')).toContainText('has not been added yet');
    await expect(page.getByRole('button', { name: 'Add Applicant' })).toBeDisabled();
    await checkScreen(page, 'companion');
    // Both numbers are now well formed but belong to two different people, so the form lets them
    // pass and it is the server that objects.
    await page.getByLabel('KX Account Number').fill(numbersOf(nabila).accNo);
    await press(page, 'Add Applicant');
    await expect(page.getByRole('dialog')).toContainText('do not match');
    await press(page, 'OK');
    await page.getByLabel('IC No.').fill(nabila.identityNumber);
    await page.keyboard.press('Enter');
    await expect(applicant(page, nabila.fullName)).toContainText('990109******');
    await addCompanion(page, yusof);
  });

  await test.step('Amend keeps the list and asks no terms; leaving asks first', async () => {
    await press(page, 'Submit and Finish');
    await press(page, 'Amend');
    await press(page, `Delete ${yusof.fullName}`);
    const body = await bodySentTo(page, '/transaction/hajj', () =>
      press(page, 'Submit and Finish'),
    );
    // Each entry carries the status returned when the person was added, next to name and numbers.
    // The comparison is exact in order and length: the applicant first, then the companion.
    expect(body).toEqual({
      entry: [aminah, nabila].map((one) => ({
        ...numbersOf(one),
        name: one.fullName,
        transactionStatus: { status: 'S' },
      })),
    });
    await expect(page.getByRole('button', { name: 'Confirm Registration' })).toBeHidden();
    await press(page, 'Back to Hajj Services');
    await expect(page.getByRole('dialog')).toContainText('not completed your Hajj registration');
    await press(page, 'No');
  });

  await test.step('a wrong TAC registers nobody, the right one everybody once', async () => {
    await press(page, 'Request TAC');
    await page.getByRole('textbox', { name: 'TAC' }).fill('111111');
    await checkScreen(page, 'review');
    await press(page, 'Confirm Registration');
    await press(page, 'OK');
    await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
    await page.getByRole('button', { name: 'Confirm Registration' }).dblclick();
    await expect(main.getByRole('alert')).toContainText('Hajj Registration is successful');
    await expect(applicant(page, nabila.fullName)).toContainText(/HJ1479\d{11}.*Shah Alam/);
    await checkScreen(page, 'registered');
    const { transactions } = (await standIn.facts()).depositors.aminah;
    expect(transactions.filter(({ type }) => type === 's-hajj')).toHaveLength(1);
    expect(await fileBehind(page, 'Download Hajj Registration Slip')).toBe('hajj.pdf');
  });

  await test.step('the status and the dashboard know it', async () => {
    await press(page, 'Back to Hajj Services');
    await press(page, 'Hajj Registration Status Checking');
    await choose(page, 'KX Account Number', '100200300400501');
    await press(page, 'Check Status');
    await expect(main).toContainText(/Selangor - Shah Alam.*Allocation Year\s:\s*1479H/);
    await checkScreen(page, 'status');
    expect(await fileBehind(page, 'Download')).toBe('HajjRegistrationStatusChecking.pdf');
    // This account has no registration. After the message, the result of the account before must
    // be gone, or it would seem to belong to this one.
    await choose(page, 'KX Account Number', '700200300400503');
    await press(page, 'Check Status');
    await press(page, 'OK');
    await expect(main).not.toContainText('Allocation Year');
    await openFromMenu(page, 'Home');
    await expect(main).toContainText('Your hajj allocation year is 1479H');
  });
});

test('a companion who is refused is told why, and has no part in the slip', async ({
  page,
  standIn,
}) => {
  await logInInEnglish(page);
  await page.locator('kx-hajj-status').getByRole('button').click();
  await confirmParticulars(page);
  await press(page, 'Agree');
  await addHimself(page);
  await addCompanion(page, nabila);
  await press(page, 'Submit and Finish');
  await enterTac(page);
  const own = { refNo: 'KX00H01101', regNo: 'HJ147900300401101', allocateYear: '1479' };
  const hajjRegistrations = { own: { ...own, regDateTime: new Date().toISOString() } };
  // The companion is registered elsewhere after she was added and checked, just before the
  // confirmation. So the refusal can come from no earlier step, and the submission succeeds for
  // one applicant and fails for the other.
  await standIn.change({ depositors: { nabila: { hajjRegistrations } } });
  await press(page, 'Confirm Registration');
  await expect(outcome(page)).toContainText('not for every applicant');
  await expect(applicant(page, aminah.fullName)).toContainText(/HJ1479\d{11}/);
  await expect(applicant(page, nabila.fullName)).toContainText(
    /Rejection Reason.*\[HAJJ_0007\] Already registered\./,
  );
  await expect(applicant(page, nabila.fullName)).not.toContainText('Hajj Registration No.');
  await checkScreen(page, 'registered without the companion');
  // The slip's text is read, not just its file name, as the refused companion must not appear in a
  // proof of registration.
  const slip = await download(page, 'Download Hajj Registration Slip');
  expect(slip.text).toContain(aminah.fullName);
  expect(slip.text).not.toContain(nabila.fullName);
});

test('a registration that was given up leaves nothing to the next one', async ({ page }) => {
  const main = page.getByRole('main');
  const popup = page.getByRole('dialog');
  const submit = page.getByRole('button', { name: 'Submit and Finish' });
  await logInInEnglish(page);
  await fillInOwnRegistration(page);
  await openFromMenu(page, 'Home');
  // Answers the question whether to leave. From here the old registration is over, so the terms
  // have to be agreed to again, unlike after Amend, and the list starts empty.
  await press(page, 'Yes');
  await main.locator('kx-hajj-status').getByRole('button').click();
  await confirmParticulars(page);
  await expect(popup).toContainText('registering for hajj');
  await press(page, 'Agree');
  await expect(main).toContainText('You have not added any applicants');
  await addHimself(page);

  await test.step('who is not taken is told, and his numbers stay', async () => {
    const refused = { transactionStatus: { status: 'F', errorMsg: 'He is too young.' } };
    await typeCompanion(page, nabila);
    // Two ways to be turned down: a refusal that brings its reason, and an empty reply, for which
    // a general message has to do. Either way the card stays open with its numbers, and the submit
    // is blocked by it.
    for (const [json, words] of [
      [refused, 'He is too young.'],
      [{}, 'unexpected error'],
    ] as const) {
      await page.route('**/hajj/add', (route) => route.fulfill({ json }), { times: 1 });
      await press(page, 'Add Applicant');
      await expect(popup).toContainText(words);
      await press(page, 'OK');
      await expect(page.getByLabel('IC No.')).toHaveValue(nabila.identityNumber);
      await expect(submit).toBeDisabled();
    }
    await press(page, 'Add Applicant');
    const body = await bodySentTo(page, '/transaction/hajj', () => submit.click());
    expect(body).toMatchObject({ entry: [aminah, nabila].map(numbersOf) });
  });
});

test('a guardian registers her wards', async ({ page }) => {
  test.slow();
  const main = page.getByRole('main');
  const ward = (name: string) => page.getByRole('checkbox', { name });
  async function openWards(): Promise<void> {
    await openHajj(page, 'Pendaftaran Haji', 'Pendaftaran Haji Anak');
    await confirmParticulars(page, rosnah);
    await press(page, 'Setuju');
  }
  await logInInMalay(page, rosnah);
  await openWards();

  await test.step('nothing is sent without a tick', async () => {
    await ward('Adam').check();
    await press(page, 'Padam');
    await expect(ward('Adam')).not.toBeChecked();
    await expect(page.getByRole('button', { name: 'Hantar' })).toBeDisabled();
    await ward('Sarah').check();
    await checkScreen(page, 'wards');
    await press(page, 'Hantar');
  });

  await test.step('Amend brings the ticks back, however late the list comes', async () => {
    // Holds the list of wards back until Amend has been pressed. The ticks must be kept apart from
    // the list and set when it arrives; otherwise they would be lost on a slow connection.
    const list = await holdReply(page, '**/retrieve-trustee');
    await press(page, 'Pembetulan');
    await list.arrive();
    await expect(ward('Sarah')).toBeChecked();
    await ward('Adam').check();
    expect(await bodySentTo(page, '/activetokenlist', () => press(page, 'Hantar'))).toEqual({
      result: {
        trusteeAccountList: [
          { accountName: 'Sarah binti Azman', accountNo: '700200300400604', icNo: '150612100604' },
          { accountName: 'Adam bin Azman', accountNo: '700200300400603', icNo: '150612100603' },
        ],
        kxTotalTrustee: '2',
        userICNo: rosnah.identityNumber,
        userId: rosnah.userName,
      },
    });
  });

  await test.step('each gets a number', async () => {
    await enterTac(page);
    await checkScreen(page, 'review of wards');
    await press(page, 'Sahkan Pendaftaran');
    // The number is made of "HJ", the year 1479 and the last eleven digits of the ward's account:
    // 700200300400603 gives 00300400603.
    await expect(applicant(page, 'Adam')).toContainText('HJ147900300400603');
    await checkScreen(page, 'wards registered');
    expect(await fileBehind(page, 'Muat Turun Slip Pendaftaran Haji')).toBe('trusteehajj.pdf');
  });

  await test.step('a second time fails, with the reason and without a slip', async () => {
    await openWards();
    await expect(ward('Sarah')).not.toBeChecked();
    await ward('Adam').check();
    await press(page, 'Hantar');
    await enterTac(page);
    await press(page, 'Sahkan Pendaftaran');
    await expect(main.getByRole('alert')).toContainText('tidak berjaya');
    await expect(applicant(page, 'Adam')).toContainText('Telah berdaftar.');
    await expect(page.getByRole('button', { name: /Slip/ })).toHaveCount(0);
    await checkScreen(page, 'wards refused');
  });
});

test('what stands in the way of a registration', async ({ page, standIn }) => {
  const popup = page.getByRole('dialog');
  // Needs the exact name: "Hajj Registration Status Checking" and the entry for trustees contain
  // it too.
  const entry = page.getByRole('button', { name: 'Hajj Registration', exact: true });
  await logInInEnglish(page);

  // Two gaps with different ways out: a missing title can be supplied in the profile, a missing
  // mother's name needs a visit to a branch. The particulars are still shown, and the objection
  // comes at Next.
  for (const [particulars, words] of [
    [{ title: null }, 'via My Profile - Update Particular'],
    [{ motherName: null }, 'visit the nearest branch'],
  ] as const)
    await test.step(`incomplete particulars: ${words}`, async () => {
      await standIn.change({ depositors: { aminah: { particulars } } });
      await openHajj(page, 'Hajj Registration');
      // openHajj was given the same name as this entry. Waiting for the trustee button makes sure
      // that the second screen has come, so that the click does not land on the menu.
      await expect(page.getByRole('button', { name: /Trustee only/ })).toBeVisible();
      await entry.click();
      await expect(page.getByText('Hafiz bin Kamaruddin')).toBeVisible();
      await press(page, 'Next');
      await expect(popup).toContainText(words);
      await press(page, 'OK');
    });

  await test.step('downtime makes both kinds inert', async () => {
    await standIn.change({ downtime: { 's-hajj': { global: false } } });
    await openHajj(page, 'Hajj Registration');
    await press(page, 'OK');
    await expect(entry).toBeDisabled();
    await checkScreen(page, 'kinds of registration');
  });

  await test.step('a restricted service leads back to the menu', async () => {
    await standIn.change({ depositors: { aminah: { access: { 's-hajj': false } } } });
    await openHajj(page, 'Dam Payment');
    await expect(popup).toContainText('restricted');
    await press(page, 'OK');
    await expect(page.getByRole('button', { name: 'Hajj Course' })).toBeVisible();
  });
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test.beforeEach(async ({ page, standIn }) => {
    await standIn.change({ depositors: { rosnah: { hajj: { statusCode: '00' } } } });
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  });

  /** Gives the limited session these replies, each once, so that only a later call asks for the full login. */
  async function letThrough(page: Page, replies: Record<string, object>): Promise<void> {
    for (const [path, json] of Object.entries(replies))
      await page.route(`**/hajj/${path}`, (route) => route.fulfill({ json }), { times: 1 });
  }

  test('the companions outlive a step-up login, also the one who is being typed', async ({
    page,
  }) => {
    const accepted = ({ fullName }: Person) => ({
      name: fullName,
      transactionStatus: { status: 'S' },
    });
    await letThrough(page, {
      'user/profile': { fullName: aminah.fullName, permanentAddress1: 'Taman Seri Indah' },
      'user/validate-profile': {},
      add: accepted(aminah),
    });
    await openHajj(page, 'Hajj Registration');
    await expect(page.getByRole('button', { name: /Trustee only/ })).toBeVisible();
    await press(page, 'Hajj Registration');
    await confirmParticulars(page);
    await press(page, 'Agree');
    await addHimself(page);
    await letThrough(page, { add: accepted(nabila) });
    await addCompanion(page, nabila);
    await typeCompanion(page, yusof);
    await press(page, 'Add Applicant');
    await stepUp(page);

    // Terms that were asked again would stand in the way by now.
    await expect(page.getByLabel('IC No.')).toHaveValue(yusof.identityNumber);
    // One press is enough: the login gave back the card with its numbers and also the two people
    // added before, who appear in the body below.
    await press(page, 'Add Applicant');
    await expect(page.getByRole('button', { name: 'Cancel' })).toBeHidden();
    const body = await bodySentTo(page, '/transaction/hajj', () =>
      press(page, 'Submit and Finish'),
    );
    expect(body).toMatchObject({ entry: [aminah, nabila, yusof].map(numbersOf) });
    await expect(page.getByRole('button', { name: 'Amend' })).toBeVisible();
  });

  test("the wards' ticks outlive a step-up at Submit", async ({ page }) => {
    const iman = { accountName: 'Iman', accountNo: '700200300400503' };
    await letThrough(page, {
      'verify-profile': { fullName: aminah.fullName, permanentAddress1: 'Taman Seri Indah' },
      'validate-trustee': {},
      'retrieve-trustee': { trusteeAccountList: [iman] },
    });
    await openHajj(page, 'Hajj Registration', 'Hajj Registration for My Trustee only');
    await confirmParticulars(page);
    await press(page, 'Agree');
    await page.getByRole('checkbox', { name: 'Iman' }).check();
    await press(page, 'Submit');
    await stepUp(page);
    await expect(page.getByRole('checkbox', { name: 'Iman' })).toBeChecked();
    await press(page, 'Submit');
    await expect(applicant(page, 'Iman')).toContainText(iman.accountNo);
  });

  test('a step-up login at the particulars goes on with them', async ({ page }) => {
    const link = page.locator('kx-hajj-status').getByRole('button');
    await link.click();
    await stepUp(page);
    // No reply was prepared here, so the session is already asked for the full login when the link
    // is pressed. Afterwards the particulars appear without pressing it again.
    await confirmParticulars(page);
    await press(page, 'Agree');
    await addHimself(page);
    await press(page, 'Submit and Finish');
    await expect(page.getByRole('button', { name: 'Amend' })).toBeVisible();
  });
});

testUnansweredSubmit({
  name: 'the hajj registration',
  operation: 'PUT /transaction/hajj',
  fillIn: fillInOwnRegistration,
  submit: (page) => press(page, 'Confirm Registration'),
  entry: (page) => applicant(page, aminah.fullName),
  isCarriedOut: ({ depositors }) => depositors.aminah.hajj.statusCode === '01',
});

testUnansweredSubmit({
  name: 'the registration of wards',
  operation: 'PUT /hajj/confirm',
  fillIn: fillInWardsRegistration,
  submit: (page) => press(page, 'Confirm Registration'),
  entry: (page) => applicant(page, 'Iman'),
  // Wards' registrations are kept under their account numbers, while a depositor's own is under
  // "own", so the presence of the key tells that this ward was registered.
  isCarriedOut: ({ depositors }) => '700200300400503' in depositors.aminah.hajjRegistrations,
});
