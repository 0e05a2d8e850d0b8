/*
 * Lets minutes pass on a fake clock and checks what is then left on the screen. The cases from
 * OPENED must give way to an empty login after a little over five minutes without input, while
 * those from KEPT must stay. Single tests add a payment result, a survey in a frame and a click
 * that comes after a sleep. The last group fills in a transfer up to the question about the
 * Security Picture, interrupts it in several ways, and calls goOn to prove that the entries are
 * still there for their owner.
 */
import type { Page } from '@playwright/test';
import { leaveFor, live } from './support/aside.ts';
import { decide, preparePayment } from './support/fpx-steps.ts';
import { holdReply, loseReply } from './support/late-reply.ts';
import { KEPT, OPENED, findName } from './support/opened-screens.ts';
import {
  BOUND_PHONE,
  aminah,
  box,
  checkScreen,
  choose,
  expectPopup,
  logIn,
  logInByFinger,
  openAddress,
  openFromMenu,
  openInEnglish,
  outcome,
  popup,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** The browser stands open all the time, on somebody's desk. */
test.beforeEach(({ page }) => page.clock.install());

const emptyLogin = (page: Page) => page.getByRole('textbox', { name: /^(Username|ID Pengguna)$/ });

/** Somebody is there, and moves the mouse now and then. */
async function read(page: Page): Promise<void> {
  // Two rounds of four minutes make eight in total, more than the limit, but no single gap reaches
  // it. The places differ so that the second call is a real movement. After the last one the count
  // starts afresh, so callers add 05:02 to see the screen close.
  for (const place of [2, 3]) {
    await page.clock.runFor('04:00');
    await page.mouse.move(place, place);
  }
}

for (const { name, open, shows, isForm } of OPENED)
  test(`${name} waits for its owner, and not for whoever comes later`, async ({ page }) => {
    await openInEnglish(page);
    await open(page);
    await expect(shows(page)).toBeVisible();
    await read(page);
    await expect(shows(page)).toBeVisible();
    await page.clock.runFor('05:02');
    // A form explains in a popup that its entries were not saved. The other screens close without
    // a word, and the count of zero below holds for both kinds.
    if (isForm) {
      await expect(popup(page)).toContainText('entries have not been saved');
      await checkScreen(page, `${name}, closed`);
      await press(page, 'OK');
    }
    await expect(popup(page)).toHaveCount(0);
    await expect(emptyLogin(page)).toHaveValue('');
    await expect(shows(page)).toBeHidden();
  });

for (const { name, open, shows } of KEPT)
  test(`${name} stays`, async ({ page }) => {
    await openInEnglish(page);
    await open(page);
    await expect(shows(page)).toBeVisible();
    // Eleven minutes without a single input is more than twice the time that closes the screens
    // above.
    await page.clock.runFor('11:00');
    await expect(shows(page)).toBeVisible();
  });

test('the result of a payment is read in peace, and then gone', async ({ page }) => {
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '20');
  await press(page, 'Teruskan');
  await decide(page, 'Approve');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await read(page);
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await page.clock.runFor('05:02');
  await expect(emptyLogin(page)).toBeVisible();
});

test('the first touch after a sleep presses nothing', async ({ page }) => {
  await openInEnglish(page);
  await OPENED[1].open(page);
  const button = page.getByRole('button', { name: 'Login', exact: true });
  // In one go, so that it comes before any timer.
  await button.evaluate((button: HTMLElement) => {
    // 301 seconds is one second over five minutes. The value is taken before Date.now is replaced;
    // an arrow that called Date.now itself would call itself without end. No timer gets a turn in
    // between, so the click is the first to find out how late it is.
    const later = Date.now() + 301_000;
    Date.now = () => later;
    button.click();
  });
  await expect(emptyLogin(page)).toHaveValue('');
  await expect(page.getByText('Welcome, Aminah!')).toBeHidden();
});

