import type { Page } from '@playwright/test';
import { dayOf } from '../stand-in/ledger.ts';
import { daysAgo } from '../stand-in/world.ts';
import { close, followPayment, openAccount, rowsOf, windowOf } from './support/history-steps.ts';
import { checkScreen, choose, fileBehind, logIn, openFromMenu, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { ROSNAH, fillIn, openTransfer } from './support/transfer-steps.ts';

/** A transfer to an own account, up to the list of days on which it may end. */
async function fillInRepeating(page: Page, frequency: string): Promise<void> {
  await openTransfer(page);
  await choose(page, 'Akaun Kredit', '700200300400503');
  await page.getByLabel('Amaun').fill('50');
  await page.getByLabel('Rujukan Penerima').fill('Simpanan Iman');
  await page.getByLabel('Ulang Pindahan').check();
  await choose(page, 'Kekerapan', frequency);
  // The list stays open, and the caller picks the last day by its position.
  await page.getByLabel('Ulang Sehingga').click();
}

test('money for another depositor, with a TAC and a receipt', async ({ page, standIn }) => {
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);

  await test.step('says what is wrong before anything is sent', async () => {
    const next = page.getByRole('button', { name: 'Berikutnya' });
    await fillIn(page, '0.05');
    await page.getByLabel('Rujukan Penerima').blur();
    await expect(page.getByText('tidak boleh kurang daripada RM0.10')).toBeVisible();
    // One sen more than the balance of 1,234,567.89, the smallest amount that has to be refused
    // for it.
    await page.getByLabel('Amaun').fill('1234567.90');
    await expect(page.getByText('tidak boleh lebih daripada baki semasa')).toBeVisible();
    await checkScreen(page, 'entry');
    await page.getByLabel('Amaun').fill('1250.50');
    // This is an account of the depositor's own, which the form refuses as a credit account for
    // this kind of transfer.
    await page.getByLabel('Akaun Kredit').fill('100200300400502');
    await expect(page.getByText('Jenis Transaksi Pindahan Simpanan KX tidak sah')).toBeVisible();
    await expect(next).toBeDisabled();
    await page.getByRole('textbox', { name: 'Akaun Kredit' }).fill(ROSNAH);
    await expect(next).toBeEnabled();
  });

  await test.step('Back keeps what was entered', async () => {
    await press(page, 'Berikutnya');
    await expect(page.getByText('Rosnah binti Ismail')).toBeVisible();
    await checkScreen(page, 'confirmation');
    await press(page, 'Kembali');
    await expect(page.getByRole('textbox', { name: 'Akaun Kredit' })).toHaveValue(ROSNAH);
    await expect(page.getByLabel('Amaun')).toHaveValue('1250.50');
    await press(page, 'Berikutnya');
  });

  await test.step('a wrong TAC moves nothing', async () => {
    const submit = page.getByRole('button', { name: 'Hantar' });
    await expect(submit).toBeHidden();
    await press(page, 'Mohon TAC');
    // The button appears once a TAC has been asked for, and stays disabled while the box is empty.
    await expect(submit).toBeDisabled();
    await expect(page.getByText('******0188')).toBeVisible();
    await checkScreen(page, 'TAC');
    await page.getByRole('textbox', { name: 'TAC' }).fill('111111');
    await press(page, 'Hantar');
    await expect(page.getByRole('dialog')).toContainText('TAC tidak sah');
    await press(page, 'OK');
    // The balance is read from the server, since an error on the screen wouldn't prove that
    // nothing was booked.
    expect((await standIn.facts()).depositors.rosnah.accounts[0].balance).toBe(23450.75);
  });

  await test.step('the right TAC moves the money once, however often the button is pressed', async () => {
    await page.getByRole('textbox', { name: 'TAC' }).click();
    await page.keyboard.type('123456');
    // The second click follows at once, so the page has to ignore it without waiting for a reply.
    await page.getByRole('button', { name: 'Hantar' }).dblclick();
    await expect(
      page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
    ).toBeVisible();
    await expect(page.getByText('1,233,317.39')).toBeVisible();
    await checkScreen(page, 'outcome');
    const { aminah, rosnah } = (await standIn.facts()).depositors;
    // 1234567.89 less 1250.50 is 1233317.39. A second booking would leave 1232066.89 here and add
    // another 1250.50 to the recipient.
    expect(aminah.accounts[0].balance).toBe(1233317.39);
    expect(rosnah.accounts[0].balance).toBe(24701.25);
  });

  await test.step('the receipt is a PDF to share', async () => {
    expect(await fileBehind(page, 'Muat Turun')).toBe('FundTransfer.pdf');
  });

  await test.step('another transfer begins empty', async () => {
    await press(page, 'Buat Pindahan Lain');
    // The new form has to show the balance after the transfer, not the one it first loaded.
    await expect(page.getByLabel('Daripada Akaun')).toContainText('MYR 1,233,317.39');
    await expect(page.getByLabel('Amaun')).toHaveValue('');
  });

  await test.step('the list of accounts shows what is left', async () => {
    await openFromMenu(page, 'Ringkasan Akaun');
    await expect(page.getByText('MYR 1,233,317.39').first()).toBeVisible();
  });

  await followPayment(page, {
    account: '100200300400501',
    amount: 'MYR 1,250.50',
    details: /100200300400601.*Sewa rumah/,
    summary: /100200300400501.*100200300400601.*Rosnah/,
  });
});

