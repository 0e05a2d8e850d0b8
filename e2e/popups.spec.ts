import { live } from './support/aside.ts';
import { TELEGRAPHIC_TRANSFER } from './support/entry-steps.ts';
import { openHajj } from './support/hajj-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  box,
  expectPopup,
  logInInEnglish,
  logInInMalay,
  openAddress,
  popup,
  press,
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
  await popup(page).evaluate((window) => window.addEventListener('close', () => window.remove()));
  await openAddress(page, '/secure/my-accounts');
  await expect(page.locator('kx-accounts-listing')).toBeAttached();
  await press(page, 'Yes');
  await expect(page.locator('kx-accounts-listing')).toBeVisible();
});
