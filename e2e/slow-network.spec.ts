import type { Page } from '@playwright/test';
import { holdReply, liftLoader } from './support/late-reply.ts';
import { aminah, choose, logInInMalay, openFromMenu, popup, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { openTransfer } from './support/transfer-steps.ts';

const REFUSAL = { status: 400, json: { error_description: 'Sila cuba lagi.' } };

const loader = (page: Page) => page.getByRole('status').getByAltText('Sila tunggu');

for (const fate of ['succeeds', 'fails'])
  test(`a payment holds its page while an older check ${fate}`, async ({ page, standIn }) => {
    await logInInMalay(page);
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
    await expect(loader(page)).toBeVisible();
    await expect(popup(page)).toBeHidden();
    await expect(
      page.getByRole('button', { name: 'Kembali' }).click({ timeout: 500 }),
    ).rejects.toThrow();

    await submit.arrive();
    await expect(page.getByRole('heading', { name: 'Pindahan Berjaya' }).first()).toBeVisible();
    await expect(popup(page)).toBeHidden();
    const [account] = (await standIn.facts()).depositors.aminah.accounts;
    expect(account.balance).toBe(aminah.accounts[0].balance - 20);
  });

test('a screen that was left moves nobody and opens no window', async ({ page }) => {
  await logInInMalay(page);
  for (const [entry, gate] of [
    ['Pindahan - KX ke KX', '**/accessibleFunctions/validate'],
    ['Pindahan - Bank ke Akaun KX', '**/accessibleFunctions/validate'],
  ]) {
    await openFromMenu(page, 'Pindahan');
    const reply = await holdReply(page, gate);
    await press(page, entry);
    await reply.asked;
    await liftLoader(page);
    await openFromMenu(page, 'Ringkasan Akaun');
    await reply.arrive(REFUSAL);
    await expect(popup(page)).toBeHidden();
    await expect(page.getByText(aminah.accounts[0].number).first()).toBeVisible();
  }
});
