import type { Page } from '@playwright/test';
import {
  bodySentTo,
  checkScreen,
  logIn,
  logInInEnglish,
  logOutToLogin,
  openFromMenu,
  openFromProfile,
  popup,
  press,
  rosnah,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/**
 * The callback runs in the browser and cannot see variables of the test, so the key goes in as an
 * argument. A key that was never written gives null.
 */
const stored = (page: Page, key: string) =>
  page.evaluate((name) => localStorage.getItem(`kx.${name}`), key);
const fingerSwitch = (page: Page) => page.getByRole('switch', { name: 'Fingerprint Login' });

async function openBiometrics(page: Page): Promise<void> {
  await openFromMenu(page, 'Settings');
  await press(page, 'Biometrics Settings');
}

test.describe('on a phone with a finger set up', () => {
  test.use({ kept: { 'kx.biometrics': 'fingerprint' } });

  test('a finger is enrolled, logs in and is switched off', async ({ page, standIn }) => {
    const byFinger = page.getByRole('button', { name: 'Log in with biometrics' });
    let prompts = 0;
    // The counter is read before it grows: the first prompt finds 0 and is dismissed, the second
    // finds 1 and is accepted. Once a listener is set, a dialog that it leaves open would block
    // the page.
    page.on('dialog', (prompt) => void (prompts++ ? prompt.accept() : prompt.dismiss()));
    await logInInEnglish(page);
    await openBiometrics(page);

    await test.step('a prompt that is cancelled changes nothing', async () => {
      await fingerSwitch(page).click();
      // The switch was off before the click as well, so the test waits for the prompt before it
      // looks at the switch.
      await expect.poll(() => prompts).toBe(1);
      await expect(fingerSwitch(page)).not.toBeChecked();
      await fingerSwitch(page).click();
      await expect(fingerSwitch(page)).toBeChecked();
      expect(prompts).toBe(2);
      await checkScreen(page, 'biometric login');
    });

    await test.step('the finger logs in', async () => {
      await logOutToLogin(page);
      await byFinger.click();
      await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    });

    await test.step('alerts wait for her password, and nothing is lost on the way', async () => {
      const atLogin = page.getByRole('checkbox', { name: 'After each successful login' });
      await openFromProfile(page, 'Alert');
      await atLogin.check();
      await press(page, 'Submit');
      // After No the page is still there with its tick, and the second Submit goes through with
      // the password. The tick is checked after both ways out.
      await press(page, 'No');
      await expect(atLogin).toBeChecked();
      await press(page, 'Submit');
      await stepUp(page);
      await expect(atLogin).toBeChecked();
    });

    await test.step('switched off, it is forgotten on both sides', async () => {
      await openBiometrics(page);
      await expect(fingerSwitch(page)).toBeChecked();
      await fingerSwitch(page).click();
      await expect(fingerSwitch(page)).not.toBeChecked();
      expect((await standIn.facts()).depositors.aminah.deviceSecrets).toEqual({});
      // The user identifier stays in storage although the server holds no secret any more. The
      // login must therefore show an empty name field and no finger button in spite of it.
      expect(await stored(page, 'useridentifier')).toBe('aminah88');
      await logOutToLogin(page);
      await expect(page.getByLabel('Username')).toBeEmpty();
      await expect(byFinger).toBeHidden();
    });
  });

  test('the switch stays off when the phone will not keep the secret', async ({ page }) => {
    page.on('dialog', (prompt) => void prompt.accept());
    await logInInEnglish(page);
    await openBiometrics(page);
    await page.evaluate(() => {
      // Fails for one key and stores the others by property assignment, which does not call the
      // replaced method again. The replacement lasts until the page is loaded anew.
      Storage.prototype.setItem = function (this: Storage, key, value) {
        if (key === 'kx.deviceSecret') throw new Error('Full');
        this[key] = value;
      };
    });
    await fingerSwitch(page).click();
    await expect.poll(() => stored(page, 'useridentifier')).toBe('aminah88');
    await checkScreen(page, 'biometric login, off');
    await expect(fingerSwitch(page)).not.toBeChecked();
  });
});

test('the switch needs a phone with a finger set up', async ({ page }) => {
  await logInInEnglish(page);
  await openBiometrics(page);
  await expect(fingerSwitch(page)).toBeDisabled();

  // With no value the switch is disabled; with this one it can be clicked, but a popup answers.
  // The page is loaded again so that the app starts with the new value, and that needs another
  // login.
  await page.evaluate(() => localStorage.setItem('kx.biometrics', 'not ready'));
  await page.goto('/');
  await logIn(page);
  await openBiometrics(page);
  await fingerSwitch(page).click();
  await expect(popup(page)).toContainText('Please setup your fingerprint');
});

test.describe('on a phone that may show messages', () => {
  test.use({ kept: { 'kx.push': 'allowed' } });

  test('bound phones are listed, this one first, and unbound', async ({ page, standIn }) => {
    const phones = page.getByRole('switch');
    async function unbind(name: string, answer = 'Ya'): Promise<void> {
      await phones.filter({ hasText: name }).click();
      await expect(popup(page)).toContainText('mengeluarkan peranti ini');
      await press(page, answer);
    }
    const badge = () => page.evaluate(() => document.documentElement.dataset.badge);
    await page.goto('/');
    await logIn(page, rosnah);
    await expect(popup(page)).toContainText('peranti utama');
    await press(page, 'Ya');
    await expect.poll(() => stored(page, 'deviceBinded')).toBe('true');
    await openFromMenu(page, 'Tetapan');
    await expect(page.getByRole('button', { name: 'Senarai Peranti' })).toBeVisible();
    await checkScreen(page, 'settings');
    await press(page, 'Senarai Peranti');
    const dated = /Merbah.*\d\d\/\d\d\/\d{4} \d\d:\d\d:\d\d/;
    // An array demands this number of switches in this order. A pattern is matched against the raw
    // text, so \s also takes a line break or a hard space before the bracket.
    await expect(phones).toHaveText([/Browser\s\(Semasa\)/, dated, /Kenari/]);
    await checkScreen(page, 'bound phones');
    // The badge is played by an attribute of the root element. It starts at 3, and a call of
    // clearAppBadge deletes it, so undefined later proves the call and 3 proves that there was
    // none.
    await page.evaluate(() => {
      const { dataset } = document.documentElement;
      dataset.badge = '3';
      navigator.clearAppBadge = () => Promise.resolve(void delete dataset.badge);
    });

    await test.step('after No, and after a failure, the phone shows as bound', async () => {
      await unbind('Kenari', 'Tidak');
      await page.route('**/unbind', (route) => route.fulfill({ status: 500 }), { times: 1 });
      await unbind('Kenari');
      await press(page, 'OK');
      await expect(page.getByRole('switch', { checked: true })).toHaveCount(3);
    });

    await test.step('another phone goes back as it came, and this one stays bound', async () => {
      // The record has to be read before the unbinding, which removes it. The server lists this
      // phone first while the screen shows it last.
      const [kenari] = (await standIn.facts()).depositors.rosnah.boundDevices;
      const body = await bodySentTo(page, '/unbind', () => unbind('Kenari'));
      expect(body).toEqual(kenari);
      await expect(phones).toHaveText([/Semasa/, /Merbah/]);
      expect([await stored(page, 'deviceBinded'), await badge()]).toEqual(['true', '3']);
    });

    await unbind('Browser');
    await expect(phones).toHaveText([/Merbah/]);
    // Dropping this very phone turns its stored mark to false and clears the badge; dropping
    // Kenari before had touched neither.
    expect([await stored(page, 'deviceBinded'), await badge()]).toEqual(['false', undefined]);
    await unbind('Merbah');
    await expect(page.getByText('Tiada Peranti')).toBeVisible();
    expect((await standIn.facts()).depositors.rosnah.boundDevices).toEqual([]);
  });
});
