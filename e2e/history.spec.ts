/*
 * Follows an account's transaction history, upcoming payments and statements in a browser,
 * checking both what the page shows and what it sends. The usual path is to log in, open the
 * account, run a search, and open a row, whose details come up in a window of their own. Beside
 * the page, `standIn.facts` tells what has really happened behind it, and `standIn.change` sets up
 * data or alters it without the page knowing. Lost or failed replies come from `page.route`, so a
 * route must be in place before the request it should catch, and after those that should succeed.
 * Steps within one test share the page and its form, and cannot be reordered freely.
 */
import type { Page } from '@playwright/test';
import { dayOf } from '../stand-in/ledger.ts';
import { daysAgo } from '../stand-in/world.ts';
import {
  close,
  openAccount,
  openUpcoming,
  rowsOf,
  search,
  windowOf,
} from './support/history-steps.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  download,
  enterTac,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { fillIn, openTransfer } from './support/transfer-steps.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

/**
 * Expected as `accNo` in the request bodies and used as `fromAccount` of the generated records, so
 * it must be the number of the account that `openAccount` opens.
 */
const ACCOUNT = '100200300400501';

test('a transfer is found in the history, with its receipt', async ({ page, standIn }) => {
  const rows = rowsOf(page);
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);
  await fillIn(page, '1234.50');
  await press(page, 'Berikutnya');
  await enterTac(page);
  await press(page, 'Hantar');
  await expect(
    page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
  ).toBeVisible();
  // The transfer just sent is taken as the first transaction. Its reference is known only at run
  // time, and ties the record opened later, and its PDF, to this very transfer.
  const [{ reference }] = (await standIn.facts()).depositors.aminah.transactions;

  await test.step('choices that failed to come are asked for again', async () => {
    const form = '**/transaction/form/*';
    const fail = { status: 400, json: { error: 'E1' } };
    // With `times: 1` only the first request fails, so the one that `loadAgain` causes gets a real
    // answer.
    await page.route(form, (route) => route.fulfill(fail), { times: 1 });
    await openAccount(page, 'Ringkasan Akaun');
    await expect(page.getByRole('dialog').filter({ hasText: 'E1' })).toBeVisible();
    await press(page, 'OK');
    // The wait starts before the press. If it started afterwards, a quick answer could already
    // have passed and the test would hang.
    await Promise.all([page.waitForResponse(form), loadAgain(page)]);
    // The next step clicks with `dispatchEvent`, which checks nothing beforehand, so the page must
    // have stopped being marked as disabled by then.
    await expect(page.locator('body[aria-disabled]')).toHaveCount(0);
  });

  await test.step('a search says what it lacks', async () => {
    // An ordinary `click` waits until Playwright considers the button enabled. The dispatched
    // event arrives regardless, which is how the messages about missing choices can be called up.
    await page.getByRole('button', { name: 'Cari Transaksi' }).dispatchEvent('click');
    await expect(page.getByText('Jenis Transaksi adalah wajib.')).toBeVisible();
    await expect(page.getByText('Tempoh Sejarah adalah wajib.')).toBeVisible();
    await checkScreen(page, 'search');
  });

  await test.step('before a type there are no periods, which says nothing of transactions', async () => {
    await page.getByLabel('Tempoh Sejarah').click();
    await expect(page.getByText('Belum ada pilihan di sini.')).toBeVisible();
    await page.keyboard.press('Escape');
  });

  await test.step('rows of every status can only be read', async () => {
    await choose(page, 'Jenis Transaksi', 'Semua');
    await choose(page, 'Tempoh Sejarah', 'Hari Ini');
    await press(page, 'Cari Transaksi');
    // This has to come before the count of 0 below, which an empty list would also satisfy.
    await expect(rows.first()).toContainText('MYR 1,234.50');
    await expect(rows.first()).toBeInViewport();
    // `and` keeps only elements that are both a row and a button; none may be left, since rows
    // found under "Semua" do not open.
    await expect(rows.and(page.getByRole('button'))).toHaveCount(0);
  });

  await test.step('between two days, once they are in order', async () => {
    // The anchor keeps "Tidak Berjaya" out, which contains the same word.
    await choose(page, 'Jenis Transaksi', /^Berjaya/);
    await choose(page, 'Tempoh Sejarah', 'Tarikh Tertentu');
    // The period starts ten days ago. The end is first set to eleven days ago, one day before the
    // start, and then corrected to today.
    const [first, today] = [dayOf(daysAgo(10)), dayOf(Date.now())];
    await page.getByLabel('Tarikh Mula').fill(first);
    await page.getByLabel('Tarikh Akhir').fill(dayOf(daysAgo(11)));
    const reason = page.getByText('tidak boleh lebih awal daripada Tarikh Mula');
    const button = page.getByRole('button', { name: 'Cari Transaksi' });
    await expect(button).toBeDisabled();
    // The button stays at the foot of the window, and must not cover the reason.
    const [text, foot] = [await reason.boundingBox(), await button.boundingBox()];
    // `boundingBox` gives null for an element that is not visible, and the comparison then fails
    // rather than passing unnoticed. Both `y` values are top edges, so the reason has to begin
    // more than 16 pixels above the button.
    expect(text && foot && foot.y - text.y).toBeGreaterThan(16);
    await checkScreen(page, 'days out of order');
    await page.getByLabel('Tarikh Akhir').fill(today);
    // The boxes take year-month-day, but the request wants day, month and year run together:
    // splitting at the hyphens, reversing and joining does that.
    const [startDate, endDate] = [first, today].map((day) => day.split('-').reverse().join(''));
    // `toEqual` compares the whole body, so a further field with a value would fail too. "Berjaya"
    // must arrive as `S`, and the choice of two dates as `SP_DT`.
    expect(
      await bodySentTo(page, '/kx-transaction-history/list', () => press(page, 'Cari Transaksi')),
    ).toEqual({
      accNo: ACCOUNT,
      status: 'S',
      period: 'SP_DT',
      startDate,
      endDate,
    });
    await expect(rows).toHaveCount(6);
    // After a search the focus belongs on the heading of the results. `exact` is needed because a
    // name otherwise matches any heading that merely contains the word.
    await expect(page.getByRole('heading', { name: 'Transaksi', exact: true })).toBeFocused();
    await checkScreen(page, 'list');
  });

  await test.step('a row opens as it was found, whatever the form says by now', async () => {
    // The type changes but no search follows, so the rows are still those of the previous one. The
    // window must be titled after the row's own status, not after the form.
    await choose(page, 'Jenis Transaksi', 'Tidak Berjaya');
    // Once the date box is gone the form has taken in the new type, and only then is the old row
    // opened.
    await expect(page.getByLabel('Tarikh Mula')).toBeHidden();
    await rows.first().click();
    const record = windowOf(page, 'Transaksi Berjaya');
    for (const text of ['Rosnah binti Ismail', reference, 'Sewa rumah', 'Aplikasi Mudah Alih'])
      await expect(record).toContainText(text);
    await checkScreen(page, 'transfer');
    expect(await download(page, 'Muat Turun')).toEqual({
      name: 'Transactionhistory.pdf',
      text: expect.stringContaining(reference),
    });
    await close(page, 'Transaksi Berjaya');
    // Closing the window must give the focus back to the row that opened it, so that a keyboard
    // user keeps the place.
    await expect(rows.first()).toBeFocused();
  });

  await test.step('a failed one tells why', async () => {
    await choose(page, 'Tempoh Sejarah', '30 Hari Lepas');
    await press(page, 'Cari Transaksi');
    // Waits until the six earlier rows have been replaced. The click below also depends on it,
    // since Playwright refuses to click a locator that matches several elements.
    await expect(rows).toHaveCount(1);
    await rows.click();
    await expect(windowOf(page, 'Transaksi Tidak Berjaya')).toContainText(
      'T051 - Transaksi telah ditolak.',
    );
    await checkScreen(page, 'failed');
    await page.keyboard.press('Escape');
    // Escape may close only the topmost window; one dialog has to stay open beneath it.
    await expect(page.getByRole('dialog')).toHaveCount(1);
  });
});

