/*
 * Fills in the transfer form in Malay and checks what it accepts, marks, forgets and finally
 * sends. What goes out is read from the browser's own request, through one helper that presses
 * Next and picks the body apart. The steps of the first test build on each other's entries, while
 * the other tests start from a fresh login.
 */
import type { Page } from '@playwright/test';
import { checkScreen, choose, logIn, press, tapGrey } from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { ROSNAH, fillIn, openTransfer } from './support/transfer-steps.ts';

/** The transfer that Next sends to be validated. */
async function sentByNext(page: Page): Promise<Record<string, unknown>> {
  // The wait starts before the press, since a request sent earlier than the wait would be missed.
  // Filtering on the body lets unrelated requests pass.
  const request = page.waitForRequest((one) => !!one.postData()?.includes('"sendMoney"'));
  await press(page, 'Berikutnya');
  const body = (await request).postDataJSON() as {
    requestBody: { sendMoney: Record<string, unknown> };
  };
  return body.requestBody.sendMoney;
}

test('the form leads to what is missing, and sends only what is seen', async ({ page }) => {
  const next = page.getByRole('button', { name: 'Berikutnya' });
  const amount = page.getByLabel('Amaun');
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);

  await test.step('the grey button is in reach, and a tap on it goes to the first gap', async () => {
    await expect(amount).toBeEnabled();
    await expect(next).toBeInViewport({ ratio: 1 });
    await tapGrey(next);
    const account = page.getByLabel('Akaun Kredit');
    await expect(account).toBeFocused();
    await expect(account).toBeInViewport({ ratio: 1 });
    await expect(account).toHaveAccessibleDescription('Akaun Kredit adalah wajib.');
    // Focus goes to the first gap, but the same tap marks the later ones too.
    await expect(amount).toHaveAttribute('aria-invalid', 'true');
    await checkScreen(page, 'what is missing');
  });

  await test.step('Clear brings the defaults back and forgets the hidden number', async () => {
    await fillIn(page, '10');
    await choose(page, 'Kepada', 'Akaun KX Persendirian');
    await press(page, 'Padam');
    await expect(amount).toHaveValue('');
    await expect(page.getByLabel('Daripada Akaun')).toContainText('100200300400501');
    await expect(page.getByLabel('Kepada')).toContainText('Persendirian');
    await expect(page.getByRole('radio').first()).toBeChecked();
    await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
  });

  await test.step('the account that is debited is no longer credited', async () => {
    const credited = page.getByLabel('Akaun Kredit');
    await choose(page, 'Akaun Kredit', '100200300400502');
    // Debiting the account that was just chosen for the credit has to empty the credit box again.
    await choose(page, 'Daripada Akaun', '100200300400502');
    await expect(credited).toContainText('Sila pilih');
    await choose(page, 'Daripada Akaun', '100200300400501');
  });

  await test.step('a comma is the point', async () => {
    await choose(page, 'Akaun Kredit', '700200300400503');
    await amount.pressSequentially('12,50');
    await expect(amount).toHaveValue('12,50');
    // Phone keyboards write such an apostrophe.
    await page.getByLabel('Rujukan Penerima').fill('Simpanan Syafi’i');
    // The comma stays as typed while the amount is being entered. Moving on to the reference turns
    // 12,50 into 12.50, which is sent as the number 12.5.
    await expect(amount).toHaveValue('12.50');
    const sent = await sentByNext(page);
    expect(sent).toMatchObject({
      amount: { amount: 12.5 },
      recipientReference: "Simpanan Syafi'i",
    });
    // The transfer is searched as text, so a leftover number is found under whatever key it might
    // be sent.
    expect(JSON.stringify(sent)).not.toContain(ROSNAH);
  });
});

test('a form that is left open over midnight sends no day that has passed', async ({ page }) => {
  await page.clock.setSystemTime(new Date('2031-03-10T23:59:00+08:00'));
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);
  await fillIn(page, '10');
  const date = page.getByLabel('Tarikh Kuat Kuasa');
  await date.fill('2031-03-12');
  // The detour over the 12th makes the 10th a day that was entered, whatever the field opened
  // with.
  await date.fill('2031-03-10');
  await page.clock.setSystemTime(new Date('2031-03-11T00:00:30+08:00'));

  await press(page, 'Berikutnya');
  await expect(date).toHaveAccessibleDescription(/Tarikh ini tidak lagi boleh digunakan/);
  await expect(date).toBeFocused();
  await date.fill('2031-03-11');
  // Midnight at +08:00 is 16:00 UTC of the day before, so 00:00:30 on the 11th is sent as 16:00:30
  // on the 10th. The pattern stops after the tens of the seconds, which leaves the test until
  // second 39.
  expect(await sentByNext(page)).toMatchObject({
    schedule: { startDate: expect.stringMatching('2031-03-10T16:00:3') },
  });
});

test("a recipient never gets the notice that was meant for another, also where it wasn't seen", async ({
  page,
}) => {
  const email = page.getByLabel('E-mel');
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);
  await choose(page, 'Kepada', 'Kegemaran');
  await choose(page, 'Akaun Kredit', 'Rosnah');
  await page.getByLabel('Amaun').fill('20');
  await page.getByLabel('Rujukan Penerima').fill('Buku');
  await press(page, 'Butiran Tambahan (Pilihan)');
  await email.fill('rosnah@contoh.my');
  // Folds the section up again, so the address is out of sight when Next is pressed.
  await press(page, 'Butiran Tambahan (Pilihan)');
  await press(page, 'Berikutnya');
  await press(page, 'Kembali');

  await choose(page, 'Akaun Kredit', 'Farid');
  await press(page, 'Butiran Tambahan (Pilihan)');
  await expect(email).toHaveValue('');
  // The address is kept for its recipient: another choice shows an empty box, and choosing the
  // first one again brings it back.
  await choose(page, 'Akaun Kredit', 'Rosnah');
  await expect(email).toHaveValue('rosnah@contoh.my');
});
