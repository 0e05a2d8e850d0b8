/*
 * Checks the home screen and what decides when a depositor may leave it: his name, accounts,
 * messages and hajj status, a forced update of particulars, and the notice about a missing mobile
 * number. Many tests abort, hold or silence one of the calls behind these, then look at whether it
 * is asked for again and whether what was already known stays. Others follow the order of popups
 * on a phone that may show messages. The last group installs a clock of its own and moves it by
 * hand, to reach the end of a login by inactivity and by the length of the session.
 */
import type { Page } from '@playwright/test';
import { openHajj } from './support/hajj-steps.ts';
import { holdReply, openCalls } from './support/late-reply.ts';
import {
  checkScreen,
  choose,
  expectPopup,
  loadAgain,
  logIn,
  logOutToLogin,
  openAddress,
  openFromMenu,
  openInEnglish,
  popup,
  press,
  salmah,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('a depositor sees his name and his money, and changes what is shown', async ({
  page,
  standIn,
}) => {
  await openInEnglish(page);
  await logIn(page);
  await test.step('everything at a glance', async () => {
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await expect(page.getByText('You have 3 unread new messages.')).toBeVisible();
    await expect(page.getByText(/Last login successful date\s+\d\d\/\d\d\/\d{4} /)).toBeVisible();
    await expect(page.getByText('You have yet to register for Hajj.')).toBeVisible();
    await expect(page.getByRole('listitem').filter({ hasText: 'Simpanan Haji' })).toHaveText(
      /100200300400501\s*MYR 1,234,567.89/,
    );
    await checkScreen(page, 'home');
  });

  await test.step('another name', async () => {
    await press(page, 'Change Preferred Name');
    await expect(page.getByLabel('Name')).toBeFocused();
    await page.getByLabel('Name').fill('');
    // The message about a required name is awaited after the field is emptied and has lost the
    // focus.
    await page.getByLabel('Name').blur();
    await expect(page.getByText('Name is required.')).toBeVisible();
    await checkScreen(page, 'another name');
    // Typed key by key, as a person would. The number sign and the underscore are dropped, so "Kak
    // #Min_ah" is saved as "Kak Minah".
    await page.getByLabel('Name').pressSequentially('Kak #Min_ah');
    await press(page, 'Save');
    await expect(page.getByText('Welcome, Kak Minah!')).toBeVisible();
    // The focus must return to the button that opened the field, or keyboard users would lose
    // their place.
    await expect(page.getByRole('button', { name: 'Change Preferred Name' })).toBeFocused();
  });

  await test.step('other accounts', async () => {
    await press(page, 'Change accounts');
    await checkScreen(page, 'other accounts');
    // This account is already the second one, so choosing it as the first makes both the same and
    // saving is refused.
    await choose(page, 'First Account', /100200300400502/);
    await press(page, 'Save Changes');
    await expect(popup(page)).toContainText('Both accounts cannot be the same.');
    await press(page, 'OK');

    await choose(page, 'First Account', /Iman/);
    // "Select Account" leaves the second place empty, which is recorded as null next to Iman's
    // account.
    await choose(page, 'Second Account', /Select Account/);
    await press(page, 'Save Changes');
    await expect(page.getByText('MYR 320.00')).toBeVisible();
    await expect(page.getByText('Simpanan Haji')).toBeHidden();
    const { aminah } = (await standIn.facts()).depositors;
    expect(aminah.topAccounts).toEqual(['700200300400503', null]);
  });
});

test('a depositor who must update his profile can do nothing else', async ({ page, standIn }) => {
  // She now has two reasons to be stopped, and their order is fixed: first the notice about the
  // profile, then the one about the mobile number.
  await standIn.change({ depositors: { salmah: { mobileNumber: null } } });
  await openInEnglish(page);
  await logIn(page, salmah);
  await expect(popup(page)).toContainText('Please update your profile');
  await checkScreen(page, 'forced update');
  await press(page, 'OK');
  await expect(page.getByText('Welcome')).toBeHidden();
  await expect(popup(page)).toContainText('your mobile number must be updated');
  await press(page, 'OK');
  await press(page, 'MENU');
  // A list of texts must match in number as well, so Log Out has to be the one link in the menu.
  await expect(page.getByRole('navigation').getByRole('link')).toHaveText(['Log Out']);
  await checkScreen(page, 'menu of a forced update');

  await test.step('nor when her status fails to come another time', async () => {
    // Her status is already known from the login. Losing it on this visit must not open the rest
    // of the menu to her.
    await page.route('**/dashboard/hajj-status', (route) => route.abort(), { times: 1 });
    await openAddress(page, '/secure/dashboard');
    await expectPopup(page, 'unexpected error');
    await expect(popup(page)).toContainText('Please update your profile');
    await press(page, 'OK');
    await expect(popup(page)).toContainText('your mobile number must be updated');
    await press(page, 'OK');
    await press(page, 'MENU');
    await expect(page.getByRole('navigation').getByRole('link')).toHaveText(['Log Out']);
  });
});

test('what home lacks is told and asked for again, and what was known stays', async ({ page }) => {
  const main = page.getByRole('main');
  const incomplete = main.getByText('Some information could not be loaded.');
  await openInEnglish(page);
  await logIn(page);
  await expect(main).toContainText('Welcome, Aminah!');

  // Loses one of the four calls in each round. All rounds share one login, so what earlier visits
  // brought is there to be kept.
  for (const lost of ['hajj-status', 'get-user-info', 'user/inquiry', 'top-two-account/list'])
    await test.step(lost, async () => {
      // Home is left before the call is blocked. Following the link then loads it anew, and the
      // abort meets that visit.
      await openFromMenu(page, 'Account Overview');
      await page.route(`**/${lost}`, (route) => route.abort(), { times: 1 });
      await page.getByRole('link', { name: 'Velmora' }).click();
      await expectPopup(page, 'unexpected error');
      await expect(incomplete).toBeVisible();
      // With `m` the `$` also matches at the end of a line, so a greeting that lacks its name is
      // caught anywhere in the text.
      await expect(main).not.toContainText(/Welcome,\s*$|Please select/m);
      // A slash is cut off for the name of the screen: "user/inquiry" becomes "home without user".
      if (lost !== 'get-user-info') await checkScreen(page, `home without ${lost.split('/')[0]}`);
      await press(page, 'MENU');
      // The menu must still offer its usual entries while a part of home is missing.
      await expect(page.getByRole('link', { name: 'Qurban 1448H' })).toBeVisible();
      await page.keyboard.press('Escape');
      await loadAgain(page);
      // With `s` the dot also crosses line breaks, so name, hajj status and balance are found in
      // this order across the whole screen.
      await expect(main).toContainText(
        /Welcome, Aminah!.*You have yet to register.*1,234,567\.89/s,
      );
      await expect(incomplete).toBeHidden();
    });
});

test('nobody leaves home before it is known what every other screen goes by', async ({ page }) => {
  const menu = page.getByRole('button', { name: 'MENU' });
  const info = await holdReply(page, '**/get-user-info');
  await openInEnglish(page);
  await logIn(page, yusof);
  await info.asked;
  // `force` skips Playwright's wait until the button can take a click. The click therefore falls
  // while the reply is still held, and the menu must stay closed.
  await menu.click({ force: true });
  await info.arrive();
  await expectPopup(page, 'your mobile number must be updated');
  await expect(menu).toHaveAttribute('aria-expanded', 'false');
});

test('home asks for nothing more once it was left', async ({ page }) => {
  await openInEnglish(page);
  await logIn(page);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  await openFromMenu(page, 'Account Overview');
  const status = await holdReply(page, '**/dashboard/hajj-status');
  await page.getByRole('link', { name: 'Velmora' }).click();
  await status.asked;
  await openFromMenu(page, 'Account Overview');
  // Collecting starts after home was left, with its hajj status still held. Whatever is gathered
  // from here on was asked for when that reply came in late.
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  await status.arrive();
  expect(asked.filter((url) => url.includes('/dashboard/'))).toEqual([]);
});

// Two ways to go without an answer: the call is aborted, or it stays open and nothing comes back.
for (const [answer, fate] of [
  ['gets lost', 'abort'],
  ['does not come', 'silence'],
])
  test(`where that ${answer}, the next screen asks for it`, async ({ page }) => {
    await openInEnglish(page);
    // For "silence" the handler returns false without answering, so the request stays pending.
    // `times` lets the next screen's own call through.
    await page.route('**/get-user-info', (route) => fate === 'abort' && route.abort(), {
      times: 1,
    });
    await logIn(page, yusof);
    if (fate === 'abort') await expectPopup(page, 'unexpected error');
    // A silent server keeps nobody for long.
    await expect(page.locator('body[aria-disabled]')).toHaveCount(0);
    await openFromMenu(page, 'Sadaqah');
    // The notice depends on the lost answer, so its appearance here shows that the screen asked
    // for it again.
    await expectPopup(page, 'your mobile number must be updated');
  });

test('who must update her particulars, and gets no form, asks for it again', async ({ page }) => {
  const form = '**/user-contact/list';
  // Two failures use up both calls for the form, so `loadAgain` is the first to get an answer.
  await page.route(form, (route) => route.fulfill({ status: 500 }), { times: 2 });
  await openInEnglish(page);
  await logIn(page, salmah);
  // Asks just that the heading is in the page, not that it can be seen, since a popup is still to
  // be closed.
  await expect(page.getByRole('heading', { name: 'Force Update Profile' })).toBeAttached();
  await expectPopup(page, 'Please update your profile');
  // Both calls for the form have failed with the same words.
  await expectPopup(page, 'Penyelenggaraan Sistem');
  // Two failures with the same words must give one popup. A second one would still be open here.
  await expect(popup(page)).toBeHidden();
  await loadAgain(page);
  await expect(page.getByText(salmah.fullName)).toBeVisible();
});

test('who must update her particulars is led there as soon as that is known', async ({ page }) => {
  await page.route('**/dashboard/hajj-status', (route) => route.abort(), { times: 1 });
  await openInEnglish(page);
  await logIn(page, salmah);
  await expectPopup(page, 'unexpected error');
  // Home never learned her status, since that call was lost. This screen has to ask for it itself
  // before it can lead her away.
  await openFromMenu(page, 'Qurban');
  await expectPopup(page, 'Please update your profile');
  await expect(page.getByRole('heading', { name: 'Force Update Profile' })).toBeAttached();
});

test('a hajj status that fails leaves the next depositor his menu, and his hajj screens their year', async ({
  page,
}) => {
  await openInEnglish(page);
  // Logs in someone with a forced update first. If her status outlived the logout, the failing
  // call below would leave the next depositor with her restricted menu.
  await logIn(page, salmah);
  await expectPopup(page, 'Please update your profile');
  await logOutToLogin(page);
  // Unlike an aborted call, this failure brings its own description, and the popup must show that
  // text.
  await page.route(
    '**/dashboard/hajj-status',
    (route) => route.fulfill({ status: 400, json: { error_description: 'Not today.' } }),
    { times: 1 },
  );
  await page.evaluate(() => localStorage.removeItem('kx.useridentifier'));
  await logIn(page);
  await expectPopup(page, 'Not today.');
  await test.step('a qurban waits for its season', async () => {
    // The status is lost a second time, now on the qurban screen. The season appears after it was
    // asked for again.
    await page.route('**/dashboard/hajj-status', (route) => route.abort(), { times: 1 });
    await openFromMenu(page, 'Qurban');
    await expectPopup(page, 'unexpected error');
    await loadAgain(page);
    await press(page, 'Agree');
    await expect(page.getByRole('main')).toContainText('1448H / 2027M');
  });
  await openHajj(page, 'Hajj Appeal');
  await page.getByLabel('Check Hajj Appeal Status').check();
  // Listening starts before the press, or a quick response would be missed.
  const asked = page.waitForResponse('**/appeal/check-status/*');
  await press(page, 'Next');
  // The request must end in 1448, the same year that the qurban screen showed.
  expect((await asked).url()).toMatch(/1448$/);
});

test.describe('on a phone that may show messages', () => {
  // Puts this entry in place for the tests of this group, which is where the offer to bind the
  // phone is expected.
  test.use({ kept: { 'kx.push': 'allowed' } });

  test('the phone is offered once to be bound to the depositor, and then remembers him', async ({
    page,
    standIn,
  }) => {
    await openInEnglish(page);
    await logIn(page);
    await expect(popup(page)).toContainText('bind this device');
    await checkScreen(page, 'offer to bind');
    await press(page, 'Yes');
    // Reading the storage gives just the value of that moment, so it is repeated until the binding
    // has been noted.
    await expect
      .poll(() => page.evaluate(() => localStorage.getItem('kx.deviceBinded')))
      .toBe('true');
    expect((await standIn.facts()).depositors.aminah.boundDevices).toHaveLength(1);

    await page.reload();
    // After a reload the username is filled in, but masked.
    await expect(page.getByLabel('Username')).toHaveValue('am****88');
  });

  test('a depositor without a mobile number is told so before anything else comes up', async ({
    page,
    standIn,
  }) => {
    await standIn.change({ promotion: '/assets/img/kx-nav-image.png' });
    await openInEnglish(page);
    await logIn(page, yusof);
    // The order is what counts from here: the notice first, then the offer to bind, then the
    // promotion. Each comes up after the one before it was closed.
    await expect(popup(page)).toContainText('your mobile number must be updated');
    await press(page, 'OK');
    await expect(popup(page)).toContainText('bind this device');
    await press(page, 'No');

    const promotion = page.getByRole('dialog', { name: 'Promotion' });
    await expect(promotion).toBeVisible();
    await checkScreen(page, 'promotion');
    await promotion.getByRole('button', { name: 'Close' }).click();
    await expect(page.getByText('MYR 15,250.40')).toBeVisible();

    // The notice has to be closed on both screens, and the promotion shows again. The offer to
    // bind, which was declined, must not come between them.
    await test.step('the next visit asks nothing again', async () => {
      await openFromMenu(page, 'Account Overview');
      await press(page, 'OK');
      await page.getByRole('link', { name: 'Velmora' }).click();
      await press(page, 'OK');
      await expect(promotion).toBeVisible();
    });
  });

  test('who must update her particulars is offered nothing else, however late that is known', async ({
    page,
  }) => {
    let goOn = () => {};
    // A promise runs its function at once, so `goOn` holds the real `resolve` before anything can
    // call it.
    const noticeIsRead = new Promise<void>((resolve) => (goOn = resolve));
    await page.route('**/dashboard/hajj-status', (route) => route.abort(), { times: 1 });
    // Keeps this reply back until `goOn` is called, which is after the popup about the lost status
    // was closed.
    await page.route('**/get-user-info', (route) => noticeIsRead.then(() => route.fallback()), {
      times: 1,
    });
    // Delays the form by two seconds. That is longer than the second before the offer to bind, so
    // the offer would have time to come up while the form is still awaited.
    await page.route('**/user-contact/list', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await route.fallback();
    });
    await openInEnglish(page);
    await logIn(page, salmah);
    await expectPopup(page, 'unexpected error');
    // Waiting begins before `goOn`, because the reply that it releases may lead to this call at
    // once.
    const canOffer = page.waitForResponse('**/device-binding/validate');
    goOn();
    await canOffer;
    // Before the offer comes, a second after the notice.
    await page.getByRole('button', { name: 'Try Again' }).dispatchEvent('click');
    await expect(page.getByRole('heading', { name: 'Force Update Profile' })).toBeAttached();
    // The popup on top must be the notice about her profile and not the offer to bind the phone.
    await expect(popup(page)).toContainText('Please update your profile');
  });
});

