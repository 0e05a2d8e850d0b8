/*
 * Drives two flows in the browser: opening an account for a child, and a guardian's consent that
 * turns such an account into an adult one. The first group starts from a login by finger, so some
 * steps stop for the password, and the tests check that what was entered is still there
 * afterwards. The other tests log in at once and compare what the page shows with the body it
 * sends, often after an answer was replaced through page.route. Steps inside a test build on each
 * other: each begins on the screen, and with the entries, that the one before it left.
 */
import type { Page } from '@playwright/test';
import { clear, consent, fill } from './support/opening-steps.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  box,
  button,
  checkScreen,
  choose,
  expectPopup,
  farid,
  fileBehind,
  logIn,
  logInByFinger,
  logInInEnglish,
  logOutToLogin,
  openAddress,
  openFromMenu,
  outcome,
  press,
  rosnah,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import {
  CHILD,
  MYKID,
  YEAR,
  describeChild,
  findSarah,
  nameChild,
  reviewChild,
} from './support/trustee-steps.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

/**
 * Common start of the addresses that tests open directly instead of going through the menu.
 */
const MENU = '/secure/trustee-account';
const REFUSAL = { error_description: 'Not found.' };
/**
 * A locator is looked up anew whenever it is used, so this can be called before the review is on
 * screen.
 */
const guardians = (page: Page) => page.getByRole('region', { name: 'SECTION E' });

/**
 * Agree only opens a question, and the Yes is what sends the consent. A test that wants to answer
 * No has to press the two buttons itself.
 */
async function agree(page: Page): Promise<void> {
  await press(page, 'Agree');
  await press(page, 'Yes');
}

