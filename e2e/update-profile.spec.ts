import type { Page } from '@playwright/test';
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  box,
  checkScreen,
  choose,
  enterTac,
  farid,
  fileBehind,
  leaveSummary,
  logIn,
  logInByFinger,
  logInInEnglish,
  openAddress,
  openInEnglish,
  outcome,
  press,
  salmah,
  section,
  stepUp,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const UPDATE = '/secure/my-profile/update-profile';

/**
 * Matches the wording of both languages, so the Malay journey and the English ones can share it.
 * Back drops this choice, which is why tests tick it again before the next validation.
 */
const agreement = (page: Page) =>
  page.getByRole('radio', { name: /hereby agree|dengan ini bersetuju/ });
/** Also while it is grey. */
const next = (page: Page) => tapGrey(page.getByRole('button', { name: /^(Next|Berikutnya)$/ }));

/**
 * Needs a login that has just been made. Waiting for the account text first keeps the jump to the
 * profile from cutting into a login still under way. The button is named in English, so the Malay
 * journey cannot come this way.
 */
async function openUpdate(page: Page): Promise<void> {
  await expect(page.getByText('Simpanan Haji')).toBeVisible();
  await openAddress(page, '/secure/my-profile');
  await press(page, 'Update Particular');
}

test('a forced update from login to receipt', async ({ page, standIn }) => {
  await page.goto('/');
  await logIn(page, salmah);
  await expect(page.getByRole('dialog')).toContainText('Sila kemaskini maklumat profil');
  await press(page, 'OK');

  await test.step('Next names what is missing and leads to the first of it', async () => {
    await expect(page.getByText('600411******')).toBeVisible();
    await expect(page.getByRole('button', { name: /Kembali/ })).toHaveCount(0);
    // With the first account ticked but empty, the bank section too belongs in the message below.
    // That message is compared as a whole, so a section too many or in another order fails the
    // test.
    await page.getByLabel('menambah Akaun Bank 1').check();
    await next(page);
    await expect(outcome(page)).toHaveText(
      'Informasi anda di Bahagian A, Bahagian Bank Akaun, Bahagian B, Bahagian C, Bahagian F, Bahagian G dan Bahagian H adalah tidak lengkap.',
    );
    await expect(page.getByLabel('Negara Kelahiran').first()).toBeFocused();
    await checkScreen(page, 'forced, incomplete');
  });

  await test.step('she is married, and lives where her letters go', async () => {
    await choose(page, 'Negara Kelahiran', 'Malaysia');
    await choose(page, 'Gelaran', 'Hajah');
    // The tick takes the mailing box off the page instead of greying it. The permanent address
    // then stands for both, and the review has to show it twice.
    await page.getByLabel('sama dengan alamat tetap').check();
    await expect(box(page, 'Alamat Surat-menyurat')).toHaveCount(0);
    // The curved apostrophe is typed on purpose: the review and the stored record are both
    // expected to hold the straight one. The spouse's name below tests the same in a second field.
    await box(page, 'Alamat Tetap').fill('Lot 7 Kampung Pa’ Amat');
    await choose(page, 'Taraf Perkahwinan', 'Kahwin');
    await expect(page.getByLabel('Hubungan')).toContainText('Suami');
    await box(page, 'Nama Pasangan').fill('Ma’arof bin Daud');
    await box(page, 'No. Telefon Bimbit').fill('0195550155');
  });

  await test.step('an account number has the length of its own bank', async () => {
    const tooShort = page.getByText('hendaklah sepanjang 10 atau 12 nombor digit');
    // Eleven digits fall between the 10 and 12 that Bank Cahaya takes, so the hint appears.
    // Changing the bank must empty the number, and the same eleven digits then pass for Koperasi.
    await choose(page, 'Nama Bank', 'Bank Cahaya');
    await box(page, 'No. Akaun Bank').fill('12345678901');
    await expect(tooShort).toBeVisible();
    await choose(page, 'Nama Bank', 'Koperasi');
    await expect(box(page, 'No. Akaun Bank')).toHaveValue('');
    await box(page, 'No. Akaun Bank').fill('12345678901');
    await expect(tooShort).toBeHidden();
  });

  await test.step('a yes to other wealth needs a source, a spouse a number', async () => {
    await choose(page, 'Sektor Pekerjaan', 'Tidak Bekerja');
    await choose(page, 'Pekerjaan/Profesion', 'Pesara');
    await expect(page.getByLabel('Nama Majikan')).toHaveCount(0);
    await section(page, 'BAHAGIAN B').getByRole('radio', { name: 'Ya' }).check();
    await section(page, 'BAHAGIAN C').getByRole('radio', { name: 'Tidak' }).check();
    await page.getByRole('radio', { name: /^TIDAK,/ }).check();
    await agreement(page).check();
    await page.getByRole('radio', { name: /Tidak berkaitan/ }).check();
    await next(page);
    // Section B lacks a source after the yes to other wealth, and Section D lacks the spouse's
    // number. Filling the number takes D out of the next message, while B stays.
    await expect(outcome(page)).toContainText('di Bahagian B dan Bahagian D adalah');
    await checkScreen(page, 'forced, sources of wealth');
    await box(page, 'No. Tentera').fill('T770412');
    await page.getByRole('checkbox', { name: 'Pelaburan' }).check();
    await page.getByLabel('Amaun tahunan: Pelaburan').fill('1200.10');
    await page.getByRole('checkbox', { name: 'Lain-lain Pendapatan' }).check();
    // The tag is typed as plain text, and the review must show it letter by letter instead of
    // making the words bold.
    await box(page, 'Sumber Pendapatan Lain 1').fill('Sewa <b>kedai');
    await page.getByLabel('Amaun tahunan: Sumber Pendapatan Lain 1').fill('300.20');
    // A second source with a name but no amount keeps Section B incomplete. Clearing the name
    // removes the whole entry, so the Next after it reaches the review, and otherIncomeSts2 is
    // stored as false.
    await box(page, 'Sumber Pendapatan Lain 2').fill('Kebun');
    await next(page);
    await expect(outcome(page)).toContainText('di Bahagian B adalah');
    await box(page, 'Sumber Pendapatan Lain 2').clear();
    await next(page);
  });

  await test.step('the review, a wrong TAC and the right one', async () => {
    await expect(page.getByText('Sila sahkan profil anda di bawah.')).toBeVisible();
    await expect(page.getByText("Lot 7 Kampung Pa' Amat")).toHaveCount(2);
    // The total is worked out from both amounts: 1200.10 + 300.20 = 1,500.30, shown with a
    // thousands separator although it was typed without one.
    await expect(section(page, 'BAHAGIAN B')).toContainText(
      /Sewa <b>kedai\s*MYR 300.20\s*Jumlah\s*MYR 1,500.30/,
    );
    await expect(page.getByRole('button', { name: 'Sah', exact: true })).toBeHidden();
    await checkScreen(page, 'forced, review');
    await press(page, 'Mohon TAC');
    await box(page, 'TAC').fill('111111');
    await press(page, 'Sah');
    await expect(page.getByRole('dialog')).toContainText('TAC tidak sah');
    await press(page, 'OK');
    await box(page, 'TAC').fill('123456');
    // The abort applies to one request, which never reaches the server. The second Sah therefore
    // goes through, and the stored transactions show the later attempt alone.
    await page.route('**/user-contact/update', (route) => route.abort(), { times: 1 });
    await press(page, 'Sah');
    await expect(page.getByRole('dialog')).toContainText('Sila log keluar dan log masuk semula');
    await checkScreen(page, 'forced, unanswered');
    await press(page, 'OK');
    // The wait starts before the taps, so the request cannot slip past it, and is awaited
    // afterwards. The double tap must still leave a single s-update-particular transaction, which
    // is counted below.
    const submit = page.waitForRequest((request) => request.method() === 'PUT');
    await page.getByRole('button', { name: 'Sah', exact: true }).dblclick();
    expect((await submit).postDataJSON()).toMatchObject({
      requestBody: { forceUpdateProfile: true },
    });
    await expect(outcome(page)).toContainText('Profil anda telah berjaya dikemas kini');
    await checkScreen(page, 'forced, outcome');
    const { particulars, transactions } = (await standIn.facts()).depositors.salmah;
    expect(transactions.filter(({ type }) => type === 's-update-particular')).toHaveLength(1);
    expect(particulars).toMatchObject({
      mailingAddress1: "Lot 7 Kampung Pa' Amat",
      spouseName: "Ma'arof bin Daud",
      relationship: '12',
      bankCode1: 'B04',
      employmentCode: '0503',
      investmentAmt: 1200.1,
      otherIncomeSts1: true,
      otherIncomeSts2: false,
    });
  });

  // After a fresh login the balance must be reachable without answering the update dialog first,
  // which shows that the stored update has lifted the demand.
  await test.step('the receipt, and a next login that is free', async () => {
    expect(await fileBehind(page, 'Muat Turun')).toBe('profile.pdf');
    await page.getByRole('main').getByRole('button', { name: 'Log Keluar' }).click();
    await leaveSummary(page);
    await logIn(page, salmah);
    await expect(page.getByText('MYR 78,000.00').first()).toBeVisible();
  });
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test.beforeEach(async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await openUpdate(page);
  });

  test('an update with a refusal, Back and a step-up on the way', async ({ page, standIn }) => {
    // A locator looks its element up anew at each use, so this one still works after the form has
    // been left for the review and rebuilt by Back.
    const spouseMyKad = box(page, 'MyKad No.');

    await test.step('what the fund knows is masked; a new e-mail takes its place', async () => {
      await expect(box(page, 'Email')).toHaveValue('am*****ah@e****m');
      await expect(spouseMyKad).toHaveValue('850709******');
      await checkScreen(page, 'input');
      // Typed key by key, because fill would replace the whole value by itself. This way the field
      // has to drop the masked address on its own, and no asterisk may remain in front of the new
      // one.
      await box(page, 'Email').pressSequentially('aminah@kx.my');
      await expect(box(page, 'Email')).toHaveValue('aminah@kx.my');
    });

    await test.step('unticking "the same" brings the mailing address back', async () => {
      await box(page, 'Permanent Address').fill('88 Jalan Kenanga');
      await box(page, 'Mailing Address').fill('Peti Surat 9');
      await page.getByLabel('same with permanent address').check();
      await page.getByLabel('same with permanent address').uncheck();
      await expect(box(page, 'Mailing Address')).toHaveValue('Peti Surat 9');
    });

    await test.step('the server refuses, and the entries stay', async () => {
      // Her own identity number as the spouse's is what the server refuses. The steps after it
      // fill in the rest, so the refusal is the one thing that holds Next back.
      await spouseMyKad.fill(aminah.identityNumber);
      await choose(page, 'Employment Sector', 'Private sector');
      // A new sector resets the profession, since the old choice belongs to the old list; it has
      // to be chosen again before Next can pass.
      await expect(page.getByLabel('Employment/Profession')).toContainText('Please select');
      await choose(page, 'Employment/Profession', 'Engineer');
      await page.getByRole('checkbox', { name: 'Other Salary' }).check();
      await page.getByLabel('Annual amount: Other Salary').fill('1000');
      await agreement(page).check();
      await next(page);
      await expect(outcome(page)).toContainText('cannot be the same as your own');
      await expect(outcome(page)).toBeInViewport();
      await spouseMyKad.fill('850709105599');
      await next(page);
    });

    await test.step('Back keeps all but the agreement', async () => {
      // The 1000 just entered is added to the 4,800.50 already on her record, which gives
      // 5,800.50. After Back the typed amount reads 1000.00.
      await expect(page.getByText('MYR 5,800.50')).toBeVisible();
      await checkScreen(page, 'review');
      await press(page, 'Back');
      await expect(box(page, 'Email')).toHaveValue('aminah@kx.my');
      await expect(spouseMyKad).toHaveValue('850709105599');
      await expect(page.getByLabel('Employment/Profession')).toContainText('Engineer');
      await expect(page.getByLabel('Annual amount: Other Salary')).toHaveValue('1000.00');
      await next(page);
      await expect(outcome(page)).toHaveText('Your information at Section G is not completed.');
      await agreement(page).check();
      await next(page);
    });

    await test.step('the TAC asks for the password, and the review outlives that login', async () => {
      await press(page, 'Request TAC');
      await stepUp(page);
      // The address typed before the password was asked for must still stand on the review, so the
      // step-up may not reload the form from the record.
      await expect(page.getByText('88 Jalan Kenanga')).toBeVisible();
      await enterTac(page);
      await press(page, 'Confirm');
      await expect(outcome(page)).toContainText('You have successfully updated your particular.');
      await checkScreen(page, 'outcome');
      // The spouse's phone number was not touched in this journey; it is expected here to show
      // that the update carries untouched members along.
      expect((await standIn.facts()).depositors.aminah).toMatchObject({
        email: 'aminah@kx.my',
        particulars: {
          permanentAddress1: '88 Jalan Kenanga',
          employmentCode: '0201',
          spouseIcNo: '850709105599',
          spouseHandphoneNo: '0195550185',
        },
      });
    });
  });

  test('the entries outlive a step-up that the validation asks for', async ({ page }) => {
    await box(page, 'Email').pressSequentially('aminah@kx.my');
    await agreement(page).check();
    await page.route(
      '**/user-contact/update',
      (route) => route.fulfill({ status: 403, json: {} }),
      { times: 1 },
    );
    await next(page);
    await stepUp(page);
    await expect(box(page, 'Email')).toHaveValue('aminah@kx.my');
    await press(page, 'Back to My Profile');
    await expect(page.getByRole('dialog')).toContainText('not completed your user profile');
    await press(page, 'No');
    await next(page);
    await expect(page.getByText('am*****ah@k****y')).toBeVisible();
  });
});

