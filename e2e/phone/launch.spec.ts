import type { Page } from '@playwright/test';
import { leaveFor, live } from '../support/aside.ts';
import { decide, preparePayment } from '../support/fpx-steps.ts';
import {
  aminah,
  checkScreen,
  expectPopup,
  leaveSummary,
  logIn,
  openFromMenu,
  outcome,
  popup,
  press,
} from '../support/steps.ts';
import { expect } from '../support/test.ts';
import { type Phone, failure, test } from './phone.ts';

const userName = (page: Page) => page.getByRole('textbox', { name: 'ID Pengguna' });
const password = (page: Page) => page.getByRole('textbox', { name: 'Kata Laluan' });
const greeting = (page: Page) => page.getByText('Selamat Datang, Aminah!');
const NIGHT = 8 * 60;

async function goToPrayersAndBack(page: Page): Promise<void> {
  await press(page, 'Solat');
  await openFromMenu(page, 'Balik ke Log Masuk');
}

/** From the start of the app to the page of the bank, which opens inside it. */
async function goToBank(page: Page, phone: Phone): Promise<Page> {
  await phone.launch();
  await logIn(page);
  await preparePayment(page, '20');
  const opened = phone.browser.opened();
  await press(page, 'Teruskan');
  return opened;
}

/** How often the app has been started. */
const starts = (phone: Phone): number =>
  phone.network.requests.filter(({ url }) => url === 'https://fund.example').length;

for (const [call, request] of Object.entries({
  'the check of the certificate': /fund\.example$/,
  'the hand-shake': /mbgw\/v1\/init/,
  'the public init': /public\/init/,
}))
  test(`who loses ${call} in a lift closes the app, opens it again and logs in`, async ({
    page,
    phone,
  }) => {
    page.on('dialog', (alert) => void alert.accept());
    phone.network.answerOnce(request, failure('Connection reset'));
    await phone.launch();
    await press(page, 'OK');
    await userName(page).fill('aminah88');
    await userName(page).press('Enter');
    await expect(popup(page)).toContainText('tutup aplikasi dan buka semula');
    await leaveFor(page, 0.1);
    await expect(popup(page)).toBeHidden();
    await logIn(page);
    await expect(greeting(page)).toBeVisible();
    expect(starts(phone)).toBe(2);
  });

