import type { Facts } from '../stand-in/world.ts';
import {
  TELEGRAPHIC_TRANSFER,
  enterTelegraphicTransfer,
  fillTermedForm,
} from './support/entry-steps.ts';
import { openPayment } from './support/fpx-steps.ts';
import { followPayment } from './support/history-steps.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  enterTac,
  fileBehind,
  logIn,
  logInByFinger,
  logInInEnglish,
  openFromMenu,
  outcome,
  press,
  stepUp,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('a telegraphic transfer with its receipt', async ({ page }) => {
  const main = page.getByRole('main');
  const number = page.getByRole('textbox', { name: 'Akaun Bank Penerima' });
  const amount = page.getByLabel('Amaun');
  await page.goto('/');
  await logIn(page);

  await test.step('the terms come first', async () => {
    await openPayment(page, 'Permohonan Pindahan eTelegrafik');
    // Refusing the terms leads back to the welcome page, so the payment has to be opened a second
    // time to go on.
    await press(page, 'Tidak Setuju');
    await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
    await openPayment(page, 'Permohonan Pindahan eTelegrafik');
    await press(page, 'Setuju');
  });

  await test.step('Clear and the kind of account begin the entries anew', async () => {
    await press(page, 'Padam');
    await expect(page.getByLabel('Daripada Akaun')).toContainText('100200300400501');
    // Exact, because 'Tidak Berdaftar' contains the same word and would match too.
    await page.getByLabel('Berdaftar', { exact: true }).check();
    await choose(page, 'Akaun Bank Penerima', 'Bank Amanah');
    await amount.fill('10');
    await checkScreen(page, 'registered');
    await page.getByLabel('Tidak Berdaftar').check();
    // Changing the kind of account must drop the 10 entered for the other kind.
    await expect(amount).toHaveValue('');
  });

  await test.step('the bank and the balance set the limits', async () => {
    await choose(page, 'Daripada Akaun', '100200300400502');
    await choose(page, 'Sila pilih Bank', 'Bank Seri');
    // Eleven digits lie between the two lengths this bank accepts, 10 and 12, so a check for a
    // mere range would let them through.
    await number.fill('12345678901');
    await page.getByLabel('No. MyKad Penerima').fill('880214105566');
    // One sen above the balance of 850.50, the smallest amount that must be refused.
    await amount.fill('850.51');
    await page.getByLabel('Tujuan Pindahan').fill('Yuran ‘Iman’ 2027');
    await expect(main).toContainText(/10 atau 12 nombor digit.*melebihi MYR 850\.50/);
    await checkScreen(page, 'entry');
    await number.fill('123456789012');
    await amount.clear();
    // Typed key by key so that the box can turn down the third decimal: 800.259 ends up as 800.25,
    // as the confirmation below shows. The amount was refused before, so it is emptied first.
    await amount.pressSequentially('800.259');
  });

  await test.step('Back keeps all of it, and asks no terms', async () => {
    await press(page, 'Berikutnya');
    await press(page, 'Kembali');
    // Back must return to the filled form, not to the terms, or these boxes would not be there.
    await expect(number).toHaveValue('123456789012');
    await expect(page.getByLabel('Daripada Akaun')).toContainText('100200300400502');
    await press(page, 'Berikutnya');
    // 800.25 and the charge of 2.00 make 802.25. The curly quotes typed in the purpose have become
    // straight ones.
    await expect(main).toContainText(/MYR 800\.25.*880214\*{6}.*2\.00.*802\.25.*Yuran 'Iman' 227/);
  });

  await test.step('the TAC is for the total', async () => {
    await enterTac(page);
    await checkScreen(page, 'confirmation');
    // A double click, to see that an impatient user still gets a normal outcome and the balance
    // falls by one transfer only.
    const submit = () => page.getByRole('button', { name: 'Hantar' }).dblclick();
    // The amount appears twice with different meanings: 800.25 is what the receiver gets, while
    // authContext carries 802.25, the total that the TAC approves. The comparison is exact, so a
    // new field in the body fails the test.
    expect(await bodySentTo(page, '/tteapp/confirm', submit)).toEqual({
      result: {
        tteAppInfo: {
          fromAccount: expect.objectContaining({ accNo: '100200300400502', accBal: 850.5 }),
          selectedBank: {
            bankCode: 'SERI',
            bankName: 'Bank Seri',
            bankAccountSize: '10,12',
            serviceCharges: 2,
          },
          amount: 800.25,
          receiverBankAcctNo: '123456789012',
          receiverICNo: '880214105566',
          receiverName: 'Aminah binti Abdul Rahman',
          reason: "Yuran 'Iman' 227",
          serviceCharges: 2,
          totalAmount: 802.25,
        },
        currentBalance: { currencyCode: 'MYR' },
        userTransactionHistory: {},
      },
      authContext: {
        authType: expect.objectContaining({
          fromAccountNo: '100200300400502',
          toAccountNo: '123456789012',
          toAccountName: 'Bank Seri',
          amount: 802.25,
        }),
        trxType: 'TT_APPLICATION',
      },
      activeTokenList: { trxType: 'TT_APPLICATION', activeTokenTypes: ['SMS'] },
      trxToken: expect.any(String),
      trxTimestamp: expect.any(String),
    });
  });

  await expect(outcome(page)).toHaveText('Diterima untuk diproses ke bank');
  // 850.50 less 802.25 leaves 48.25; a second booking could not leave this.
  await expect(main).toContainText(/Baki Semasa \(RM\)\s*48\.25/);
  await checkScreen(page, 'outcome');
  expect(await fileBehind(page, 'Muat Turun')).toBe('receipt.pdf');
  // The history lists the transfer under 800.25, without the charge; the charge and the total
  // stand in its details.
  await followPayment(page, {
    account: '100200300400502',
    amount: 'MYR 800.25',
    details: /Bank Seri123456789012.*880214\*{6}.*Aminah.*MYR 2\.00.*MYR 802\.25.*Yuran 'Iman'/,
    summary: /123456789012.*Bank Seri/,
  });
});

