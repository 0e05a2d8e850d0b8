/*
 * Holds single server replies back and releases them at a chosen moment, to show that a late
 * answer neither blocks nor disturbs the user. A hold is laid before the action that sends the
 * request; `asked` then tells that the request is out, and `arrive` delivers the reply or a
 * substitute. Between the two, the tests go on using the app or leave the screen.
 */
import type { Page } from '@playwright/test';
import { holdReply } from './support/late-reply.ts';
import { aminah, choose, logInInMalay, openFromMenu, popup, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { openTransfer } from './support/transfer-steps.ts';

/**
 * Carries a text for the user, so an app that still cared about the late reply would have
 * something to show in a popup.
 */
const REFUSAL = { status: 400, json: { error_description: 'Sila cuba lagi.' } };

const loader = (page: Page) => page.getByRole('status').getByAltText('Sila tunggu');

for (const fate of ['succeeds', 'fails'])
  test(`a payment holds its page while an older check ${fate}`, async ({ page, standIn }) => {
    await logInInMalay(page);
    // Laid before the form is opened, so that this check is still open when the payment is sent.
    const check = await holdReply(page, '**/downtime/validate/*t=s-sm');
    await openTransfer(page);
    await choose(page, 'Akaun Kredit', '700200300400503');
    await page.getByLabel('Amaun').fill('20');
    await page.getByLabel('Rujukan Penerima').fill('Buku sekolah');
    await press(page, 'Berikutnya');
    await expect(page.getByRole('button', { name: 'Hantar' })).toBeVisible();

    const submit = await holdReply(page, '**/fund-transfer/f-sendMoney');
    await press(page, 'Hantar');
    await submit.asked;
    await check.arrive(fate === 'fails' ? REFUSAL : undefined);
    // The check is answered but the payment is not, so the loader has to stay; the end of one call
    // must not lift it for the other.
    await expect(loader(page)).toBeVisible();
    await expect(popup(page)).toBeHidden();
    // The click is expected to fail, because Playwright waits until a button can really be hit.
    // The short timeout ends that wait after half a second.
    await expect(
      page.getByRole('button', { name: 'Kembali' }).click({ timeout: 500 }),
    ).rejects.toThrow();

    await submit.arrive();
    await expect(page.getByRole('heading', { name: 'Pindahan Berjaya' }).first()).toBeVisible();
    await expect(popup(page)).toBeHidden();
    const [account] = (await standIn.facts()).depositors.aminah.accounts;
    // Exactly 20 is gone from the starting balance. A payment booked twice would take 40.
    expect(account.balance).toBe(aminah.accounts[0].balance - 20);
  });

test('an answer that nobody waits for keeps nobody waiting', async ({ page }) => {
  const window = page.getByRole('dialog');
  await logInInMalay(page);

  await test.step('a letter opens and closes while the number on the badge is missing', async () => {
    const count = await holdReply(page, '**/mailbox/count');
    await openFromMenu(page, /^Peti Surat/);
    await count.asked;
    await page.getByRole('button', { name: 'kursus haji' }).click();
    await expect(window).toContainText('Kursus asas haji');
    await press(page, 'Tutup');
    await expect(window).toBeHidden();
    await count.arrive();
  });

  await test.step('the window of an account closes while its search is on its way', async () => {
    const search = await holdReply(page, '**/form/s-ibsTransactionHistory');
    await openFromMenu(page, 'Ringkasan Akaun');
    await page.getByRole('button', { name: aminah.accounts[0].number }).first().click();
    await search.asked;
    // The wait shows on a button inside the window, and Tutup still works beside it.
    await expect(window.getByRole('button', { name: 'Sila tunggu' })).toBeVisible();
    await press(page, 'Tutup');
    await expect(window).toBeHidden();
    await search.arrive();
  });

  await test.step('a menu leads on while it is checked whether its service is down', async () => {
    const check = await holdReply(page, '**/downtime/validate/**');
    await openFromMenu(page, 'KX Solvane');
    await check.asked;
    await page.getByRole('main').getByRole('button').last().click();
    // Attached means present in the document, whether or not it can be seen yet.
    await expect(page.locator('kx-takaful-saving-plan-status-checking')).toBeAttached();
    await check.arrive();
  });
});

test('a screen that was left moves nobody and opens no window', async ({ page }) => {
  await logInInMalay(page);
  for (const [entry, gate] of [
    ['Pindahan - KX ke KX', '**/accessibleFunctions/validate'],
    ['Pindahan - Bank ke Akaun KX', '**/accessibleFunctions/validate'],
  ]) {
    await openFromMenu(page, 'Pindahan');
    // Both entries ask the same address, so a new hold is laid in each round, before the entry is
    // pressed.
    const reply = await holdReply(page, gate);
    await press(page, entry);
    await reply.asked;
    await openFromMenu(page, 'Ringkasan Akaun');
    // The refusal comes when the account overview has already been opened. It must neither raise a
    // popup nor take the user away from there.
    await reply.arrive(REFUSAL);
    await expect(popup(page)).toBeHidden();
    await expect(page.getByText(aminah.accounts[0].number).first()).toBeVisible();
  }
});