test('each kind has its details, and a schedule is stopped', async ({ page, standIn }) => {
  const rows = rowsOf(page);
  // A function rather than a value, because the count has to be read afresh before and after each
  // stop.
  const remaining = async () =>
    (await standIn.facts()).depositors.aminah.scheduledTransfers[0].remaining;
  await logInInEnglish(page);
  await openAccount(page);
  await search(page, 'Successful', 'Last 30 Days');

  // Each key picks the row and names the step; each value is text its window must contain. Labels
  // and values stand together without a space because the text of neighbouring elements is joined:
  // "Quantity2" is the label "Quantity" followed by 2. The Qurban entry spans two details and so
  // fixes their order as well.
  for (const [kind, shown] of Object.entries({
    'Bank to KX': 'FPX Transaction ID2612240915330417',
    Sadaqah: 'QuorvaldTabung Anak Yatim',
    Qurban: 'Hajj Season1448H / 2027MQuantity2',
    Dam: 'QuorvaldDam Tamattu',
    Telegraphic: 'Recipient MyKad No.880214******',
    Interbank: 'Bank BSRJ - 8600123456',
  }))
    await test.step(kind, async () => {
      await rows.filter({ hasText: kind }).click();
      const record = windowOf(page, 'Successful Transaction');
      await expect(record).toContainText(shown);
      // Comes after the positive check, so that the details are already there; in a window still
      // loading, the absence would prove nothing.
      await expect(record).not.toContainText('SECURE.');
      if (kind === 'Qurban')
        expect((await download(page, 'Download')).text).toContain('Quorvald Qurban');
      if (kind === 'Telegraphic') await checkScreen(page, kind);
      await close(page, 'Successful Transaction');
    });

  await test.step('the next payment is stopped after a question', async () => {
    await search(page, 'Upcoming');
    await expect(rows).toHaveCount(1);
    const [before] = await rows.allTextContents();
    // Nothing is searched after this, so the form says "Failed" while the list still holds
    // upcoming payments. The payment must open and stop all the same.
    await choose(page, 'Transaction Type', 'Failed');
    // Read on its way: the browser keeps a reply only for a while.
    let details: unknown;
    // `route.fetch` gets the real answer, a copy is kept in `details`, and the page receives the
    // same response unchanged. The copy exists before the page can show anything of it.
    await page.route('**/scheduled-trx/details', async (route) => {
      const response = await route.fetch();
      details = await response.json();
      await route.fulfill({ response });
    });
    await rows.click();
    await expect(windowOf(page, 'Upcoming Transaction')).toContainText(
      'No. of Remaining Transfers7',
    );
    await checkScreen(page, 'upcoming');
    await press(page, 'Stop This Payment');
    await checkScreen(page, 'question');
    await press(page, 'No');
    // Answering "No" must leave all 7 transfers in place; the later "Yes" takes away exactly one,
    // leaving 6.
    expect(await remaining()).toBe(7);
    await press(page, 'Stop This Payment');
    // The request to stop must carry the details just as the server gave them, with nothing
    // dropped or altered on the way through the page.
    expect(await bodySentTo(page, '/scheduled-trx/stop', () => press(page, 'Yes'))).toEqual(
      details,
    );
    await expect(windowOf(page, 'Upcoming Transaction')).toBeHidden();
    await expect(rows).not.toHaveText(before);
    expect(await remaining()).toBe(6);
  });

  await test.step('then all that are left', async () => {
    await rows.click();
    await press(page, 'Stop All Future Payment');
    await press(page, 'Yes');
    // The schedule had 6 transfers left after the step before. Stopping them together removes its
    // row, the only one in the list.
    await expect(page.getByText('No records found.')).toBeVisible();
    await search(page, 'Cancelled');
    await expect(rows).toHaveCount(3);
    await rows.last().click();
    const record = windowOf(page, 'Cancelled Transaction');
    await expect(record).toContainText('Cancellation RemarkAll future payments');
    await expect(record.getByRole('button')).toHaveCount(1);
  });
});

