/*
 * Aborts requests for script files and checks that the app says so, keeps working, and fetches
 * them once they can be had. The first test is one journey: its second step goes on from the
 * security picture that the first has reached, so the two can't be swapped. The second test pays
 * at the bank while the result screen can't load, then lets everything through and expects the
 * payment to be found.
 */
import type { Page } from '@playwright/test';
import { decide, preparePayment } from './support/fpx-steps.ts';
import { holdReply, scriptOf } from './support/late-reply.ts';
import { aminah, box, checkScreen, logIn, outcome, popup, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

const SCRIPTS = '**/*.js';
const loseScripts = (page: Page) => page.route(SCRIPTS, (route) => route.abort());

test.beforeEach(({ errors }) => {
  // A dynamic import whose request is aborted rejects with this message, so here it is part of the
  // plan.
  errors.allow(/Failed to fetch dynamically imported module/);
  // The log is written out with it.
  errors.allow(/^\n\d{4}-/);
});

test('a script that got lost is asked for again at the next tap', async ({ page }) => {
  /** Taps while no script arrives, and once more. */
  async function tapTwice(tap: () => Promise<unknown>): Promise<void> {
    await loseScripts(page);
    await tap();
    await expect(popup(page)).toContainText('ralat yang tidak dijangka');
    // The route has to go before the second tap, or that one would fail like the first.
    await page.unroute(SCRIPTS);
    await press(page, 'OK');
    await tap();
  }

  await test.step('by the login, and all that comes after it', async () => {
    const dictionary = await holdReply(page, '/assets/i18n/*');
    await page.goto('/');
    await box(page, 'ID Pengguna').fill(aminah.userName ?? '');
    await loseScripts(page);
    await dictionary.arrive({ status: 503 });
    await press(page, 'OK');
    await tapTwice(() => press(page, 'Log Masuk'));
    await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeVisible();
    for (const name of ['English', 'Terlupa Butiran Log Masuk'])
      await expect(page.getByRole('button', { name })).toBeVisible();
    await expect(page.getByRole('contentinfo')).toBeVisible();
  });

  await test.step('by the way inside, and by a screen that got lost while it was loaded ahead', async () => {
    const sadaqah = scriptOf('kx-sadaqah-input');
    // This route has its own pattern, so the unroute in tapTwice leaves it standing during the
    // login.
    await page.route(sadaqah, (route) => route.abort());
    // Listening starts before the login, since the request may fail before anyone waits for it.
    const lost = page.waitForEvent('requestfailed', (call) =>
      call.url().endsWith(sadaqah.slice(2)),
    );
    await press(page, 'Ya');
    await box(page, 'Kata Laluan').fill(aminah.password ?? '');
    await tapTwice(() => press(page, 'Log Masuk'));
    await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
    await lost;
    await page.unroute(sadaqah);
    await press(page, 'MENU');
    await page.getByRole('link', { name: 'Sadaqah' }).click();
    await expect(page.getByLabel('Amaun')).toBeVisible();
  });
});

test('who comes back from her bank without the script of the result may have paid, and finds it later', async ({
  page,
}) => {
  const maybePaid = () => expect(popup(page)).toContainText('mungkin telah dilaksanakan');
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '100');
  await press(page, 'Teruskan');
  // Blocked only once the payment has been sent on, so that the steps before it still load.
  for (const lost of [scriptOf('kx-acknowledgement-page'), '/assets/i18n/*'])
    await page.route(lost, (route) => route.abort());
  await decide(page, 'Approve');
  await maybePaid();
  await checkScreen(page, 'maybe paid');
  await page.reload();
  await maybePaid();
  await page.unrouteAll();
  await press(page, 'OK');
  await expect(outcome(page)).toContainText('Pindahan Berjaya');
});
