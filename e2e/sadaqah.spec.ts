import { enterSadaqah } from './support/entry-steps.ts';
import { followPayment } from './support/history-steps.ts';
import {
  BOUND_PHONE,
  EMPTIED,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  enterTac,
  expectPopup,
  fileBehind,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  openFromMenu,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('a sadaqah with a TAC and a receipt', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  const amount = page.getByLabel('Amaun');
  const from = page.getByLabel('Daripada Akaun');
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'Sadaqah');

  await test.step('the amount lies between ten sen and the balance of the chosen account', async () => {
    await choose(page, 'Daripada Akaun', '100200300400502');
    await amount.fill('0.05');
    await expect(main).toContainText('tidak boleh kurang daripada RM0.10');
    // Far above the 850.50 of this account, yet within the 1,234,567.89 of the one chosen further
    // down. The same amount is thus refused and then accepted, which shows that a change of
    // account checks it again.
    await amount.fill('123456.7');
    await choose(page, 'Pilih Sadaqah', 'Dana Pendidikan');
    await expect(main).toContainText('Jumlah tidak boleh melebihi MYR 850.50');
    await expect(page.getByRole('button', { name: 'Berikutnya' })).toBeDisabled();
    await checkScreen(page, 'entry');
    await choose(page, 'Daripada Akaun', '100200300400501');
    await expect(page.getByRole('button', { name: 'Berikutnya' })).toBeEnabled();
  });

  await test.step('Back keeps the donation', async () => {
    await press(page, 'Berikutnya');
    await expect(main).toContainText(/Simpanan Haji.*MYR 123,456\.70.*Quorvald.*Dana Pendidikan/);
    await checkScreen(page, 'confirmation');
    await press(page, 'Kembali');
    // The field shows the amount without the grouping of the confirmation, but with both decimals:
    // 123456.7 has become 123456.70.
    await expect(amount).toHaveValue('123456.70');
    await press(page, 'Berikutnya');
  });

  await test.step('also where the lists get lost, and what is typed meanwhile stays', async () => {
    const fail = { status: 400, json: { error: 'E1' } };
    // Only the first request fails, so loading again gets the real lists.
    await page.route('**/sadaqah/init', (route) => route.fulfill(fail), { times: 1 });
    await press(page, 'Kembali');
    await expectPopup(page, 'E1');
    await expect(amount).toHaveValue('123456.70');
    // Typed while the lists are missing. Their arrival must not bring back the amount kept from
    // before, which is why a different one is entered.
    await amount.fill('50');
    await loadAgain(page);
    await expect(page.getByRole('button', { name: 'Berikutnya' })).toBeEnabled();
    await expect(amount).toHaveValue('50.00');
    await amount.fill('123456.7');
    await press(page, 'Berikutnya');
  });

  await test.step('money that has arrived meanwhile can be given, from the account chosen before', async () => {
    const [first, second] = aminah.accounts;
    // Only the second account gets more, from 850.50 to 900. The first stays as it was, because
    // the sums further down start from its balance.
    const accounts = [first, { ...second, balance: 900 }];
    await press(page, 'Kembali');
    await choose(page, 'Daripada Akaun', second.number);
    // Exactly the old balance, so the upper limit itself is allowed. The 900 further down tests
    // the same edge with the new one.
    await amount.fill('850.50');
    await press(page, 'Berikutnya');
    await standIn.change({ depositors: { aminah: { accounts } } });
    await press(page, 'Kembali');
    await expect(from).toContainText(/100200300400502.*MYR 900\.00/);
    await amount.fill('900');
    await press(page, 'Berikutnya');
    await expect(main).toContainText('MYR 900.00');
    await press(page, 'Kembali');
    // Back to the first account and the large amount, on which the body, the receipt and the
    // history below depend.
    await choose(page, 'Daripada Akaun', first.number);
    await amount.fill('123456.7');
    await press(page, 'Berikutnya');
  });

  await test.step('a wrong TAC moves nothing, a double tap with the right one gives once', async () => {
    await press(page, 'Mohon TAC');
    await page.getByRole('textbox', { name: 'TAC' }).fill('111111');
    await press(page, 'Hantar');
    await expect(page.getByRole('dialog')).toContainText('TAC tidak sah');
    await press(page, 'OK');
    await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
    // Stands for values that differ from run to run or do not matter here, as long as they are
    // strings.
    const some = expect.any(String);
    // Pressed twice, but the money may go once. The balance below proves it: 1,234,567.89 less
    // 123,456.70 is 1,111,111.19, while a second donation would leave 987,654.49. The body is
    // compared whole, so an additional field fails too, except within the account, where just the
    // number and balance are looked at.
    expect(
      await bodySentTo(page, '/sadaqah/confirm', () =>
        page.getByRole('button', { name: 'Hantar' }).dblclick(),
      ),
    ).toEqual({
      result: {
        sadaqahInfo: {
          fromAccount: expect.objectContaining({ accNo: '100200300400501', accBal: 1234567.89 }),
          sadaqahType: { id: 'SQ3', name: some },
          amount: 123456.7,
        },
        currentBalance: { currencyCode: 'MYR' },
        userTransactionHistory: {},
      },
      authContext: {
        authType: {
          otp: '123456',
          handleId: some,
          transactionTimestamp: some,
          fromAccountNo: '100200300400501',
          toAccountNo: null,
          toAccountName: null,
          amount: 123456.7,
        },
        trxType: 'SADAQAH',
      },
      activeTokenList: { trxType: 'SADAQAH', activeTokenTypes: ['SMS'] },
      trxToken: some,
      trxTimestamp: some,
    });
    await expect(main).toContainText(/Sadaqah Berjaya.*KX-i.*Baki Semasa \(RM\)\s*1,111,111\.19/);
    await checkScreen(page, 'outcome');
    expect(await fileBehind(page, 'Muat Turun')).toBe('receipt.pdf');
  });

  await test.step('the next one begins empty, and Clear brings the first account back', async () => {
    await openFromMenu(page, 'Sadaqah');
    // The form has to ask for the balance again. A kept one would still show the sum from before
    // the donation.
    await expect(from).toContainText('MYR 1,111,111.19');
    await expect(amount).toHaveValue('');
    await choose(page, 'Daripada Akaun', '100200300400502');
    await amount.fill('5');
    await press(page, 'Padam');
    await expect(from).toContainText('100200300400501');
    await expect(amount).toHaveValue('');
  });

  await test.step('one that fails says why, and has no receipt', async () => {
    await choose(page, 'Pilih Sadaqah', 'Jamuan');
    await amount.fill('20');
    await press(page, 'Berikutnya');
    await enterTac(page);
    // The money goes only after the form has accepted the 20 and the TAC is in. Taken away
    // earlier, the form itself would stop the entry and the refusal at submission would never be
    // seen.
    await standIn.change(EMPTIED);
    await press(page, 'Hantar');
    await expect(main).toContainText(/Sadaqah Tidak Berjaya.*E51 - Baki tidak mencukupi/);
    await expect(main).not.toContainText(/Baki Semasa|Muat Turun/);
    await checkScreen(page, 'failure');
  });

  // Looks for the donation that succeeded, not for the failed one of 20.
  await followPayment(page, {
    account: '100200300400501',
    amount: 'MYR 123,456.70',
    details: /QuorvaldDana Pendidikan.*SadaqahTarikh Transaksi/,
    summary: /Sadaqah\s*Dana Pendidikan/,
  });
});