test('a search that got lost leaves no payments that another one has found', async ({ page }) => {
  await logInInEnglish(page);
  await openAccount(page);
  await search(page, 'Successful', 'Last 30 Days');
  // Rows must have been there first, or their absence after the lost search would show nothing.
  await expect(rowsOf(page)).not.toHaveCount(0);
  await page.route('**/kx-transaction-history/list', (route) => route.abort(), { times: 1 });
  await search(page, 'Failed', 'Last 30 Days');
  await expect(page.getByRole('dialog', { name: 'unexpected error' })).toBeVisible();
  await press(page, 'OK');
  // After a lost search neither the old rows nor "No records found." may appear: the old ones
  // answer another question, and whether there are records is not known.
  await expect(rowsOf(page)).toHaveCount(0);
  await expect(page.getByText('No records found.')).toHaveCount(0);
  // The choices are still in the form and the route is used up, so the same search now gets
  // through and finds its one row.
  await press(page, 'Search Transactions');
  await expect(rowsOf(page)).toHaveCount(1);
});

test('a long history is there to its last record', async ({ page, standIn }) => {
  // Indexes run from 0 to 500, twenty to a day. The last record is 500 / 20 = 25 days old, still
  // inside the 30 days searched, and amounts start at 1 so that none is zero.
  const transactions = Array.from({ length: 501 }, (_, index) => ({
    id: `T${index}`,
    type: 's-sm-t-fn',
    description: 'Fund Transfer',
    status: 'S' as const,
    at: daysAgo(index / 20),
    reference: `REF${index}`,
    amount: index + 1,
    fromAccount: ACCOUNT,
  }));
  // Clearing the earlier transactions as well keeps the total at exactly 501. It happens before
  // the login, so the page never sees the former data.
  await standIn.change({ depositors: { aminah: { transactions, earlierTransactions: [] } } });
  await logInInEnglish(page);
  await openAccount(page);
  await search(page, 'Successful', 'Last 30 Days');
  await expect(rowsOf(page)).toHaveCount(501);
  await rowsOf(page).last().click();
  await expect(windowOf(page, 'Successful Transaction')).toContainText('REF500');
});

