/*
 * Looks up the nominees of three accounts: one with several, one with none and one that is
 * refused. The steps share one page and build on each other, so the wide table shows the lookup
 * made for the narrow list, and the later lookups also prove that nothing of the account before
 * remains.
 */
import { openClaims } from './support/claim-steps.ts';
import { button, checkScreen, choose, logInInEnglish, press, tapGrey } from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('the nominees of each account', async ({ page }) => {
  const main = page.getByRole('main');
  async function check(account: string): Promise<void> {
    await choose(page, 'KX Account Number', account);
    await press(page, 'Check');
  }

  await logInInEnglish(page);
  await openClaims(page);
  await checkScreen(page, 'menu');
  await press(page, 'Semak Status Penamaan/Hibah Amanah');
  await tapGrey(button(page, 'Check'));
  await expect(main).toContainText('KX Account Number is required.');

  await test.step('those without a share of their own stand together', async () => {
    await check('100200300400501');
    // The third item holds two people. The s flag lets .* run across the line breaks within an
    // item.
    await expect(main.getByRole('listitem')).toHaveText([
      /1\. Hibah Beneficiary.*25\.00.*Hafiz.*850611\*{6}.*Husband/s,
      /2\. Hibah Beneficiary.*25\.00.*Iman/s,
      /3\. Penama.*50\.00.*1\..*Siti Mariam.*2\..*Muhammad Amirul/s,
    ]);
    await checkScreen(page, 'nominees');
  });

  await test.step('a wide screen has a table', async () => {
    await page.setViewportSize({ width: 1280, height: 800 });
    // Row 0 carries no number of a nominee, so row 3 is the one numbered 3.
    const cellsOf = (row: number) => main.getByRole('row').nth(row).getByRole('cell');
    await expect(cellsOf(3)).toHaveText([
      '3',
      /Siti/,
      '610302******',
      'Mother',
      '30.00',
      'Nominee',
    ]);
    await expect(cellsOf(4)).toHaveText(['4', /Amirul/, '910724******', 'Brother', '', 'Nominee']);
  });

  await choose(page, 'KX Account Number', '100200300400502');
  // Checked before the button is pressed: choosing another account has to clear the old result by
  // itself.
  await expect(main).not.toContainText('Siti Mariam');
  await press(page, 'Check');
  await expect(main).toContainText('No Records Found');

  await check('700200300400503');
  await expect(page.getByRole('dialog')).toContainText('[NOMINEE] Nobody can be named');
  await press(page, 'OK');
  await expect(main).not.toContainText('No Records Found');
});