test('after Back, what is changed goes out as in a fresh update', async ({ page }) => {
  const same = page.getByLabel('same with permanent address');
  const tooShort = page.getByText('must be 10 or 12 digits long');
  const number = page.getByLabel('Bank Account Number').first();
  // Makes the same changes from whatever state the form is in and returns the body that Next
  // sends. Running it once after Back and once on a fresh form gives two bodies that can be
  // compared whole.
  async function beSingle(): Promise<unknown> {
    await choose(page, 'Marital Status', /^Single$/);
    await choose(page, 'Bank Name', 'Koperasi');
    await number.fill('12345678901');
    await agreement(page).check();
    return bodySentTo(page, '/user-contact/update', () => next(page));
  }
  await logInInEnglish(page);
  await openUpdate(page);
  await same.check();
  await choose(page, 'Bank Name', 'Bank Cahaya');
  await number.fill('1234567890');
  await agreement(page).check();
  await next(page);
  await press(page, 'Back');

  await test.step('the ticks come back, and what they rule', async () => {
    await expect(same).toBeChecked();
    await expect(box(page, 'Mailing Address')).toHaveCount(0);
    // Eleven digits are wrong for Bank Cahaya, so the hint proves that Back restored the bank's
    // length rule along with its name.
    await number.fill('12345678901');
    await expect(tooShort).toBeVisible();
    await same.uncheck();
    await expect(box(page, 'Mailing Address')).toHaveValue('Peti Surat 204');
  });

  await test.step('nothing of the spouse, the bank or the address before goes along', async () => {
    const changed = await beSingle();
    // The members must be absent altogether; an empty value would fail too.
    for (const member of ['spouseName', 'spouseIcNo', 'maskedSpouseIc', 'spouseHandphoneNo'])
      expect(changed).not.toHaveProperty(member);
    await press(page, 'Back to My Profile');
    await press(page, 'Yes');
    await press(page, 'Update Particular');
    expect(await beSingle()).toEqual(changed);
  });
});