test('who writes into the survey is not interrupted', async ({ page }) => {
  const body = '<textarea aria-label="Your opinion"></textarea>';
  await page.route('**/survey', (route) => route.fulfill({ contentType: 'text/html', body }));
  await openInEnglish(page);
  await logIn(page);
  await openFromMenu(page, 'Log Out');
  const opinion = page.frameLocator('iframe').getByLabel('Your opinion');
  await opinion.fill('Good');
  await page.clock.runFor('11:00');
  await expect(opinion).toHaveValue('Good');
  await test.step('but not for ever', async () => {
    // Together with the eleven minutes before, 31 have passed since the survey was filled in.
    await page.clock.runFor('20:00');
    await expect(emptyLogin(page)).toBeVisible();
  });
});

test.describe('a transfer that asks for the password', () => {
  test.use({ kept: BOUND_PHONE });

  test.beforeEach(async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await openFromMenu(page, 'Fund Transfer', /KX to KX/);
    await choose(page, 'Crediting Account', 'Iman binti Hafiz');
    await page.getByLabel('Amount').fill('20');
    await page.getByLabel('Recipient').fill('Buku sekolah');
    await press(page, 'Next');
    await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  });

  async function goOn(page: Page, password = aminah.password ?? ''): Promise<void> {
    await press(page, 'Yes');
    await box(page, 'Password').fill(password);
    await press(page, 'Login');
    await expect(page.getByLabel('Recipient')).toHaveValue('Buku sekolah');
    await press(page, 'Next');
    await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();
  }

  test('waits while she looks for it, though her phone locks and the server ends her login', async ({
    page,
    standIn,
  }) => {
    await press(page, 'Yes');
    await leaveFor(page, 10);
    await standIn.restart();
    // The locator finds the box by its label, whatever it holds: here the masked user name of the
    // depositor who is bound to this phone.
    await expect(emptyLogin(page)).toHaveValue('am****88');
    await press(page, 'Login');
    await goOn(page);
  });

  test('opens for nobody while her second try is on its way', async ({ page }) => {
    await press(page, 'Yes');
    await box(page, 'Password').fill(aminah.password ?? '');
    await loseReply(page, '**/oauth/token');
    await press(page, 'Login');
    await expectPopup(page, 'unexpected error');
    // The order is fixed by hand: asked resolves once the request is out, so she leaves only then,
    // and arrive lets the answer in before she comes back.
    const begun = await holdReply(page, '**/secure-word');
    await press(page, 'Login');
    await begun.asked;
    // The network wakes up first.
    await live(page, 'leave', 10);
    await begun.arrive();
    await live(page, 'come back');
    await expect(emptyLogin(page)).toHaveValue('am****88');
    await press(page, 'Login');
    await goOn(page);
  });

  test('is not lost by a look at the prayer times', async ({ page }) => {
    await press(page, 'Solat');
    await page.clock.runFor('10:00');
    await page.getByRole('link', { name: 'Velmora' }).click();
    await expectPopup(page, 'logout due to inactivity');
    await press(page, 'Login');
    await goOn(page);
  });

  test('waits for nobody else', async ({ page }) => {
    await page.clock.runFor('06:00');
    await page.evaluate(() => localStorage.removeItem('kx.useridentifier'));
    await press(page, 'Login');
    await logIn(page, rosnah);
    await expect(page.getByText('Welcome, Rosnah!')).toBeVisible();
    // Goes straight to the form that Aminah had filled with 20; an empty amount shows that nothing
    // of hers was handed on.
    await openAddress(page, '/secure/kx-transfer/transfer/validation');
    await expect(page.getByLabel('Amount')).toHaveValue('');
  });

  for (const isEnded of [false, true])
    test(`waits for a new one${isEnded ? ', though the server has ended her login' : ''}`, async ({
      page,
    }) => {
      // Only requests that carry a Bearer token get the 401; those with another kind of
      // authorization go on to the next handler as usual.
      if (isEnded)
        await page.route('**/public/**', (route) =>
          route.request().headers().authorization.startsWith('Bearer')
            ? route.fulfill({ status: 401, json: { error: 'invalid_token' } })
            : route.fallback(),
        );
      await findName(page);
      await press(page, 'Change Password');
      for (const name of ['New Password', 'Confirm New Password'])
        await box(page, name).fill('Baharu#88');
      await press(page, 'Submit');
      await press(page, 'Proceed to Login');
      await goOn(page, 'Baharu#88');
    });
});
