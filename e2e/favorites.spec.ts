import type { Page } from '@playwright/test';
import { enterSalmah } from './support/entry-steps.ts';
import { loseReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  choose,
  enterTac,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  openAddress,
  openFromMenu,
  outcome,
  press,
  stepUp,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const SALMAH = '100200300400901';
/**
 * Next and Submit both send here: Next the bare entry, Submit the result together with the TAC.
 */
const INTRABANK = '/favourite-maint/intrabank';

test('a favourite is added and paid, another is deleted', async ({ page, standIn }) => {
  const main = page.getByRole('main');
  const nicknames = main.getByRole('heading', { level: 3 });
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'Pindahan');
  await page.getByText('(info)').last().click();
  await expect(page.getByRole('dialog')).toContainText('Pindahan Berulang (bulanan)');
  await checkScreen(page, 'info');
  await page.keyboard.press('Escape');
  await checkScreen(page, 'way in');
  expect(
    await bodySentTo(page, '/favourite-maint/list', () => page.getByText('Kegemaran Saya').click()),
  ).toEqual({ page: null, pageSize: null });

  await test.step('a list that got lost is asked for again', async () => {
    // Only one request is aborted, so the list that loadAgain asks for gets through.
    await page.route('**/favourite-maint/list', (route) => route.abort(), { times: 1 });
    await openFromMenu(page, 'Pindahan');
    await page.getByText('Kegemaran Saya').click();
    await press(page, 'OK');
    await loadAgain(page);
    await expect(nicknames).toHaveText(['Rosnah', 'Farid']);
  });

  await test.step('it takes the right TAC', async () => {
    await press(page, 'Tambah ke Kegemaran');
    await choose(page, 'Jenis Transaksi', 'Pindahan Simpanan KX');
    await page.getByLabel('No. Akaun Penerima').fill(SALMAH);
    // Spaces and the exclamation mark are dropped before sending: 'Mak Cik Salmah!' goes out as
    // 'MakCikSalmah', and the list later shows it that way.
    await page.getByLabel('Nama Ringkas').fill('Mak Cik Salmah!');
    await checkScreen(page, 'entry');
    expect(await bodySentTo(page, INTRABANK, () => press(page, 'Berikutnya'))).toEqual({
      holderAccNo: SALMAH,
      accNickName: 'MakCikSalmah',
      favType: 'INTRABANK',
    });
    // The same account and name must go out with the request for a TAC and again with the TAC
    // itself, so both expectations share this object.
    const payee = { toAccountNo: SALMAH, toAccountName: 'Salmah binti Haji Yaakob' };
    expect(await bodySentTo(page, '/request-tac', () => press(page, 'Mohon TAC'))).toEqual({
      otpType: 'SMS',
      otpInfo: [{ trxType: 'ADD_FAVOURITE', ...payee }],
    });
    // A wrong TAC comes first. After its message is closed the confirmation must still be there
    // and take the right one, without a new request for a TAC.
    await page.getByRole('textbox', { name: 'TAC' }).fill('111111');
    await checkScreen(page, 'confirmation');
    await press(page, 'Hantar');
    await press(page, 'OK');
    await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
    expect(await bodySentTo(page, INTRABANK, () => press(page, 'Hantar'))).toMatchObject({
      result: { holderAccNo: SALMAH },
      authContext: { authType: { otp: '123456', ...payee }, trxType: 'ADD_FAVOURITE' },
    });
    await expect(main).toContainText(/berjaya didaftarkan.*Salmah binti Haji Yaakob/);
    await checkScreen(page, 'added');
    await press(page, 'OK');
    await expect(nicknames).toHaveText(['Rosnah', 'Farid', 'MakCikSalmah']);
    await checkScreen(page, 'list');
  });

  await test.step('a double tap deletes one', async () => {
    // Once Rosnah is gone the next row may move up under the pointer, and the second tap must not
    // delete Farid as well. The focus then goes to the first remaining name, and the news is
    // announced once, not twice.
    await page.getByRole('button', { name: 'Padam Rosnah' }).dblclick({ delay: 100 });
    await expect(nicknames).toHaveText(['Farid', 'MakCikSalmah']);
    await expect(nicknames.first()).toBeFocused();
    await expect(page.getByRole('status').filter({ hasText: 'Rosnah tiada lagi' })).toHaveCount(1);
  });

  await test.step('one whose deletion got no answer is gone too', async () => {
    // Without a reply the app can't know whether Farid was deleted; after OK the list must
    // nevertheless show how things stand.
    await loseReply(page, '**/intrabank/delete');
    await press(page, 'Padam Farid');
    await press(page, 'OK');
    await expect(nicknames).toHaveText(['MakCikSalmah']);
  });

  await test.step('the transfer opens with her, and needs no TAC', async () => {
    await press(page, 'Tindakan untuk MakCikSalmah');
    await press(page, 'Pindahan Simpanan KX');
    await expect(page.getByLabel('Akaun Kredit')).toContainText(SALMAH);
    await page.getByLabel('Amaun').fill('200');
    await page.getByLabel('Rujukan Penerima').fill('Duit raya');
    await press(page, 'Berikutnya');
    await press(page, 'Hantar');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    const { aminah, salmah } = (await standIn.facts()).depositors;
    // Two favourites at the start, one added and two deleted leave one, which also proves that the
    // deletion without an answer was carried out. The balance includes the 200 just paid.
    expect([aminah.favourites.length, salmah.accounts[0].balance]).toEqual([1, 78200]);
  });
});

/**
 * Stops right before Submit, with the TAC entered, as testUnansweredSubmit presses Submit through
 * its own option.
 */
async function fillIn(page: Page): Promise<void> {
  await enterSalmah(page);
  await enterTac(page);
}

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('a new favourite outlives the step-up and Back', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await enterSalmah(page);
    await stepUp(page);
    // The step-up comes between the entry and its confirmation and leads back to the form, so Next
    // has to be pressed again.
    await expect(page.getByLabel('Transaction Type')).toContainText('KX Fund Transfer');
    await press(page, 'Next');
    await press(page, 'Back');
    await expect(page.getByLabel('Nickname')).toHaveValue('Salmah');
    await press(page, 'Next');
    await enterTac(page);
    await press(page, 'Submit');
    await expect(page.getByRole('main')).toContainText(/successful registered.*Yaakob.*Salmah/);
  });
});

// A favourite is confirmed by a TAC that goes out as SMS, so the list may be seen but nothing can
// be added to it.
test('without a mobile number no favourite is added', async ({ page }) => {
  await logInInEnglish(page, yusof);
  await press(page, 'OK');
  await openAddress(page, '/secure/favorites');
  await expect(page.getByRole('dialog')).toContainText('mobile number must be updated');
  await press(page, 'OK');
  await expect(page.getByText('No favourite account')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Add to Favourite' })).toBeDisabled();
});

testUnansweredSubmit({
  name: 'a new favourite',
  operation: `PUT ${INTRABANK}`,
  hasEmptyReply: true,
  fillIn,
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('Salmah binti Haji Yaakob'),
  // Three are the two favourites that exist from the start and the new one.
  isCarriedOut: ({ depositors }) => depositors.aminah.favourites.length === 3,
});
