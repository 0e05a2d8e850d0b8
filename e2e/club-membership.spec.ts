import type { Page } from '@playwright/test';
import { people } from '../stand-in/operations/club-membership.ts';
import { CLUB, enterStudies } from './support/entry-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  KNOWN_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  expectPopup,
  fileBehind,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
  rosnah,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

/**
 * Two depositors with different forms: danish chooses a school, alya an institution and a major.
 */
const { danish, alya } = people();

/**
 * Logs in by itself, so it needs a page where nobody is logged in yet. The last block also uses it
 * as its `start`, so a change here moves the starting point of both.
 */
async function openMaintenanceAsAlya(page: Page): Promise<void> {
  await openInEnglish(page);
  await logIn(page, alya);
  await openFromMenu(page, CLUB);
  await press(page, 'Kelab Nobi@U Maintenance');
}

test('a pupil joins, and later changes his school', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  // Asks for the facts anew at each call. A value read once at the start would still show the
  // state from before the registration.
  const membership = async () =>
    (await standIn.facts()).depositors.danish.clubMemberships['100200300419101'];
  // Goes from the top of the chain downwards. Choosing another city empties the school and both
  // registration fields, so choosing those first would lose them again.
  async function chooseSchool(state: string, city: string): Promise<void> {
    await choose(page, 'Negeri Sekolah', state);
    await choose(page, 'Bandar Sekolah', city);
    await choose(page, 'Nama Sekolah', 'Agama');
    await choose(page, 'Negeri Pendaftaran', 'Perlis');
    await choose(page, 'Cawangan Pendaftaran', 'Kangar');
  }
  await page.goto('/');
  await logIn(page, danish);
  await openFromMenu(page, CLUB);
  await expect(main).toContainText('E-Kad Keahlian');
  await checkScreen(page, 'menu');

  // The entry is pressed a second time after "Tidak Setuju", which works only if disagreeing led
  // back to the screen that has this button.
  await test.step('without the terms there is no way in', async () => {
    await press(page, 'Pendaftaran Kelab Nobi@U');
    await press(page, 'Tidak Setuju');
    await press(page, 'Pendaftaran Kelab Nobi@U');
    await press(page, 'Setuju');
    await expect(page).toHaveTitle('Pendaftaran Kelab Nobi – Velmora');
    await expect(page.getByLabel('Kategori Sekolah')).toHaveValue('Sekolah Menengah');
  });

  await test.step('another choice empties those that depend on it, the same one does not', async () => {
    await chooseSchool('Selangor', '0603 Shah Alam');
    // The same state once more. Kangar, the last choice in the chain, must still be there, so
    // nothing was emptied on the way down to it.
    await choose(page, 'Negeri Sekolah', 'Selangor');
    await expect(page.getByLabel('Cawangan Pendaftaran')).toContainText('Kangar');
    await checkScreen(page, 'school');
    await choose(page, 'Bandar Sekolah', 'Klang');
    // One value for each dependent field: Agama for the school, Perlis for the state of
    // registration, Kangar for the branch. A single one left over fails the check.
    await expect(main).not.toContainText(/Agama|Perlis|Kangar/);
    await expect(page.getByRole('button', { name: 'Berikutnya' })).toBeDisabled();
    await chooseSchool('Perak', 'Ipoh');
  });

  await test.step('Back and the question before leaving keep the choices', async () => {
    await press(page, 'Berikutnya');
    await expect(main).toContainText(/Sila semak.*Sekolah Menengah.*Bandar Sekolah\s*Ipoh.*Kangar/);
    await checkScreen(page, 'school review');
    await press(page, 'Kembali');
    // Leaving with an unfinished entry brings up a question, and "Tidak" stays on the form.
    await press(page, `Kembali ke ${CLUB}`);
    await expect(page.getByRole('dialog')).toContainText('belum melengkapkan Pendaftaran');
    await press(page, 'Tidak');
    // State and city are not chosen again here. The body checked in the next step still has the
    // city Ipoh, so both must have outlived Back and the question.
    await choose(page, 'Nama Sekolah', 'Agama');
    await choose(page, 'Negeri Pendaftaran', 'Kedah');
    await choose(page, 'Cawangan Pendaftaran', 'Alor Setar');
    await press(page, 'Berikutnya');
  });

  await test.step('a double tap enrols him once, with what was validated last', async () => {
    await expect(main).toContainText(/Sila semak.*Alor Setar/);
    // `exact` is needed because Playwright otherwise takes a name as a part of the text, in upper
    // or lower case, and other buttons could match "Sah" too.
    const confirm = () => page.getByRole('button', { name: 'Sah', exact: true }).dblclick();
    // Compares just the properties listed, so the body may hold more. The branch went from Kangar
    // to Alor Setar after the first visit to the review, so the city and branch here show that the
    // later entry is the one sent.
    expect(await bodySentTo(page, '/kelabnobi', confirm)).toMatchObject({
      validatedOn: expect.any(String),
      result: {
        transactionTypeCode: '1',
        address: { state: '06' },
        schoolInfo: { cityList: expect.any(Array), city: 'Ipoh', regBranch: '0301' },
      },
    });
    // Identity number and email must come out masked, with exactly six and five asterisks.
    await expect(main).toContainText(
      /berjaya didaftarkan.*Danish Haikal.*120405\*{6}.*da\*{5}sh@e/,
    );
    await checkScreen(page, 'enrolled');
    expect(await fileBehind(page, 'Muat Turun')).toBe('KelabNobi@URegistrationReceipt.pdf');
    // The double click made one transaction. A second enrolment would make this two.
    expect((await standIn.facts()).depositors.danish.transactions).toHaveLength(1);
    await press(page, `Kembali ke ${CLUB}`);
  });

  await test.step('a maintenance begins empty, and Clear takes the category too', async () => {
    await press(page, 'Pengemaskinian Kelab Nobi');
    await expect(main).toContainText('KN00419101');
    await expect(main).not.toContainText('Perak');
    // The reply is held before the state is chosen, or the request could slip through first. Then
    // the order is: Johor asks for its cities, Clear empties the form, the cities arrive. They
    // must bring back neither Johor nor a message about a required field.
    const cities = await holdReply(page, '**/kelabnobi/city?*');
    await choose(page, 'Negeri Sekolah', 'Johor');
    await cities.asked;
    await press(page, 'Padam');
    await cities.arrive();
    await expect(page.getByLabel('Kategori Sekolah')).toHaveValue('');
    await expect(main).not.toContainText(/Johor|wajib/);
    await chooseSchool('Sabah', 'Tawau');
    const sent = await bodySentTo(page, '/maintenance/validate', () => press(page, 'Berikutnya'));
    // Clear left the category empty and nobody chose it again, so its description goes out as
    // null.
    expect(sent).toMatchObject({ transactionTypeCode: '2', categoryDesc: null });
    await press(page, 'Sah');
    await expect(main).toContainText('berjaya dikemas kini');
    // The new city in the record shows that the maintenance changed the membership that the
    // registration had made.
    expect(await membership()).toMatchObject({ details: { city: 'Tawau', name: '140303' } });
  });
});

