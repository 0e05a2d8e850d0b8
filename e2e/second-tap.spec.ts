/*
 * Taps real spots on a small touch screen to see that a repeated tap does no harm to whatever has
 * appeared beneath it, while quick taps on things that stood there already still count. The
 * helpers build on each other: a target is first awaited until it rests, then its middle is taken
 * as a fixed spot, and from then on the taps go to that spot and not to the element. That order
 * matters, because a locator would follow its element or wait for it, which a finger does not do.
 */
import { type Locator, type Page } from '@playwright/test';
import { CERTIFICATE, attachToHibah } from './support/claim-steps.ts';
import { enterSadaqah } from './support/entry-steps.ts';
import { openPayment } from './support/fpx-steps.ts';
import { openAppealForm } from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import { openNow } from './support/opening-steps.ts';
import {
  aminah,
  button,
  choose,
  farid,
  logInInEnglish,
  openFromMenu,
  openInEnglish,
  popup,
  press,
  rosnah,
} from './support/steps.ts';
import { type StandIn, expect, test } from './support/test.ts';
import { nameChild } from './support/trustee-steps.ts';

// There the main buttons of two screens lie at the same spot.
test.use({ viewport: { width: 360, height: 640 } });

/**
 * In pixels from the corner of the visible area, so a spot keeps its place on the glass when the
 * page scrolls.
 */
type Spot = [x: number, y: number];

/** As a finger does, whatever lies there by now. */
const tap = (page: Page, [x, y]: Spot) => page.touchscreen.tap(x, y);

/** A finger that slides to the side: no tap. */
async function slip(page: Page, [x, y]: Spot): Promise<void> {
  // The touchscreen of Playwright offers a tap but no movement, so the single touch events are
  // sent through the DevTools protocol.
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  // Moves 25 pixels sideways at the same height, which makes the touch a drag and not a tap.
  const touchPoints = [{ x: x + 25, y }];
  await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await screen.detach();
}

async function middleOf(target: Locator): Promise<Spot> {
  const box = await target.boundingBox();
  // An element that is not drawn has no box. Better to stop here than to tap at a made-up place.
  if (!box) throw new Error('It is not shown.');
  return [box.x + box.width / 2, box.y + box.height / 2];
}

/** Where it lies once it has come to rest, and she has seen it. */
async function spotOf(target: Locator): Promise<Spot> {
  // A trial runs the checks of a click without clicking: it scrolls the target into view and waits
  // until it is still, enabled and not covered. The spot is measured last, as both the scrolling
  // and the pause may shift it.
  await target.click({ trial: true });
  await target.page().waitForTimeout(500);
  return middleOf(target);
}

/** Taps it, slips, and taps on at the same spot. What shall lie beneath is brought there first. */
async function tapOn(target: Locator, beneath?: Locator): Promise<void> {
  const page = target.page();
  const spot = await spotOf(target);
  // Scrolls by the distance between the middle of the element and the height of the finger: with a
  // top of 700, a height of 40 and a finger at 300, by 420. The jump is instant, or the page would
  // still be moving at the first tap. The spot is not measured again, so the target has to stay
  // put meanwhile; on the roads that use this it is a button in a popup.
  await beneath?.evaluate((element, y) => {
    const { top, height } = element.getBoundingClientRect();
    scrollBy({ top: top + height / 2 - y, behavior: 'instant' });
  }, spot[1]);
  const start = Date.now();
  await tap(page, spot);
  // Counted from the first tap, not from one to the next. If the tap at 60 is over at 90, the wait
  // for 200 is 110 more, and a step that is already late follows at once. The spread covers quick
  // double taps as well as slow ones of over a second.
  for (const pause of [60, 200, 450, 800, 1150]) {
    await page.waitForTimeout(Math.max(0, start + pause - Date.now()));
    // The slide sits between real taps, so a finger that moved without tapping must not let the
    // next tap through.
    await (pause === 200 ? slip : tap)(page, spot);
  }
}

