/*
 * Checks what becomes of text in the input boxes, whether it is typed, inserted, pasted, dragged,
 * undone or corrected. The same rules run through all three tests: separators vanish without
 * losing a character that counts, text that is too long stays visible with an explanation instead
 * of being cut, and a masked value is replaced as a whole. The keyboard acts on whatever has the
 * focus, so a box is clicked before keys are sent, and pasting relies on the clipboard rights
 * granted before each test.
 */
import type { Locator, Page } from '@playwright/test';
import {
  GRANDMOTHER,
  HIBAH,
  PUSAKA,
  enterDeath,
  lookUp,
  openClaims,
} from './support/claim-steps.ts';
import { fillTransferForm } from './support/entry-steps.ts';
import {
  bodySentTo,
  box,
  checkScreen,
  logInInEnglish,
  logInInMalay,
  openAddress,
  openFromProfile,
  outcome,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** As they stand on the card or in the phone's contacts, and as they are sent. */
const [ON_CARD, MYKAD] = ['990109-01-5580', '990109015580'];
/**
 * The country code gives way to a leading 0: +60 11-2345 6789 becomes 01123456789.
 */
const [IN_CONTACTS, MOBILE] = ['+60 11-2345 6789', '01123456789'];

/**
 * Puts the text on the clipboard and presses the real shortcut, so the box gets a true paste
 * event, which fill would not cause. The caller must have put the focus in the box.
 */
async function paste(page: Page, text: string): Promise<void> {
  await page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
  await page.keyboard.press('ControlOrMeta+V');
}

/** What the box says with so much text in it, once one key more was pressed. */
async function expectTooLong(field: Locator, text: string, said: string): Promise<void> {
  const page = field.page();
  await field.fill('');
  await field.click();
  await paste(page, text);
  // The pasted text is already over the limit and stays whole, but this key must add nothing.
  await page.keyboard.type('7');
  await expect(field).toHaveValue(text);
  await expect(page.getByText(said)).toBeVisible();
}

// Without these rights the clipboard write in paste would be rejected.
test.beforeEach(({ context }) => context.grantPermissions(['clipboard-read', 'clipboard-write']));

test('what a visitor enters arrives whole, in whatever way it comes', async ({ page }) => {
  await page.goto('/');
  await expect(box(page, 'ID Pengguna')).toBeVisible();

  for (const [address, name, text, held] of [
    ['registration', 'No. Kad Pengenalan', ON_CARD, MYKAD],
    ['forgotidpwrd', 'No. Kad Pengenalan', ' 990109–015580', MYKAD],
    ['forgotidpwrd', 'No. Telefon Bimbit', IN_CONTACTS, MOBILE],
    ['eformsapplication/jp006', 'No. K/P Baru / Lama', '990109-015580', MYKAD],
    ['eformsapplication/jp011', 'No. Pengenalan Diri', ON_CARD, MYKAD],
    ['eformsapplication/jp011', 'No. Telefon', IN_CONTACTS, MOBILE],
    [
      'eformsapplication/jp011',
      'No. Akaun KX / No. Akaun Bank',
      '5140 1234-5678-9012',
      '5140123456789012',
    ],
  ]) {
    await openAddress(page, `/public/${address}`);
    const field = box(page, name).first();
    // Three ways in: key by key, all at once without key presses as some phone keyboards do it,
    // and by paste. Each starts from an empty box, so seven rows give 21 checks.
    for (const write of [
      () => page.keyboard.type(text),
      () => page.keyboard.insertText(text),
      () => paste(page, text),
    ]) {
      await field.clear();
      await field.click();
      await write();
      // Leaves the box first, so that any tidying done on leaving is included in the value
      // compared.
      await field.blur();
      await expect(field).toHaveValue(held);
    }
  }

  await test.step('a text that is too long stands whole, and one more key is refused', async () => {
    await openAddress(page, '/public/forgotidpwrd');
    const account = box(page, 'No. Akaun KX');
    const said = 'No. Akaun KX hendaklah sepanjang 15 nombor digit.';
    // Sixteen digits, one more than the account number may have.
    await expectTooLong(account, '1002003004005019', said);

    await account.fill('10020030040');
    await box(page, 'No. Telefon Bimbit').fill('0501999');
    await box(page, 'No. Telefon Bimbit').selectText();
    // Dropping text is one more way in that bypasses the keys. 10020030040 and 0501999 join to 18
    // digits, which must all stand, with the same message.
    await box(page, 'No. Telefon Bimbit').dragTo(account);
    await expect(account).toHaveValue('100200300400501999');
    await expect(page.getByText(said)).toBeVisible();
    await checkScreen(page, 'too long');
  });

  await test.step('undoing brings back only what was there', async () => {
    await openAddress(page, '/public/eformsapplication/jp025');
    await page.getByRole('radio', { name: 'Sebahagian' }).check();
    const amount = box(page, 'Sebahagian MYR');
    await amount.click();
    await page.keyboard.type('1250');
    await amount.clear();
    await paste(page, 'RM 300');
    // 1250 was typed and removed before 300 was pasted. However often undo is pressed, neither the
    // old amount nor the pasted 'RM' may come back.
    for (let times = 0; times < 3; times++) {
      await page.keyboard.press('ControlOrMeta+Z');
      await expect(amount).toHaveValue('300');
    }
  });
});

test('what a depositor enters is not cut, and no mask is left in it', async ({ page }) => {
  await logInInMalay(page);

  await test.step('a number with too many characters is explained', async () => {
    await openClaims(page, PUSAKA, 'Permohonan Tuntutan');
    await lookUp(page, '520101105100');
    await box(page, 'No. Sijil Kematian').click();
    // The slash is dropped and the year stays in full, which makes the number too long. It is not
    // shortened for her; an example shows how to write it.
    await page.keyboard.type('MT005880/2024');
    await expect(box(page, 'No. Sijil Kematian')).toHaveValue('MT0058802024');
    await expect(
      page.getByText('Contohnya, tulis MT005880/2019 sebagai MT00588019.'),
    ).toBeVisible();
    await checkScreen(page, 'certificate');
  });

  await test.step('a password that is too long says so behind its dots', async () => {
    await openAddress(page, '/secure/my-profile/change-password');
    for (const name of ['Kata Laluan Semasa', 'Kata Laluan Baharu']) {
      await box(page, name).click();
      // Fourteen characters against a limit of 12. They cannot be read behind the dots, so the
      // message is the only hint.
      await page.keyboard.type('Harapan#88Baru');
      await expect(box(page, name)).toHaveValue('Harapan#88Baru');
      await expect(
        page.getByText(`Panjang ${name} hendaklah tidak melebihi 12 karakter.`),
      ).toBeVisible();
    }
  });

  await test.step('the first edit of a masked address takes the place of all of it', async () => {
    await openAddress(page, '/secure/my-profile');
    await press(page, 'Kemas Kini Maklumat');
    const email = box(page, 'E-mel');
    await email.dblclick();
    // The second tap may select a word of the mask alone.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
    // Only the first two characters are selected, yet the paste must replace the whole mask;
    // otherwise starred characters would remain behind the new address.
    await email.evaluate((field: HTMLInputElement) => field.setSelectionRange(0, 2));
    await paste(page, 'aminah.baru@contoh.my');
    await expect(email).toHaveValue('aminah.baru@contoh.my');
    await email.clear();
    await page.keyboard.type('sa rah@contoh.my');
    await page.getByRole('radio', { name: /dengan ini bersetuju/ }).check();
    const sent = await bodySentTo(page, 'user-contact/update', () => press(page, 'Berikutnya'));
    expect(sent).toMatchObject({ email: 'sarah@contoh.my' });
  });
});

test('what she corrects is what she meant', async ({ page }) => {
  /** Into the middle of a box, where its digits stand. */
  const typeOver = async (field: Locator, text: string): Promise<void> => {
    await field.click();
    await page.keyboard.type(text);
  };
  await logInInEnglish(page);

  await test.step('the first word of a text', async () => {
    await fillTransferForm(page);
    const reference = box(page, 'Recipient Reference');
    await reference.fill('Mac rent');
    await reference.press('Home');
    // Three deletes take away 'Mac' and leave ' rent' with its space in front. If the box trimmed
    // that space at once, the result would be 'Aprilrent'.
    for (const key of ['Delete', 'Delete', 'Delete', ...'April']) await page.keyboard.press(key);
    const sent = await bodySentTo(page, 'f-sendMoney', () => press(page, 'Next'));
    expect(sent).toMatchObject({ sendMoney: { recipientReference: 'April rent' } });
  });

  await test.step('a TAC behind its dots', async () => {
    await press(page, 'Request TAC');
    // Typed without a click, so the box must have taken the focus after the request. The full code
    // offered next comes on top of these three digits.
    await page.keyboard.type('654');
    // The keyboard offers it, and adds it.
    await page.keyboard.insertText('654321');
    // Six new digits must replace what is there; the transfer only succeeds if the code sent is
    // 123456.
    await typeOver(box(page, 'TAC'), '123456');
    await press(page, 'Submit');
    await expect(outcome(page)).toContainText('Successful');
  });

  await test.step('a number that the server knows', async () => {
    await openFromProfile(page, 'Update Particular');
    const mobile = box(page, 'Handphone No.');
    const known = await mobile.inputValue();
    expect(known).toMatch(/^\d+\*{4}$/);
    // Neither Enter nor cutting without a selection is an edit, so the mask must stay untouched.
    for (const key of ['Enter', 'ControlOrMeta+X']) {
      await mobile.click();
      await page.keyboard.press(key);
      await expect(mobile).toHaveValue(known);
    }
    // One Backspace empties the whole box, as half a mask is no number. Undo must not bring the
    // mask back, and the box then counts as missing.
    await page.keyboard.press('Backspace');
    await page.keyboard.press('ControlOrMeta+Z');
    await expect(mobile).toHaveValue('');
    await expect(page.getByText('Handphone No. is required.')).toBeVisible();
  });

  await test.step('a date', async () => {
    // The particulars ask before they are left.
    await openClaims(page, 'Yes', HIBAH, 'Claim Application');
    await lookUp(page, GRANDMOTHER);
    // The year has one digit too many, the kind of slip that is put right next.
    await enterDeath(page, '05', '03', '20223');
    // The click puts the cursor in a box that is already full; the new digits must still take the
    // place of the old ones, 05 becoming 12 and 20223 becoming 2024.
    await typeOver(box(page, 'Day'), '12');
    await typeOver(box(page, 'Year'), '2024');
    await expect(box(page, 'Day')).toHaveValue('12');
    await expect(box(page, 'Year')).toHaveValue('2024');
  });
});