test('a student changes her studies', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  await openMaintenanceAsAlya(page);
  await expect(page.getByLabel('Matric No.')).toHaveValue('A190552');
  await expect(main).toContainText(/NU00419201.*Pantai Timur.*Islamic Studies/);
  // The pupils' labels "Registered State" and "Registered Branch" would both match this. The
  // record at the end still has a `regBranch`, so it is kept although the screen does not show it.
  await expect(main).not.toContainText('Registered');
  await checkScreen(page, 'studies');
  await choose(page, 'Institution', 'Politeknik');
  await press(page, 'Next');
  await press(page, 'Back');
  // Back from the review must show the changed institution, not the one on record.
  await expect(page.getByLabel('Institution')).toContainText('Politeknik');
  await press(page, 'Next');
  await expect(main).toContainText(/Please check.*NU00419201.*Politeknik.*Islamic Studies/);
  await checkScreen(page, 'studies review');
  await press(page, 'Confirm');
  await expect(main).toContainText(/successfully updated.*NU00419201.*Nur Alya/);
  await checkScreen(page, 'changed');
  expect(await fileBehind(page, 'Download')).toBe('KelabNobi@UMaintenanceReceipt.pdf');
  const { clubMemberships } = (await standIn.facts()).depositors.alya;
  // The institution is the one field that was changed. The major is still '03', Islamic Studies,
  // as the screen showed at the start.
  expect(clubMemberships['100200300419201']).toMatchObject({
    details: { institution: 'P01', major: '03', regBranch: '1301' },
  });
  await press(page, 'OK');
  await expect(page.getByText('Welcome, Alya!')).toBeVisible();
});