/** Roads on which something else comes under the finger. */
const ROADS: {
  name: string;
  open: (page: Page) => Promise<unknown>;
  target: (page: Page) => Locator;
  beneath?: (page: Page) => Locator;
  /**
   * Fails by throwing from its expectations. What it returns is not looked at.
   */
  isUnharmed: (page: Page, standIn: StandIn) => Promise<unknown>;
}[] = [
  {
    name: 'Next, half a second after a choice, leads to the question whether to send money',
    // The choice comes last on purpose: the half second in the name is the pause that spotOf makes
    // before the first tap.
    async open(page) {
      await openFromMenu(page, 'Fund Transfer', 'Transfer - KX to KX');
      await page.getByLabel('Amount').fill('200');
      await page.getByLabel('Recipient Reference').fill('Duit raya');
      await choose(page, 'To', 'Favourite');
      await choose(page, 'Crediting Account', 'Rosnah');
    },
    target: (page) => page.getByRole('button', { name: 'Next' }),
    async isUnharmed(page, standIn) {
      await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();
      const { accounts } = (await standIn.facts()).depositors.aminah;
      expect(accounts[0].balance).toBe(aminah.accounts[0].balance);
    },
  },
  {
    name: 'Request TAC, beside the box that then has the focus',
    open: enterSadaqah,
    target: (page) => button(page, 'Request TAC'),
    async isUnharmed(page) {
      await expect(page.getByRole('textbox', { name: 'TAC' })).toBeFocused();
      await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
    },
  },
  {
    name: 'Close under the terms, over "I agree"',
    async open(page) {
      await openPayment(page, /^Direct Debit Registration/);
      await page.getByRole('main').getByRole('link', { name: 'Terms & Conditions' }).click();
    },
    target: (page) => popup(page).getByRole('button', { name: 'Close' }),
    // The box is scrolled to lie exactly under Close, so it would take the next tap as soon as the
    // terms are gone.
    beneath: (page) => page.getByRole('checkbox'),
    isUnharmed: (page) => expect(page.getByRole('checkbox')).not.toBeChecked(),
  },
  {
    name: 'Delete, in a list without questions',
    async open(page) {
      await openFromMenu(page, 'Fund Transfer');
      await page.getByText('My Favourites').click();
    },
    target: (page) => page.getByRole('button', { name: /^Delete/ }).first(),
    // Once the first entry is gone, the next can move up under the finger. One must be left, and
    // since nothing asks before deleting, only the handling of the taps protects it.
    isUnharmed: (page) => expect(page.getByRole('button', { name: /^Delete/ })).toHaveCount(1),
  },
  {
    name: 'OK on a refusal, over a choice',
    async open(page) {
      await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
      await nameChild(page);
      // Makes Next fail, which brings up the refusal. Its OK lies in front of the radio buttons,
      // of which none has been chosen yet.
      await page.route('**/trustee/step1', (route) => route.abort());
      await press(page, 'Next');
    },
    target: (page) => popup(page).getByRole('button', { name: 'OK' }),
    beneath: (page) => page.getByRole('radio').last(),
    isUnharmed: (page) => expect(page.getByRole('radio', { checked: true })).toHaveCount(0),
  },
];

test('a second tap sends, sets, ticks and deletes nothing', async ({ page, standIn }) => {
  await logInInEnglish(page);
  for (const { name, open, target, beneath, isUnharmed } of ROADS)
    await test.step(name, async () => {
      await open(page);
      await tapOn(target(page), beneath?.(page));
      await isUnharmed(page, standIn);
    });
});

test('each step of the login, and of a search, takes one tap', async ({ page }) => {
  // A locator is looked up at each use, so this one serves for the button of the first screen and
  // again for that of the password.
  const logIn = button(page, 'Login');
  await openInEnglish(page);
  await page.getByRole('textbox', { name: 'Username' }).fill(String(rosnah.userName));
  await tapOn(logIn);
  // The taps that follow the first must not answer the question unseen. If one did, the picture
  // would be gone by now.
  await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  await tapOn(page.getByRole('button', { name: 'Yes' }));
  await page.getByRole('textbox', { name: 'Password' }).fill(String(rosnah.password));
  await tapOn(logIn);
  await expect(page.getByText(`Welcome, ${rosnah.preferredName}!`)).toBeVisible();

  await openFromMenu(page, 'Trustee Account', /^Guardian Consent/);
  await choose(page, 'Account Number', 'Sarah');
  await tapOn(page.getByRole('button', { name: 'Find' }));
  // The later taps fall on what the search has brought up, and must not alter the account that was
  // searched for.
  await expect(page.getByLabel('Account Number')).toContainText('Sarah');
  await press(page, 'Next');
  await expect(page.getByRole('button', { name: 'Agree' })).toBeVisible();
});

/** Taps choices that stand one under the other, each right after the last one. A finger strays a little. */
async function tapEach(choices: Locator[]): Promise<void> {
  const [first, ...others] = choices;
  const page = first.page();
  // Waiting for the last choice brings it into view and to rest. With a single choice there is no
  // other, so the first is taken.
  await spotOf(others.at(-1) ?? first);
  // All spots are measured before the first tap, as measuring in between would slow the finger
  // down.
  const spots = await Promise.all(choices.map(middleOf));
  for (const [index, [x, y]] of spots.entries()) {
    // Each tap lands 7 pixels higher above the middle of its choice than the one before: 0, 7, 14
    // and so on. The spots are thus a little closer together than the choices are.
    await tap(page, [x, y - 7 * index]);
    await page.waitForTimeout(250);
  }
}

