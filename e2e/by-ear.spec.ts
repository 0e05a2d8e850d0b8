/** The app as a screen reader gives it: by names and roles alone, and with clicks that have no pointer. */
import { type Locator, type Page } from '@playwright/test';
import type { Mail } from '../stand-in/operations/mailbox.ts';
import { QURBAN, enterQurban, fillInDistribution, fillInTransfer } from './support/entry-steps.ts';
import { fillInWardsRegistration } from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  aminah,
  button,
  choose,
  logInInEnglish,
  openFromMenu,
  outcome,
  popup,
  press,
  rosnah,
} from './support/steps.ts';
import { ACCOUNT, FIND, WITHOUT_PLANS, begin } from './support/takaful-steps.ts';
import { expect, test } from './support/test.ts';
import { reviewChild } from './support/trustee-steps.ts';

/** What a double tap does with a screen reader. */
const doubleTap = (control: Locator): Promise<void> =>
  control.evaluate((element: HTMLElement) => {
    // Both calls run inside the page, so no pointer events arise and Playwright doesn't wait for
    // the control to be visible, enabled or uncovered. The click reaches the control even under a
    // loader.
    element.focus();
    element.click();
  });

/** The same, once the loader has gone. */
async function activate(control: Locator): Promise<void> {
  await expect(control).toBeVisible();
  // While the loader is up the body carries aria-disabled, and a click given then might be
  // ignored.
  await expect(control.page().locator('body[aria-disabled]')).toHaveCount(0);
  await doubleTap(control);
}

/**
 * The exact match tells "Qurban 1448H" from "Qurban 1448H: please check your entries".
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test.beforeEach(({ page }) => logInInEnglish(page));

test('a payment on its way can neither be left nor sent twice', async ({ page, standIn }) => {
  await fillInTransfer(page);
  // The reply is held before Submit is activated, which keeps the payment on its way for as long
  // as the test needs.
  const reply = await holdReply(page, '**/f-sendMoney');
  await activate(button(page, 'Submit'));
  await reply.asked;
  // These use doubleTap and not activate, which would wait for the loader to go, and that can't
  // happen before the held reply arrives.
  for (const control of [
    button(page, 'Back'),
    button(page, 'Submit'),
    button(page, 'MENU'),
    page.getByRole('link', { name: 'Velmora', exact: true }),
  ])
    await doubleTap(control);
  await reply.arrive();
  await expect(outcome(page)).toContainText('Successful');
  await test.step('its end is told once, by its heading', async () => {
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('Successful Transfer');
    await expect(heading(page, 'Successful Transfer')).toBeFocused();
    // An alert beside the focused heading would have the outcome read out twice.
    await expect(page.getByRole('main').getByRole('alert')).toHaveCount(0);
  });
  const { accounts } = (await standIn.facts()).depositors.aminah;
  // The balance may fall by 1,250.50 just once; a second payment would take off 2,501.
  expect(accounts[0].balance).toBe(aminah.accounts[0].balance - 1250.5);

  await test.step('its receipt is a click of the app itself, which counts', async () => {
    // The wait for the download has to begin before the click that causes it.
    const file = page.waitForEvent('download');
    await activate(button(page, 'Download'));
    await file;
  });
});

test('each step of a flow has a heading of its own, which takes the focus', async ({ page }) => {
  const CHECK = ': please check your entries';
  // Each pair names the heading expected after its walk. The order matters: both Back entries
  // return from the check reached by an earlier walk.
  const steps: [string, (page: Page) => Promise<unknown>][] = [
    [`Qurban 1448H${CHECK}`, enterQurban],
    ['Qurban 1448H', () => press(page, 'Back')],
    [`Hajj Registration for My Trustee only${CHECK}`, fillInWardsRegistration],
    [`Distribution of Salary Deduction${CHECK}`, fillInDistribution],
    [`Opening Trustee Account${CHECK}`, reviewChild],
    ['Opening Trustee Account: step 2', () => press(page, 'Back')],
  ];
  await QURBAN.open(page);
  await expect(popup(page)).toMatchAriaSnapshot(`
    - dialog "Terms & Conditions":
      - heading "Terms & Conditions" [level=2]
  `);
  // The terms are declined here, so the walks start without this window in the way.
  await press(page, 'Disagree');
  for (const [name, walk] of steps) {
    await walk(page);
    // The box for the TAC may have it by now.
    await expect(heading(page, name)).toHaveCount(1);
    await expect(page).toHaveTitle(`${name} – Velmora`);
  }
});

