/*
 * Follows the app as people meet it who use the keyboard, a screen reader, a small phone or large
 * text. The first test is one long walk in which each step starts from the focus and the screen
 * the previous one left, so its steps cannot be reordered. The others check single promises about
 * layout, outside links and incomplete forms. Tests that open '/' directly meet the app in Malay,
 * the first one switches to English.
 */
import type { Page } from '@playwright/test';
import {
  checkScreen,
  logIn,
  openFromMenu,
  openInEnglish,
  press,
  salmah,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/**
 * A name given as a string matches any part of the heading, regardless of case, so 'KX' or
 * 'successfully' is enough.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 });

test('a depositor who listens to the app and uses keys always knows where she is', async ({
  page,
}) => {
  const menuButton = page.getByRole('button', { name: 'MENU' });
  await openInEnglish(page);
  await expect(page).toHaveTitle('Welcome to Velmora');

  await test.step('each step of the login takes the focus along, and none begins with a reproach', async () => {
    const userName = page.getByLabel('Username');
    const question = page.getByText('Is this your Security Picture?');
    // Four characters are below the minimum of six and bring up the message; the next lines
    // complete them to 'aminah88'.
    await userName.pressSequentially('amin');
    await expect(page.getByText('Username must be at least 6 characters long.')).toBeVisible();
    // keyboard.type sends its keys to whatever has the focus, and '\n' presses Enter. Typing
    // without a locator therefore fails as soon as the focus has gone astray.
    await page.keyboard.type('ah88\n');
    await expect(question).toBeFocused();
    await press(page, 'No');
    await expect(userName).toBeFocused();
    await expect(page.getByText('is required')).toBeHidden();
    // The whole name is typed again, so the field must have come back empty, yet without
    // complaining that it is required.
    await page.keyboard.type('aminah88\n');
    await press(page, 'Yes');
    await expect(page.getByLabel('Password')).toBeFocused();
    await expect(page.getByText('is required')).toBeHidden();
    await page.keyboard.type('Harapan#88');
    await press(page, 'Login');
  });

  await test.step('a new screen says its name', async () => {
    await expect(
      page.getByRole('button', { name: 'You have 3 unread new messages.' }),
    ).toBeVisible();
    await expect(heading(page, 'Home')).toBeFocused();
    await expect(page).toHaveTitle('Home – Velmora');
    await openFromMenu(page, 'Fund Transfer');
    await press(page, 'Transfer - KX to KX');
    await expect(page.getByLabel('From Account')).toContainText('100200300400501');
    await expect(heading(page, 'KX')).toBeFocused();
    // No '<' may stand in the title, so a screen name that carries markup must arrive here as
    // plain text.
    await expect(page).toHaveTitle(/^[^<]*KX[^<]* – Velmora$/);
  });

  await test.step('the menu keeps the keys from the page under it, and Escape closes it', async () => {
    await menuButton.press('Enter');
    // press puts the focus on the link before it sends Tab, and the next line then looks for any
    // focus that has slipped into the page.
    await page.getByRole('link', { name: 'Settings' }).press('Tab');
    await expect(page.locator('.container :focus')).toHaveCount(0);
    await page.getByRole('link', { name: 'Sadaqah' }).press('Escape');
    await expect(page.getByRole('navigation')).toBeHidden();
    await expect(menuButton).toBeFocused();
  });

  await test.step('a heading that comes with a reply waits for the window over it', async () => {
    await openFromMenu(page, 'Log Out');
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(heading(page, 'successfully')).toBeFocused();
  });
});

test('on a small phone the first balance needs no scrolling, and large text loses no shortcut', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/');
  await logIn(page);
  await expect(page.getByText('pesanan baru yang belum dibaca')).toBeVisible();
  await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
  // A ratio of 1 demands that the whole balance is inside the 360 by 640 window, not just its
  // upper edge.
  await expect(page.getByText('MYR 1,234,567.89')).toBeInViewport({ ratio: 1 });

  await checkScreen(page, 'home in Malay');
  await press(page, 'MENU');
  await checkScreen(page, 'menu');

  // The menu is still open here, so both the page's heading and the last way out are checked with
  // doubled text.
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  await expect(page.getByRole('main').getByRole('heading', { name: 'Laman Utama' })).toBeVisible();
  await expect(
    page.getByRole('navigation').getByRole('link', { name: 'Log Keluar' }),
  ).toBeVisible();

  await test.step('on a wide screen the open menu frees the page', async () => {
    await page.setViewportSize({ width: 1280, height: 800 });
    // A click waits until nothing covers its target, so it would time out if the open menu still
    // lay over the page.
    await page.getByRole('button', { name: 'pesanan baru' }).click();
    await expect(page.getByText('MYR 1,234,567.89')).toBeHidden();
  });
});

test('a link inside a text opens beside the app, which keeps its login', async ({ page }) => {
  await page.goto('/');
  await logIn(page);
  const greeting = page.getByText('Selamat Datang, Aminah!');
  await page
    .getByText('Status Haji')
    .evaluate((text) => text.insertAdjacentHTML('afterend', '<a href="/survey"><b>Terma</b></a>'));
  // Waiting starts before the click and is awaited after it; otherwise the new window could open
  // unnoticed.
  const outside = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Terma' }).click();
  await expect(await outside).toHaveURL(/\/survey$/);
  await expect(greeting).toBeVisible();
});

test('a tap on a grey button brings what is missing to the top, also where messages come up above it', async ({
  page,
}) => {
  await page.goto('/');
  await logIn(page, salmah);
  await press(page, 'OK');
  await expect(page.getByText('600411******')).toBeVisible();
  // Not every browser holds the page in place by itself.
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' });
  await tapGrey(page.getByRole('button', { name: 'Berikutnya' }));
  // The field is found by the focus inside it, so the tap must have moved the focus to the missing
  // entry as well as scrolled.
  const missing = page.locator('.field:has(:focus)');
  await expect(missing).toContainText('Negara Kelahiran');
  // y counts from the top of the window. It is polled because scrolling may take a while.
  await expect.poll(async () => (await missing.boundingBox())?.y).toBeLessThan(100);
});