test('what stood there already takes every tap', async ({ page }) => {
  await test.step('during the start', async () => {
    const init = await holdReply(page, '**/public/init');
    await page.goto('/');
    await page.getByRole('textbox', { name: 'ID Pengguna' }).fill(String(farid.userName));
    await init.asked;
    await expect(page.locator('kx-loader > [popover]')).toBeVisible();
    // The trial click within spotOf fails on a covered button, so this also shows that the loader
    // lets a finger through here. That the tap has counted is seen in the next step, which finds
    // the question after the login name.
    await tap(page, await spotOf(button(page, 'Log Masuk')));
    await init.arrive();
  });

  await test.step('after one that has missed it', async () => {
    const [x, y] = await spotOf(button(page, 'Ya'));
    // 35 pixels too low, so it misses the button. A miss must not cause the proper tap a quarter
    // of a second later to be swallowed.
    await tap(page, [x, y + 35]);
    await page.waitForTimeout(250);
    await tap(page, [x, y]);
    await expect(page.getByRole('textbox', { name: 'Kata Laluan' })).toBeVisible();
  });

  await test.step('where a choice is corrected at once', async () => {
    await page.goto('/');
    await openNow(page);
    // Exact, because the name of the one choice is contained in that of the other.
    const choice = (name: string) => page.getByRole('radio', { name, exact: true });
    const right = choice('Bukan Warganegara Malaysia');
    await tapEach([choice('Warganegara Malaysia'), right]);
    await expect(right).toBeChecked();
  });

  await test.step('where several reasons are ticked', async () => {
    await logInInEnglish(page, farid);
    await openAppealForm(page);
    await choose(page, 'Hajj Appeal Category', 'Age or health');
    // This list is taken as it stands and does not wait, so the category has to be chosen first.
    const reasons = await page.getByRole('checkbox').all();
    await tapEach(reasons);
    for (const reason of reasons) await expect(reason).toBeChecked();
  });
});

test('an entry of the menu that is tapped twice leaves no claim behind', async ({ page }) => {
  await logInInEnglish(page);
  await attachToHibah(page);

  await press(page, /^Back to/);
  // The question is opened once just to learn where its Yes lies, and is then declined.
  const yes = await spotOf(popup(page).getByRole('button', { name: 'Yes' }));
  await press(page, 'No');
  // The first tap hits the menu at the place where Yes will appear, the second comes after the
  // pause, when the question may be there. Were it taken as a Yes, the claim would be lost; so the
  // question must still stand, and after No the certificate must be there.
  for (const pause of [130, 200, 500]) {
    await press(page, 'MENU');
    // The menu must have stopped moving, or the first tap would not meet the entry.
    await spotOf(page.locator('#side-menu .active'));
    await tap(page, yes);
    await page.waitForTimeout(pause);
    await tap(page, yes);
    await expect(popup(page)).toContainText('You have not submitted your claim.');
    await press(page, 'No');
    await expect(page.getByText(CERTIFICATE.name)).toBeVisible();
  }
});

test('a tap beside a window closes it, but not the one that has opened it', async ({ page }) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'Fund Transfer', 'Transfer - KX to KX');
  const list = page.getByRole('option', { name: 'Third Party KX Account' });
  await tapOn(page.getByLabel(/^To/));
  // tapOn has gone on tapping after the list opened. It must still be there, and only the tap near
  // the upper edge may close it.
  await spotOf(list);
  await tap(page, [200, 20]);
  await expect(list).toBeHidden();
});

test('Clear lies a finger away from the main button, whatever the size of the text', async ({
  page,
}) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
  for (const size of ['100%', '150%', '200%'])
    await expect
      .poll(async () => {
        // Sizes given relative to the root element grow with it. The page is then scrolled to its
        // end, where the buttons are measured.
        await page.evaluate((fontSize) => {
          document.documentElement.style.fontSize = fontSize;
          scrollTo({ top: document.documentElement.scrollHeight, behavior: 'instant' });
        }, size);
        const clear = await button(page, 'Clear').boundingBox();
        const next = await button(page, 'Next').boundingBox();
        // From the lower edge of Clear to the upper edge of Next: with Clear at 400, 40 high, and
        // Next at 490, that is 50. If either is not drawn the result is NaN, which fails the
        // comparison, so the poll measures again.
        return Number(next?.y) - Number(clear?.y) - Number(clear?.height);
      })
      .toBeGreaterThanOrEqual(48);
});
