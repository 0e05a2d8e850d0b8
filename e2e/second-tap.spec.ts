import { type Locator, type Page } from '@playwright/test';
import { CERTIFICATE, attachToHibah } from './support/claim-steps.ts';
import {
  aminah,
  choose,
  logIn,
  logInInEnglish,
  openFromMenu,
  popup,
  press,
  rosnah,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { openTransfer } from './support/transfer-steps.ts';

test.use({ fullPauses: true });

type Spot = [x: number, y: number];

async function centreOf(target: Locator): Promise<Spot> {
  const box = await target.boundingBox();
  if (!box) throw new Error('It is not shown.');
  return [box.x + box.width / 2, box.y + box.height / 2];
}

/** Once it has come to rest, and takes a tap. */
async function spotOf(target: Locator): Promise<Spot> {
  await target.click({ trial: true });
  return centreOf(target);
}

/** As a finger does, whatever lies there by now. */
const tap = (page: Page, [x, y]: Spot) => page.touchscreen.tap(x, y);

test('money goes only to whom she has read about', async ({ page, standIn }) => {
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);
  await choose(page, 'Kepada', 'Kegemaran');
  await choose(page, 'Akaun Kredit', 'Rosnah');
  await page.getByLabel('Amaun').fill('200');
  await page.getByLabel('Rujukan Penerima').fill('Duit raya');

  const submit = page.getByRole('button', { name: 'Hantar' });
  await tap(page, await spotOf(page.getByRole('button', { name: 'Berikutnya' })));
  await submit.waitFor();
  await tap(page, await centreOf(submit));
  await expect(page.getByRole('button', { name: 'Kembali' })).toBeVisible();
  const { accounts } = (await standIn.facts()).depositors.aminah;
  expect(accounts[0].balance).toBe(aminah.accounts[0].balance);

  await press(page, 'Hantar');
  await expect(page.getByRole('main').getByRole('alert')).toHaveText('Pindahan Berjaya');
});

test('what was found without a call is read before it goes on', async ({ page }) => {
  await logInInEnglish(page, rosnah);
  await openFromMenu(page, 'Trustee Account', /^Guardian Consent/);
  await choose(page, 'Account Number', 'Sarah');
  const find = await spotOf(page.getByRole('button', { name: 'Find' }));
  await tap(page, find);
  await page.getByRole('button', { name: 'Next' }).waitFor();
  await tap(page, find);
  await press(page, 'Next');
  await expect(page.getByRole('button', { name: 'Agree' })).toBeVisible();
});

test('an entry of the menu that is tapped twice leaves no claim behind', async ({ page }) => {
  await logInInEnglish(page);
  await attachToHibah(page);

  await press(page, /^Back to/);
  const yes = await spotOf(popup(page).getByRole('button', { name: 'Yes' }));
  await press(page, 'No');
  for (const pause of [130, 200, 500]) {
    await press(page, 'MENU');
    await spotOf(page.locator('#side-menu .active'));
    await tap(page, yes);
    await page.waitForTimeout(pause);
    await tap(page, yes);
    await expect(popup(page)).toContainText('You have not submitted your claim.');
    await press(page, 'No');
    await expect(page.getByText(CERTIFICATE.name)).toBeVisible();
  }
});

test('a tap beside a window closes it, but not the one that has opened it', async ({ page }) => {
  await page.goto('/');
  await logIn(page);
  await openTransfer(page);
  const beside: Spot = [200, 20];
  const list = page.getByRole('option', { name: 'Akaun KX Pihak Ketiga' });
  await page.getByLabel('Kepada').click();
  await list.waitFor();
  await tap(page, beside);
  await expect(list).toBeVisible();
  await list.click({ trial: true });
  await tap(page, beside);
  await expect(list).toBeHidden();
});
