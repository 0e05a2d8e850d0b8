import type { Page } from '@playwright/test';
import { PUSAKA, lookUp, openClaims } from './support/claim-steps.ts';
import { bodySentTo, box, checkScreen, logInInMalay, openAddress, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** As they stand on the card, and as they are sent. */
const [ON_CARD, MYKAD] = ['990109-01-5580', '990109015580'];

/** A finger enters the box. Then come single keys, or a whole text as from the clipboard or by voice. */
async function expectWhole(page: Page, name: string, text: string, held: string): Promise<void> {
  const field = box(page, name).first();
  for (const write of [() => page.keyboard.type(text), () => page.keyboard.insertText(text)]) {
    await field.clear();
    await field.tap();
    await write();
    await expect(field).toHaveValue(held);
  }
}

test('what a visitor types arrives whole, also with the dashes of the card', async ({ page }) => {
  await page.goto('/');
  await expect(box(page, 'ID Pengguna')).toBeVisible();
  for (const [address, name, text, held] of [
    ['registration', 'No. Kad Pengenalan', ON_CARD, MYKAD],
    ['forgotidpwrd', 'No. Kad Pengenalan', ON_CARD, MYKAD],
    ['eformsapplication/jp006', 'No. K/P Baru / Lama', ON_CARD, MYKAD],
    ['eformsapplication/jp011', 'No. Pengenalan Diri', ON_CARD, MYKAD],
    [
      'eformsapplication/jp011',
      'No. Akaun KX / No. Akaun Bank',
      '5140 1234-5678-9012',
      '5140123456789012',
    ],
  ]) {
    await openAddress(page, `/public/${address}`);
    await expectWhole(page, name, text, held);
  }
});

test('what a depositor copies from a certificate, or types over a masked address, is not cut', async ({
  page,
}) => {
  await logInInMalay(page);

  await test.step('a number with too many characters is explained', async () => {
    await openClaims(page, PUSAKA, 'Permohonan Tuntutan');
    await lookUp(page, '520101105100');
    await box(page, 'No. Sijil Kematian').tap();
    await page.keyboard.type('MT005880/2024');
    await expect(box(page, 'No. Sijil Kematian')).toHaveValue('MT0058802024');
    await expect(
      page.getByText('Contohnya, tulis MT005880/2019 sebagai MT00588019.'),
    ).toBeVisible();
    await checkScreen(page, 'certificate');
  });

  await test.step('the first key counts', async () => {
    await openAddress(page, '/secure/my-profile');
    await press(page, 'Kemas Kini Maklumat');
    await box(page, 'E-mel').tap();
    await page.keyboard.type('sarah@contoh.my');
    await page.getByRole('radio', { name: /dengan ini bersetuju/ }).check();
    const sent = await bodySentTo(page, 'user-contact/update', () => press(page, 'Berikutnya'));
    expect(sent).toMatchObject({ email: 'sarah@contoh.my' });
  });
});