test('a registration that fails says why, and has no receipt', async ({ page, standIn }) => {
  await logInInEnglish(page);
  await enterStudies(page);
  await press(page, 'Next');
  const clubMemberships = { '100200300400501': { number: 'NU1', details: {} } };
  // The membership enters the records once the review is already on screen. The entry therefore
  // goes through as for a new member, and Confirm is the first press to meet it.
  await standIn.change({ depositors: { aminah: { clubMemberships } } });
  await press(page, 'Confirm');
  await expect(page.getByRole('main')).toContainText(
    /Registration is failed\. \[KN02\] -- The holder.*Aminah.*B220417/,
  );
  // A count of zero also holds on a screen that is still loading, so the failure text has to be
  // awaited before this.
  await expect(page.getByRole('button', { name: 'Download' })).toHaveCount(0);
  await checkScreen(page, 'failure');
});

test('who disagrees is led to the menu, also after accounts that came late', async ({ page }) => {
  await logInInEnglish(page, rosnah);
  // Aborts the first call for the accounts and lets the next one through, so asking again
  // succeeds.
  await page.route('**/accounts/summary', (route) => route.abort(), { times: 1 });
  await openAddress(page, '/secure/kelab-nobi/registration');
  await expectPopup(page, 'unexpected error');
  await loadAgain(page);
  await press(page, 'Disagree');
  await expect(page.getByRole('button', { name: /E-Membership Card/ })).toBeVisible();
});

