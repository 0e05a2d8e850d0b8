/*
 * Covers payments from a bank account into a KX account, where the app is left for the bank's page
 * and started anew on return. Before leaving, the payment is validated twice, once for the entry
 * and once with the chosen bank; after returning, the app has only the transaction id in the
 * address and asks the server for the outcome. The tests vary that return: approved, refused,
 * unknown, lost, with parts of the start out of reach, or by the browser's Back. The rule behind
 * them is that an uncertain payment is never reported as failed, and that coming back needs no
 * login to see the result.
 */
import { decide, openPayment, preparePayment } from './support/fpx-steps.ts';
import { findInHistory } from './support/history-steps.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  fileBehind,
  logIn,
  logInByFinger,
  openFromMenu,
  outcome,
  popup,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/**
 * Next sends the entry here, and Proceed sends it again with a reference and a bank.
 */
const VALIDATE = '/fpx-transfer/validate';

test('a payment is approved at the bank and found in the balance and the history', async ({
  page,
}) => {
  const main = page.getByRole('main');
  const next = page.getByRole('button', { name: 'Berikutnya' });
  await page.goto('/');
  await logIn(page);
  await openPayment(page, 'Pindahan - Bank ke Akaun KX');

  await test.step('too little stops the payment, an own number among the third parties does not', async () => {
    await choose(page, 'Pilih Akaun KX', 'Pihak Ketiga');
    await page.getByLabel('Akaun Kredit').fill('100200300400502');
    await page.getByLabel('Rujukan Penerima').fill('Hadiah');
    // The minimum is RM5.00 and counts as enough: 4.99 blocks the button, 5 frees it. The own
    // account number typed above as a third party's must not block it either.
    await page.getByLabel('Amaun').fill('4.99');
    await expect(main).toContainText(/Simpanan KX tidak sah.*kurang daripada RM5\.00/);
    await expect(next).toBeDisabled();
    await page.getByLabel('Amaun').fill('5');
    await expect(next).toBeEnabled();
  });

  await test.step('Back keeps the favourite, and Clear begins with the own accounts', async () => {
    await choose(page, 'Pilih Akaun KX', 'Kegemaran');
    await choose(page, 'Akaun Kredit', 'Farid');
    // The confirmation shows the address masked, so that only the ends of it can be read.
    await page.getByLabel('E-mel').fill('aminah@example.com');
    await checkScreen(page, 'entry');
    await next.click();
    await expect(main).toContainText('am*****ah@e****m');
    await checkScreen(page, 'confirmation');
    await press(page, 'Kembali');
    await expect(page.getByLabel('Amaun')).toHaveValue('5.00');
    await expect(page.getByLabel('Akaun Kredit')).toContainText('100200300400701');
    // Another favourite is chosen before Clear, so the form has something to forget. The own
    // account chosen at the end is on offer only if Clear has also left the favourites.
    await choose(page, 'Akaun Kredit', 'Rosnah');
    await press(page, 'Padam');
    await expect(page.getByLabel('Rujukan Penerima')).toHaveValue('');
    await choose(page, 'Akaun Kredit', '100200300400502');
  });

  await test.step('the second validation repeats the first, with a bank that can be reached', async () => {
    await page.getByLabel('Amaun').fill('12500.50');
    await page.getByLabel('Rujukan Penerima').fill('Bonus');
    // Reused for both validations. The amount typed as '12500.50' must go out as a number, and an
    // email left empty as an empty string.
    const payment = {
      amount: 12500.5,
      email: '',
      isOwnTransfer: true,
      toAccNo: '100200300400502',
      recipientReference: 'Bonus',
    };
    expect(await bodySentTo(page, VALIDATE, () => next.click())).toEqual(payment);
    await page.getByLabel('Sila pilih Bank').click();
    // The list must match exactly: the group's title and the bank that is offline are the only
    // entries that can't be chosen.
    await expect(page.getByRole('option', { disabled: true })).toHaveText([
      'Perbankan Runcit:',
      'Bank Murni (Di luar talian)',
    ]);
    await page.getByRole('option', { name: 'Bank Seri' }).click();
    await expect(page.locator('kx-payment')).toHaveText(
      /Daripada.*Bank Seri.*MYR 12,500\.50.*Kepada Akaun KX.*Aminah.*100200300400502/,
    );
    // Nothing of the first body may change; only the reference and the bank are added.
    expect(await bodySentTo(page, VALIDATE, () => press(page, 'Teruskan'))).toEqual({
      ...payment,
      refNo: expect.stringMatching(/^KX/),
      bankId: 'BK01',
      bankName: 'Bank Seri',
    });
  });

  await test.step('the result and its receipt need no login', async () => {
    await decide(page, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    await expect(main).toContainText(/Bank Seri.*MYR 12,500\.50.*100200300400502.*Bonus/);
    await checkScreen(page, 'result');
    expect(await fileBehind(page, 'Muat Turun')).toBe('receipt.pdf');
    // No way to log out is offered, as the return from the bank has started the app without a
    // login. That is why the test logs in again below before it looks at the history.
    await expect(page.getByText('Log Keluar')).toHaveCount(0);
  });

  await press(page, 'MENU');
  await page.getByRole('link', { name: 'Balik ke Log Masuk' }).click();
  await logIn(page);
  await findInHistory(page, {
    account: '100200300400502',
    amount: 'MYR 12,500.50',
    details: /Bank Seri.*Kepada Akaun KX.*ID Transaksi FPX\d+.*Bank ke Akaun KX.*Bonus/,
  });
  // 850.50 before the payment and 12,500.50 paid in make 13,351.00.
  await expect(main).toContainText('MYR 13,351.00');
});

test('a payment that is refused, and a link that names none', async ({ page, standIn }) => {
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '100');
  await press(page, 'Teruskan');
  await decide(page, 'Refuse');
  await expect(outcome(page)).toHaveText('Pindahan Tidak Berjaya');
  await expect(page.getByText('51 - Dana Tidak Mencukupi')).toBeVisible();
  await checkScreen(page, 'refused');
  // The second account still has its 850.50, so the refusal has moved no money.
  expect((await standIn.facts()).depositors.aminah.accounts[1].balance).toBe(850.5);

  const asked: string[] = [];
  // Collects the requests for payment results, to see below which of the two ids reached the
  // server and in what form.
  page.on('request', (request) => request.url().includes('/api/fpx') && asked.push(request.url()));
  for (const id of ['..', '../v1/x?y']) {
    await page.goto(`/?fpxTxnId=${encodeURIComponent(id)}`);
    await expect(outcome(page)).toContainText('Status Tidak Diketahui');
  }
  // The first refusal may only mean that the server doesn't know the app yet.
  const made = '/fpx/info/..%2Fv1%2Fx%3Fy';
  // Both requests belong to the second id. Its slashes and question mark stay encoded, so the id
  // remains one segment of the path and can't lead to another address. For '..', which encoding
  // leaves as it is, nothing was asked at all, yet the screen says the same.
  expect(asked.map((url) => url.slice(-made.length))).toEqual([made, made]);
  await expect(popup(page)).toHaveCount(0);
  await checkScreen(page, 'unknown');
});