test('mistaps that he sees on the review are corrected without a loss', async ({
  page,
  standIn,
}) => {
  const [banks, work, business] = ['BANK', 'SECTION B', 'SECTION C'].map((name) =>
    section(page, name),
  );
  // These are texts as the review would print them, hence 4,800.50 with its comma; the body is
  // searched for 4800.50 instead.
  const entries = [
    'Sekolah',
    'Hafiz',
    'Kedai Aminah',
    '12038020455871',
    '4,800.50',
    'S82',
    'Peti Surat 9',
  ];
  // Ticks the agreement first because Back has dropped it, and waits for the review before
  // returning, so that callers may read the page or press Back at once.
  const validate = async () => {
    await agreement(page).check();
    const body = await bodySentTo(page, '/user-contact/update', () => next(page));
    await expect(page.getByText('Please confirm')).toBeVisible();
    return body;
  };
  // The record is changed before the login, so the form loads a company, a foreign tax number and
  // an old spouse number that can then be hidden and brought back.
  await standIn.change({
    depositors: {
      aminah: {
        particulars: {
          ...{ businessOwner: 'Yes', companyName: 'Kedai Aminah', companyRegNo: '845512-K' },
          ...{ declaration: '02', taxpayerCountry: 'SGP', taxIdentificationNo: 'S82' },
          spouseOldIcNo: 'A7781234',
        },
      },
    },
  });
  await logInInEnglish(page);
  await openUpdate(page);
  await box(page, 'Mailing Address').fill('Peti Surat 9');
  const untouched = await validate();

  await test.step('nothing of it is shown or sent while it is hidden', async () => {
    await press(page, 'Back');
    await page.getByLabel('same with permanent address').check();
    await choose(page, 'Marital Status', /^Single$/);
    await banks.getByLabel('add Bank Account 1').uncheck();
    await choose(page, 'Employment Sector', 'Not employed');
    await choose(page, 'Employment/Profession', 'Pensioner');
    await work.getByRole('radio', { name: 'No' }).check();
    await business.getByRole('radio', { name: 'No' }).check();
    await page.getByRole('radio', { name: 'Not related' }).check();
    const sent = JSON.stringify(await validate());
    // The quotes around S82 make it match a whole JSON value, not a part of some longer one.
    for (const text of ['Sekolah', 'Hafiz', 'A7781234', 'Kedai Aminah', '4800.50', '"S82"'])
      expect(sent).not.toContain(text);
    const review = await page.getByRole('main').innerText();
    // Comparing the filtered list with an empty one makes a failure name the texts that leaked.
    expect(entries.filter((text) => review.includes(text))).toEqual([]);
  });

  await test.step('with the right choices all of it is back', async () => {
    await press(page, 'Back');
    await page.getByLabel('same with permanent address').uncheck();
    await choose(page, 'Marital Status', 'Married');
    await banks.getByLabel('add Bank Account 1').check();
    await choose(page, 'Employment Sector', 'Government');
    await work.getByRole('radio', { name: 'Yes' }).check();
    await business.getByRole('radio', { name: 'Yes' }).check();
    await page.getByRole('radio', { name: 'Foreign Taxpayer' }).check();
    // Nothing is typed again, and the profession is not chosen again either: the choices alone
    // must bring back every value, or the body differs from the first one.
    expect(await validate()).toEqual(untouched);
  });

  await test.step('after Clear nothing comes back', async () => {
    await press(page, 'Back');
    await choose(page, 'Marital Status', /^Single$/);
    await choose(page, 'Employment Sector', 'Not employed');
    await banks.getByLabel('add Bank Account 1').uncheck();
    // Clear is pressed while the spouse, employer and account are hidden. Showing them again must
    // give empty boxes, not the values kept for a mistap.
    await page.getByText('Clear', { exact: true }).click();
    await choose(page, 'Marital Status', 'Married');
    await choose(page, 'Employment Sector', 'Government');
    await banks.getByLabel('add Bank Account 1').check();
    await business.getByRole('radio', { name: 'Yes' }).check();
    for (const name of ['Mailing Address', 'Spouse Name', 'Employer Name', 'Company Name'])
      await expect(box(page, name)).toHaveValue('');
    await expect(page.getByLabel('Bank Account Number').first()).toHaveValue('');
    await expect(page.getByLabel('Employment/Profession')).toContainText('Please select');
  });
});

