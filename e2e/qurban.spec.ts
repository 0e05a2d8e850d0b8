/*
 * These tests order a qurban and check the names, the amounts, the bodies sent and the balance
 * left. The long first test goes from the terms to the payment history, and its steps depend on
 * each other: the form, the account and the server data changed through standIn carry over from
 * one to the next. The others cover a depositor without a mobile number, a step-up login in the
 * middle of an order, and a submit that gets no answer.
 */
import { enterQurban } from './support/entry-steps.ts';
import { followPayment } from './support/history-steps.ts';
import {
  BOUND_PHONE,
  EMPTIED,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  expectPopup,
  fileBehind,
  logIn,
  logInByFinger,
  openFromMenu,
  openInEnglish,
  press,
  stepUp,
  tapGrey,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const SEVEN = ['Ali', 'Aminah', 'Farid', 'Hafiz', 'Iman', 'Rosnah', 'Yusof'];
const LONG_NAME = 'Muhammad Farid Zulkarnain bin Tengku Abdul Kadir Jailani Al-Haj';

test('a qurban in two names', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  // This matches every text box in the main area, so its count is the number of names the chosen
  // type asks for.
  const names = main.getByRole('textbox');
  const chooseType = (type: string) => choose(page, /^Jenis Qurban/, type);
  await page.goto('/');
  await logIn(page);

  await test.step('only who agrees to the terms stays', async () => {
    await openFromMenu(page, 'Qurban 1448H');
    await press(page, 'Tidak Setuju');
    await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
    await openFromMenu(page, 'Qurban 1448H');
    await press(page, 'Setuju');
    await expect(main).toContainText(/dari \d\d\/\d\d\/\d{4} hingga .* Haji 1448H\/2027M/);
  });

  await test.step('the type says how many names there are', async () => {
    await chooseType('Seekor lembu');
    await expect(names).toHaveCount(7);
    // The curly apostrophe becomes a straight one, while & and # are dropped. The blanks on both
    // sides of & remain, which is why two stand before Ali.
    await names.first().fill('Nur’ain & Ali#');
    await chooseType('Seekor lembu');
    await expect(names.first()).toHaveValue("Nur'ain  Ali");
    await checkScreen(page, 'seven names');
    // Padam clears the account along with the type and the quantity, so both account and type are
    // chosen anew before the seven names go in.
    await main.getByText('Padam').click();
    await expect(main).not.toContainText(/Kuantiti|100200300400501/);
    await choose(page, 'Daripada Akaun', '100200300400501');
    await chooseType('Seekor lembu');
    for (const [index, name] of SEVEN.entries()) await names.nth(index).fill(name);
  });

  await test.step('Back asks no terms, and each type keeps its names', async () => {
    const expectSeven = () =>
      expect
        .poll(() => names.evaluateAll((boxes: HTMLInputElement[]) => boxes.map((box) => box.value)))
        .toEqual(SEVEN);
    await press(page, 'Berikutnya');
    // Seven shares of MYR 812.50 make 5,687.50.
    await expect(main).toContainText('MYR 5,687.50');
    const [first, ...others] = aminah.accounts;
    // One ringgit is added behind the app's back. Going back must show 1,234,568.89 instead of
    // 1,234,567.89, which proves that the accounts are loaded again. The change is undone right
    // after, because the balances checked later start from the original amount.
    const accounts = [{ ...first, balance: first.balance + 1 }, ...others];
    await standIn.change({ depositors: { aminah: { accounts } } });
    await press(page, 'Kembali');
    await expect(page.getByLabel('Daripada Akaun')).toContainText('MYR 1,234,568.89');
    await standIn.change({ depositors: { aminah: { accounts: aminah.accounts } } });
    await chooseType('Seekor lembu');
    await expectSeven();
    await chooseType('Qibas');
    // Qibas shows no name box until a quantity is chosen. Switching to it and back must not cost
    // the seven names already typed.
    await expect(names).toHaveCount(0);
    await chooseType('Seekor lembu');
    await expectSeven();
    await chooseType('Qibas');
    await choose(page, 'Kuantiti', '2');
    await page.getByLabel('Nama 1').fill('Abdul Rahman');
    await page.getByLabel('Nama 2').fill(LONG_NAME);
    await checkScreen(page, 'entry');
    // toEqual allows no further fields at the top level, while objectContaining checks only the
    // named ones inside the account and the type. The names must be just the two of Qibas, without
    // the seven kept for the other type.
    expect(await bodySentTo(page, '/transaction/qurban', () => press(page, 'Berikutnya'))).toEqual({
      fromAccount: expect.objectContaining({ accNo: '100200300400501' }),
      qurbanType: expect.objectContaining({ id: 'Q1', priceSAR: 720 }),
      quantity: 2,
      qurbanTrxNames: [{ name: 'Abdul Rahman' }, { name: LONG_NAME }],
      hajjSeason: '1448H / 2027M',
      hijriYear: '1448',
      masihiYear: '2027',
    });
  });

  await test.step('with the akad it is ordered, once', async () => {
    const submit = page.getByRole('button', { name: 'Hantar' });
    await expect(main).toContainText(/Simpanan Haji.*MYR 1,800\.00.*Qurban \(Qibas\)/);
    await expect(submit).toBeDisabled();
    await checkScreen(page, 'validation');
    await page.getByLabel('Saya mewakilkan Quorvald').check();
    // The double click tries to order twice. Two animals at SAR 720 and a rate of 1.25 cost MYR
    // 1,800, so one order leaves 1,234,567.89 - 1,800.00 = 1,232,767.89, the balance expected
    // below. A second order would leave 1,230,967.89.
    expect(await bodySentTo(page, '/qurban/confirm', () => submit.dblclick())).toEqual({
      qurbanInfo: expect.objectContaining({ totalAmountRM: 1800, exchangeRate: 1.25 }),
      currentBalance: { currencyCode: 'MYR' },
      userTransactionHistory: {},
    });
    await expect(main).toContainText(/Qurban 1448H.*Berjaya.*KX-i.*1,232,767\.89.*Jailani/);
    await checkScreen(page, 'outcome');
    expect(await fileBehind(page, 'Muat Turun')).toBe('receipt.pdf');
  });

  await test.step('one that fails says why, and has no receipt', async () => {
    await openFromMenu(page, 'Qurban 1448H');
    await press(page, 'Setuju');
    await chooseType('Satu bahagian');
    // A fill on a locator needs exactly one match, so this also proves that one share asks for a
    // single name.
    await names.fill('Ali');
    await press(page, 'Berikutnya');
    await page.getByRole('checkbox').check();
    // The money goes only after the order has passed validation, so the refusal comes from the
    // confirmation and lands on the outcome page.
    await standIn.change(EMPTIED);
    await press(page, 'Hantar');
    await expect(main).toContainText('E51 - Baki tidak mencukupi');
    await expect(main).not.toContainText(/Baki Semasa|Muat Turun/);
    await checkScreen(page, 'failure');
  });

  await followPayment(page, {
    account: '100200300400501',
    amount: 'MYR 1,800.00',
    details: /QuorvaldQurban \(Qibas\).*1448H \/ 2027MKuantiti2.*Abdul Rahman.*Jailani/,
    summary: /Jenis Qurban\s*Qibas/,
  });
});