/**
 * Expects the window of an upcoming payment to be open. It returns once "Yes" is pressed, without
 * waiting for the outcome, so callers have to wait for a visible result or poll for it.
 */
async function stopNext(page: Page): Promise<void> {
  await press(page, 'Stop This Payment');
  await press(page, 'Yes');
}

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('a stop asks for the full login, which leads back to the accounts', async ({
    page,
    standIn,
  }) => {
    const remaining = async () =>
      (await standIn.facts()).depositors.aminah.scheduledTransfers[0].remaining;
    await logInByFinger(page, standIn);
    await openUpcoming(page);
    await stopNext(page);
    await expect(page).toHaveURL(/login/);
    await stepUp(page);
    await expect(page.getByRole('heading', { name: 'Primary Account' })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await checkScreen(page, 'after the full login');
    // The first attempt only led to the login and stopped nothing: all 7 are still there. It is
    // not made up for after the login either, so the payment has to be opened and stopped again.
    expect(await remaining()).toBe(7);

    await openUpcoming(page);
    await stopNext(page);
    // `stopNext` does not wait for the server, so the count is asked for repeatedly until it is 6.
    await expect.poll(remaining).toBe(6);
  });
});

test('a payment that was stopped is gone, also when the list after it gets lost', async ({
  page,
}) => {
  await logInInEnglish(page);
  await openUpcoming(page);
  const payments = await rowsOf(page).count();
  // Without `times` every later request for the list fails, so the row can only disappear by the
  // page's own doing. Setting this any earlier would keep the list from opening at all.
  await page.route('**/kx-transaction-history/list', (route) => route.abort());
  await stopNext(page);
  await expect(page.getByText('The payment has been stopped.')).toBeVisible();
  await press(page, 'OK');
  await expect(rowsOf(page)).toHaveCount(payments - 1);
});

test('a payment that was stopped on another phone is refused, and gone from the list', async ({
  page,
  standIn,
}) => {
  await logInInEnglish(page);
  await openUpcoming(page);
  const { scheduledTransfers } = (await standIn.facts()).depositors.aminah;
  // Set to 0 after the page has loaded its list, so the page goes on offering a payment that no
  // longer has anything to stop.
  const stopped = scheduledTransfers.map((transfer) => ({ ...transfer, remaining: 0 }));
  await standIn.change({ depositors: { aminah: { scheduledTransfers: stopped } } });
  await page.route('**/kx-transaction-history/list', (route) => route.abort(), { times: 1 });
  // The new list gets lost, of which he reads nothing; the second time it comes.
  for (let time = 0; time < 2; time++) {
    await stopNext(page);
    await expect(page.getByText('This payment has been stopped already.')).toBeVisible();
    await press(page, 'OK');
  }
  await expect(windowOf(page, 'Upcoming Transaction')).toBeHidden();
  await expect(page.getByText('No records found.')).toBeVisible();
});

