/*
 * Checks what happens after somebody logs out: the survey, the summary of the session, and a login
 * screen that is ready for the next person. The tests shape the reply to the summary request,
 * which is altered, cut off, held back or refused. In each case the app has to end the login on
 * the phone and say what really happened. One test lets a new login overtake the old log-out.
 */
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  checkScreen,
  logIn,
  logInByFinger,
  openFromMenu,
  outcome,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

const summaryCall = '**/v1/common/logout-summary';

test('a log-out shows what was done, asks for an opinion and makes room for the next depositor', async ({
  page,
  errors,
}) => {
  // A survey that would put another page in the app's place.
  errors.allow(/navigat/);
  const body = `<p onclick="top.location = '/website'">How satisfied are you?</p>`;
  await page.route('**/survey', (route) => route.fulfill({ contentType: 'text/html', body }));
  const logins: (string | undefined)[] = [];
  await page.route(summaryCall, async (route) => {
    // Keeps the token of each log-out, to show at the end that the second depositor didn't use the
    // first one's.
    logins.push(route.request().headers().authorization);
    const reply = await route.fetch();
    const summary = (await reply.json()) as object;
    // Two extremes: the first has markup in its texts and words in place of dates, the second
    // lacks dates, names and description altogether and has an amount of zero.
    const transactionHistory = [
      {
        transactionType: 's-sm-t-fn',
        transactionDesc: 'Pindahan <b>KX</b>',
        transactionDateTime: 'semalam',
        status: 'S',
        amount: 1234567.5,
        currencyCode: 'MYR',
        beneName: 'Rosnah <i>binti</i> Ismail',
        description: { toAccountNo: '100200300400601', nextProcessDate: 'esok' },
      },
      { transactionType: 's-fpx-transaction', status: 'P', amount: 0, currencyCode: 'MYR' },
    ];
    // Keeps status, headers and the rest of the server's summary, and replaces just the list of
    // transactions.
    await route.fulfill({ response: reply, json: { ...summary, transactionHistory } });
  });
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'Log Keluar');

  const survey = page.getByRole('dialog', { name: 'Maklum Balas Kepuasan Perkhidmatan KX' });

  await test.step('a tap inside the survey leaves it open, one beside it closes it', async () => {
    const question = survey.frameLocator('iframe').getByText('How satisfied are you');
    await question.click();
    await expect(question).toBeVisible();
    await checkScreen(page, 'survey');
    // A point in the upper left corner, outside the survey.
    await page.mouse.click(5, 5);
    await expect(survey).toBeHidden();
  });

  await test.step('the summary lists the transactions, also those with a date that nobody can read', async () => {
    await expect(
      page.getByRole('heading', { name: 'Anda telah berjaya log keluar.' }),
    ).toBeVisible();
    // all() takes what is there at once without waiting, so the heading of the summary has to be
    // visible first.
    const [transfer, fpx] = await page.locator('kx-session-transaction').all();
    // Tags in the description are dropped from the heading, while the name below must show its own
    // as plain text.
    await expect(transfer.getByRole('heading', { name: 'Pindahan KX' })).toBeVisible();
    for (const text of ['semalam', 'Berjaya', 'Rosnah <i>binti</i> Ismail', 'esok'])
      await expect(transfer.getByText(text, { exact: true })).toBeVisible();
    await expect(transfer.locator('.debit')).toHaveText('MYR 1,234,567.50');
    await expect(fpx.getByRole('heading', { name: 'Pindahan - Bank ke Akaun KX' })).toBeVisible();
    // Zero is an amount like any other and is written out with two decimals.
    await expect(fpx.locator('.credit')).toHaveText('MYR 0.00');
    await checkScreen(page, 'summary');
  });

  await test.step('the next depositor logs in with a name and a password of her own', async () => {
    await press(page, 'Log Masuk Semula');
    await expect(page.getByLabel('ID Pengguna')).toHaveValue('');
    await logIn(page, rosnah);
    await expect(page.getByText('Selamat Datang, Rosnah!')).toBeVisible();
    await expect(page.getByText(aminah.accounts[0].number)).toBeHidden();
    await openFromMenu(page, 'Log Keluar');
    await survey.getByText('Tutup', { exact: true }).click();
    await expect(survey).toBeHidden();
    // Two log-outs with two different tokens; a token left over from the first login would make it
    // one.
    expect(new Set(logins).size).toBe(2);
  });
});

test('a log-out without a network says so, and the phone forgets the login all the same', async ({
  page,
}) => {
  await page.addInitScript(() => localStorage.setItem('kx.useridentifier', 'aminah88'));
  await page.goto('/');
  await logIn(page);
  // Set after the login, so that nothing but the log-out meets the dead line.
  await page.route(summaryCall, (route) => route.abort());
  await openFromMenu(page, 'Log Keluar');
  await expect(outcome(page)).toContainText('Anda telah log keluar pada telefon ini.');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(outcome(page)).toContainText('Sila log masuk semula kemudian');
  await checkScreen(page, 'without a network');

  await press(page, 'Log Masuk Semula');
  await test.step('the login shows nobody her picture, and takes the next depositor', async () => {
    await expect(page.getByLabel('ID Pengguna')).toBeEditable();
    await logIn(page, rosnah);
    await expect(page.getByText('Selamat Datang, Rosnah!')).toBeVisible();
  });
});

test.describe(() => {
  // Holds for this group alone; the other tests start without what the phone has kept.
  test.use({ kept: BOUND_PHONE });

  test('who logs in again before the log-out has ended begins afresh', async ({
    page,
    standIn,
  }) => {
    await logInByFinger(page, standIn);
    // Has to be in place before the log-out, or the request would slip past. Its reply now waits
    // until arrive is called.
    const summary = await holdReply(page, summaryCall);
    await openFromMenu(page, 'Log Out');
    await summary.asked;
    await press(page, 'Log In Again');
    const token = await holdReply(page, '**/oauth/token');
    await press(page, /biometric/);
    await token.asked;
    // The late end of the old log-out comes while the new login is still waiting for its token. It
    // must not clear away what that login has begun, or the greeting wouldn't appear.
    await summary.arrive();
    await token.arrive();
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  });
});

test('a log-out that the server refuses does not blame the network', async ({ page }) => {
  const refusal = { error: 'access_denied', error_description: 'Sesi anda telah tamat.' };
  await page.route(summaryCall, (route) => route.fulfill({ status: 403, json: refusal }));
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'Log Keluar');
  // A 403 is an answer, so the server was reached. The message has to say that the session may
  // have ended earlier, not that there was no connection.
  await expect(outcome(page)).toContainText('mungkin telah ditamatkan lebih awal');
  await expect(outcome(page)).not.toContainText('tidak dapat menghubungi');
  await checkScreen(page, 'refused');
});
