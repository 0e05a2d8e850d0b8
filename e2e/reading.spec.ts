/** What a phone or a browser gives its owner to read with: a contrast theme, and texts to copy. */
import type { Locator } from '@playwright/test';
import { fillNomination } from './support/eform-steps.ts';
import { aminah, button, logInInEnglish, openFromMenu, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

test.describe('in a contrast theme', () => {
  // With forced colours the browser replaces most colours of the page by those of the theme, so a
  // state told by a background colour alone can become invisible.
  test.use({ contextOptions: { forcedColors: 'active' } });

  // Comparing pictures is what tests the look itself, since the checked state would be right even
  // if nothing showed it. Animations are disabled so that a half-finished transition does not
  // count as a difference.
  const look = (control: Locator) => control.screenshot({ animations: 'disabled' });

  test('the switches of MY ACCESS show what is off', async ({ page }) => {
    await logInInEnglish(page);
    await openFromMenu(page, 'MY ACCESS', 'Disable Velmora Services');
    const transfer = page.getByRole('switch', { name: /Own KX Account/ });
    await transfer.click();
    const off = await look(transfer);
    await transfer.click();
    expect((await look(transfer)).equals(off)).toBe(false);
  });

  test('a review shows what was ticked', async ({ page }) => {
    await fillNomination(page);
    await press(page, 'Berikutnya');
    await expect(button(page, 'Sah')).toBeVisible();
    const tick = page.getByRole('checkbox', { name: 'Saya bersetuju' });
    const ticked = await look(tick);
    // Setting the property changes the box without a click, so no event reaches the app.
    await tick.evaluate((box: HTMLInputElement) => (box.checked = false));
    expect((await look(tick)).equals(ticked)).toBe(false);
  });
});

test('an account number can be copied', async ({ page }) => {
  const { number } = aminah.accounts[0];
  await logInInEnglish(page);
  await openFromMenu(page, 'Account Overview');
  await page.getByRole('button', { name: number }).first().click();
  // A double click selects a whole word, which covers the number only if it stands there as
  // unbroken, selectable text.
  await page.getByRole('dialog').getByText(number).dblclick();
  expect(await page.evaluate(() => getSelection()?.toString().trim())).toBe(number);
});