test('a transfer to an own account that repeats each month', async ({ page, standIn }) => {
  // Every month has a day after this one. The server refuses only requests that are old.
  const tenth = new Date();
  // Month and day are set in one call. Raising the month alone on 31 January would give 31
  // February, which rolls over into March. In December, month 12 becomes January of the next year.
  tenth.setUTCMonth(tenth.getUTCMonth() + 1, 10);
  await page.clock.setSystemTime(tenth);
  await page.goto('/');
  await logIn(page);
  await fillInRepeating(page, 'Setiap Bulan');
  await checkScreen(page, 'list of dates');
  // The list starts one interval after the first transfer, so the third option means three more
  // months and four transfers in all.
  await page.getByRole('option').nth(2).click();
  await checkScreen(page, 'repeating entry');
  await press(page, 'Berikutnya');
  await expect(page.getByText('(4 kali)')).toBeVisible();
  await checkScreen(page, 'repeating confirmation');
  // No money leaves the depositor, so no TAC is asked for.
  await press(page, 'Hantar');
  await expect(
    page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
  ).toBeVisible();
  await checkScreen(page, 'repeating outcome');
  const { scheduledTransfers } = (await standIn.facts()).depositors.aminah;
  // The new schedule is expected at the end of the list, with the number of transfers that the
  // confirmation showed.
  expect(scheduledTransfers.at(-1)).toMatchObject({ amount: 50, frequency: 'm', total: 4 });
  await openFromMenu(page, 'Log Keluar');
  await expect(page.locator('kx-session-transaction')).toContainText(/700200300400503.*MYR 50\.00/);
});