test.describe('the end of a login', () => {
  /** Stops the clock and lets the time without input begin. */
  const stopClock = async (page: Page) => {
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    // The clock can be paused only at a time that is still ahead, hence the ten seconds added to
    // the page's own time.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000);
    // Shift counts as input but types nothing. The time without input therefore starts at the
    // moment where the clock stands.
    await page.keyboard.press('Shift');
  };

  test.beforeEach(async ({ page }) => {
    // The clock has to be installed before the page opens, so that the timers of the page run on
    // it.
    await page.clock.install();
    await openInEnglish(page);
    // A call that is still on its way when the clock leaps would be given up. The promotion's is the last.
    const open = openCalls(page);
    // The response is awaited from before the login, since it could arrive before the login's own
    // steps are done.
    await Promise.all([page.waitForResponse(/promotion/i), logIn(page)]);
    await expect.poll(() => open.size).toBe(0);
    await stopClock(page);
  });
  // Lets the page's time run again, also after a test that ended with the clock standing.
  test.afterEach(({ page }) => page.clock.resume());

  test('comes after five minutes without input, with a warning', async ({ page }) => {
    // The warning is due 30 seconds before the five minutes are over, at 270,000 ms. This stops
    // 100 ms short of it.
    await page.clock.runFor(269_900);
    await expect(popup(page)).toBeHidden();
    // Reaches 270,999 ms, less than a second into the countdown, so it still says 30 seconds.
    await page.clock.runFor(1_099);
    await expect(popup(page)).toHaveText(/continue this session\?Time remaining: 30 seconds/);

    await test.step('the focus is for going on, and the countdown leaves it there', async () => {
      const yes = page.getByRole('button', { name: 'Yes' });
      await expect(yes).toBeFocused();
      await page.clock.runFor(5_000);
      await expect(popup(page)).toContainText('Time remaining: 25 seconds');
      await expect(yes).toBeFocused();
      await expect(popup(page)).toHaveAccessibleName(/continue this session\?$/);
      await expect(popup(page)).toHaveAccessibleDescription(/^Time remaining/);
      // A live region would have the countdown read out again with each second, so the popup may
      // contain none.
      await expect(popup(page).locator('[aria-live], [role=alert], [role=status]')).toHaveCount(0);
    });

    await press(page, 'Yes');
    // "Yes" starts the time without input anew. The warning stays away for the same 269,900 ms as
    // at first.
    await page.clock.runFor(269_900);
    await expect(popup(page)).toBeHidden();

    // Comes to 299,999 ms since "Yes", one millisecond before the five minutes are over, with one
    // second still shown.
    await page.clock.runFor(30_099);
    await expect(popup(page)).toContainText('Time remaining: 1 second');
    await page.clock.runFor(1_000);
    await expect(popup(page)).toHaveText(/You have been logout due to inactivity\.\s*OK/);
    await press(page, 'OK');
    await page.clock.resume();
    await expect(page.getByText('Welcome, Aminah!')).toBeHidden();
  });

  test('comes with the end of the session, however busy the depositor is', async ({ page }) => {
    // Seven rounds of four minutes make 28 minutes. Each ends with input, before the warning that
    // is due after four and a half.
    for (let minutes = 0; minutes < 28; minutes += 4) {
      await page.clock.fastForward(4 * 60_000);
      await page.keyboard.press('Shift');
    }
    await page.clock.runFor(1_000);
    await expect(popup(page)).toBeHidden();
    // Leads past 30 minutes in all, but just about two minutes after the last input. The logout
    // can therefore come only from the length of the session, and its text says so.
    await page.clock.fastForward(2 * 60_000);
    await page.clock.runFor(1_000);
    await expect(popup(page)).toContainText('You have been logout due to session timeout');
  });
});