test('without a mobile number nothing can be ordered, given or distributed', async ({ page }) => {
  const calls: string[] = [];
  await openInEnglish(page);
  await logIn(page, yusof);
  await press(page, 'OK');
  await expect(page.getByText('Welcome, Yusof!')).toBeVisible();
  // Listening starts after the login, so the list holds only what the three menu entries cause.
  page.on('request', (request) => calls.push(request.url()));
  for (const entry of ['Qurban 1448H', 'Sadaqah', 'Distribution of Salary Deduction']) {
    await openFromMenu(page, entry);
    await expect(page.getByRole('dialog')).toContainText('mobile number must be updated');
    // The wait is set up together with the press, because a response that came before the wait
    // began would be missed. It also keeps the button check below from passing merely because the
    // page has not loaded yet.
    await Promise.all([page.waitForResponse(/downtime/), press(page, 'OK')]);
    await expect(
      page.getByRole('button', { name: /Next|Add Applicant/, disabled: false }),
    ).toHaveCount(0);
  }
  await checkScreen(page, 'no mobile number');
  expect(calls.filter((call) => call.includes('/v1/transaction/'))).toEqual([]);
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('an order outlives a step-up login', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await enterQurban(page);
    await stepUp(page);
    await expect(page.getByLabel('Name 1')).toHaveValue('Abdul Rahman');

    await test.step('a type without an akad cannot be submitted, and a tap tells why', async () => {
      // The real reply is fetched and passed on with its type replaced by one that has only a
      // name, so the validation page gets an order without an akad.
      await page.route('**/transaction/qurban', async (route) => {
        const order = (await (await route.fetch()).json()) as object;
        await route.fulfill({ json: { ...order, qurbanType: { name: 'Camel' } } });
      });
      await press(page, 'Next');
      const submit = page.getByRole('button', { name: 'Submit' });
      await expect(submit).toBeDisabled();
      await tapGrey(submit);
      await expectPopup(page, 'its akad is missing');
    });
  });
});

testUnansweredSubmit({
  name: 'a qurban',
  operation: 'PUT /qurban/confirm',
  movesMoney: true,
  fillIn: async (page) => {
    await enterQurban(page);
    await page.getByRole('checkbox').check();
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('MYR 812.50'),
  // One share costs MYR 812.50, and 1,234,567.89 - 812.50 = 1,233,755.39. Any other balance, such
  // as that after a second debit, does not count as carried out.
  isCarriedOut: ({ depositors }) => depositors.aminah.accounts[0].balance === 1233755.39,
});
