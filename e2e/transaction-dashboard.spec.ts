/*
 * Takes one depositor's dashboard through three states of its ring: filled with figures, emptied
 * while a reply is still held back, and grey for an account without movements. The steps share one
 * page and one login, so a step starts from the account the step before it left in the box.
 */
import { holdReply } from './support/late-reply.ts';
import { checkScreen, choose, logInInEnglish, openFromMenu, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('the ring shows how the money of the chosen account has moved', async ({ page }) => {
  const main = page.getByRole('main');
  const box = page.getByRole('button', { name: /^KX Account Number/ });
  await logInInEnglish(page);
  await openFromMenu(page, 'My Dashboard');

  await test.step('in figures that a screen reader reads too', async () => {
    await choose(page, 'KX Account Number', '100200300400501');
    await expect(main.getByRole('img')).toHaveAccessibleName(
      /^Deposits [\d.]+%, Withdrawals [\d.]+%, Profit Distribution [\d.]+%$/,
    );
    // Given a list, toHaveText wants exactly these three items in this order, so an extra or
    // missing row fails as well.
    await expect(main.getByRole('listitem')).toHaveText([
      /\+\s*Deposits\s*MYR 12,500.00/,
      /-\s*Withdrawals\s*MYR 7,914.50/,
      /3.25%\s*Profit Distribution \d{4}\s*MYR 3,859.40/,
    ]);
    await expect(main).toContainText('MYR 1,234,567.89');
    await expect(main.getByRole('heading', { name: 'Transaction as at' })).toBeFocused();
    await checkScreen(page, 'ring');
  });

  await test.step('an emptied box shows nothing, however late the figures come', async () => {
    const late = await holdReply(page, '**/getSummarizedData');
    await choose(page, 'KX Account Number', '700200300400503');
    // Without this wait the box could be cleared before the figures were asked for, and no late
    // reply would be left to test.
    await late.asked;
    await press(page, 'Clear KX Account Number');
    await late.arrive();
    await expect(box).toContainText('Please select KX Account Number');
    await expect(main.getByRole('img')).toBeHidden();
  });

  await test.step('an account at rest has a grey ring, and its balance leads to the accounts', async () => {
    await choose(page, 'KX Account Number', '100200300400502');
    await expect(main.locator('circle')).toHaveAttribute('stroke', '#808080');
    await press(page, 'Current Balance');
    await expect(page.getByText('Primary Account')).toBeVisible();
  });
});
