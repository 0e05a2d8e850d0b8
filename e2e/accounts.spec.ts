/*
 * Looks through the account list of a depositor, opens accounts in a window and starts a transfer
 * from one of them. The steps of the long test share one page and find the accounts by number.
 * Replies are lost, held back or changed on the way to the page, to see what it shows then. A
 * second test is for a depositor without a mobile number, who gets a notice in place of his
 * accounts.
 */
import type { Page } from '@playwright/test';
import { holdReply } from './support/late-reply.ts';
import {
  checkScreen,
  loadAgain,
  logIn,
  openInEnglish,
  press,
  rosnah,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

async function openAccounts(page: Page) {
  await page.getByRole('button', { name: 'MENU' }).click();
  await page.getByRole('link', { name: 'Account Overview' }).click();
}

const mine = '100200300400601';
const sarahs = '700200300400604';
const other = '100200300400602';

test('a depositor looks through all accounts and sends from one', async ({ page }) => {
  const account = (number: string) => page.getByRole('button', { name: `${number} Current` });
  const menu = (number: string) => page.getByRole('button', { name: `Actions for ${number}` });
  const transfer = page.getByRole('button', { name: 'KX Fund Transfer' });
  const details = page.getByRole('dialog');

  await test.step('a list that got lost is asked for again', async () => {
    await openInEnglish(page);
    await logIn(page, rosnah);
    await page.route('**/accounts/summary', (route) => route.abort(), { times: 1 });
    await openAccounts(page);
    await press(page, 'OK');
    await loadAgain(page);
  });

  await test.step('every account shows its balance, and the children have a total', async () => {
    const card = (title: string) =>
      page.locator('section').filter({ has: page.getByRole('heading', { name: title }) });
    await expect(card('Primary Account').getByText('MYR')).toHaveText([
      'MYR 23,450.75',
      'MYR 5.00',
    ]);
    // The third amount is the total: 1,500.10 and 1,499.90 make 3,000.00. The primary accounts
    // above must have exactly two amounts, so no total.
    await expect(card('Trustee Account').getByText('MYR')).toHaveText([
      'MYR 1,500.10',
      'MYR 1,499.90',
      'MYR 3,000.00',
    ]);
    await checkScreen(page, 'list');
  });

  await test.step("an account opens alone: until it answers no tap counts, not a reader's either", async () => {
    const late = await holdReply(page, `**/accounts/*${mine}*`);
    await account(mine).click();
    await late.asked;
    await expect(details).toBeHidden();
    // Sent straight to the element, as a screen reader may do; a plain click would wait until the
    // button could take it. The window must then show the first account, not this one.
    await account(sarahs).dispatchEvent('click');
    await late.arrive();
    await expect(details).toContainText(mine);
    await details.getByRole('button', { name: 'Close' }).click();

    await account(sarahs).click();
    await expect(details).toContainText(`Sarah${sarahs}`);
    await checkScreen(page, 'details');
    await expect(details.getByRole('heading', { name: 'KX Trustee Account' })).toBeVisible();
    await expect(details).toContainText('MYR 1,499.90');
    await expect(details).toContainText('Account StatusActive');
    await expect(details).not.toContainText(mine);
  });

  await test.step('the window starts afresh with each account, and a missing status is a dash', async () => {
    const tab = (name: string) => details.getByRole('tab', { name });
    await tab('Account Statement').click();
    // Leaves the second tab chosen, so that the next opening can show that the choice is
    // forgotten.
    await expect(tab('Account Statement')).toHaveAttribute('aria-selected', 'true');
    await details.getByRole('button', { name: 'Close' }).click();
    await page.route(`**/accounts/*${mine}*`, async (route) => {
      const reply = (await (await route.fetch()).json()) as object;
      // JSON leaves out a field that is undefined, so the page gets the real reply without a
      // status. The route stays in place for this account until the test ends.
      await route.fulfill({ json: { ...reply, accStatus: undefined } });
    });
    await account(mine).click();
    await expect(details).toContainText('MYR 23,450.75');
    await expect(details).toContainText('Account Status-');
    await expect(tab('Transaction History')).toHaveAttribute('aria-selected', 'true');
    await details.getByRole('button', { name: 'Close' }).click();
    await expect(details).toBeHidden();
  });

  await test.step('the menu of an account closes again, by a tap elsewhere or by a key', async () => {
    await menu(mine).click();
    await expect(transfer).toBeVisible();
    await checkScreen(page, 'menu of an account');
    await page.getByRole('heading', { name: 'Trustee Account' }).click();
    await expect(transfer).toBeHidden();
    // Opened by key this time. Tab has to reach the entry, and Escape has to give the focus back
    // to the button, or whoever works by keyboard would lose the place.
    await menu(mine).press('Enter');
    await page.keyboard.press('Tab');
    await expect(transfer).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(transfer).toBeHidden();
    await expect(menu(mine)).toBeFocused();
  });

  await test.step('it leads to the transfer from that account, also while it is open', async () => {
    await account(other).click();
    // The same menu exists inside the window, so the button is looked for there. The transfer must
    // take over this account and close the window behind it.
    await details.getByRole('button', { name: `Actions for ${other}` }).click();
    await transfer.click();
    await expect(page.getByLabel('From Account')).toContainText(other);
    await expect(details).toBeHidden();
  });
});

test('without a mobile number there is a notice and no account', async ({ page }) => {
  await openInEnglish(page);
  await logIn(page, yusof);
  // The notice comes twice, after the login and again on the way to the accounts, and has to be
  // confirmed both times.
  const notice = page.getByRole('dialog').filter({ hasText: 'your mobile number must be updated' });
  await notice.getByRole('button', { name: 'OK' }).click();
  await openAccounts(page);
  await notice.getByRole('button', { name: 'OK' }).click();
  // Nobody who has savings shall read that he has none.
  await expect(page.getByText('No Primary Account.')).toBeHidden();
});