test.describe('on a phone in Saudi Arabia, at half past eight in the evening', () => {
  // This moves the browser's time zone but not that of the test process, which is why the dates
  // below are set in UTC.
  test.use({ timezoneId: 'Asia/Riyadh' });

  test('a weekly transfer runs on the days that were confirmed, and is found by them', async ({
    page,
    standIn,
  }) => {
    // The next such evening: the server refuses only requests that are old. At the fund the next day has begun.
    const evening = new Date();
    // 17:30 UTC is 20:30 in Riyadh and 01:30 of the next day at +08:00.
    evening.setUTCHours(17, 30, 0, 0);
    // If 17:30 UTC has already passed today, tomorrow's is taken. setUTCDate carries over the end
    // of a month.
    if (evening.getTime() < Date.now()) evening.setUTCDate(evening.getUTCDate() + 1);
    // Turns a day such as 2031-03-11 into 11/03/2031, the way the screens write it.
    const dayAfter = (days: number) =>
      dayOf(evening.getTime() + days * 86_400_000)
        .split('-')
        .reverse()
        .join('/');
    // Weekly transfers on days 1, 8 and 15 make the three that the confirmation counts. The second
    // option of the list is therefore the last day.
    const [first, last] = [dayAfter(1), dayAfter(15)];
    await page.clock.setSystemTime(evening);
    await page.goto('/');
    await logIn(page);
    await fillInRepeating(page, 'Setiap Minggu');
    await page.getByRole('option').nth(1).click();
    await press(page, 'Berikutnya');
    await expect(page.getByText(first)).toBeVisible();
    await expect(page.getByText(`${last} (3 kali)`)).toBeVisible();
    await press(page, 'Hantar');
    await expect(
      page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
    ).toBeVisible();
    const { scheduledTransfers } = (await standIn.facts()).depositors.aminah;
    // The first day is turned back into the order of dayOf, to compare the day the server stored
    // with the one that was confirmed.
    expect(dayOf(scheduledTransfers.at(-1)?.firstOn ?? '')).toBe(
      first.split('/').reverse().join('-'),
    );

    await openAccount(page, 'Ringkasan Akaun');
    await choose(page, 'Jenis Transaksi', 'Akan Datang');
    await press(page, 'Cari Transaksi');
    // The row is looked up by the first day, and the window it opens has to name the last one.
    await rowsOf(page).filter({ hasText: first }).click();
    await expect(windowOf(page, 'Transaksi Akan Datang')).toContainText(last);
    await checkScreen(page, 'weekly transfer from abroad');
    await close(page, 'Transaksi Akan Datang');
  });

  test('a payment is found by the day that the history shows', async ({ page, standIn }) => {
    // Past midnight at the fund, and still the day before in Saudi Arabia.
    const at = `${dayOf(daysAgo(5))}T17:30:00.000Z`;
    // An existing payment serves as the pattern, and just its time is replaced.
    const [payment] = (await standIn.facts()).depositors.aminah.transactions;
    await standIn.change({ depositors: { aminah: { transactions: [{ ...payment, at }] } } });
    await page.goto('/');
    await logIn(page);
    await openAccount(page, 'Ringkasan Akaun');
    await choose(page, 'Jenis Transaksi', /^Berjaya/);
    await choose(page, 'Tempoh Sejarah', '30 Hari');
    await press(page, 'Cari Transaksi');
    // 17:30 UTC reads 01:30 at +08:00. In Riyadh's time the row would say 20:30 and not be found.
    const shown = rowsOf(page).filter({ hasText: '01:30:00' });
    // The day is taken from the row itself and searched for as both start and end. A search that
    // counted days by the phone's zone would look at the wrong day and miss the payment.
    const [, day, month, year] =
      /(\d\d)\/(\d\d)\/(\d{4})/.exec((await shown.textContent()) ?? '') ?? [];
    await choose(page, 'Tempoh Sejarah', 'Tarikh Tertentu');
    await page.getByLabel('Tarikh Mula').fill(`${year}-${month}-${day}`);
    await page.getByLabel('Tarikh Akhir').fill(`${year}-${month}-${day}`);
    await press(page, 'Cari Transaksi');
    // The locator is looked up afresh, so it applies to the list as it stands after the second
    // search.
    await expect(shown).toBeVisible();
  });
});

test('a transfer that the depositor has restricted', async ({ page, standIn }) => {
  // Withdraws the right to transfer between own accounts before the login, so the page meets the
  // restriction from the start.
  await standIn.change({ depositors: { aminah: { access: { 's-sendMoney-own-acc': false } } } });
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'Pindahan');
  await checkScreen(page, 'menu');
  await press(page, 'Pindahan - KX ke KX');
  await press(page, 'OK');
  await expect(page.getByLabel('Amaun')).toBeDisabled();
  // The restriction covers own accounts alone: choosing favourites as the recipient makes the
  // amount available again.
  await choose(page, 'Kepada', 'Akaun KX Kegemaran');
  await expect(page.getByLabel('Amaun')).toBeEnabled();
});
