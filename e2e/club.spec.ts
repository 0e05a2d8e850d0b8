/*
 * Looks at what the club offers besides registration: membership cards, activities with a picture
 * or a PDF, and partners by state, in English and in Malay. The first test walks through all three
 * in one login and returns to the club's menu after the first two. It also holds back a reply and
 * replaces another, to see that a card follows the latest choice and that markup in a partner's
 * text is stripped. The last test shows the entries disabled for a depositor without a mobile
 * number.
 */
import { people } from '../stand-in/operations/club-membership.ts';
import { CLUB } from './support/entry-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  bodySentTo,
  checkScreen,
  choose,
  fileBehind,
  logIn,
  logInInEnglish,
  openFromMenu,
  openInEnglish,
  press,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

test("a child's card, an activity's PDF and a partner", async ({ page }) => {
  const main = page.getByRole('main');
  const card = page.locator('kx-card-face');
  await logInInEnglish(page);
  await openFromMenu(page, CLUB);

  await test.step('the card belongs to the account that is chosen', async () => {
    await press(page, /E-Membership Card/);
    await choose(page, 'KX Account Number', 'Iman');
    await expect(card).toHaveText(/Iman binti Hafiz\s*KN00400503/);
    await expect(card).toHaveCSS('background-image', /card-nobi\.png/);
    await checkScreen(page, 'card');
    // `fileBehind` runs inside `bodySentTo`, so one download yields both the body that was sent
    // and the name of the file that came back.
    const sent = await bodySentTo(page, '/member/download', async () =>
      expect(await fileBehind(page, 'Download')).toBe('KelabCard.pdf'),
    );
    // Compares the whole body, so a further field with a value would fail it.
    expect(sent).toEqual({
      name: 'Iman binti Hafiz',
      memberShipNo: 'KN00400503',
      education: 'SE',
      accNo: 'TA/700200300400503',
      accType: 'TA',
    });

    await choose(page, 'KX Account Number', 'Simpanan Haji');
    await press(page, 'OK');
    // Iman's reply is held while the choice goes back to an account that is no member. When her
    // card arrives last, neither its number nor the download may appear under the other account.
    const late = await holdReply(page, '**/kelabnobi/member/*');
    await choose(page, 'KX Account Number', 'Iman');
    await late.asked;
    await choose(page, 'KX Account Number', 'Simpanan Haji');
    await expect(page.getByRole('dialog')).toContainText('not a member');
    await press(page, 'OK');
    await late.arrive();
    await expect(main).not.toContainText(/KN00400503|Download/);
    await press(page, `Back to ${CLUB}`);
  });

  await test.step('an activity has a picture or a PDF', async () => {
    await press(page, 'Kelab Nobi Activities');
    await expect(main).toContainText(/Family Day.*Holiday Camp.*Nobi@U Activity.*Workshop/);
    await checkScreen(page, 'activities');
    await press(page, 'Kelab Nobi Family Day');
    // A picture that did not load has a natural width of 0, so this proves more than that the
    // element is there.
    await expect(main.getByRole('img', { name: 'Family Day' })).toHaveJSProperty(
      'naturalWidth',
      700,
    );
    await expect(main).not.toContainText('View PDF');
    await checkScreen(page, 'activity with a picture');
    await press(page, 'Done');
    await press(page, /Workshop/);
    await checkScreen(page, 'activity with a PDF');
    expect(await fileBehind(page, 'View PDF')).toBe('KelabNobiActivity.pdf');
    await press(page, `Back to ${CLUB}`);
  });

  await test.step('partners are found by state, and their texts run nothing', async () => {
    await press(page, /Directory and Locator/);
    await choose(page, 'State', 'Perlis');
    await press(page, 'Check');
    await expect(page.getByRole('table')).toContainText('No record found');
    await choose(page, 'State', 'Selangor');
    await press(page, 'Check');
    await expect(page.getByRole('row', { name: 'Pelita Ilmu' })).toContainText('15% off books');
    await checkScreen(page, 'partners');

    // A tag with a click handler and a script. What must be left of them in the cell is the plain
    // bold tag with its text.
    const agency = '<b onclick="steal()">Kedai</b><script>steal()</script>';
    await page.route('**/directory/06', (route) =>
      route.fulfill({ json: { directories: [{ agency }] } }),
    );
    await press(page, 'Check');
    await expect(page.getByRole('cell').first()).toHaveJSProperty('innerHTML', '<b>Kedai</b>');
    await press(page, 'Clear');
    await expect(page.getByRole('table')).toHaveCount(0);
  });
});

test("a student's card and the partners, in Malay", async ({ page }) => {
  await page.goto('/');
  await logIn(page, people().alya);
  await openFromMenu(page, CLUB);
  await press(page, 'E-Kad Keahlian');
  await choose(page, 'Nombor Akaun KX', 'Nur Alya');
  // A student's card has another picture than the child's card in the test above.
  await expect(page.locator('kx-card-face')).toHaveCSS('background-image', /card-nobiu-new\.png/);
  await checkScreen(page, 'student card');
  await press(page, `Kembali ke ${CLUB}`);
  await press(page, /Direktori dan Lokasi/);
  await choose(page, 'Negeri', 'Selangor');
  await press(page, 'Semak');
  await expect(page.getByRole('table')).toContainText('Ujian mata percuma');
  await checkScreen(page, 'partners in Malay');
});

test('without a mobile number the entries do nothing', async ({ page }) => {
  await openInEnglish(page);
  await logIn(page, yusof);
  // The notice has to be closed after the login and again on the club's screen. The entries are
  // still shown afterwards, but disabled.
  await press(page, 'OK');
  await openFromMenu(page, CLUB);
  await expect(page.getByRole('dialog')).toContainText('mobile number must be updated');
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Kelab Nobi Activities' })).toBeDisabled();
});
