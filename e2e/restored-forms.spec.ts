/** Forms on a slow network: what they send doesn't depend on how late the replies are. */
import type { Page } from '@playwright/test';
import { live } from './support/aside.ts';
import {
  QURBAN,
  TELEGRAPHIC_TRANSFER,
  agreeAndEnter,
  enterDirectDebit,
  enterQurban,
  enterSadaqah,
  enterTelegraphicTransfer,
  enterTransfer,
  enterTransferFromFirstAccount,
  enterTransferToFarid,
  fillSadaqahForm,
  fillTermedForm,
  fillTransferForm,
} from './support/entry-steps.ts';
import { OWN_DAM, enterOwnDam } from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  EMPTIED,
  aminah,
  bodySentTo,
  choose,
  logInByFinger,
  logInInEnglish,
  openFromMenu,
  press,
  rosnah,
  stepUp,
  timelessBody,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** From the menu to the first request, with the end of its address. Who is sent with something chooses anew. */
const FORMS: [name: string, path: string, enter: (page: Page) => Promise<void>][] = [
  ['a transfer to a third party', '/fund-transfer/f-sendMoney', enterTransfer],
  ['a transfer to another favourite', '/fund-transfer/f-sendMoney', enterTransferToFarid],
  ['a transfer from another account', '/fund-transfer/f-sendMoney', enterTransferFromFirstAccount],
  ['a telegraphic transfer', '/tteapp/activetokenlist', enterTelegraphicTransfer],
  ['a dam payment', '/dam/validate', enterOwnDam],
  ['a qurban', '/transaction/qurban', enterQurban],
  ['a donation', '/sadaqah/activetokenlist', enterSadaqah],
  ['a direct debit', '/validate/input', enterDirectDebit],
];

test.describe('with every reply a second late', () => {
  test.use({ kept: BOUND_PHONE });

  for (const [name, path, enter] of FORMS)
    test(`${name} that comes back sends what a fresh one does`, async ({ page, standIn }) => {
      test.slow();
      await logInByFinger(page, standIn);
      // The first body is that of the fresh form, since the listener is there before enter runs.
      // The later ones are measured against it.
      const sent: unknown[] = [];
      page.on('request', (request) => {
        if (request.url().endsWith(path) && request.method() === 'POST')
          sent.push(timelessBody(request));
      });
      await enter(page);
      // Set only after enter, so that the fresh request is made at full speed and just the
      // returning form meets the delay. The fallback hands the request on to handlers registered
      // earlier instead of going past them.
      await page.route('**/mbgw/**', async (route) => {
        await new Promise((resolve) => setTimeout(resolve, 1000));
        await route.fallback();
      });

      // The event is dispatched because a normal click would wait until the button is enabled, and
      // so would never come too early. The press after it waits for the button to get its real
      // name.
      const send = async () => {
        // A tap that comes too early sends nothing.
        await page.getByRole('button', { name: 'Please wait' }).dispatchEvent('click');
        await press(page, /^(Next|Proceed)$/);
      };

      await stepUp(page);
      await send();
      // The direct debit goes on to the bank.
      if (enter !== enterDirectDebit) {
        await press(page, 'Back');
        await send();
      }
      // One request comes from enter, one after the step-up and one after Back, which makes three.
      // The direct debit skips Back and stays at two. Had an early tap sent something, its body
      // would be among those compared below.
      await expect.poll(() => sent.length).toBe(enter === enterDirectDebit ? 2 : 3);
      for (const body of sent) expect(body).toEqual(sent[0]);
    });
});

test('who fills in a form faster than its terms arrive reads them before he goes on', async ({
  page,
}) => {
  // The same button changes its name while it waits, so the pattern has to match both for the
  // locator to keep hold of it.
  const next = page.getByRole('button', { name: /^(Please wait|Next)$/ });
  await logInInEnglish(page);
  for (const { open, fillIn } of [QURBAN, TELEGRAPHIC_TRANSFER, OWN_DAM]) {
    // Both replies are held anew for each form, before it opens. The braces let one pattern fit
    // the check of any of the three.
    const check = await holdReply(page, '**/downtime/validate/*t=s-{qurban,tteapp,dam}');
    const terms = await holdReply(page, '**/tnc/general/*');
    await open(page);
    await terms.asked;
    // The end of any other call takes the loader away.
    await check.arrive();
    await fillIn(page);
    // Everything is filled in by now, so it is the missing terms alone that keep the button shut.
    await expect(next).toBeDisabled();
    await terms.arrive();
    await press(page, 'Agree');
    await expect(next).toBeEnabled();
    await expect(next).toHaveText('Next');
  }
});

/**
 * These functions stop short of Next, unlike those in FORMS, so that the test can press it itself
 * and catch the body.
 */
const PAYMENTS: [path: string, fillIn: (page: Page) => Promise<void>][] = [
  ['/fund-transfer/f-sendMoney', fillTransferForm],
  ['/tteapp/activetokenlist', (page) => fillTermedForm(page, TELEGRAPHIC_TRANSFER)],
  ['/dam/validate', (page) => fillTermedForm(page, OWN_DAM)],
  ['/transaction/qurban', (page) => fillTermedForm(page, QURBAN)],
  ['/sadaqah/activetokenlist', fillSadaqahForm],
];