test.describe('after a login by finger', () => {
  // Holds for this group alone; the tests below it start without the kept state.
  test.use({ kept: BOUND_PHONE });

  test.beforeEach(async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    // The welcome shows that the login is through. Without this wait a test could open the menu
    // too early.
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  });

  // Answers the question that interrupts a step, then logs in with the password. It does not
  // repeat the interrupted step, so the caller checks the screen and presses the button again
  // where that is needed.
  async function givePassword(page: Page): Promise<void> {
    await press(page, 'Yes');
    await page.getByLabel('Password').fill(String(aminah.password));
    await press(page, 'Login');
  }

  test('the first step outlives the login that Next asks for', async ({ page }) => {
    // With the token answered here, the form opens without asking for a password first. The login
    // then comes from the single 403 on step1, and the second Next passes this route by and gets a
    // real answer.
    await page.route('**/trustee/token', (route) => route.fulfill({ json: {} }));
    await page.route('**/trustee/step1', (route) => route.fulfill({ status: 403, json: {} }), {
      times: 1,
    });
    await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
    await nameChild(page);
    await press(page, 'Next');
    await givePassword(page);
    // The form is back after the login with its entries, although Next has not succeeded yet.
    await expect(box(page, 'MyKid/MyKad No.')).toHaveValue(MYKID);
    // Leaving a half-filled form raises a question. No must keep both the page and the entries, or
    // the Next that follows would have nothing to send.
    await press(page, 'Back to Trustee Account');
    await expect(page.getByRole('dialog')).toContainText('You have not completed');
    await press(page, 'No');
    await press(page, 'Next');
    await expect(page.getByLabel('Country of Birth')).toBeVisible();
  });

  test('a review outlives the login that Confirm asks for', async ({ page }) => {
    await page.route('**/trustee/token', (route) => route.fulfill({ json: {} }));
    await reviewChild(page);
    // No 403 is made up in this test: the first Confirm leads to the password by itself. The login
    // brings back the review, and a second Confirm sends the application.
    await press(page, 'Confirm');
    await givePassword(page);
    await expect(page.getByText('Perak - Ipoh')).toBeVisible();
    await press(page, 'Confirm');
    await expect(outcome(page)).toContainText('being processed');
    await expect(page.getByText(CHILD)).toBeVisible();
  });

  test('the tick of a conversion does too', async ({ page }) => {
    const tick = page.getByRole('checkbox');
    // One made-up record is enough to choose from, and its name is what the account list is
    // searched for below.
    const records = [{ trusteeAccNo: '700200300400503', trusteeName: 'Iman' }];
    await page.route('**/retrieve-trustee-details', (route) =>
      route.fulfill({ json: { depositorAccNo: '100200300400501', records } }),
    );
    await page.route('**/validate-input', (route) => {
      const { requestBody } = route.request().postDataJSON() as { requestBody: unknown };
      return route.fulfill({ json: requestBody });
    });
    await openFromMenu(page, 'Trustee Account', /^Guardian Consent/);
    await choose(page, 'Account Number', 'Iman');
    await press(page, 'Find');
    await press(page, 'Next');
    await tick.check();
    // Set only once the tick is in place, and without a limit on its use: each update is refused.
    // The test ends at the tick and needs no consent to succeed.
    await page.route('**/conversion-to-adult/update', (route) =>
      route.fulfill({ status: 403, json: {} }),
    );
    await agree(page);
    await givePassword(page);
    await expect(tick).toBeChecked();
  });

  test("a child's account with two guardians", async ({ page, standIn }) => {
    // Triples the time allowed, since this one test walks through the whole opening with many
    // screens.
    test.slow();

    // The token is not answered by a route here, so the password is asked for before the form
    // appears, unlike in the tests above.
    await test.step('the opening asks for the password first', async () => {
      await openFromMenu(page, 'Trustee Account');
      await expect(button(page, 'Opening Trustee Account')).toBeVisible();
      await checkScreen(page, 'trustee menu');
      await press(page, 'Opening Trustee Account');
      await givePassword(page);
    });

    await test.step('a day that does not exist stops Next; an adult is refused', async () => {
      await nameChild(page);
      // 31 February exists in no year, so Next must stay grey whatever YEAR is. The second date is
      // a real one, so Next can be pressed and the refusal comes as a popup.
      await fill(page, { Day: '31', Month: '02', Year: YEAR });
      await expect(button(page, 'Next')).toBeDisabled();
      await fill(page, { Day: '05', Month: '03', Year: '1999' });
      await press(page, 'Next');
      await expectPopup(page, 'must be under 18');
      // Only the year is replaced. Day 05 and month 03 stay from the refused date, which is why
      // the body below holds YEAR-03-05.
      await box(page, 'Year').fill(YEAR);
      await checkScreen(page, 'trustee, step 1');
      // The press is handed over as a function so that the request it causes can be caught.
      // toEqual allows no field beyond these four.
      expect(await bodySentTo(page, '/step1', () => press(page, 'Next'))).toEqual({
        name: CHILD,
        dobStr: `${YEAR}-03-05`,
        birthCertificateNo: 'CX#4471',
        nricNo: MYKID,
      });
    });

    await test.step('Clear leaves the ticks', async () => {
      await expect(page.getByLabel(/^State/)).toContainText('Selangor');
      await page.getByLabel('same with permanent address').check();
      await page.getByLabel('add Guardian 2').check();
      // Four digits are too few for a look-up, so Find stays grey. Next is not shown while the
      // second guardian is ticked but not found.
      await box(page, 'MyKad No.').fill('8001');
      await expect(button(page, 'Find')).toBeDisabled();
      await expect(button(page, 'Next')).toBeHidden();
      await box(page, 'MyKad No.').fill(farid.identityNumber);
      await press(page, 'Find');
      await expect(box(page, 'Guardian Name 2')).toHaveValue(farid.fullName);
      await clear(page);
      // The same number as before must enable Find again, which shows that Clear also forgot the
      // guardian who had been found. The second Clear then covers a number that was typed but not
      // looked up.
      await box(page, 'MyKad No.').fill(farid.identityNumber);
      await expect(button(page, 'Find')).toBeEnabled();
      await clear(page);
      await expect(box(page, 'MyKad No.')).toHaveValue('');
      // The two ticks are the address and the second guardian; Clear empties the boxes but leaves
      // both.
      await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
      // Taken away while the rest of the form is filled in; the next step ticks it again and
      // starts with an empty second guardian.
      await page.getByLabel('add Guardian 2').uncheck();
      await describeChild(page);
    });

    await test.step('an unknown guardian is typed; she cannot be both', async () => {
      await page.getByLabel('add Guardian 2').check();
      await box(page, 'MyKad No.').fill('800101105533');
      await press(page, 'Find');
      const typed = {
        'Guardian Name 2': 'Somebody',
        'Old NRIC No.': 'A7',
        'Handphone No.': '0195550155',
      };
      await fill(page, typed);
      // The first round takes the depositor herself as second guardian and is refused; the second
      // takes farid and goes through. In both rounds a number typed over the unknown one must
      // remove the hand-typed details until Find brings the stored ones.
      for (const { identityNumber, fullName } of [aminah, farid]) {
        await box(page, 'MyKad No.').fill(identityNumber);
        await expect(box(page, 'Guardian Name 2')).toHaveCount(0);
        await press(page, 'Find');
        await expect(box(page, 'Old NRIC No.')).toHaveValue('');
        await expect(box(page, 'Guardian Name 2')).toHaveValue(fullName);
        // Both guardians have a box with this label. Index 1 is the second guardian's, as counting
        // starts at 0.
        await page.getByLabel('Relationship with Child').nth(1).click();
        await page.getByRole('option', { name: 'Father' }).click();
        // The list has to be closed before Next is pressed, or it could still lie over the button.
        await expect(page.getByRole('option')).toHaveCount(0);
        await press(page, 'Next');
        // After farid the page has moved on to the review, so the checks below, which need the
        // form, would fail.
        if (fullName === farid.fullName) break;
        await expect(outcome(page)).toContainText('cannot be the same person');
        await checkScreen(page, 'trustee, step 2');
        // Typing the unknown number again brings back what was typed for it, without another Find.
        await box(page, 'MyKad No.').fill('800101105533');
        for (const [name, text] of Object.entries(typed))
          await expect(box(page, name)).toHaveValue(text);
      }
    });

    await test.step('Back keeps everything, and the masked number goes whole', async () => {
      // The pattern also fixes the order: identity number, title, relationship, phone. Six digits
      // of the identity number stay readable and six are starred; of the phone number the last
      // four are hidden.
      await expect(guardians(page)).toContainText(/820317\*{6}.*Mr.*Father.*013555\*{4}/);
      await checkScreen(page, 'trustee, review');
      await press(page, 'Back');
      await expect(box(page, 'Handphone No.')).toHaveValue('013555****');
      await expect(page.getByLabel(/^Branch/)).toContainText('Ipoh');
      // A change made after Back must reach the server: the body below has to name Taiping, not
      // Ipoh. Consent is given again before Next.
      await choose(page, /^Branch/, 'Taiping');
      await consent(page);
      // The box showed 013555****, yet the body must carry farid's full number. Relationship 01 is
      // the Father chosen above.
      expect(await bodySentTo(page, '/step2', () => press(page, 'Next'))).toMatchObject({
        mailingAddress1: '12 Jalan Melur 3',
        mailingStateDesc: 'Selangor',
        registeredBranchDesc: 'Taiping',
        guardian1: { salutionDesc: 'Mrs', relationship: '02' },
        guardian2: { mobilePhoneNo: farid.mobileNumber, relationship: '01' },
      });
    });

    await test.step('a double tap opens one account, which stands in her list', async () => {
      await button(page, 'Confirm').dblclick();
      await expect(outcome(page)).toContainText('birth certificate');
      await expect(page.getByText('Perak - Taiping')).toBeVisible();
      await checkScreen(page, 'trustee, outcome');
      expect(await fileBehind(page, 'Download')).toBe('OpeningTrusteeAccount.pdf');
      const { transactions } = (await standIn.facts()).depositors.aminah;
      expect(transactions.filter(({ type }) => type === 's-trustee-acc-open')).toHaveLength(1);
      await openFromMenu(page, 'Account Overview');
      await expect(page.getByText('700200300490001')).toBeVisible();
    });
  });
});

