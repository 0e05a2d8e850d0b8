/*
 * Checks what a screen reader can learn about form fields: that they are required, what they lack,
 * and when they are right again. A form is described as a table of fields, and one function takes
 * all of them through three rounds, from empty over a tap on the main button to filled in. The
 * rounds build on each other, so the form must be untouched at the start and is complete at the
 * end. Between the forms, single steps check that a half-typed value isn't called wrong too early.
 */
import type { Locator, Page } from '@playwright/test';
import { openNow } from './support/opening-steps.ts';
import {
  box,
  button,
  choose,
  logInInMalay,
  nabila,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { openTransfer } from './support/transfer-steps.ts';

/** A field, as somebody knows it who doesn't see the screen. */
interface Heard {
  /** One box, or those that make up the field together. */
  boxes: Locator;
  /** What says that it is required: a box does it by itself, a list and a group by their names. */
  required: Locator;
  /**
   * Compared with the accessible description. A string has to match all of it, so a pattern serves
   * where more text follows the first sentence.
   */
  missing: string | RegExp;
  /**
   * Must leave a value that both the app and the browser accept; what it returns is ignored.
   */
  fill: () => Promise<unknown>;
}

/**
 * Narrows the boxes to those marked as required. A box without the mark leaves nothing to find,
 * and the count of one in the first round fails.
 */
const bySelf = (boxes: Locator) => ({
  boxes,
  required: boxes.and(boxes.page().locator('[required], [aria-required=true]')),
});
/**
 * Here the locator already searches for a name that contains the word for required, so finding it
 * is the proof. A list is its own box; a group passes its inner boxes separately.
 */
const byName = (required: Locator, boxes = required) => ({ boxes, required });

async function listen(page: Page, main: string, fields: Record<string, Heard>): Promise<void> {
  // Returns a function for test.step to call later. The fields take turns, because filling them
  // moves the one focus of the page.
  const ofEach = (check: (field: Heard) => Promise<unknown>) => async () => {
    for (const [kind, field] of Object.entries(fields)) await test.step(kind, () => check(field));
  };
  const expectWrong = async (boxes: Locator, isWrong: boolean) => {
    // All boxes of a field must agree: a date with three boxes needs three marks. A box without
    // aria-invalid matches neither true nor false, so it fails in every round.
    const count = await boxes.count();
    await expect(boxes.and(page.locator(`[aria-invalid=${isWrong}]`))).toHaveCount(count);
  };

  await test.step(
    'what is required says so, and nothing is wrong before anybody was there',
    ofEach(async ({ boxes, required }) => {
      await expect(required).toHaveCount(1);
      await expectWrong(boxes, false);
    }),
  );
  // Tapped while everything is still empty, which is what turns a missing entry into a wrong one.
  await tapGrey(button(page, main));
  await test.step(
    'what is missing is wrong, and says what it lacks',
    ofEach(async ({ boxes, missing }) => {
      await expect(boxes.first()).toHaveAccessibleDescription(missing);
      await expectWrong(boxes, true);
    }),
  );
  await test.step(
    'what is right is called right, by the browser too',
    ofEach(async ({ boxes, fill }) => {
      await fill();
      await expectWrong(boxes, false);
      // The pseudo-class reflects the browser's own validation, so a field that the app accepts
      // but the browser doesn't is caught here.
      await expect(boxes.and(page.locator(':invalid'))).toHaveCount(0);
    }),
  );
}

test('every kind of field tells a listener what it needs, and when it is wrong', async ({
  page,
}) => {
  const group = (name: string) => page.getByRole('group', { name: `${name} required` });
  await openInEnglish(page);

  await test.step('an account opening', async () => {
    await openNow(page);
    const name = box(page, 'Full Name (as per MyKad)');
    const birth = group('Date of Birth');
    await listen(page, 'Next', {
      'a text': {
        ...bySelf(name),
        missing: 'Full Name is required.',
        fill: () => name.fill('Siti'),
      },
      'a typed date': {
        ...byName(birth, birth.getByRole('textbox')),
        missing: 'Date of Birth is required.',
        // Typed key by key from the first box, as the focus moves on by itself: 05 is the day, 03
        // the month, 1983 the year.
        fill: () => birth.getByLabel('Day').pressSequentially('05031983'),
      },
      'one of a few': {
        ...byName(group('Religion'), group('Religion').getByRole('radio')),
        missing: 'Please select an option.',
        fill: () => page.getByLabel('Islam').check(),
      },
    });
  });

  await test.step('a date is not wrong before it was left', async () => {
    const said = page.getByText('Invalid date of birth format');
    const [day, month] = [box(page, 'Day'), box(page, 'Month')];
    await press(page, 'Clear');
    await day.pressSequentially('3');
    await month.click();
    // 02 completes the month and the 1 runs on into the year. The date is unfinished, but the
    // focus is still within the group, so the complaint has to wait until another field is
    // clicked.
    await month.pressSequentially('021');
    await expect(box(page, 'Year')).toBeFocused();
    await expect(said).toBeHidden();
    await expect(day).toHaveAttribute('aria-invalid', 'false');
    await box(page, 'MyKad No.').click();
    await expect(day).toHaveAccessibleDescription('Invalid date of birth format');
    await expect(day).toHaveAttribute('aria-invalid', 'true');
  });

  await test.step('a registration', async () => {
    await openAddress(page, '/public/registration');
    await page.getByLabel('Identity Card (IC) No.').fill(nabila.identityNumber);
    await page.getByLabel('KX Account No.').fill(nabila.accounts[0].number);
    await press(page, 'Next');
    await page.getByLabel('Registered Phone No.').fill(nabila.mobileNumber ?? '');
    await press(page, 'Submit');
    await press(page, 'Request TAC');
  });

  await test.step('nor is a TAC', async () => {
    const tac = box(page, 'TAC');
    const said = page.getByText('TAC must be 6 characters long.');
    // Five digits are one short, yet this is no mistake while she is still typing; leaving the box
    // makes it one.
    await tac.pressSequentially('12345');
    await expect(said).toBeHidden();
    await expect(tac).toHaveAttribute('aria-invalid', 'false');
    await tac.blur();
    await expect(said).toBeVisible();
    // Nor is the next one that is typed over it.
    await tac.fill('1');
    await expect(said).toBeHidden();
    await tac.fill('123456');
    await press(page, 'Next');
  });

  await test.step('its last step', async () => {
    // Finds the list by the start and the end of its name. What stands between is left open.
    const state = page.getByRole('button', { name: /^Current State .*, required$/ });
    const terms = page.getByLabel('Accept Terms & Conditions');
    const pictures = group('Security Picture');
    const password = box(page, 'Password');
    await listen(page, 'Submit', {
      'a password': {
        ...bySelf(password),
        missing: /^Password is required\./,
        fill: () => password.fill('Setia#1999'),
      },
      'a list': {
        ...byName(state),
        missing: 'Current State is required.',
        fill: () => choose(page, 'Current State', 'Johor'),
      },
      'a picture': {
        ...byName(pictures, pictures.getByRole('radio')),
        missing: 'Security Picture is required.',
        fill: () => pictures.getByRole('radio').first().check(),
      },
      'a tick': {
        ...bySelf(terms),
        missing: 'Please tick the box to continue.',
        fill: () => terms.check(),
      },
    });
  });
});

test('so do the amount and the day of somebody who pays in Malay', async ({ page }) => {
  await logInInMalay(page);
  const amount = page.getByLabel('Amaun');
  const account = page.getByRole('button', { name: /^Akaun Kredit .*, wajib$/ });

  await test.step('a transfer', async () => {
    await openTransfer(page);
    await listen(page, 'Berikutnya', {
      'an amount': {
        ...bySelf(amount),
        missing: /^Amaun adalah wajib\./,
        fill: () => amount.fill('10'),
      },
      'an account': {
        ...byName(account),
        missing: 'Akaun Kredit adalah wajib.',
        fill: () => choose(page, 'Akaun Kredit', '700200300400503'),
      },
    });
  });

  await test.step('a search between two days', async () => {
    await openFromMenu(page, 'Ringkasan Akaun');
    await press(page, /100200300400501 Baki/);
    await choose(page, 'Jenis Transaksi', /^Berjaya/);
    await choose(page, 'Tempoh Sejarah', 'Tarikh Tertentu');
    const from = page.getByLabel('Tarikh Mula');
    await listen(page, 'Cari Transaksi', {
      'a picked day': {
        ...bySelf(from),
        missing: 'Tarikh Mula adalah wajib.',
        // The first ten characters of the ISO form are yyyy-mm-dd, the format that filling a date
        // box needs; the day is that of UTC.
        fill: () => from.fill(new Date().toISOString().slice(0, 10)),
      },
    });
  });
});