test("late replies undo neither a child's registration nor a later choice", async ({ page }) => {
  await logInInEnglish(page, rosnah);
  // With the terms held back, the child's account is chosen while they are still on their way.
  // Their arrival must not put the choice back, which the request below proves by carrying the
  // child's account.
  const terms = await holdReply(page, '**/termsConditions.KXR');
  await openAddress(page, '/secure/kelab-nobi/registration');
  await terms.asked;
  await choose(page, 'KX Account Number', 'Sarah');
  await expect(page.getByRole('button', { name: 'Please wait' })).toBeDisabled();
  await terms.arrive();
  await press(page, 'Agree');
  await checkScreen(page, 'account choice');
  // Listening starts together with the press, so the request cannot be missed. The slash within
  // the account is sent as %2F, which keeps the account in one segment of the path.
  await Promise.all([
    page.waitForRequest('**/kelabnobi/form/TA%2F700200300400604?t=TA&r='),
    press(page, 'Submit'),
  ]);
  await press(page, 'Agree');

  // Johor's cities are asked for first but arrive after Melaka was chosen. If they replaced the
  // list, "Bandar Melaka" could not be picked further down.
  const cities = await holdReply(page, '**/kelabnobi/city?*');
  await choose(page, 'School State', 'Johor');
  await cities.asked;
  await choose(page, 'School State', 'Melaka');
  await cities.arrive();

  await test.step('a list that fails to come is asked for again, and offers no old schools', async () => {
    // The first call for schools is lost. After the message is closed, `loadAgain` asks once more,
    // and the school chosen next comes from that second answer.
    await page.route('**/kelabnobi/school?*', (route) => route.abort(), { times: 1 });
    await choose(page, 'School City', 'Bandar Melaka');
    await press(page, 'OK');
    await loadAgain(page);
  });
  await choose(page, 'School Name', 'Sekolah Kebangsaan Seri');
  await choose(page, 'Registered State', 'Melaka');
  await choose(page, 'Registered Branch', 'Bandar Melaka');
  await press(page, 'Next');
  await press(page, 'Confirm');
  await expect(page.getByRole('main')).toContainText(/successfully registered.*Sarah.*Primary/);
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test("a student's registration outlives a step-up login", async ({ page, standIn }) => {
    const main = page.getByRole('main');
    await logInByFinger(page, standIn);
    await enterStudies(page);
    await press(page, 'Next');
    // The step-up login comes after the form was filled in. Afterwards the form is back with its
    // matric number, and Next has to be pressed again.
    await stepUp(page);
    await expect(page.getByLabel('Matric No.')).toHaveValue('B220417');
    await checkScreen(page, 'student');
    await press(page, 'Next');
    await expect(main).toContainText(/Please check.*B220417.*Kolej Islam.*Accounting.*Johor.*Muar/);
  });

  test('the review outlives a step-up login, given up or completed', async ({ page, standIn }) => {
    await standIn.change(KNOWN_PHONE);
    // Without a listener Playwright dismisses the browser's own dialogs. As soon as there is one,
    // it must answer them, or the page hangs.
    page.on('dialog', (dialog) => void dialog.accept());
    await page.route('**/transaction/kelabnobi', (route) => {
      const { requestBody } = route.request().postDataJSON() as { requestBody: unknown };
      return route.request().method() === 'POST'
        ? route.fulfill({ json: { result: requestBody } })
        : route.fallback();
    });
    await openInEnglish(page);
    await press(page, /biometric/);
    await enterStudies(page);
    await press(page, 'Next');
    await press(page, 'Back');
    await press(page, 'Next');
    await press(page, 'Confirm');
    // Gives up the step-up login. The review must still be there with its entries, so that Confirm
    // can be pressed again.
    await press(page, 'No');
    await expect(page.getByRole('main')).toContainText(/Please check.*B220417.*Kolej Islam.*Muar/);
    await press(page, 'Confirm');
    await stepUp(page);
    // The completed login does not send the registration by itself, so Confirm is pressed once
    // more.
    await press(page, 'Confirm');
    await expect(page.getByRole('main')).toContainText(/successfully registered.*B220417.*Muar/);
  });
});

testUnansweredSubmit({
  name: 'a club registration',
  operation: 'PUT /transaction/kelabnobi',
  // Has to end on the review, because that is where `submit` finds its Confirm button.
  fillIn: async (page) => {
    await enterStudies(page);
    await press(page, 'Next');
  },
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText('B220417'),
  // Judged by the records, not the screen: the membership under this account is either there or
  // undefined, and `!!` makes that a boolean.
  isCarriedOut: ({ depositors }) => !!depositors.aminah.clubMemberships['100200300400501'],
});

testUnansweredSubmit({
  name: 'a club maintenance',
  operation: 'PUT /kelabnobi/maintenance/insert',
  start: openMaintenanceAsAlya,
  fillIn: async (page) => {
    await choose(page, 'Major of Study', 'Medicine');
    await press(page, 'Next');
  },
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText('Medicine'),
  // Alya is a member from the start, so the presence of a record proves nothing here. Her major
  // goes from '03' to '04' when Medicine is carried out. Without a membership the comparison is
  // with undefined and gives false.
  isCarriedOut: ({ depositors }) =>
    depositors.alya.clubMemberships['100200300419201']?.details.major === '04',
});