test('a guardian who was taken back is not sent', async ({ page }) => {
  const agreement = page.getByRole('radio', { name: 'hereby agree' });
  const second = page.getByLabel('add Guardian 2');
  // Returns the body of step2 and waits for the review, so that a following goBack finds its Back
  // button.
  const goOn = async () => {
    const body = await bodySentTo(page, '/step2', () => press(page, 'Next'));
    await expect(button(page, 'Confirm')).toBeVisible();
    return body;
  };
  const goBack = async () => {
    await press(page, 'Back');
    // Nothing has changed.
    await expect(agreement).toBeChecked();
  };
  await logInInEnglish(page);
  await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
  await nameChild(page);
  await press(page, 'Next');
  await describeChild(page);
  // The body without a second guardian, kept to be compared with the last one at the end of the
  // test.
  const fresh = await goOn();

  await goBack();
  await second.check();
  // Adding a guardian changes what was agreed to, so the agreement is taken back and has to be
  // given again before Next.
  await expect(agreement).not.toBeChecked();
  // Whatever becomes of the look-up, he can be typed, and looked up again.
  const answers = [{ json: null }, { status: 500 }, undefined, { status: 400, json: REFUSAL }];
  // Four ways for a look-up to go wrong: an empty answer, a server error, a broken connection
  // (undefined leads to abort) and a refusal. Each route serves one request, so each round gets
  // its own answer.
  for (const [index, answer] of answers.entries()) {
    await page.route(
      '**/trustee/guardian',
      (route) => (answer ? route.fulfill(answer) : route.abort()),
      { times: 1 },
    );
    // Round 0 uses farid's number, later rounds end in 1, 2 and 3. The last is therefore
    // 800101105533, which is looked up again below without a route.
    await box(page, 'MyKad No.').fill(index ? `80010110553${index}` : farid.identityNumber);
    await press(page, 'Find');
    await press(page, 'OK');
    await expect(box(page, 'Guardian Name 2')).toBeEditable();
    await expect(button(page, 'Find')).toBeEnabled();
  }
  await fill(page, { 'Guardian Name 2': 'Somebody', 'Handphone No.': '0195550155' });
  await checkScreen(page, 'trustee, a lost look-up');
  await press(page, 'Find');
  // He isn't known.
  await expect(button(page, 'Find')).toBeHidden();
  // This number failed in round 0. A failed look-up must not be remembered as an answer, so Find
  // works for it now.
  await box(page, 'MyKad No.').fill(farid.identityNumber);
  await press(page, 'Find');
  await expect(box(page, 'Guardian Name 2')).toHaveValue(farid.fullName);
  await expect(button(page, 'Find')).toBeHidden();
  // Going back to the unknown number restores the typed name at once; each number keeps its own
  // details.
  await box(page, 'MyKad No.').fill('800101105533');
  await expect(box(page, 'Guardian Name 2')).toHaveValue('Somebody');
  // Anchored at both ends so that Mrs does not match as well.
  await choose(page, /^Title/, /^Mr$/);
  await page.getByLabel('Relationship with Child').nth(1).click();
  await page.getByRole('option', { name: 'Father' }).click();
  await agreement.check();
  expect(await goOn()).toMatchObject({
    guardian2: { nricNo: '800101105533', name: 'Somebody', mobilePhoneNo: '0195550155' },
  });

  await goBack();
  await second.uncheck();
  await expect(agreement).not.toBeChecked();
  await agreement.check();
  // Equal to the first body as a whole: no guardian2 and no leftover of him may remain once the
  // tick is gone.
  expect(await goOn()).toEqual(fresh);
});