test('whoever tops up in his bank’s app comes back to his entries and to the new balance', async ({
  page,
  standIn,
}) => {
  // Kept to put the balances back after EMPTIED, which would otherwise carry over into the next
  // payment.
  const { accounts } = aminah;
  await logInInEnglish(page);
  for (const [path, fillIn] of PAYMENTS)
    await test.step(path, async () => {
      await standIn.change({ depositors: { aminah: { accounts } } });
      await fillIn(page);
      // What the untouched form sends. The same entries must produce an equal body at the end,
      // after three returns to the app.
      const fresh = await bodySentTo(page, path, () => press(page, 'Next'));
      await press(page, 'Back');
      // Without its accounts the form has no balance to renew.
      await expect(page.getByRole('button', { name: 'Next', exact: true })).toBeEnabled();

      // The balance goes down to MYR 1.00 and up again, with a return after each change. A form
      // that renewed itself only once, or not at all, would fail one of the two checks.
      await standIn.change(EMPTIED);
      await live(page, 'leave', 'come back');
      await expect(page.getByLabel('From Account')).toContainText('MYR 1.00');
      await standIn.change({ depositors: { aminah: { accounts } } });
      await live(page, 'leave', 'come back');
      await expect(page.getByLabel('From Account')).not.toContainText('MYR 1.00');

      // Nobody has asked for these: without them the form stays as it is.
      await page.route('**/mbgw/**', (route) => route.abort(), { times: 1 });
      // The wait for the failure starts before the return does. Begun afterwards, it could miss a
      // request that fails at once.
      await Promise.all([page.waitForEvent('requestfailed'), live(page, 'leave', 'come back')]);
      expect(await bodySentTo(page, path, () => press(page, 'Next'))).toEqual(fresh);
    });
});

test('whoever comes back to a payment finds her choices, her list and its place', async ({
  page,
  standIn,
}) => {
  const from = page.getByLabel('From Account');
  // Brings her back while the balances have fallen. The parameter is the address of the call that
  // fetches them: it is held until she has returned, so the form is already standing when the new
  // figures come in. Only after that are the full balances restored for the next step.
  const returnWithLess = async (accounts: string) => {
    const balances = await holdReply(page, accounts);
    await standIn.change(EMPTIED);
    await live(page, 'leave', 'come back');
    await balances.arrive();
    await standIn.change({ depositors: { aminah: { accounts: aminah.accounts } } });
  };
  // Enough entries that number 42, of 0 to 44, has to be scrolled to. All share one account
  // number, so only the nickname tells them apart.
  const favourites = Array.from({ length: 45 }, (_, index) => ({
    id: `FAV${index}`,
    number: rosnah.accounts[0].number,
    nickname: `Friend ${index}.`,
  }));
  await standIn.change({ depositors: { aminah: { favourites } } });
  await logInInEnglish(page);

  await test.step('nothing is chosen in the place of an account that can not pay', async () => {
    await openFromMenu(page, 'Account Overview');
    await press(page, 'Actions for 700200300400503');
    await press(page, 'KX Fund Transfer');
    await choose(page, 'Crediting Account', aminah.accounts[0].number);
    await returnWithLess('**/form/f-sendMoney');
    await expect(from).toContainText('Please select');
    // Only the paying account is given up. The other choice must outlive the same renewal.
    await expect(page.getByLabel('Crediting Account')).toContainText(aminah.accounts[0].number);
  });

  await test.step('the friend under her finger stays there', async () => {
    await choose(page, 'From Account', aminah.accounts[0].number);
    await choose(page, 'To', 'Favourite');
    // Narrows the label to the element that opens a list, as the label may fit more than one.
    const list = page.getByLabel('Crediting Account').and(page.locator('[aria-haspopup=listbox]'));
    await list.click();
    const friend = page.getByRole('option', { name: 'Friend 42.' });
    await friend.scrollIntoViewIfNeeded();
    // Measured after the scrolling, as the position to hold. A list that is drawn anew from its
    // top would shift it.
    const place = await friend.boundingBox();
    await returnWithLess('**/form/f-sendMoney');
    // The new balance has to be on the screen before the place is compared, or the check could run
    // ahead of the redraw it is about.
    await expect(from).toContainText('MYR 1.00');
    expect(await friend.boundingBox()).toEqual(place);
    await friend.click();
    await expect(list).toContainText('Friend 42.');
  });

  await test.step('after Clear the new balance stands there too', async () => {
    await fillSadaqahForm(page);
    await returnWithLess('**/sadaqah/init');
    await expect(from).toContainText('MYR 1.00');
    // Clear must not fall back on the balance with which the form was first opened.
    await press(page, 'Clear');
    await expect(from).toContainText('MYR 1.00');
  });
});

test('what was cleared and entered again is agreed to anew', async ({ page }) => {
  const agreement = page.getByRole('checkbox');
  await logInInEnglish(page);
  for (const form of [QURBAN, OWN_DAM]) {
    await agreeAndEnter(page, form);
    await agreement.check();
    await press(page, 'Back');
    // Nothing was changed between Back and Next, so the tick stays. This is the counterpart to the
    // last check, where it must be gone.
    await press(page, 'Next');
    await expect(agreement).toBeChecked();
    await press(page, 'Back');
    // The choices have a cross of that name.
    await page.getByText('Clear', { exact: true }).click();
    await choose(page, 'From Account', '100200300400501');
    // Filling in the form after Clear counts as a new entry, even if the values should be the same
    // ones as before.
    await form.fillIn(page);
    await press(page, 'Next');
    await expect(agreement).not.toBeChecked();
  }
});