test('whoever stops a payment far down the list goes on from there', async ({ page, standIn }) => {
  const [first] = (await standIn.facts()).depositors.aminah.scheduledTransfers;
  // A negative number of days ago lies ahead, so the payments fall due from 1 to 30 days from now,
  // with amounts from 101 to 130. With one transfer each, a single stop removes the whole row.
  const scheduledTransfers = Array.from({ length: 30 }, (_, index) => ({
    ...first,
    id: `SI${index}`,
    amount: 101 + index,
    total: 1,
    remaining: 1,
    firstOn: daysAgo(-1 - index),
    stops: [],
  }));
  await standIn.change({ depositors: { aminah: { scheduledTransfers } } });
  await logInInEnglish(page);
  await openAccount(page);
  await search(page, 'Upcoming');
  const rows = rowsOf(page);
  await expect(rows).toHaveCount(30);
  // The pattern matches 125.00 and 126.00, two neighbours with 24 rows above them. When the first
  // is stopped, the focus must land on the second and not at the top of the list.
  const [gone, next] = await rows.filter({ hasText: /12[56]\.00/ }).allTextContents();
  await rows.filter({ hasText: gone }).click();
  await stopNext(page);
  await expect(rows).toHaveCount(29);
  await expect(rows.filter({ hasText: next })).toBeFocused();
  await expect(rows.filter({ hasText: next })).toBeInViewport();
});

test('while a payment is being stopped its window stays, and no other payment is taken for it', async ({
  page,
  standIn,
}) => {
  const [first] = (await standIn.facts()).depositors.aminah.scheduledTransfers;
  const both = [first, { ...first, id: 'SI0002', amount: 250 }];
  await standIn.change({ depositors: { aminah: { scheduledTransfers: both } } });
  await logInInEnglish(page);
  await openAccount(page);
  await search(page, 'Upcoming');
  const rows = rowsOf(page);
  const payment = windowOf(page, 'Upcoming Transaction');
  const cross = payment.getByRole('button', { name: 'Close' });
  // A promise runs its function at once, so `answer` already holds the real `resolve` when the
  // route is set. Until it is called the stop request is held back, and the payment stays half
  // stopped.
  let answer = () => {};
  const wait = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/scheduled-trx/stop', async (route) => {
    await wait;
    await route.continue();
  });
  await rows.filter({ hasText: '100.00' }).click();
  await stopNext(page);

  const { x, y } = (await cross.boundingBox()) ?? { x: 0, y: 0 };
  await page.waitForTimeout(500);
  // A tap or click by coordinates lands on whatever is there, without the checks a locator makes.
  // The 10 pixels lead from the corner of the cross to its inside.
  await page.touchscreen.tap(x + 10, y + 10);
  await page.mouse.click(x + 10, y + 10);
  await page.keyboard.press('Escape');
  // As a screen reader does.
  await cross.dispatchEvent('click');
  // The open window lies over this row, so only a dispatched event reaches it. The window must
  // still show the payment of 100.00.
  await rows.filter({ hasText: '250.00' }).dispatchEvent('click');
  await expect(payment).toContainText('100.00');
  answer();
  await expect(payment).toBeHidden();
  const { scheduledTransfers } = (await standIn.facts()).depositors.aminah;
  // Only the first payment went from 7 to 6; the second, a copy with its own id and amount, keeps
  // its 7.
  expect(scheduledTransfers.map(({ remaining }) => remaining)).toEqual([6, 7]);
});

testUnansweredSubmit({
  name: 'stopping a payment',
  operation: 'PUT /scheduled-trx/stop',
  hasEmptyReply: true,
  fillIn: openUpcoming,
  submit: stopNext,
  entry: (page) => page.getByText('Duit belanja'),
  // One stop takes the schedule from 7 to 6. Comparing with exactly 6 also tells a stop carried
  // out once from one carried out twice.
  isCarriedOut: ({ depositors }) => depositors.aminah.scheduledTransfers[0].remaining === 6,
});

testUnansweredSubmit({
  name: 'stopping all payments',
  operation: 'PUT /scheduled-trx/stop-all',
  hasEmptyReply: true,
  fillIn: openUpcoming,
  async submit(page) {
    await press(page, 'Stop All Future Payment');
    await press(page, 'Yes');
  },
  entry: (page) => page.getByText('Duit belanja'),
  // Counts as done whether the schedule stays with 0 remaining or is no longer listed at all.
  isCarriedOut: ({ depositors }) => !depositors.aminah.scheduledTransfers[0]?.remaining,
});