test('without a network nothing starts anew; it does by itself once that is back', async ({
  page,
  phone,
  context,
}) => {
  phone.network.answerOnce(/fund\.example$/, failure('Connection reset'));
  page.on('dialog', (alert) => void alert.accept());
  await phone.launch();
  await press(page, 'OK');
  await context.setOffline(true);
  await leaveFor(page, 0.1);
  await goToPrayersAndBack(page);
  await expect(userName(page)).toBeVisible();
  expect(starts(phone)).toBe(1);
  await context.setOffline(false);
  await expect.poll(() => starts(phone)).toBe(2);
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test('a password that was typed does not wait for whoever finds the phone', async ({
  page,
  phone,
}) => {
  await phone.launch();
  phone.network.answerOnce(/oauth\/token/, failure('Connection reset'));
  await logIn(page);
  await press(page, 'OK');
  await leaveFor(page, 1);
  await expect(password(page)).toHaveValue(aminah.password ?? '');
  await leaveFor(page, NIGHT);
  await expect(userName(page)).toHaveValue('');
  await expect(password(page)).toBeHidden();
  await expect.poll(() => starts(phone)).toBe(2);
});

test('the result of a payment, with its receipt, is gone when the login has long ended', async ({
  page,
  phone,
}) => {
  const bank = await goToBank(page, phone);

  await test.step('but nothing starts anew under the open page of the bank', async () => {
    await expect(bank.getByRole('heading', { name: 'Bank Seri' })).toBeVisible();
    await leaveFor(page, 6);
    await expectPopup(page, 'tidak aktif');
    await leaveFor(page, 6);
    await decide(bank, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  });

  await test.step('and she can send her receipt first', async () => {
    await press(page, 'Muat Turun');
    await expect.poll(() => phone.shared.length).toBe(1);
    await leaveFor(page, 1);
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    expect(starts(phone)).toBe(1);
  });

  await leaveFor(page, NIGHT);
  await expect(userName(page)).toBeVisible();
  await expect.poll(() => starts(phone)).toBe(2);
});

test('a payment that she approves in another app shows its result, however late she comes back', async ({
  page,
  phone,
}) => {
  const bank = await goToBank(page, phone);
  await live(page, 'leave');
  await decide(bank, 'Approve');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await live(page, NIGHT, 'come back');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await leaveFor(page, NIGHT);
  await expect(userName(page)).toBeVisible();
});

test('a login that ended overnight is told, and the next one begins with a new start', async ({
  page,
  phone,
  context,
}) => {
  await phone.launch();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  await leaveFor(page, NIGHT);
  await expectPopup(page, 'masa tamat sesi');
  expect(starts(phone)).toBe(1);
  await leaveSummary(page);
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  expect(starts(phone)).toBe(2);

  await test.step('also when it ended while the app was aside, and she looks at it now and then', async () => {
    await live(page, 'leave', NIGHT);
    await expect(popup(page)).toContainText('masa tamat sesi');
    await live(page, 'come back');
    for (const minutes of [NIGHT, 1]) await leaveFor(page, minutes);
    for (const isOffline of [true, false]) await context.setOffline(isOffline);
    await expect(popup(page)).toContainText('masa tamat sesi');
    expect(starts(phone)).toBe(2);
    await press(page, 'OK');
    await expect(userName(page)).toBeVisible();
    await expect.poll(() => starts(phone)).toBe(3);
  });
});

test('who is sent to the login by a server that has forgotten him reads why, and starts anew', async ({
  page,
  phone,
}) => {
  await phone.launch();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  const body = '{"error":"EXPIRED","error_description":"Sesi anda telah tamat."}';
  phone.network.answerOnce(/logout-summary/, { status: 401, body });
  await leaveFor(page, NIGHT);
  await expect(userName(page)).toBeVisible();
  expect(starts(phone)).toBe(1);
  await expectPopup(page, 'Sesi anda telah tamat.');
  await expect.poll(() => starts(phone)).toBe(2);
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test("a visitor's entries stay overnight, until he goes to the login", async ({ page, phone }) => {
  await phone.launch();
  await press(page, 'Terlupa Butiran Log Masuk');
  const identityNumber = page.getByPlaceholder('Sila masukkan No. Kad Pengenalan');
  await identityNumber.fill(aminah.identityNumber);
  // The start has ended.
  await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
  await leaveFor(page, NIGHT);
  await expect(identityNumber).toHaveValue(aminah.identityNumber);
  expect(starts(phone)).toBe(1);
  await openFromMenu(page, 'Log Masuk Semula');
  await expect.poll(() => starts(phone)).toBe(2);
});

test('what she sets up in the phone is seen at once: a finger, and messages', async ({
  page,
  phone,
}) => {
  const byFinger = page.getByRole('switch', { name: 'Log Masuk Cap Jari' });
  phone.does['BiometricAuthNative.checkBiometry'] = () => ({ strongCode: 'biometryNotEnrolled' });
  phone.does['BiometricAuthNative.internalAuthenticate'] = () => undefined;
  await phone.launch();
  await logIn(page);
  await openFromMenu(page, 'Tetapan', 'Tetapan Biometrik');
  await byFinger.click();
  await expectPopup(page, 'Sila tetapkan');

  phone.does['BiometricAuthNative.checkBiometry'] = () => ({ strongBiometryIsAvailable: true });
  phone.allowsPush = true;
  await leaveFor(page, 1);
  await byFinger.click();
  await expect(byFinger).toBeChecked();

  await openFromMenu(page, 'Log Keluar');
  await leaveSummary(page);
  await press(page, 'Log masuk dengan biometrik');
  await expect(popup(page)).toContainText('peranti utama');
  await press(page, 'Ya');

  await test.step('a name that the phone loses while the login stands is typed again', async () => {
    await openFromMenu(page, 'Log Keluar');
    await leaveSummary(page);
    await expect(userName(page)).toHaveValue('am****88');
    phone.keyStore.clear();
    await press(page, 'Log Masuk');
    await expect(page.getByText('ID Pengguna adalah wajib')).toBeVisible();
    await expect(userName(page)).toBeFocused();
    await checkScreen(page, 'lost name');
    await logIn(page);
    await expect(greeting(page)).toBeVisible();
  });
  expect(starts(phone)).toBe(1);
});
