/*
 * These tests make a popup appear while the customer is typing, being led elsewhere or paying, and
 * check that she neither answers it by accident nor misses its text. All but the log-out warning
 * test hold a server reply with holdReply and release it with arrive, so the popup opens at a
 * chosen moment. The hold has to be in place before the step that sends the request.
 */
import { leaveFor, live } from './support/aside.ts';
import { TELEGRAPHIC_TRANSFER, fillInTransfer } from './support/entry-steps.ts';
import { openHajj } from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  box,
  expectPopup,
  logInInEnglish,
  logInInMalay,
  openAddress,
  openFromMenu,
  popup,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('who types on when a question comes up has not answered it', async ({ page }) => {
  await logInInMalay(page);
  const terms = await holdReply(page, '**/tnc/general/**');
  await openHajj(page, 'Pembayaran Dam');
  await page.getByLabel('Pihak Ketiga').check();
  const name = box(page, 'Nama');
  await name.click();
  await page.keyboard.type('Siti');
  await terms.arrive();
  await expect(popup(page)).toBeVisible();
  await page.keyboard.type(' binti');
  // These keys would move to a button of the popup and press it if the popup took keys at once.
  // Setuju must still be there to press afterwards, and the field keeps only SITI, the part typed
  // before the popup.
  for (const key of ['Tab', 'Space', 'Tab', 'Enter']) await page.keyboard.press(key);
  await page.keyboard.type('Siti binti Ali');
  await page.keyboard.press('Enter');
  await press(page, 'Setuju');
  await expect(name).toHaveValue('SITI');
});

test('who types on when a refusal comes up still reads it', async ({ page }) => {
  await logInInEnglish(page);
  const init = await holdReply(page, '**/tteapp/init');
  await TELEGRAPHIC_TRANSFER.open(page);
  await page.getByLabel('Purpose of Transfer').click();
  await page.keyboard.type('School');
  await init.arrive({
    status: 503,
    json: { error: 'D1', error_description: 'Open again at six.' },
  });
  await expect(popup(page)).toBeVisible();
  await page.keyboard.type(' fees');
  await page.keyboard.press('Enter');
  await expectPopup(page, 'Open again at six.');
  await expect(popup(page)).toBeHidden();
});

test('the warning before a log-out stays in place while the page under it changes', async ({
  page,
}) => {
  await logInInEnglish(page);
  await live(page, 4.6);
  await expect(popup(page)).toContainText('Time remaining');
  // The parameter named window is the popup element, not the global object. Any close event
  // removes it for good, so a popup that was closed and reopened during the navigation would be
  // gone when Yes is pressed.
  await popup(page).evaluate((window) => window.addEventListener('close', () => window.remove()));
  await openAddress(page, '/secure/my-accounts');
  await expect(page.locator('kx-accounts-listing')).toBeAttached();
  await press(page, 'Yes');
  await expect(page.locator('kx-accounts-listing')).toBeVisible();
});

test('who is led away reads why, and no more of what the screen has told her', async ({ page }) => {
  await logInInEnglish(page);
  const branches = await holdReply(page, '**/takaful/registration/branch');
  await openFromMenu(page, 'KX Solvane', 'Registration');
  await expect(popup(page)).toContainText('RM28 a year');
  // The failure arrives while the RM28 popup is still open. Only the error may be read after it;
  // the last check would fail if the older popup came back.
  await branches.arrive({ status: 503, json: {} });
  await expectPopup(page, 'unexpected error');
  await expect(page.locator('kx-accounts-listing')).toBeVisible();
  await expect(popup(page)).toBeHidden();
});

test('a failure is read also when another waits under the question before it', async ({ page }) => {
  const limit = await holdReply(page, '**/device-binding/validate-max');
  await logInInEnglish(page, rosnah);
  await openFromMenu(page, 'Settings', 'Device Listing');
  await page.getByRole('switch').last().click();
  await limit.arrive({ status: 400, json: { error_description: 'No more phones.' } });
  // This route must stand before Yes is pressed, because that answer sends the unbind request. Its
  // failure then queues behind the refusal that is already waiting, and both are read in turn.
  await page.route('**/device-binding/unbind', (route) => route.fulfill({ status: 500 }));
  await press(page, 'Yes');
  await expectPopup(page, 'No more phones.');
  await expectPopup(page, 'Penyelenggaraan Sistem');
  await expect(popup(page)).toBeHidden();
});

test('who puts the phone aside while she pays reads that it was refused', async ({ page }) => {
  await logInInEnglish(page);
  await fillInTransfer(page);
  const payment = await holdReply(page, '**/f-sendMoney');
  await press(page, 'Submit');
  // Waiting for the request makes sure the payment is under way before its refusal arrives and the
  // phone is put aside.
  await payment.asked;
  await payment.arrive({ status: 400, json: { error_description: 'Your limit is used up.' } });
  await leaveFor(page, 10);
  await expect(page.getByRole('button', { name: 'Log In Again' })).toBeAttached();
  await expectPopup(page, 'Your limit is used up.');
  await expectPopup(page, 'logout due to inactivity');
});