test('a guardian agrees to a conversion, once', async ({ page, standIn }) => {
  const email = box(page, 'Trustee Email');
  await logInInEnglish(page, rosnah);
  await openFromMenu(page, 'Trustee Account', /^Guardian Consent/);

  await test.step('a child under 18 is refused', async () => {
    await expect(button(page, 'Find')).toBeDisabled();
    await choose(page, 'Account Number', 'Adam');
    await press(page, 'Find');
    // Adam can be found like any child; the age is only refused at Next.
    await press(page, 'Next');
    await expectPopup(page, 'not yet 18');
    await clear(page);
    await expect(email).toHaveCount(0);
  });

  await test.step('the account that was found goes, with its whole address', async () => {
    await choose(page, 'Account Number', 'Sarah');
    await press(page, 'Find');
    await expect(email).toHaveValue('sa*****an@e****m');
    await expect(page.getByRole('heading', { name: 'Trustee Information' })).toBeFocused();
    await checkScreen(page, 'conversion, input');
    // Choosing another child hides the details found for Sarah and also Next. Choosing Sarah again
    // shows them without a new Find, and Next works at once.
    await choose(page, 'Account Number', 'Adam');
    await expect(email).toHaveCount(0);
    await expect(button(page, 'Next')).toBeHidden();
    await choose(page, 'Account Number', 'Sarah');
    // The page showed only a masked address, but the whole one must be sent. The child's identity
    // number is checked by its shape alone, twelve digits.
    expect(await bodySentTo(page, '/validate-input', () => press(page, 'Next'))).toEqual({
      depositorAccNo: '100200300400601',
      depositorIcNo: rosnah.identityNumber,
      trusteeAccNo: '700200300400604',
      trusteeName: 'Sarah binti Azman',
      trusteeIcNo: expect.stringMatching(/^\d{12}$/),
      trusteeEmail: 'sarah.azman@example.com',
    });
  });

  await test.step('after Back a new address takes the place of the masked one', async () => {
    await press(page, 'Back');
    // What was found before tells nothing new.
    await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
    await email.click();
    // The first key replaces the whole mask. With 'sarah' alone the format is wrong, and the
    // message appears while typing.
    await email.pressSequentially('sarah');
    await expect(page.getByText('Invalid email format.')).toBeVisible();
    await email.pressSequentially('@kx.my');
    // A look at the wrong child changes nothing.
    await choose(page, 'Account Number', 'Adam');
    await press(page, 'Find');
    await expect(email).toHaveValue(/\*/);
    // The address typed for Sarah was kept while Adam's masked one was on screen, and returns with
    // her.
    await choose(page, 'Account Number', 'Sarah');
    await expect(email).toHaveValue('sarah@kx.my');
    await press(page, 'Next');
  });

  await test.step('Agree needs the tick and a Yes', async () => {
    const tick = page.getByRole('checkbox', { name: /becomes an Adult Account/ });
    await expect(tick).toBeVisible();
    await expect(button(page, 'Agree')).toBeDisabled();
    await tick.check();
    await checkScreen(page, 'conversion, confirmation');
    // The No must send nothing and leave the tick, since the Agree inside the next call works
    // without ticking again.
    await press(page, 'Agree');
    await press(page, 'No');
    expect(await bodySentTo(page, '/update', () => agree(page))).toMatchObject({
      result: {
        trusteeEmail: 'sarah@kx.my',
        disclaimerMessage: { disclaimerBm: expect.any(String) },
      },
    });
    await expect(outcome(page)).toContainText('being processed');
    await expect(page.getByText(rosnah.fullName)).toBeVisible();
    await checkScreen(page, 'conversion, outcome');
    // Checks the printed page: no buttons in the main part and no footer. The medium is set back
    // afterwards so that Download can be pressed.
    await page.emulateMedia({ media: 'print' });
    await expect(page.getByRole('main').getByRole('button')).toHaveCount(0);
    await expect(page.locator('kx-footer')).toBeHidden();
    await page.emulateMedia({ media: null });
    expect(await fileBehind(page, 'Download')).toBe('ConversionToAdultReceipt.pdf');
    const { transactions } = (await standIn.facts()).depositors.rosnah;
    // One record, although Agree was pressed twice: the first time was answered with No.
    expect(transactions.filter(({ type }) => type === 's-conversion-to-adult')).toHaveLength(1);
  });

  await test.step('without a disclaimer there is no tick; a second consent fails', async () => {
    // The answer has only an English text and no disclaimerBm. The page then offers no tick, and
    // Agree can be pressed straight away.
    await page.route('**/retrieve-disclaimer', (route) =>
      route.fulfill({ json: { disclaimerEn: 'Only one.' } }),
    );
    await findSarah(page);
    await press(page, 'Next');
    // The same child was already consented for in the step above, so the server refuses, and the
    // outcome has no receipt to download.
    await agree(page);
    await expect(outcome(page)).toContainText('has failed. [CTA_0001] Your consent has already');
    await expect(button(page, 'Download')).toHaveCount(0);
    await checkScreen(page, 'conversion, failed');
  });
});

