/*
 * Looks things up rather than applying for them: the status of an appeal and the offer that
 * follows from it, an answer already given, the flight schedule, the letters and the hajj courses.
 * The tests follow a depositor from screen to screen and check requests, popups and the names of
 * downloaded files. Several steps let one request fail through page.route with a limit of one,
 * then repeat the action, so the same step covers the error and the recovery. A last test covers a
 * depositor whose mobile number is missing.
 */
import { khadijah, openHajj, zaiton } from './support/hajj-steps.ts';
import {
  bodySentTo,
  checkScreen,
  choose,
  expectPopup,
  farid,
  fileBehind,
  loadAgain,
  logInInEnglish,
  logInInMalay,
  press,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('a successful appeal leads to the offer and its letter', async ({ page, standIn }) => {
  const popup = page.getByRole('dialog');
  const letter = 'Muat Turun Surat Tawaran Haji';
  await logInInMalay(page, zaiton);

  await test.step("the appeal's status", async () => {
    await openHajj(page, 'Rayuan Haji');
    await page.getByLabel('Semak Status Rayuan Haji').check();
    await press(page, 'Berikutnya');
    await expect(page.getByText('Rayuan Haji anda telah berjaya.')).toBeVisible();
    await checkScreen(page, 'status of the appeal');
    expect(await fileBehind(page, 'Muat Turun')).toBe('HajjAppealStatus.pdf');
    await press(page, 'Pergi ke Semakan Tawaran Haji');
  });

  await test.step('an open offer is answered on the web site', async () => {
    await expect(page.getByLabel('No. Kad Pengenalan')).toHaveValue('630518******');
    await checkScreen(page, 'own numbers');
    await press(page, 'Semak Tawaran');
    await expect(popup).toContainText('belum menjawab');
    await press(page, 'OK');
    await checkScreen(page, 'open offer');
    await press(page, 'Berikutnya');
    const website = popup.getByRole('link');
    await expect(website).toHaveAttribute('target', '_system');
    // The promise is created before the click and awaited after it; a listener set up afterwards
    // could miss the new window.
    const opened = page.waitForEvent('popup');
    await website.click();
    await expect((await opened).getByText('The web site of the fund.')).toBeVisible();
    await expect(popup).toContainText('laman web Velmora');
    await checkScreen(page, 'where the offer is answered');
    await press(page, 'OK');
  });

  await test.step('one that can not be answered now sends nobody to a button', async () => {
    await page.route('**/hajj/offer', async (route) => {
      const offer = (await (await route.fetch()).json()) as object;
      await route.fulfill({ json: { ...offer, isHajjPeriod: false } });
    });
    await press(page, 'Semak Tawaran');
    await expect(popup).toContainText('tidak dapat dijawab');
    await expect(popup).not.toContainText('Berikutnya');
    await checkScreen(page, 'closed offer');
    await press(page, 'OK');
    await expect(page.getByRole('button', { name: 'Berikutnya' })).toHaveCount(0);
  });

  await test.step('the first download is confirmed and recorded, the second comes at once', async () => {
    await press(page, letter);
    await press(page, 'Tidak');
    // Declining must leave no record. If it did, the next press would skip the question and "Ya"
    // below would have nothing to answer.
    expect((await standIn.facts()).depositors.zaiton.hajjLettersTaken).toEqual([]);
    expect(await bodySentTo(page, '/tag/status/offer', () => press(page, letter))).toEqual({
      transactionStatus: {},
      idNo: zaiton.identityNumber,
      accountNo: zaiton.accounts[0].number,
      hijriYear: '1448',
      service: 's-hajj-offer',
    });
    expect(await fileBehind(page, 'Ya')).toBe('HajjOfferLetter.pdf');
    expect(await fileBehind(page, letter)).toBe('HajjOfferLetter.pdf');
  });
});

test('a pilgrim who has accepted reads her answer and her flights', async ({ page }) => {
  const main = page.getByRole('main');
  await logInInEnglish(page, khadijah);

  await test.step("the guide to the pilgrims' app", async () => {
    await openHajj(page);
    await checkScreen(page, 'menu');
    await page.getByText('(info)').click();
    await expect(page.getByRole('dialog')).toContainText('Pelsaro');
    await page.keyboard.press('Escape');
    await press(page, 'Pelsaro Application');
    await expect(page.getByRole('dialog')).toContainText('Login to the Pelsaro Application');
    expect(await fileBehind(page, 'OK')).toMatch(/^Panduan_.*_Pelsaro\.pdf$/);
  });

  await test.step('what she answered', async () => {
    await press(page, 'Hajj Offer Checking');
    await press(page, 'Check Offer');
    const act = '**/termsConditions.HOAPDPA';
    // The text of the act is lost once. The answer must be shown all the same, and loading again
    // adds the missing text without a new check.
    await page.route(act, (route) => route.abort(), { times: 1 });
    await press(page, 'Check');
    await press(page, 'OK');
    await expect(main).toContainText(/MYR 33,300\.00.*MYR 1,649\.50.*Child.*012555\*{4}.*Mahram/);
    await checkScreen(page, 'answer without the act');
    await loadAgain(page);
    await expect(main).toContainText('accepting a hajj offer');
    await checkScreen(page, 'answer');
    expect(await fileBehind(page, 'Download Hajj Offer Letter')).toBe('HajjOfferLetter.pdf');
    expect(await fileBehind(page, 'Download Acknowledgement Letter')).toBe(
      'HajjAcknowledgementLetter.pdf',
    );
  });

  await test.step('her flights, also after an opening that failed', async () => {
    await page.route('**/hajj/init', (route) => route.abort(), { times: 1 });
    await openHajj(page, 'Hajj Flight Schedule Letter');
    await press(page, 'OK');
    await loadAgain(page);
    // An empty object is a valid reply without flights. It must lead to an error message, not to
    // an empty schedule, and a second press must then succeed.
    await page.route('**/hajj/flight', (route) => route.fulfill({ json: {} }), { times: 1 });
    await press(page, 'Check');
    await expectPopup(page, 'unexpected error');
    await press(page, 'Check');
    await expect(page.getByRole('region', { name: 'Flight Away' })).toContainText(
      /KX 027.*21\/04\/2027.*42 days/,
    );
    await checkScreen(page, 'flights');
  });

  await test.step('their letter: refused, for the first time, for the second', async () => {
    // The message contains markup on purpose: the popup must show the tags as characters, so the
    // assertion below finds them in the text. Rendered as HTML, they would have vanished from it.
    const json = { transactionStatus: { status: 'F', errorCode: 'T9', errorMsg: 'Not <b>now' } };
    await page.route('**/tag/flight', (route) => route.fulfill({ json }), { times: 1 });
    await press(page, 'Download Letter');
    await press(page, 'Yes');
    await expect(page.getByRole('dialog')).toContainText('[T9] Not <b>now');
    await press(page, 'OK');
    // A refusal counts as no download, so the question is put again. After the accepted one the
    // letter comes without it.
    await press(page, 'Download Letter');
    expect(await fileBehind(page, 'Yes')).toBe('receipt.pdf');
    expect(await fileBehind(page, 'Download Letter')).toBe('receipt.pdf');
  });
});

test('a course is found', async ({ page }) => {
  const main = page.getByRole('main');
  const search = () => bodySentTo(page, '/hajj/list', () => press(page, 'Cari Kursus'));
  await logInInMalay(page, farid);
  await openHajj(page, 'Kursus Haji');

  await test.step('the basic course has modules', async () => {
    await choose(page, 'Jenis Kursus', 'Asas');
    // Choosing a state asks for its districts, and that request fails once. The state stays
    // chosen: the search after loading again sends "06" without it being selected anew.
    await page.route('**/hajj/form?k=D*', (route) => route.abort(), { times: 1 });
    await choose(page, 'Negeri', 'Selangor');
    await press(page, 'OK');
    await loadAgain(page);
    expect(await search()).toEqual({ courseType: '01', state: '06' });
    await expect(main).toContainText(/Masjid Jamek Klang.*Masjid Jamek Shah Alam/);
    await checkScreen(page, 'courses');
    expect(await fileBehind(page, 'Muat Turun Miqat dan Ihram')).toBe('hajj-course.pdf');
    await choose(page, 'Daerah', 'Klang');
    expect(await search()).toEqual({ courseType: '01', state: '06', district: '0601' });
  });

  await test.step('each type has a place of its own', async () => {
    // State and district are remembered per course type. "Perdana" starts without them, and going
    // back to "Asas" restores "06" and "0601", as the request shows.
    await choose(page, 'Jenis Kursus', 'Perdana');
    await expect(page.getByLabel('Negeri')).not.toContainText('Selangor');
    await choose(page, 'Jenis Kursus', 'Asas');
    expect(await search()).toEqual({ courseType: '01', state: '06', district: '0601' });
  });

  await test.step('"Perdana" has no districts and no modules', async () => {
    await page.route('**/hajj/form?k=S*', (route) => route.abort(), { times: 1 });
    await choose(page, 'Jenis Kursus', 'Perdana');
    await press(page, 'OK');
    // With the states for the new type missing, neither the old type's state nor its search result
    // may stay on the screen.
    await expect(main).not.toContainText(/Selangor|Masjid Jamek/);
    await loadAgain(page);
    await expect(page.getByLabel('Daerah')).toBeHidden();
    await expect(page.getByRole('button', { name: 'Cari Kursus' })).toBeDisabled();
    await choose(page, 'Negeri', 'Perlis');
    // The comparison is exact, so a district left over from "Asas" would show up here as an extra
    // property.
    expect(await search()).toEqual({ courseType: '03', state: '02' });
    await expect(main).toContainText('Tiada rekod ditemui untuk Kursus Haji');
    await expect(main).not.toContainText('Modul Kursus');
    await page.locator('kx-form-foot').getByRole('button', { name: 'Padam' }).click();
    await expect(main).not.toContainText(/Tiada rekod|Perlis/);
  });
});

test('without a mobile number the menu does nothing', async ({ page }) => {
  await logInInEnglish(page, yusof);
  // Dismisses the popup met after login; the menu is tried afterwards, and the warning about the
  // number belongs to that attempt.
  await press(page, 'OK');
  await press(page, 'MENU');
  await page.getByRole('link', { name: 'Hajj Services' }).click();
  await expect(page.getByRole('dialog')).toContainText('mobile number must be updated');
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Dam Payment' })).toBeDisabled();
});