test('a payment whose result gets lost may have gone through, and nothing says "try again"', async ({
  page,
}) => {
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '100');
  await press(page, 'Teruskan');
  // The first round gets a reply that succeeds but holds no result. For the second the route added
  // last takes precedence and aborts the request, and the reload asks again. Both must lead to the
  // same cautious words.
  await page.route('**/fpx/info/*', (route) => route.fulfill({ body: 'null' }));
  await decide(page, 'Approve');
  for (const isLast of [false, true]) {
    await expect(outcome(page)).toContainText('mungkin telah dilaksanakan');
    await expect(popup(page)).toHaveCount(0);
    if (isLast) return checkScreen(page, 'lost result');
    await page.route('**/fpx/info/*', (route) => route.abort());
    await page.reload();
  }
});

// Each of these calls belongs to the start of the app, which runs again on the return from the
// bank.
for (const call of ['/pinning', '**/mbgw/v1/init', '**/public/init'])
  test(`who comes back from her bank while the app can't reach ${call} reads only that she has paid`, async ({
    page,
  }) => {
    await page.goto('/');
    await logIn(page);
    await preparePayment(page, '100');
    await press(page, 'Teruskan');
    // Blocked only now, since the login and the payment before it need a start that works.
    await page.route(call, (route) => route.abort());
    await decide(page, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    // A word of the start that comes later would cover it.
    await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
    await expect(popup(page)).toHaveCount(0);
  });

test('who comes back from her bank to a new major version reads of both once', async ({
  page,
  standIn,
}) => {
  await standIn.change({ latestVersion: '99.0.0' });
  const alerts: string[] = [];
  // Catches the browser's own dialogs, as opposed to the app's windows that popup finds. Each has
  // to be accepted, or the page would stay blocked.
  page.on('dialog', (dialog) => {
    alerts.push(dialog.message());
    void dialog.accept();
  });
  // No payment was made under this id, so the outcome is uncertain; that and the update notice
  // must each appear, and neither a second time.
  await page.goto('/?fpxTxnId=1');
  await expect(outcome(page)).toContainText('mungkin telah dilaksanakan');
  await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
  expect(alerts).toEqual([expect.stringContaining('Major update is available')]);
  await expect(popup(page)).toHaveCount(0);
});

test('Back from the bank starts the app anew and pays nothing', async ({ page }) => {
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '100');
  await press(page, 'Teruskan');
  await expect(page.getByRole('heading', { name: 'Bank Seri' })).toBeVisible();
  await page.goBack();
  // Going back loads the app afresh, so the login is gone. The unchanged 850.50 then shows that
  // leaving the bank's page paid nothing.
  await logIn(page);
  await openFromMenu(page, 'Ringkasan Akaun');
  await expect(page.getByRole('main')).toContainText('MYR 850.50');
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('a payment outlives the step-up', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await openPayment(page, 'Transfer - Bank to KX Account');
    await choose(page, 'Select KX Account', 'Favourite');
    await choose(page, 'Crediting Account', 'Rosnah');
    await page.getByLabel('Amount').fill('75');
    await page.getByLabel('Recipient Reference').fill('Books');
    await press(page, 'Next');
    // The step-up interrupts Next and returns to the filled form, so the validation is sent only
    // by the Next that follows.
    await stepUp(page);
    await expect(page.getByLabel('Recipient Reference')).toHaveValue('Books');
    expect(await bodySentTo(page, VALIDATE, () => press(page, 'Next'))).toEqual({
      amount: 75,
      isOwnTransfer: false,
      toAccNo: '100200300400601',
      recipientReference: 'Books',
    });

    await test.step('a Proceed that fails leads back to the form, for a new reference', async () => {
      // A function, because the reference is read twice and must come from the screen of that
      // moment.
      const reference = () => page.getByText(/^KX[\dA-F]{8}$/).textContent();
      const first = await reference();
      await choose(page, 'Please select Bank', 'Bank Seri');
      // An answer without content counts as a failure here. It is given once, to Proceed, so the
      // Next that follows is validated normally and brings a new reference, for which the bank has
      // to be chosen again.
      await page.route(`**${VALIDATE}`, (route) => route.fulfill({ json: {} }), { times: 1 });
      await press(page, 'Proceed');
      await press(page, 'OK');
      await expect(page.getByLabel('Recipient Reference')).toHaveValue('Books');
      await press(page, 'Next');
      expect(await reference()).not.toBe(first);
      await choose(page, 'Please select Bank', 'Bank Seri');
      await press(page, 'Proceed');
      await expect(page.getByRole('heading', { name: 'Bank Seri' })).toBeVisible();
    });
  });
});