test('a failed update says why', async ({ page }) => {
  await logInInEnglish(page, farid);

  await test.step('a review without its record leads to the input, which loads one', async () => {
    // Going straight to the review leaves it with no entries to show, so the input must open and
    // load the record itself.
    await openAddress(page, `${UPDATE}/validation`);
    await expect(page.getByText(farid.fullName)).toBeVisible();
    await expect(page.getByText(/Sewa kedai\s*MYR 18000/)).toBeVisible();
    await checkScreen(page, 'long input');
  });

  await test.step('the server fails the update', async () => {
    // The box is ticked for the third income alone, which an update drops.
    await page.getByRole('checkbox', { name: 'Other Income' }).uncheck();
    await agreement(page).check();
    await next(page);
    await enterTac(page);
    const transactionStatus = { status: 'F', errorCode: 'P17', errorMsg: 'The record is locked.' };
    // Set after Next has passed, since the validation uses the same address and would fail too.
    // The failure is told inside an ordinary 200 answer, so the page has to read the status F and
    // not the HTTP code.
    await page.route('**/user-contact/update', (route) =>
      route.fulfill({ json: { result: { transactionStatus } } }),
    );
    await press(page, 'Confirm');
    await expect(outcome(page)).toContainText('is failed. [P17] The record is locked.');
    await expect(
      page.getByRole('main').getByRole('button', { name: /Download|Log Out/ }),
    ).toHaveCount(0);
    await checkScreen(page, 'failed outcome');
  });

  await test.step('Clear empties what is hidden too', async () => {
    await press(page, 'Back to My Profile');
    await press(page, 'Update Particular');
    await page.getByLabel('same with permanent address').check();
    await choose(page, 'Employment Sector', 'Not employed');
    await page.getByText('Clear', { exact: true }).click();
    // A value can be read only from a box that is on the page, so Clear must also have lifted the
    // tick and the sector that hid these boxes.
    for (const name of ['Email', 'Mailing Address', 'Employer Name', 'Company Name'])
      await expect(box(page, name)).toHaveValue('');
  });
});

test('a validation that comes after its page was left moves nobody', async ({ page }) => {
  await openInEnglish(page);
  await logIn(page);
  await openUpdate(page);
  await agreement(page).check();
  const validation = await holdReply(page, '**/user-contact/update');
  await next(page);
  // Waiting until the request is out makes sure the page is left with a validation pending; the
  // held reply is then released on the settings page, which must stay.
  await validation.asked;
  await openAddress(page, '/secure/settings');
  const entry = page.getByRole('button', { name: 'Device Listing' });
  await expect(entry).toBeVisible();
  await validation.arrive();
  await expect(entry).toBeVisible();
});

testUnansweredSubmit({
  name: 'an update of the particulars',
  operation: 'PUT /user-contact/update',
  // Stops short of Confirm, so that the shared journey controls the one tap that submits. The
  // employer name marks this update: entry looks for it on the page and isCarriedOut in the stored
  // record, so all three must agree.
  async fillIn(page) {
    await openUpdate(page);
    await box(page, 'Employer Name').fill('Kolej Bestari');
    await agreement(page).check();
    await next(page);
    await enterTac(page);
  },
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText('Kolej Bestari'),
  isCarriedOut: ({ depositors }) => depositors.aminah.particulars.employerName === 'Kolej Bestari',
});