test("a child's titles are in the language of the login", async ({ page }) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
  await nameChild(page);
  await press(page, 'Next');
  await choose(page, "Child's Title", 'Miss');
  await logOutToLogin(page);
  await press(page, /Bahasa/);
  await logIn(page);
  await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
  await openAddress(page, `${MENU}/account-opening-trustee`);
  // The labels are in Malay now, so the boxes are filled by position: 0 is the name, 1 to 3 the
  // date, 4 the certificate and 5 the identity number. A box added in between would shift them
  // all.
  for (const [at, text] of [CHILD, '05', '03', YEAR, 'CX4471', MYKID].entries())
    await page.getByRole('main').getByRole('textbox').nth(at).fill(text);
  await press(page, 'Berikutnya');
  // The title chosen in English must not linger: the list has to offer the Malay word, matched as
  // a whole.
  await choose(page, /^Gelaran/, /^Cik$/);
});

test('without a mobile number nothing can be applied for', async ({ page }) => {
  await logInInEnglish(page, yusof);
  await press(page, 'OK');
  // The address points past the first step, yet the first step must be shown, with the popup and a
  // grey Find. The opening below is tried the same way.
  await openAddress(page, `${MENU}/trustee-adult-conversion/confirmation`);
  await expectPopup(page, 'mobile number must be updated');
  await expect(button(page, 'Find')).toBeDisabled();
  await openAddress(page, `${MENU}/account-opening-trustee/validation`);
  await expectPopup(page, 'mobile number must be updated');
  await expect(box(page, 'Full Name (as per MyKid/MyKad)')).toBeDisabled();
  await expect(button(page, 'Next')).toBeDisabled();
  await press(page, 'Back to Trustee Account');
  await expect(button(page, 'Opening Trustee Account')).toBeDisabled();
});

testUnansweredSubmit({
  name: "a child's application",
  operation: 'PUT /accopen/trustee',
  fillIn: reviewChild,
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText(CHILD),
  isCarriedOut: ({ depositors }) => depositors.aminah.wards.length === 2,
});

testUnansweredSubmit({
  name: 'a conversion',
  operation: 'PUT /conversion-to-adult/update',
  // Replaces the login, because the conversion belongs to rosnah and her children.
  start: (page) => logInInEnglish(page, rosnah),
  async fillIn(page) {
    await findSarah(page);
    await press(page, 'Next');
    await page.getByRole('checkbox').check();
  },
  submit: agree,
  entry: (page) => page.getByText('Sarah binti Azman'),
  // The ward stays in the list while the conversion is under way, so a mark on it is looked for,
  // not a change in number.
  isCarriedOut: ({ depositors }) => depositors.rosnah.wards.some((ward) => ward.isConverting),
});
