/*
 * Checks how the app behaves when a reply comes late, never comes, or arrives in a shape it cannot
 * use. Each test puts its held or replaced reply in place before the step that sends the request,
 * since one set up later could miss it. The held ones are let go, or given up by a turned-on
 * clock, and then the page must be usable again. The replaced ones split in two: those that break
 * something must show the general error, which one OK removes, while those that merely leave
 * something out must show no dialog at all.
 */
import { QURBAN, fillTermedForm } from './support/entry-steps.ts';
import { openPayment } from './support/fpx-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  bodySentTo,
  logIn,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

const GENERAL = /Sorry, we've encountered an unexpected error|Maaf, kami menghadapi ralat/;
const SECURE_WORD = '**/v1/public/secure-word';
/** A line of the log, which is written out when a screen breaks. */
const LOG = /^\n\d{4}-/;

test('while the loader stands the page takes no keys, and afterwards the focus is back', async ({
  page,
  context,
}) => {
  await openInEnglish(page);
  const userName = page.getByRole('textbox', { name: 'Username' });
  // Held before Enter is pressed, or the reply could be there before the loader has been looked
  // at.
  const reply = await holdReply(page, SECURE_WORD);
  await userName.fill('aminah8');
  await userName.press('Enter');
  await reply.asked;
  await expect(page.locator('kx-loader img')).toBeVisible();
  // It may still be that of the start-up, which guards no entry.
  await expect(page.locator('body')).toHaveAttribute('aria-disabled', 'true');

  await test.step('neither those of a keyboard, nor the text that a phone sends without keys', async () => {
    await page.keyboard.type('00');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    // Inserted text goes to whatever has the focus. Without this line an unchanged user name would
    // prove nothing, as the text might have gone elsewhere.
    await userName.focus();
    await page.keyboard.insertText('1');
    // Composed text, as the keyboard of a phone sends it, has no call of its own in Playwright, so
    // it goes through the DevTools protocol. That ties this test to Chromium.
    const keyboard = await context.newCDPSession(page);
    await keyboard.send('Input.imeSetComposition', {
      text: '2',
      selectionStart: 1,
      selectionEnd: 1,
    });
    await expect(userName).toHaveValue('aminah8');
  });

  await reply.arrive();
  await press(page, 'OK');
  await expect(userName).toBeFocused();
  // Typed without a click: the 8 can only land behind "aminah8" if the focus really is back. It
  // also shows that none of the earlier keys were kept and delivered late.
  await page.keyboard.type('8');
  await expect(userName).toHaveValue('aminah88');
});

test('a server that stays silent is given up after a minute', async ({ page }) => {
  // The clock has to be replaced before the page loads, so that the timers of the app run on it.
  await page.clock.install();
  await openInEnglish(page);
  const reply = await holdReply(page, SECURE_WORD);
  await page.getByRole('textbox', { name: 'Username' }).fill('aminah88');
  await press(page, 'Login');
  // The clock may only jump once the request is out. Before that there is no running wait that
  // could end.
  await reply.asked;
  await page.clock.fastForward(60_000);
  await expect(page.getByRole('dialog', { name: GENERAL })).toBeVisible();
  await press(page, 'OK');
  await logIn(page);
  await expect(page.getByText('Aminah!')).toBeVisible();
});

test('a page that opens before the hand-shake has ended waits for it', async ({ page }) => {
  // Replies are noted as status and last part of the address, in the order in which they come, so
  // ".../init" answered with 200 becomes "200 init".
  const asked: string[] = [];
  page.on('response', (reply) => {
    if (reply.url().includes('/api/'))
      asked.push(`${reply.status()} ${reply.url().split('/').at(-1)}`);
  });
  const certificate = await holdReply(page, '**/pinning');
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Selamat Datang' })).toBeVisible();
  await openAddress(page, '/public/locate-us');
  await expect(page.getByRole('button', { name: 'Sila tunggu' })).toBeVisible();
  await certificate.arrive();
  await expect(page.getByRole('button', { name: 'Semak' })).toBeVisible();
  // The whole list is compared: a form asked for too early and refused, or asked for twice, would
  // leave a further entry or another order.
  await expect.poll(() => asked).toEqual(['200 init', '200 form']);
  await expect(page.getByRole('button', { name: 'Jenis Direktori' })).toBeEnabled();
});

