/*
 * Types as phones and hardware keyboards do, and checks what the boxes hold, where the focus goes
 * and what is sent. In the first test `BOXES` supplies the input and the expected result for each
 * screen: `compose` builds up a word, `fillIn` ends it, leaves the box and compares, and some
 * forms are then submitted to check the request. The other tests press real keys. Those go to
 * whatever has the focus, so most steps set the focus or wait for it before the next key.
 */
import type { Locator } from '@playwright/test';
import { QURBAN } from './support/entry-steps.ts';
import { openNow } from './support/opening-steps.ts';
import {
  bodySentTo,
  box,
  button,
  choose,
  enterTac,
  logIn,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** For each screen its boxes, what is written into them, and what they hold in the end. */
const BOXES = {
  form: [
    ['Nama', 'siti o’neil #2', "SITI O'NEIL "],
    ['Poskod', '504-801', '504801'],
    ['No. Telefon', '012-345 67890', '01234567890'],
    ['No. MyKad / No. Pasport', '990109-01-5580', '990109015580'],
    ['Day', '05', '05'],
    ['Month', '3.', '3'],
    ['Year', '1961', '1961'],
  ],
  login: [['Username', 'aminah 88', 'aminah88']],
  transfer: [
    ['Crediting Account', rosnah.accounts[0].number, rosnah.accounts[0].number],
    ['Amount', 'RM 1,250,50', '1250.50'],
    ['Recipient Reference', 'Sewa: rumah', 'Sewa rumah'],
  ],
  profile: [
    ['Handphone No.', '0195550186', '0195550186'],
    ['Email', ' o’neil@kx.my', "o'neil@kx.my"],
  ],
} as const;

test('a phone keyboard writes each word anew with every key, and it stands there once', async ({
  page,
}) => {
  // Playwright's own typing does not compose words, so this speaks the browser's debugging
  // protocol, which only Chromium offers.
  const keyboard = await page.context().newCDPSession(page);
  // The name becomes a pattern anchored at the start, so the beginning of a label is enough. A
  // name with brackets would have to be escaped.
  const find = (name: string) =>
    page.getByRole('textbox', { name: new RegExp(`^${name}`) }).first();
  // Sends ever longer beginnings of the text, each replacing the one before: "a", "am", "ami". The
  // composition is left open at the end; `fillIn` ends it with `insertText`.
  const compose = async (name: string, text: string) => {
    await find(name).focus();
    // A box may select its text as it is entered, and once more a moment later.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
    // Drops any selection and puts the caret last, so that the word is added to what is there
    // instead of replacing it.
    await find(name).press('End');
    for (let end = 1; end <= text.length; end++)
      await keyboard.send('Input.imeSetComposition', {
        text: text.slice(0, end),
        selectionStart: end,
        selectionEnd: end,
      });
  };
  const fillIn = async (screen: keyof typeof BOXES) => {
    for (const [name, text] of BOXES[screen]) {
      await compose(name, text);
      await keyboard.send('Input.insertText', { text });
      await find(name).blur();
    }
    // Checked only after every box is filled, so a box that changes while a later one is being
    // written is noticed too.
    for (const [name, , held] of BOXES[screen]) await expect(find(name)).toHaveValue(held);
  };

  await test.step('a visitor fills in a form', async () => {
    await openInEnglish(page);
    await press(page, 'eForms');
    await press(page, 'Borang Penamaan & Borang Pengesahan Perhubungan Waris');
    await fillIn('form');
  });

  await test.step('a depositor logs in', async () => {
    await page.goto('/');
    await fillIn('login');
    await logIn(page);
  });

  await test.step('Enter sends the clean text, though the keyboard has not ended its word', async () => {
    await openFromMenu(page, 'Fund Transfer');
    await press(page, 'Transfer - KX to KX');
    await expect(page.getByLabel('From Account')).toBeVisible();
    await choose(page, 'To', 'Third Party KX Account');
    await fillIn('transfer');
    await compose('Recipient Reference', ': 5 #');
    // While the word is being composed the box keeps it as typed, signs and all. What Enter sends
    // is already cleaned: the colon and the # are gone, and the space before the # remains.
    await expect(find('Recipient Reference')).toHaveValue('Sewa rumah: 5 #');
    const sent = await bodySentTo(page, 'fund-transfer/f-sendMoney', () =>
      page.keyboard.press('Enter'),
    );
    expect(sent).toMatchObject({
      sendMoney: { amount: { amount: 1250.5 }, recipientReference: 'Sewa rumah 5 ' },
    });
    await expect(page.getByRole('heading', { name: 'Confirm Transfer' })).toBeVisible();
  });

  await test.step('a finger that bounces adds nothing to the TAC', async () => {
    await enterTac(page);
    // The TAC is already complete, so this digit is one too many. Had it been added, the code
    // would no longer be valid and the button would not stay enabled.
    await page.keyboard.type('6');
    await expect(button(page, 'Submit')).toBeEnabled();
  });

  await test.step('what is written over a masked value counts, and the mask does not', async () => {
    await openAddress(page, '/secure/my-profile');
    await press(page, 'Update Particular');
    await fillIn('profile');
    await page.getByRole('radio', { name: /hereby agree/ }).check();
    const sent = await bodySentTo(page, 'user-contact/update', () => press(page, 'Next'));
    expect(sent).toMatchObject({ email: "o'neil@kx.my", spouseHandphoneNo: '0195550186' });
  });
});

test('a date lands in its boxes, whatever is pressed between its parts', async ({ page }) => {
  const boxes = page.getByRole('group', { name: 'Date of Birth' }).getByRole('textbox');
  await openInEnglish(page);
  await openNow(page);
  // An arrow stands for Tab. Full parts move on by themselves, so a Tab or slash after "23" must
  // not skip a box, while after a short part such as "5" it is what moves on.
  for (const [keys, date] of [
    ['23021983', ['23', '02', '1983']],
    ['5/3/1961', ['5', '3', '1961']],
    ['23→02→1983', ['23', '02', '1983']],
    ['5→3→1961', ['5', '3', '1961']],
    ['23/02/1983', ['23', '02', '1983']],
    ['14051990', ['14', '05', '1990']],
  ] as const) {
    await box(page, 'Full Name (as per MyKad)').focus();
    // The leading arrow leads from the name box into the first part of the date. Each round writes
    // over the date of the one before.
    for (const key of `→${keys}`) await page.keyboard.press(key === '→' ? 'Tab' : key);
    await expect(boxes.last()).toBeFocused();
    for (const [index, part] of date.entries()) await expect(boxes.nth(index)).toHaveValue(part);
  }
});

test('a key that is held down opens, and chooses nothing', async ({ page }) => {
  const list = page.getByLabel('Crediting Account').and(page.locator('[aria-haspopup=listbox]'));
  const calendar = page.getByLabel('Effective Date');
  // Pressing Enter down again without letting go makes Playwright report the later presses as
  // repeats, as a held key does. Nine of them, 33 ms apart, last about 0.3 seconds.
  const hold = async (control: Locator) => {
    await expect(control).toBeEnabled();
    await control.focus();
    for (let time = 0; time < 9; time++) {
      await page.keyboard.down('Enter');
      // As fast as a keyboard repeats: what has opened by then gets the next ones.
      await page.waitForTimeout(33);
    }
    await page.keyboard.up('Enter');
  };
  await logInInEnglish(page);
  await openFromMenu(page, 'Fund Transfer');
  await press(page, 'Transfer - KX to KX');
  await hold(list);
  await expect(page.getByRole('option').first()).toBeFocused();
  // An option has the focus, so the repeats did reach the open list, yet none of them may have
  // chosen it.
  await expect(list).toContainText('Please select');
  await page.keyboard.press('Escape');
  // Until the window has closed, the page under it takes no focus.
  await expect(list).toBeFocused();

  await hold(calendar);
  await expect(calendar.and(page.locator(':open'))).toHaveCount(1);
  await page.keyboard.press('Escape');
  await page.keyboard.press('Tab');
  await expect(page.getByLabel('Repeat Transfer')).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(calendar).toBeFocused();
});

test('Escape leaves a question open, however often it is pressed', async ({ page }) => {
  await logInInEnglish(page);
  await QURBAN.open(page);
  await expect(button(page, 'Agree')).toBeVisible();
  // Browsers may let a page refuse the first Escape on a dialog and still close it on a later one,
  // so a single press would prove too little.
  for (let time = 0; time < 3; time++) await page.keyboard.press('Escape');
  await press(page, 'Agree');
  await QURBAN.fillIn(page);
});

test('the box that has the focus stands clear of the main button, whatever is said above it', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Selamat Datang' })).toBeVisible();
  await openAddress(page, '/public/eformsapplication/jp025');
  await expect(page.getByPlaceholder('Sila masukkan Nama Penjaga')).toBeVisible();
  // Each message takes several lines.
  await page.evaluate(() => (document.documentElement.style.fontSize = '150%'));
  await page.getByRole('main').getByRole('textbox').first().focus();
  // The set lives in the page and is kept through all 40 Tabs, so one run names every covered box
  // instead of stopping at the first.
  const hidden = await page.evaluateHandle(() => new Set<string>());
  for (let time = 0; time < 40; time++) {
    await page.keyboard.press('Tab');
    await hidden.evaluate(async (boxes) => {
      // What is said of the box that was left comes with the next frame.
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      const box = document.activeElement?.closest('.field') && document.activeElement;
      const foot = document.querySelector('main .foot');
      if (!box || !foot) return;
      // A box counts as hidden when its lower edge is below the upper edge of the foot. Focus
      // outside a `.field` was passed over above.
      if (box.getBoundingClientRect().bottom > foot.getBoundingClientRect().top)
        boxes.add(box.getAttribute('placeholder') ?? box.outerHTML);
    });
  }
  // A set does not come back from the page as a plain value, so it is spread into an array.
  expect(await hidden.evaluate((boxes) => [...boxes])).toEqual([]);
});
