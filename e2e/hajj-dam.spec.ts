/*
 * Pays for dam through the browser and follows the money: a payment for a third party from the
 * form over the akad to the balance, the account list and the history, a payment for oneself that
 * fails for want of funds, and a submit left without an answer. The first test carries one page
 * through its steps, so the amounts expected later depend on the single payment made before.
 * Entries are expected to outlive a lost connection, Back and a step-up login, but not a finished
 * payment.
 */
import { enterOwnDam, openHajj } from './support/hajj-steps.ts';
import { followPayment } from './support/history-steps.ts';
import {
  BOUND_PHONE,
  EMPTIED,
  checkScreen,
  choose,
  fileBehind,
  loadAgain,
  logInByFinger,
  logInInMalay,
  openFromMenu,
  outcome,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('dam is paid for somebody else and found in the balance', async ({ page }) => {
  test.slow();
  const main = page.getByRole('main');
  const name = page.getByRole('textbox', { name: 'Nama' });
  await logInInMalay(page);
  await openHajj(page, 'Pembayaran Dam');
  await press(page, 'Setuju');

  await test.step('"Own" is without the third party, who comes back with his choice', async () => {
    await expect(main).toContainText(/Musim Haji 1448H\/2027M.*100200300400501/);
    await page.getByLabel('Pihak Ketiga').check();
    await name.fill('Somebody');
    await page.getByLabel('Sendiri').check();
    await expect(name).toBeHidden();
    await page.getByLabel('Pihak Ketiga').check();
    // "Own" hides the name without discarding it. What comes back is in capitals, because the
    // entry is converted: "Somebody" has become "SOMEBODY".
    await expect(name).toHaveValue('SOMEBODY');
    await name.fill('Hafiz bin Kamaruddin');
    await page.getByLabel('No. MyKad').fill('850709-10-5521');
    await choose(page, 'Jenis Dam Sila', 'Larangan Ihram');
    await checkScreen(page, 'dam');
    await press(page, 'Berikutnya');
  });

  await test.step('without an akad there is only Back, which keeps the entries', async () => {
    await expect(main).toContainText('tidak boleh dibayar untuk pihak ketiga');
    await expect(page.getByRole('button', { name: 'Hantar' })).toBeDisabled();
    // Without a network the dam types don't come either, and what is typed meanwhile holds.
    await page.route('**/hajj/dam', (route) => route.abort(), { times: 1 });
    await press(page, 'Kembali');
    await press(page, 'OK');
    await expect(name).toHaveValue('HAFIZ BIN KAMARUDDIN');
    await name.fill('Siti binti Kamaruddin');
    // The wait for the reply is set up before the reload is pressed; afterwards the reply could
    // already have passed. It must have arrived before going on, since the point is that it does
    // not overwrite the name typed meanwhile.
    await Promise.all([page.waitForResponse('**/hajj/dam'), loadAgain(page)]);
    // The list's label now includes the earlier choice, "Larangan", where it first had "Sila", so
    // finding it at all shows that the choice was kept.
    await choose(page, 'Jenis Dam Dam Larangan', 'Qiran');
    await press(page, 'Berikutnya');
    await expect(main).toContainText('SITI BINTI KAMARUDDIN');
  });

  await test.step('the akad, and one payment however often the button is pressed', async () => {
    await expect(main).toContainText(/MYR 938\.00.*Quorvald.*850709\*{6}/);
    await expect(page.getByRole('button', { name: 'Hantar' })).toBeDisabled();
    await page.getByLabel('bagi penama di atas').check();
    await checkScreen(page, 'akad');
    await page.getByRole('button', { name: 'Hantar' }).dblclick();
    await expect(outcome(page)).toHaveText('Transaksi Berjaya');
    // The balance was 1,234,567.89, and 1,234,567.89 - 938.00 = 1,233,629.89. Had the double click
    // paid twice, 1,232,691.89 would be left.
    await expect(main).toContainText('1,233,629.89');
    await checkScreen(page, 'dam paid');
    expect(await fileBehind(page, 'Muat Turun')).toBe('HajjDam.pdf');
  });

  await test.step('the next payment begins anew, and the accounts show what is left', async () => {
    await openHajj(page, 'Pembayaran Dam');
    await press(page, 'Setuju');
    await expect(page.getByLabel('Pihak Ketiga')).not.toBeChecked();
    await openFromMenu(page, 'Ringkasan Akaun');
    await expect(page.getByText('MYR 1,233,629.89').first()).toBeVisible();
  });

  await followPayment(page, {
    account: '100200300400501',
    amount: 'MYR 938.00',
    details: /QuorvaldDam Qiran.*Musim Haji1448H \/ 2027M/,
    summary: /Jenis Dam\s*Dam Qiran/,
  });
});

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('a step-up login keeps the entries; a failed payment says why', async ({
    page,
    standIn,
  }) => {
    const main = page.getByRole('main');
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await enterOwnDam(page);
    await stepUp(page);
    await expect(page.getByLabel('Own')).toBeChecked();
    await press(page, 'Next');
    await page.getByLabel('I appoint Quorvald').check();
    // The account is emptied at the last moment, after the akad, so that the refusal comes from
    // the submit and not from an earlier step.
    await standIn.change(EMPTIED);
    await press(page, 'Submit');
    await expect(outcome(page)).toHaveText('Failed Transaction');
    await expect(main).toContainText('E51 - Insufficient balance.');
    await expect(main).not.toContainText(/Download|Current Balance|MyKad/);
    await checkScreen(page, 'dam failed');
  });
});

testUnansweredSubmit({
  name: 'the dam payment',
  operation: 'PUT /dam/ack',
  movesMoney: true,
  async fillIn(page) {
    await enterOwnDam(page);
    await page.getByLabel('I appoint Quorvald').check();
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('MYR 900.00'),
  // The amount of 900.00 taken once from 1,234,567.89 leaves 1,233,667.89; a payment that was
  // repeated would not match.
  isCarriedOut: ({ depositors }) => depositors.aminah.accounts[0].balance === 1233667.89,
});