test('who cannot send one reads why before a TAC is asked for', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  const next = page.getByRole('button', { name: 'Next' });
  const [first, second] = aminah.accounts;
  // Both accounts are handed over, and only the second has its holder written with 'bt' instead of
  // 'binti'. The first stays as the one that still works.
  const accounts = [first, { ...second, holder: 'Aminah bt Abdul Rahman' }];
  await standIn.change({ depositors: { aminah: { accounts } } });
  await logInInEnglish(page);

  await test.step('from an account that writes her name otherwise', async () => {
    await fillTermedForm(page, TELEGRAPHIC_TRANSFER);
    await choose(page, 'From Account', second.number);
    await tapGrey(next);
    await expect(main).toContainText(/Aminah bt Abdul Rahman, is not written like .* Aminah binti/);
    await checkScreen(page, 'another holder');
    // Choosing the account with the matching name must lift the block without anything else being
    // filled in again.
    await choose(page, 'From Account', first.number);
    await expect(next).toBeEnabled();
  });

  await test.step('to a registered number that the bank cannot have, or without a MyKad number', async () => {
    await page.route('**/tteapp/init', async (route) => {
      const init = (await (await route.fetch()).json()) as { registeredBankList: object[] };
      const registeredBankList = init.registeredBankList.map((bank) => ({
        ...bank,
        bankAccountSize: '12,14',
      }));
      await route.fulfill({ json: { ...init, registeredBankList, idNo: 'T1234567' } });
    });
    // Leaves the form, so that opening it again asks for init anew and meets the route set above.
    await openFromMenu(page, 'Account Overview');
    await fillTermedForm(page, TELEGRAPHIC_TRANSFER);
    await tapGrey(next);
    // The s flag lets the dot cross line breaks, as the two reasons may stand on separate lines.
    await expect(main).toContainText(/must be 12 or 14 digits long.*no MyKad No\. of 12 digits/s);
    await checkScreen(page, 'no number');
  });
});

test('the charge is the one that the server has added to the total', async ({ page }) => {
  const main = page.getByRole('main');
  const charged = /Service Charge \(MYR\)\s*5\.00\s*Total Amount \(MYR\)\s*305\.00/;
  // 300 plus a charge of 5. The form itself reckons with 2, so 305 can only come from the reply.
  const validated = { serviceCharges: 5, totalAmount: 305 };
  await logInInEnglish(page);
  // Puts the new charge into the server's reply in both places where it occurs: the total and the
  // chosen bank.
  await page.route('**/tteapp/activetokenlist', async (route) => {
    const reply = (await (await route.fetch()).json()) as { result: { selectedBank: object } };
    const { selectedBank } = reply.result;
    const { serviceCharges, totalAmount } = validated;
    const result = {
      ...reply.result,
      totalAmount,
      selectedBank: { ...selectedBank, serviceCharges },
    };
    await route.fulfill({ json: { ...reply, result } });
  });
  await page.route('**/tteapp/confirm', (route) => {
    const { requestBody } = route.request().postDataJSON() as { requestBody: { result: object } };
    const userTransactionHistory = { status: 'S' };
    return route.fulfill({ json: { result: { ...requestBody.result, userTransactionHistory } } });
  });
  await enterTelegraphicTransfer(page);
  await expect(main).toContainText(charged);
  await enterTac(page);
  // The charge and the total sent are those of the reply, while the bank inside keeps the 2 it had
  // when it was chosen.
  expect(await bodySentTo(page, '/tteapp/confirm', () => press(page, 'Submit'))).toMatchObject({
    result: { tteAppInfo: { ...validated, selectedBank: { serviceCharges: 2 } } },
  });
  await expect(outcome(page)).toBeVisible();
  await expect(main).toContainText(charged);
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('an application outlives the step-up', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await enterTelegraphicTransfer(page);
    // Comes between the filled form and Next. The account must still be chosen afterwards, and
    // Next must go on without new entries.
    await stepUp(page);
    await expect(page.getByLabel('From Account')).toContainText('100200300400501');
    await press(page, 'Next');
    await expect(page.getByRole('main')).toContainText(/Simpanan Haji.*5140123456.*302\.00/);
  });
});

/**
 * The first account, which the form uses when no other is chosen.
 */
const balanceOf = ({ depositors }: Facts) => depositors.aminah.accounts[0].balance;

testUnansweredSubmit({
  name: 'a telegraphic transfer',
  operation: 'PUT /tteapp/confirm',
  movesMoney: true,
  fillIn: async (page) => {
    await enterTelegraphicTransfer(page);
    await enterTac(page);
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('MYR 300.00'),
  // The balance must have fallen by 302, the 300 sent and the charge of 2. Rounding takes away the
  // tiny remainders that subtracting decimals can leave.
  isCarriedOut: (now, before) => Math.round(balanceOf(before) - balanceOf(now)) === 302,
});
