/*
 * Raises the root font size to as much as 200 % on a 360 by 640 screen, then checks that the next
 * step is in sight, that a confirming button starts below the details it confirms, and that
 * balances stay aligned. The size belongs to the loaded document, so it is set after the page has
 * loaded and lasts while the app changes its screens. The sight checks don't scroll by themselves:
 * they judge the position in which the app left the page.
 */
import type { Page } from '@playwright/test';
import { openClaims } from './support/claim-steps.ts';
import { enterSadaqah, enterTransfer } from './support/entry-steps.ts';
import { preparePayment } from './support/fpx-steps.ts';
import { enterOwnDam, openHajj, zaiton } from './support/hajj-steps.ts';
import {
  aminah,
  button,
  choose,
  enterTac,
  logInInEnglish,
  logInInMalay,
  openFromMenu,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** A small phone whose owner has set its text to this size, in per cent. */
async function setText(page: Page, size: number): Promise<void> {
  await page.setViewportSize({ width: 360, height: 640 });
  // The callback runs in the browser and can't see the test's variables, so the size goes in as an
  // argument. Set on the root element, it scales whatever is measured in rem.
  await page.evaluate((percent) => {
    document.documentElement.style.fontSize = `${percent}%`;
  }, size);
}

/**
 * By default Playwright is content with any part in the viewport; a ratio of 1 asks for the whole
 * element.
 */
const isWhole = { ratio: 1 };

for (const size of [100, 150, 200])
  test(`with text at ${size} % the next step comes into sight`, async ({ page }) => {
    await page.goto('/');
    await setText(page, size);

    await test.step('the security picture, with both answers', async () => {
      await page.getByRole('textbox', { name: 'ID Pengguna' }).fill(zaiton.userName ?? '');
      await press(page, 'Log Masuk');
      // Focus on the question shows that the new screen has come up; positions read earlier could
      // belong to the old one.
      await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeFocused();
      for (const part of [page.getByAltText('Gambar'), button(page, 'Tidak'), button(page, 'Ya')])
        await expect(part).toBeInViewport(isWhole);
      await press(page, 'Ya');
      await page.getByRole('textbox', { name: 'Kata Laluan' }).fill(zaiton.password ?? '');
      await press(page, 'Log Masuk');
    });

    await test.step('the button that answers a hajj offer', async () => {
      await openHajj(page, 'Semakan Tawaran Haji', 'Semak Tawaran');
      await expect(page.getByRole('dialog')).toContainText('Sila tekan "Berikutnya"');
      await press(page, 'OK');
      await expect(button(page, 'Berikutnya')).toBeInViewport(isWhole);
    });

    await test.step('the nominees of an account', async () => {
      await openClaims(page, 'Semak Status Penamaan/Hibah Amanah');
      await choose(page, 'Nombor Akaun KX', zaiton.accounts[0].number);
      await press(page, 'Semak');
      await expect(page.getByRole('heading', { name: 'Penamaan', exact: true })).toBeFocused();
      await expect(page.getByText('Tiada Rekod')).toBeInViewport(isWhole);
    });
  });

/**
 * A login and the name of the main button go together, because the button is found by its name in
 * that language. The pattern accepts two names, as several kinds of confirmation share this pair.
 */
const english = [logInInEnglish, /^(Request TAC|Submit)$/] as const;
const malay = [logInInMalay, 'Teruskan'] as const;

/** Each kind of confirmation, and the last of what it asks to confirm. */
const CONFIRMATIONS = [
  { of: 'a transfer', in: english, enter: enterTransfer, last: '100200300400601' },
  { of: 'a donation', in: english, enter: enterSadaqah, last: 'Meals for Pilgrims' },
  { of: 'a dam payment', in: english, enter: enterOwnDam, last: 'Tamattu’' },
  {
    of: 'a payment by the bank',
    in: malay,
    enter: (page: Page) => preparePayment(page, '250'),
    last: '100200300400502',
  },
  {
    of: 'a distribution of the salary',
    in: english,
    async enter(page: Page) {
      await openFromMenu(page, 'Distribution of Salary Deduction');
      await press(page, 'Next');
    },
    last: 'MYR 1,200.50',
  },
];
for (const {
  of,
  in: [logIn, main],
  enter,
  last,
} of CONFIRMATIONS)
  test(`with large text nobody confirms ${of} without having passed it`, async ({ page }) => {
    await logIn(page);
    await enter(page);
    const confirmed = page.getByRole('main').getByText(last).last();
    await expect(confirmed).toBeVisible();
    await setText(page, 200);
    await page.evaluate(() => scrollTo(0, 0));
    // Both boxes are measured from the edge of the viewport, so nothing may scroll between the two
    // readings.
    const end = await confirmed.boundingBox();
    const start = await page.getByRole('button', { name: main }).boundingBox();
    // With details at 900 and 40 high, the button must start below 940. A button without a box
    // gives undefined, which fails too.
    expect(start?.y).toBeGreaterThan((end?.y ?? 0) + (end?.height ?? 0));
  });

test('with large text the TAC and the button that sends it stand in sight together', async ({
  page,
}) => {
  await logInInEnglish(page);
  await enterTransfer(page);
  await setText(page, 200);
  await enterTac(page);
  await expect(page.getByRole('textbox', { name: 'TAC' })).toBeInViewport(isWhole);
  await expect(button(page, 'Submit')).toBeInViewport(isWhole);
});

test('with large text all balances end at one edge, however long they are', async ({
  page,
  standIn,
}) => {
  // The first account gets a very long balance and the second a very short one; from the third on
  // the lookup gives undefined, and the account keeps its own.
  const accounts = aminah.accounts.map((one, index) => ({
    ...one,
    balance: [12345678.9, 5][index] ?? one.balance,
  }));
  await standIn.change({ depositors: { aminah: { accounts } } });
  await logInInEnglish(page);
  await openFromMenu(page, 'Account Overview');
  await expect(page.getByRole('heading', { name: 'Primary Account' })).toBeVisible();
  await setText(page, 200);
  await expect(page.locator('.large-text')).toBeVisible();
  const ends = await page
    .getByRole('main')
    .getByText(/^MYR /)
    .evaluateAll((balances) =>
      balances.flatMap((balance) => {
        // A range gives a rectangle for every line of text, so a balance broken in two adds two
        // right edges where the element's box would give one. Rounding evens out fractions of a
        // pixel.
        const range = new Range();
        range.selectNodeContents(balance);
        return Array.from(range.getClientRects(), ({ right }) => Math.round(right));
      }),
    );
  // One of them takes two lines.
  expect(ends.length).toBeGreaterThan(accounts.length);
  expect(new Set(ends).size).toBe(1);
});
