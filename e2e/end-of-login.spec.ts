/*
 * Checks that a login which has ended stays ended, whatever arrives late and whichever address is
 * opened afterwards. The tests end a login by log-out, by idleness or by letting time pass, while
 * a reply is held back, the log-out request fails or the log-out screen's script does not load.
 * What disturbs the page is set up before the step it must catch, and released or awaited only
 * once the login is over. Most of them finish in expectNoWayIn, which tries secure addresses and
 * expects the login screen each time.
 */
import type { Page } from '@playwright/test';
import { sleep } from './support/aside.ts';
import { holdReply, scriptOf } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  choose,
  logIn,
  logInByFinger,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

const LOGOUT = '**/v1/common/logout-summary';
const TRANSFER = '**/v1/transaction/fund-transfer/f-sendMoney';
const HOUR = 3600_000;

/**
 * The number may stand on a screen more than once; first() keeps the locator from failing as
 * ambiguous.
 */
const herAccount = (page: Page) => page.getByText(aminah.accounts[0].number).first();
const loginScreen = (page: Page) => page.getByRole('heading', { name: 'Welcome to Velmora' });
const logoutScreen = (page: Page) => page.getByRole('button', { name: 'Log In Again' });

async function beginTransfer(page: Page): Promise<void> {
  await expect(herAccount(page)).toBeVisible();
  await openAddress(page, '/secure/kx-transfer/transfer');
  await choose(page, 'Crediting Account', 'Iman binti Hafiz');
  await page.getByLabel('Amount').fill('20');
  await page.getByLabel('Recipient').fill('Buku sekolah');
  await press(page, 'Next');
}

async function expectNoWayIn(page: Page): Promise<void> {
  // The detour to a public screen comes first, so that the login screen seen afterwards must be
  // the answer to the secure address and not a leftover from the turn before.
  for (const address of ['/secure/kx-transfer/transfer/validation', '/secure/my-accounts']) {
    await openAddress(page, '/public/prayer-time');
    await expect(page.locator('kx-prayer-time')).toBeAttached();
    await openAddress(page, address);
    await expect(loginScreen(page)).toBeVisible();
  }
}

for (const network of ['works', 'fails'])
  test(`the late reply to a Next opens nothing after a log-out that ${network}`, async ({
    page,
  }) => {
    await openInEnglish(page);
    await logIn(page);
    // Held before beginTransfer presses Next. Awaiting asked then makes sure that the request is
    // under way before the log-out starts.
    const next = await holdReply(page, TRANSFER);
    await beginTransfer(page);
    await next.asked;
    if (network === 'fails') await page.route(LOGOUT, (route) => route.abort());
    await openAddress(page, '/public/logout');
    // Only a log-out that the server has heard of asks for an opinion.
    if (network === 'works') await page.getByRole('dialog').getByText('Close').click();

    await next.arrive();
    await expect(logoutScreen(page)).toBeEnabled();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expectNoWayIn(page);
  });

test("a late 401 does not end the next depositor's login", async ({ page }) => {
  await openInEnglish(page);
  const banners = await holdReply(page, '**/dashboard/banner/list');
  await logIn(page);
  await banners.asked;
  await openFromMenu(page, 'Log Out');
  await page.getByRole('dialog').getByText('Close', { exact: true }).click();
  await press(page, 'Log In Again');
  await logIn(page, rosnah);
  await expect(page.getByText('Rosnah!')).toBeVisible();

  await banners.arrive({ status: 401, json: { error: 'invalid_token' } });
  // A dialog that is hidden at this moment could still come up, so the steps below also prove that
  // the second login can read its balance.
  await expect(page.getByRole('dialog')).toBeHidden();
  await openFromMenu(page, 'Account Overview');
  await expect(page.getByText('MYR 23,450.75')).toBeVisible();
});

test('the first touch of a phone that slept past the deadline does not prolong the login', async ({
  page,
}) => {
  await openInEnglish(page);
  await logIn(page);
  await expect(herAccount(page)).toBeVisible();
  // In one go, so that the touch comes before the clock's next tick.
  await page.evaluate(() => {
    // From here on Date.now gives one fixed moment 301 seconds ahead, just over five minutes. The
    // event bubbles, so listeners above main receive it too.
    const later = Date.now() + 301_000;
    Date.now = () => later;
    document.querySelector('main')?.dispatchEvent(new MouseEvent('mousemove', { bubbles: true }));
  });
  await expect(page.getByRole('dialog')).toContainText('logout due to inactivity');
  await press(page, 'OK');
  await expect(page.getByText('You have successfully logged out.')).toBeVisible();
});

for (const [code, answer] of [
  ['fails to load', 'abort'],
  ['never arrives', 'nothing'],
])
  test(`the login ends on the phone when the log-out screen ${code}`, async ({ page, errors }) => {
    errors.allow(/^\n\d{4}-/);
    await openInEnglish(page);
    await logIn(page);
    await expect(herAccount(page)).toBeVisible();
    // For 'nothing' the handler returns without answering, which leaves the request pending for
    // good instead of failing it.
    await page.route(scriptOf('kx-logout'), async (route) => {
      if (answer === 'abort') await route.abort();
    });
    await sleep(page, HOUR);

    await expect(page.getByRole('dialog')).toContainText('logout due to session timeout');
    await expect(herAccount(page)).toBeHidden();
    // Only the aborted load must already show the login screen behind the message; with a pending
    // one it is enough here that the account is gone.
    if (answer === 'abort') await expect(loginScreen(page)).toBeVisible();
    await press(page, 'OK');
    await expectNoWayIn(page);
  });

test.describe('a phone that was left on the login of a step-up', () => {
  test.use({ kept: BOUND_PHONE });

  // A login by finger does not suffice for a transfer: Next asks for the security picture, and
  // there the phone is left.
  test.beforeEach(async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await beginTransfer(page);
    await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  });

  // The picture, and with it the way back by "No", is gone by then: see absence.spec.ts.
  test('lets nobody in', async ({ page }) => {
    // Six minutes, longer than the 301 seconds that end an idle login above.
    await sleep(page, HOUR / 10);
    await expect(page.getByLabel('Username')).toBeVisible();
    await expectNoWayIn(page);
  });
});
