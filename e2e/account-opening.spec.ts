/*
 * Plays a visitor who applies for an account without logging in: a first step with identity and
 * captcha, a second with personal details in lettered sections, a review, and an outcome with a
 * receipt. The long test walks this path with errors on the way, and its steps build on each
 * other's page. Another compares request bodies to show that detours after Back leave no trace.
 * The rest covers a list that fails, an outcome with little in it, and a confirmation that gets no
 * answer.
 */
import {
  MYKAD,
  NAME,
  answerCaptcha,
  clear,
  consent,
  fill,
  fillStep2,
  openNow,
  passStep1,
} from './support/opening-steps.ts';
import {
  aminah,
  bodySentTo,
  box,
  button,
  checkScreen,
  choose,
  expectPopup,
  fileBehind,
  loadAgain,
  openAddress,
  openInEnglish,
  outcome,
  press,
  section,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('a visitor goes from the login screen to his receipt', async ({ page, standIn }) => {
  test.slow();
  const mismatch = page.getByText('MyKad No. does not match with date of birth.');
  const noSuchDay = page.getByText('Invalid date of birth format');
  await openInEnglish(page);
  await openNow(page);

  await test.step('a wrong date and a number that does not fit it are told, until Clear', async () => {
    await answerCaptcha(page);
    // 31 February exists in no year, and 830223 stands for 23 February 1983, which is not the date
    // typed. It also has six digits instead of twelve, so three messages stand at once.
    await fill(page, { Day: '31', Month: '02', Year: '2001', 'MyKad No.': '830223' });
    await expect(noSuchDay).toBeVisible();
    await expect(mismatch).toBeVisible();
    await expect(page.getByText('MyKad No. must be 12 digits.')).toBeVisible();
    await checkScreen(page, 'opening, step 1');
    await clear(page);
    await expect(noSuchDay.or(mismatch)).toHaveCount(0);
    await expect(box(page, 'Year')).toHaveValue('');
  });

  await test.step('the server refuses a wrong captcha, a depositor and a child', async () => {
    // Carries several faults that are met one at a time: first the captcha, then the number of an
    // existing depositor, then the age of a child born in 2020. The curly apostrophe and the small
    // letters with a # are not refused; the body checked later has a straight apostrophe and AB12.
    await fill(page, {
      'Full Name (as per MyKad)': NAME.replace("'", '’'),
      Day: '23',
      Month: '02',
      Year: '2020',
      'Birth Certificate No.': 'ab#12',
      'MyKad No.': aminah.identityNumber,
      'Retype the character above': 'wrong',
    });
    await page.getByRole('radio', { name: 'Islam' }).check();
    await page.getByRole('radio', { name: 'Malaysian', exact: true }).check();
    await press(page, 'Next');
    await expectPopup(page, 'do not match the picture');
    await press(page, 'Refresh');
    await expect(box(page, 'Retype the character above')).toHaveValue('');
    await expect(button(page, 'Next')).toBeDisabled();
    await answerCaptcha(page);
    await press(page, 'Next');
    await expectPopup(page, 'already an account');
    await box(page, 'MyKad No.').fill(MYKAD);
    // The captcha is not answered again: the answer given before the last refusal still counts.
    await press(page, 'Next');
    await expectPopup(page, '18 years or older');
  });

  await test.step('the date that is sent is the one shown, also from a box not yet left', async () => {
    await box(page, 'Year').fill('1983');
    // Enter is pressed while the cursor is still in the year, so the date must not wait for the
    // box to be left. Numbers that were not given go out as null, and the two radio answers as the
    // text true.
    expect(await bodySentTo(page, '/step1', () => page.keyboard.press('Enter'))).toEqual({
      name: NAME,
      dobStr: '1983-02-23',
      birthCertificateNo: 'AB12',
      nricNo: MYKAD,
      oldNRICNo: null,
      armyIdNo: null,
      policeIdNo: null,
      muslim: 'true',
      citizen: 'true',
      captcha: {
        captchaId: expect.any(String),
        captchaImg: expect.any(String),
        enteredAnswer: expect.any(String),
      },
      currentDate: 'now',
    });
  });

  await test.step('a spouse needs a number, and not her own', async () => {
    const spouse = section(page, 'SECTION D');
    await tapGrey(button(page, 'Next'));
    await expect(page.getByLabel(/^Branch/)).toHaveAccessibleDescription('Branch is required.');
    await fillStep2(page);
    await choose(page, 'Marital Status', 'Married');
    await expect(box(page, 'Relationship')).toHaveValue('SUAMI');
    await box(page, 'Spouse Name').fill('Ma’arof bin Daud');
    await spouse.getByLabel('Handphone No.').fill('0195550155');
    await tapGrey(button(page, 'Next'));
    await expect(page.getByText('At least one identity number is required.')).toBeInViewport();
    // Her own number is enough to get past the message above and is refused only after Next.
    await box(page, 'MyKad No.').fill(MYKAD);
    await page.getByRole('radio', { name: 'Foreign Taxpayer' }).check();
    // The pattern takes a label that is just Country, with a star or a prompt after it, and leaves
    // out longer ones that begin with the same word.
    await choose(page, /^Country\s*(\*|Please|$)/, 'Singapore');
    await press(page, 'Next');
    await expect(outcome(page)).toContainText('cannot be the same as your own');
    await expect(outcome(page)).toBeInViewport();
    await checkScreen(page, 'opening, step 2');
    await box(page, 'MyKad No.').fill('800101105533');
    await press(page, 'Next');
  });

  await test.step('Back keeps all, and amounts still add up', async () => {
    await expect(section(page, 'SECTION A')).toContainText('Selangor - Klang');
    await expect(section(page, 'SECTION H')).toContainText('Singapore');
    await expect(page.getByText('Employer Name')).toHaveCount(0);
    await checkScreen(page, 'opening, review');
    await press(page, 'Back');
    // The spouse was typed with a curly apostrophe and comes back with a straight one.
    await expect(box(page, 'Spouse Name')).toHaveValue("Ma'arof bin Daud");
    await expect(page.getByLabel('Employment/Profession')).toContainText('Housewife');
    await expect(box(page, 'Company Name')).toBeDisabled();
    await expect(page.getByLabel(/^Branch/)).toContainText('Klang');
    await page.getByLabel(/^Branch/).click();
    await page.getByRole('searchbox').fill('shah');
    await expect(page.getByRole('option')).toHaveText(['Shah Alam']);
    // The lower half lies under the keyboard.
    const { y } = (await page.getByRole('option').boundingBox())!;
    // Only the top edge of the option is measured: it must lie in the upper half of the window.
    expect(y).toBeLessThan(page.viewportSize()!.height / 2);
    await checkScreen(page, 'opening, branch found');
    // On the empty part of the window: she only wants the keyboard away.
    await page.mouse.click(200, 600);
    // Works only if the tap before has left the list open with the same option.
    await page.getByRole('option').click();
    await consent(page);
    await page.getByRole('checkbox', { name: 'Other Income' }).check();
    // Chosen to carry over: the total becomes 1,000,000,000.10, so the amounts from before come to
    // 999,999,999.99, and 0.11 more runs through the whole number. The request below has the same
    // sum as 1000000000.1.
    await page.getByLabel('Annual amount: Other Income').fill('0.11');
    await press(page, 'Next');
    await expect(section(page, 'SECTION B')).toContainText(/Total\s*MYR 1,000,000,000.10/);
  });

  await test.step('a double tap files once, and gives a receipt', async () => {
    await button(page, 'Confirm').dblclick();
    await expect(outcome(page)).toContainText(/Successful.*within 30 days/s);
    await expect(section(page, 'SECTION D')).toContainText("Ma'arof bin Daud");
    await checkScreen(page, 'opening, outcome');
    // The array must match in length too, so a second application from the double tap would fail
    // here.
    expect((await standIn.facts()).accountApplications).toMatchObject([
      {
        motherName: "Ma'imunah binti Daud",
        mailingAddress1: 'Lot 7 Kampung Melayu',
        mailingStateDesc: 'Selangor',
        registeredBranch: '0603',
        relationship: '12',
        declarationCountry: 'SGP',
        totalAnnualEstimationAmount: '1000000000.1',
      },
    ]);
    expect(await fileBehind(page, /^(Download|Muat Turun)$/)).toBe('PrimaryAccountOpening.pdf');
  });

  await test.step('the next application starts empty', async () => {
    await openAddress(page, '/public/account-opening/account-opening-validation');
    await expect(box(page, 'Full Name (as per MyKad)')).toHaveValue('');
    await openAddress(page, '/public/login');
    await passStep1(page);
    await expect(box(page, "Mother's Name")).toHaveValue('');
    await expect(box(page, 'Employer Name')).toBeVisible();
    await expect(section(page, 'SECTION D')).toHaveCount(0);
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
  });

  await test.step('Clear empties the fields and leaves the ticks and the sections', async () => {
    await page.getByRole('checkbox', { name: 'Business Income' }).check();
    await page.getByLabel('Annual amount: Business Income').fill('5');
    await choose(page, 'Marital Status', 'Married');
    await choose(page, 'Employment Sector', 'Not employed');
    await box(page, 'Spouse Name').fill('Daud');
    const same = page.getByLabel('same with permanent address');
    await box(page, 'Mailing Address').fill('Peti Surat 9');
    await same.check();
    // Ticking the box does not lose what was typed; unticking brings it back. After Clear with the
    // tick on, unticking shows an empty field, so the kept text was emptied as well.
    await same.uncheck();
    await expect(box(page, 'Mailing Address')).toHaveValue('Peti Surat 9');
    await same.check();
    await clear(page);
    await same.uncheck();
    await expect(box(page, 'Mailing Address')).toHaveValue('');
    await expect(box(page, 'Spouse Name')).toHaveValue('');
    await expect(page.getByLabel('Annual amount: Business Income')).toHaveValue('');
    await expect(page.getByRole('checkbox', { name: 'Business Income' })).toBeChecked();
    await expect(box(page, 'Employer Name')).toHaveCount(0);
  });
});

test('whatever is changed after Back, the request is that of a fresh run', async ({ page }) => {
  test.slow();
  const agreement = page.getByRole('radio', { name: 'hereby agree' });
  const goOn = async () => {
    const body = await bodySentTo(page, '/validate', () => press(page, 'Next'));
    await expect(button(page, 'Confirm')).toBeVisible();
    return body as Record<string, unknown>;
  };
  const goBack = async () => {
    await press(page, 'Back');
    await expect(agreement).toBeChecked();
  };
  await openInEnglish(page);
  await passStep1(page);
  await fillStep2(page);
  const fresh = await goOn();

  await goBack();
  await page.getByLabel('same with permanent address').uncheck();
  // Unticking the box has taken back the agreement, which is why it is given again before going
  // on.
  await expect(agreement).not.toBeChecked();
  const [home, work, business, spouse] = ['A', 'B', 'C', 'D'].map((letter) =>
    section(page, `SECTION ${letter}`),
  );
  await box(page, 'Mailing Address').fill('Peti Surat 9');
  // Section A has two postcodes and two states, for the permanent and the mailing address; the
  // second of each is meant here.
  await home.getByRole('textbox', { name: 'Postcode' }).nth(1).fill('50480');
  await home
    .getByLabel(/^State/)
    .nth(1)
    .click();
  await page.getByRole('option', { name: 'Perak' }).click();
  await choose(page, 'Marital Status', 'Married');
  await fill(page, { 'Spouse Name': 'Daud', 'MyKad No.': '800101105533' });
  await spouse.getByLabel('Handphone No.').fill('0195550155');
  await choose(page, 'Employment Sector', 'Private');
  await choose(page, 'Employment/Profession', 'Teacher');
  await choose(page, 'Industry Type', 'Education');
  await work.getByLabel('Employer Name').fill('Kolej Bestari');
  await choose(page, 'Service Duration', 'Less than 1 year');
  await choose(page, 'Monthly Salary', 'RM2,001 - RM5,000');
  await business.getByRole('radio', { name: 'Yes' }).check();
  await fill(page, { 'Company Name': 'Saadah Enterprise', 'Company Registration No.': '1' });
  await choose(page, 'Annual Gross Income', 'Up to RM50,000');
  await agreement.check();
  // Makes sure that the detour really reached the request; otherwise the comparison at the end
  // would prove nothing.
  expect(await goOn()).toMatchObject({ mailingStateDesc: 'Perak', spouseName: 'Daud' });

  await goBack();
  await choose(page, 'Marital Status', /^Single$/);
  await fillStep2(page);
  // Going back to Single and filling in step 2 again must drop the spouse, the job, the company
  // and the mailing address. Only the investment amount may differ, but it must not be null or
  // missing.
  expect(await goOn()).toEqual({ ...fresh, investmentAmt: expect.anything() });
});

test('a failed list is asked for again, and an outcome with nothing but its status shows', async ({
  page,
}) => {
  await openInEnglish(page);
  // Fails once with a message of the server, which the popup shows; asking again gets the real
  // list.
  await page.route(
    '**/accountopening/branch',
    (route) => route.fulfill({ status: 400, json: { error_description: 'Not now.' } }),
    { times: 1 },
  );
  await passStep1(page);
  await expectPopup(page, 'Not now.');
  await loadAgain(page);
  await fillStep2(page);
  await press(page, 'Next');
  // The answer has no application data in it, so the code and the message are what is left to
  // show, and there is no receipt to download.
  const transactionStatus = { status: 'F', errorCode: 'V9', errorMsg: 'Closed.' };
  await page.route('**/acknowledgement', (route) => route.fulfill({ json: { transactionStatus } }));
  await press(page, 'Confirm');
  await expect(outcome(page)).toContainText(/Failed.*was not successful/s);
  await expect(page.getByText('V9 Closed.')).toBeVisible();
  await expect(button(page, 'Download')).toHaveCount(0);
  await press(page, 'Back to Login page');
  await expect(box(page, 'Username')).toBeVisible();
});

testUnansweredSubmit({
  name: "a visitor's application",
  operation: 'POST /accountopening/acknowledgement',
  start: openInEnglish,
  async fillIn(page) {
    await passStep1(page);
    await fillStep2(page);
    await press(page, 'Next');
  },
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText('saadah@example.com'),
  // Holds for exactly one application: it is false when none was filed, and also when two were.
  isCarriedOut: ({ accountApplications }) => accountApplications.length === 1,
});