test('a reply that cannot be used is told once, and the app goes on', async ({ page, errors }) => {
  errors.allow(LOG);
  // The route serves one request and is then gone, so the next attempt gets the real reply and the
  // test can go on from there.
  const answerOnce = (address: string, body: unknown) =>
    page.route(address, (route) => route.fulfill({ body: JSON.stringify(body) }), { times: 1 });
  const readGeneralError = async () => {
    await expect(page.getByRole('dialog', { name: GENERAL })).toBeVisible();
    await press(page, 'OK');
    await expect(page.getByRole('dialog')).toBeHidden();
  };
  await openInEnglish(page);

  await test.step('one without its document', async () => {
    await openAddress(page, '/public/eformsapplication/jp008');
    await answerOnce('**/sample/download', {});
    await page.getByRole('main').locator('.tappable button').click();
    await readGeneralError();
    await openAddress(page, '/public/login');
  });

  // Both are valid JSON but fail differently: reading a property of null throws, while the same
  // read on {} gives undefined.
  for (const body of [null, {}])
    await test.step(`${JSON.stringify(body)} in the place of the security picture`, async () => {
      await answerOnce(SECURE_WORD, body);
      await page.getByRole('textbox', { name: 'Username' }).fill('aminah88');
      await press(page, 'Login');
      await readGeneralError();
    });

  await test.step('one that a screen cannot draw', async () => {
    // The list itself is sound and only its entry is null, so the reply gets as far as the drawing
    // of the screen.
    await answerOnce('**/top-two-account/list', { topTwoAccountList: [null] });
    await logIn(page);
    await readGeneralError();
  });

  await test.step("one that breaks a screen's opening", async () => {
    await answerOnce('**/accounts/summary', { groups: [{ accountList: [null] }] });
    await openFromMenu(page, 'Account Overview');
    await readGeneralError();
  });

  await openFromMenu(page, 'Log Out');
  await expect(page.getByText('You have successfully logged out.')).toBeVisible();
});

test('what a reply may leave out is no fault', async ({ page }) => {
  const main = page.getByRole('main');
  // These replies stay for the whole test, unlike those of answerOnce, so a screen that asks again
  // gets the same gaps.
  const answer = (address: string, json: object) =>
    page.route(address, (route) => route.fulfill({ json }));
  await answer('**/dashboard/hajj-status', { statusCode: '00' });
  await answer('**/accounts/summary', {});
  await answer('**/eMandateMaintenance', { kxAcctNo: '1' });
  await logInInEnglish(page);

  await test.step('the season: a qurban is ordered without its years', async () => {
    await fillTermedForm(page, { ...QURBAN, open: () => openFromMenu(page, 'Qurban') });
    await expect(main).not.toContainText('Qurban payment is opened');
    const order = await bodySentTo(page, '/transaction/qurban', () => press(page, 'Next'));
    // The two gaps are sent differently: the season as an empty string, the year not at all.
    // toMatchObject ignores further properties, hence the separate check for hijriYear.
    expect(order).toMatchObject({ hajjSeason: '', qurbanTrxNames: [{ name: 'Abdul Rahman' }] });
    expect(order).not.toHaveProperty('hijriYear');
    await expect(main).toContainText('MYR 812.50');
  });

  await test.step('accounts', async () => {
    await openFromMenu(page, 'Account Overview');
    await expect(main).toContainText(/No Primary Account.*No Trustee Account/s);
  });

  await test.step('direct debits', async () => {
    await openPayment(page, /^Direct Debit Maintenance/);
    await expect(main).toContainText('No Records Found');
    await expect(page.getByRole('button', { name: 'Termination' })).toBeDisabled();
  });
  // Comes last, so that it covers the login and all three screens.
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
