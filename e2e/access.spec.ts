import { logIn } from './support/log-in.ts';
import { expect, test } from './support/test.ts';

test.use({ kept: { lang: 'en' } });

test('a depositor switches services off, which he can do once a day', async ({ page, standIn }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const openAccess = async () => {
    await page.getByRole('button', { name: 'MENU' }).tap();
    await page.getByRole('link', { name: 'MY ACCESS' }).tap();
  };
  const ownTransfer = page.getByRole('switch', { name: /Own KX Account/ });
  await standIn.change({ depositors: { aminah: { access: { 's-fpx': false } } } });
  await logIn(page);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  await openAccess();

  await test.step('leaving the screen changes nothing', async () => {
    await button('Disable Velmora Services').tap();
    await ownTransfer.tap();
    await button('Back to MY ACCESS').tap();
    await button('Yes').tap();
    await button('Disable Velmora Services').tap();
    await expect(ownTransfer).toBeChecked();
  });

  await test.step('what is restricted can not be opened here', async () => {
    await expect(page.getByRole('switch', { name: /Bank to KX Account/ }).first()).toBeDisabled();
  });

  await ownTransfer.tap();
  await page.getByRole('switch', { name: /Third Party/ }).tap();
  await button('Disable').tap();
  await button('Yes').tap();
  const restricted = page.getByRole('listitem');
  await expect(page.getByText('LIST OF RESTRICTED SERVICES')).toBeVisible();
  await expect(restricted.filter({ hasText: 'third party' })).toBeVisible();
  await expect(button('Disable Velmora Services')).toBeDisabled();

  const { access } = (await standIn.facts()).depositors.aminah;
  const closed = Object.keys(access).filter((service) => !access[service]);
  expect(closed).toEqual([
    's-sendMoney',
    's-sendMoney-own-acc',
    's-sendMoney-third-party-acc',
    's-fpx',
  ]);
});