test('a statement is read and downloaded', async ({ page }) => {
  // A string holding only a date is read as midnight UTC, so year and month are taken in UTC too.
  // In local time, west of it, the first of a month would fall into the month before.
  const today = new Date(dayOf(Date.now()));
  const year = String(today.getUTCFullYear());
  const month = today.toLocaleString('en', { month: 'long', timeZone: 'UTC' });
  // The lookahead passes over the box "Month Range", whose label begins with the same word.
  const chooseMonth = (name: string) => choose(page, /^Month (?!Range)/, name);
  await logInInEnglish(page);

  await test.step('a list that got lost is asked for again', async () => {
    const list = '**/estatement/search';
    // An answer that succeeds but holds nothing expected, unlike a refused or broken request, must
    // also lead to a message and another try.
    await page.route(list, (route) => route.fulfill({ json: {} }), { times: 1 });
    await openAccount(page);
    await press(page, 'OK');
    await page.getByRole('tab', { name: 'Account Statement' }).click();
    await Promise.all([page.waitForResponse(list), loadAgain(page)]);
  });

  await test.step('of this month', async () => {
    await choose(page, 'Year', year);
    await choose(page, 'Month Range', 'Monthly');
    await chooseMonth(month);
    await press(page, 'Search Statement');
    await checkScreen(page, 'statements');
    // The PDF has the amount without separators, while the window below shows it as "MYR
    // 1,234,567.89".
    expect(await download(page, 'Download PDF')).toEqual({
      name: 'estatement.pdf',
      text: expect.stringContaining('1234567.89'),
    });
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await press(page, `${month} ${year}`);
    await expect(windowOf(page, `${month} ${year}`).getByText('MYR').last()).toHaveText(
      'MYR 1,234,567.89',
    );
    await checkScreen(page, 'statement');
    await close(page, `${month} ${year}`);
  });

  await test.step('the other tab takes nothing away; another range does', async () => {
    await page.getByRole('tab', { name: 'Transaction History' }).click();
    await page.getByRole('tab', { name: 'Account Statement' }).click();
    await expect(page.getByText('Monthly Statement')).toBeVisible();
    await choose(page, 'Month Range', '6 Months');
    await expect(page.getByText('Monthly Statement')).toBeHidden();
  });

  await test.step('of half a year', async () => {
    await chooseMonth('July – December');
    // Last year's second half is over in whatever month the test runs, so it can always be asked
    // for.
    await choose(page, 'Year', String(Number(year) - 1));
    await press(page, 'Search Statement');
    // The code is the first month of the half followed by the year. The choice is labelled with a
    // dash, but the value sent has a hyphen.
    const half = { code: `07${Number(year) - 1}`, value: `July - December ${Number(year) - 1}` };
    expect(await bodySentTo(page, '/estatement/history', () => press(page, half.value))).toEqual({
      accNo: ACCOUNT,
      accType: 'PA',
      range: 6,
      month: half,
    });
    await close(page, half.value);
  });

  await test.step('a time that has not begun is refused in the words of the server', async () => {
    // Only the app's sense of the month goes back: the server refuses old stamps, and deadlines count forwards.
    await page.evaluate(() => {
      // Kept under another name because `Date` is about to be replaced in the window, and the
      // class has to build on the real one.
      const Real = Date;
      class February extends Real {
        constructor(...parts: []) {
          super(...parts);
          // A date made from given parts stays as it is; only "now" is moved.
          if (parts.length) return;
          const stamp = this.toISOString();
          // The real stamp is fixed on the object before its month changes, so whatever is sent as
          // an ISO string keeps the true time. `Date.now` is inherited and stays true as well.
          this.toISOString = () => stamp;
          // Months count from 0, so 1 is February. The day is set along with it, since a 31st
          // would otherwise run over into March.
          this.setMonth(1, 1);
        }
      }
      Object.assign(window, { Date: February });
    });
    await choose(page, 'Year', year);
    // July to December is still chosen from before, and in February it lies ahead. The page sends
    // its verdict, and the text shown next comes back from the server.
    expect(
      await bodySentTo(page, '/estatement/validate', () => press(page, 'Search Statement')),
    ).toEqual({ errorMsg: 'Invalid' });
    await expect(page.getByText('[ST001] There is no statement')).toBeVisible();
    await press(page, 'OK');
    await expect(page.getByText('No records found.')).toBeVisible();
  });
});