test('the focus stays near what is gone', async ({ page }) => {
  await activate(button(page, 'Change accounts'));
  await expect(heading(page, 'Change accounts')).toBeFocused();

  // Only the first call for the mailbox fails, so Try Again loads the list and the focus lands on
  // its first heading, not on the button that has gone.
  await page.route('**/mailbox?*', (route) => route.abort(), { times: 1 });
  await openFromMenu(page, /^Mailbox/);
  await activate(button(page, 'OK'));
  await activate(button(page, 'Try Again'));
  await expect(heading(page, 'Today')).toBeFocused();

  await activate(page.getByRole('button', { name: 'hajj course' }));
  await activate(button(page, 'Delete'));
  const news = page
    .getByRole('status')
    .filter({ hasText: /Hajj courses .* no longer in the list/ });
  // The deletion is announced exactly once, in a status that needs no focus.
  await expect(news).toHaveCount(1);
  await expect(popup(page)).toBeHidden();
  await expect(heading(page, 'Yesterday')).toBeFocused();

  await test.step('one that fails to load leaves no window behind', async () => {
    // The list itself is loaded, and only the text of this one mail fails. After the error is
    // closed, the focus returns to the button that was meant to open it.
    await page.route('**/mailbox/102/messages', (route) => route.abort(), { times: 1 });
    await activate(page.getByRole('button', { name: 'Never share your TAC' }));
    await activate(button(page, 'OK'));
    await expect(popup(page)).toBeHidden();
    await expect(page.getByRole('button', { name: 'Never share your TAC' })).toBeFocused();
  });
});

test('whoever deletes far down a list goes on from there', async ({ page, standIn }) => {
  // Twenty entries leave room to delete in the middle, where a next one exists, and at the very
  // end, where only the one before is left.
  const numbers = Array.from({ length: 20 }, (_, index) => index + 1);
  const favourites = numbers.map((number) => ({
    id: `FAV${number}`,
    number: rosnah.accounts[0].number,
    nickname: `Friend ${number}`,
  }));
  const mail = numbers.map((id): Mail => ({
    id,
    at: new Date().toISOString(),
    isNew: false,
    title: [`Letter ${id}`, `Surat ${id}`],
    body: ['The counter is closed.', 'Kaunter ditutup.'],
  }));
  await standIn.change({ depositors: { aminah: { favourites, mail } } });

  await test.step('the next friend', async () => {
    await openFromMenu(page, 'Fund Transfer');
    await page.getByText('My Favourites').click();
    await activate(button(page, 'Delete Friend 15'));
    await expect(heading(page, 'Friend 16')).toBeFocused();
    // One Tab from the heading reaches that friend's own button, so deleting can go on without a
    // walk from the top.
    await page.keyboard.press('Tab');
    await expect(button(page, 'Delete Friend 16')).toBeFocused();
  });

  await test.step('or, after the last, the one before', async () => {
    await activate(button(page, 'Delete Friend 20'));
    await expect(heading(page, 'Friend 19')).toBeFocused();
  });

  await openFromMenu(page, /^Mailbox/);
  // The space after the number keeps "Letter 1 " from matching Letter 12.
  const letter = (id: number) => page.getByRole('button', { name: `Letter ${id} ` });
  // Each width deletes a letter of its own, since the first round has already removed number 12:
  // the focus goes from 12 to 13, then from 15 to 16.
  for (const [width, id] of [
    [390, 12],
    [1280, 15],
  ])
    await test.step(`the next letter, in a window of ${width}`, async () => {
      await page.setViewportSize({ width, height: 800 });
      await activate(letter(id));
      await activate(button(page, 'Delete'));
      await expect(letter(id)).toHaveCount(0);
      await expect(letter(id + 1)).toBeFocused();
    });
});

test('on an iPhone, whose buttons take no focus from a tap, it still returns to them', async ({
  page,
}) => {
  // Preventing the default of mousedown stops the browser from focusing the pressed button, and
  // the blur takes the focus from wherever it was. Listening in the capture phase runs this before
  // the app's own handlers on the controls. It lives in the loaded page, so the test moves on
  // through the menu and never reloads.
  await page.evaluate(() =>
    addEventListener(
      'mousedown',
      (event) => {
        if (!(event.target as Element).closest('a, button')) return;
        event.preventDefault();
        (document.activeElement as HTMLElement).blur();
      },
      true,
    ),
  );
  await openFromMenu(page, /^Mailbox/);
  const letter = page.getByRole('button', { name: 'hajj course' });
  await letter.click();
  await press(page, 'Close');
  // The browser gave the button no focus, so the app itself must remember what opened the window.
  await expect(letter).toBeFocused();

  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Registration');
  await choose(page, ACCOUNT, WITHOUT_PLANS);
  // Choosing from the list must bring the focus back to the button that opened it.
  await expect(page.getByRole('button', { name: ACCOUNT })).toBeFocused();
  await press(page, FIND);
  await expect(heading(page, 'Applicant Information')).toBeFocused();
  const hint = page.getByRole('button', { name: /Introducer/ });
  await hint.click();
  await press(page, 'Close');
  await expect(hint).toBeFocused();
});