test('a donation that was given up does not come back', async ({ page }) => {
  await logInInEnglish(page);
  await enterSadaqah(page);
  // The form comes back without its lists, and she leaves it in that state. What was kept for the
  // return must be dropped then too.
  await page.route('**/sadaqah/init', (route) => route.abort(), { times: 1 });
  await press(page, 'Back');
  await press(page, 'OK');
  await openFromMenu(page, 'Account Overview');
  await openFromMenu(page, 'Sadaqah');
  // The account appears only when the lists are there, so the empty amount is not checked on a
  // half-loaded form.
  await expect(page.getByLabel('From Account')).toContainText('100200300400501');
  await expect(page.getByLabel('Amount')).toHaveValue('');
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('a sadaqah outlives a step-up login', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await enterSadaqah(page);
    // The login interrupts the confirmation and leads back to the form, which must still hold the
    // amount for Next to work.
    await stepUp(page);
    await expect(page.getByLabel('Amount')).toHaveValue('75.50');
    await press(page, 'Next');
    await expect(page.getByText('MYR 75.50')).toBeVisible();
  });
});

testUnansweredSubmit({
  name: 'a sadaqah',
  operation: 'PUT /sadaqah/confirm',
  movesMoney: true,
  // Ends with the TAC entered, so that submit is left with the one press that sends the order.
  fillIn: async (page) => {
    await enterSadaqah(page);
    await enterTac(page);
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('MYR 75.50'),
  // One donation of 75.50 taken from 1,234,567.89 leaves 1,234,492.39. A second would give
  // 1,234,416.89, so this is also false if the money went twice.
  isCarriedOut: ({ depositors }) => depositors.aminah.accounts[0].balance === 1234492.39,
});
