/*
 * Follows the login from user name over security picture to password, with its refusals, lost
 * connections and logins that the server has ended, and then the shorter way by biometrics.
 * Several tests step in at the token request, to record what the app sends or to change the
 * answer. What they watch is the authId, which ties password attempts to one login: the app may go
 * on using it after a wrong password, but must get a new one when the server no longer takes it.
 */
import type { Locator } from '@playwright/test';
import { loseReply } from './support/late-reply.ts';
import {
  KNOWN_PHONE,
  aminah,
  checkScreen,
  choose,
  expectPopup,
  hakim,
  logIn,
  openFromMenu,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** Her browser fills it in, and marks it as its own until it is changed. */
async function fillInAsBrowser(box: Locator, text: string): Promise<void> {
  // Playwright has no call of its own for the autofill state, so this speaks the DevTools
  // protocol, which needs Chromium. Both domains must be enabled before the state can be forced,
  // and the box needs an id to be found by.
  const client = await box.page().context().newCDPSession(box.page());
  await client.send('DOM.enable');
  await client.send('CSS.enable');
  const { root } = await client.send('DOM.getDocument');
  const { nodeId } = await client.send('DOM.querySelector', {
    nodeId: root.nodeId,
    selector: `#${await box.getAttribute('id')}`,
  });
  await client.send('CSS.forcePseudoState', { nodeId, forcedPseudoClasses: ['autofill'] });
  await box.fill(text);
  await client.detach();
}

test('user name, picture, password, and what can go wrong on the way', async ({
  page,
  context,
}) => {
  await page.goto('/');
  const userName = page.getByLabel('ID Pengguna');
  const logInButton = page.getByRole('button', { name: 'Log Masuk', exact: true });

  await test.step('a user name has six letters or digits at least', async () => {
    // The hyphen is dropped on the way in. That leaves four characters, two fewer than the name
    // needs.
    await userName.pressSequentially('am-in');
    await expect(userName).toHaveValue('amin');
    await userName.blur();
    await expect(page.getByText('sekurang-kurangnya 6 karakter')).toBeVisible();
    await expect(logInButton).toBeDisabled();
    await checkScreen(page, 'user name');
    // Without force, Playwright would wait for the disabled button to become enabled. The tap has
    // to lead back to the field that is to blame.
    await logInButton.click({ force: true });
    await expect(userName).toBeFocused();
  });

  await test.step('a picture that is not his leads back', async () => {
    await userName.fill('aminah88');
    await expect(logInButton).toBeEnabled();
    await userName.press('Enter');
    await expect(page.getByText('Selamat Datang, aminah88!')).toBeVisible();
    await checkScreen(page, 'picture');
    await press(page, 'Tidak');
    await expect(userName).toHaveValue('');
  });

  await test.step('a wrong password and a lost network leave him where he is', async () => {
    await userName.fill('aminah88');
    await press(page, 'Log Masuk');
    await press(page, 'Ya');
    const password = page.getByLabel('Kata Laluan');
    await fillInAsBrowser(password, 'Harapan#88');
    // The keys go to whatever has the focus, which is the box just filled. They must replace the
    // browser's text; added to its end, they would give a value twice as long.
    await page.keyboard.type('Harapan#89');
    await expect(password).toHaveValue('Harapan#89');
    await checkScreen(page, 'password');
    await press(page, 'Log Masuk');
    await expect(page.getByRole('dialog')).toContainText('Kata laluan tidak betul');
    await checkScreen(page, 'refusal');
    await press(page, 'OK');
    await context.setOffline(true);
    // The wrong one is still there, and gives way to the first key.
    await page.getByRole('textbox', { name: 'Kata Laluan' }).click();
    await page.keyboard.type('Harapan#88');
    await press(page, 'Log Masuk');
    await expect(page.getByRole('dialog')).toContainText('Tiada sambungan internet');
    await press(page, 'OK');
    await context.setOffline(false);
  });

  await test.step('a server that has already used up this login does not call the right one wrong', async () => {
    await loseReply(page, '**/oauth/token');
    // Sends the password once more that was typed while offline. It is the right one, so the
    // message may speak of an unexpected error but not of a wrong password.
    await press(page, 'Log Masuk');
    await expect(page.getByRole('dialog')).toContainText('ralat yang tidak dijangka');
    await press(page, 'OK');
  });

  await test.step('the right one opens the secure area, and the address tells nothing', async () => {
    await press(page, 'Log Masuk');
    await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
    expect(new URL(page.url()).pathname).toBe('/');
  });
});

for (const status of [400, 401])
  test(`a server that refuses a wrong password with ${status} can count them, and may forget the app`, async ({
    page,
    standIn,
  }) => {
    const sent: { authId: string; deviceId: string }[] = [];
    await page.route('**/oauth/token', async (route) => {
      const { requestHeader, requestBody } = route.request().postDataJSON() as {
        requestHeader: { deviceId: string };
        requestBody: { authId: string };
      };
      sent.push({ ...requestHeader, ...requestBody });
      // The real server still judges the password. Just its status 400 is exchanged for the one
      // under test, and a success passes unchanged.
      const response = await route.fetch();
      await route.fulfill({
        response,
        status: response.status() === 400 ? status : response.status(),
      });
    });
    await page.goto('/');
    await logIn(page, { ...aminah, password: 'Harapan#81' });
    // Every round first waits for the refusal of the attempt before it. The restart comes just
    // before the right password, so even that one is turned down, this time over the app token.
    for (const password of ['Harapan#82', 'Harapan#83', aminah.password ?? '']) {
      await expectPopup(page, 'Kata laluan tidak betul');
      if (password === aminah.password) await standIn.restart();
      await page.getByRole('textbox', { name: 'Kata Laluan' }).fill(password);
      await press(page, 'Log Masuk');
    }
    await expectPopup(page, 'app token');
    await press(page, 'Log Masuk');
    await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
    const begun = [...new Set(sent.map(({ authId }) => authId))];
    // Replaces each authId by its place in the order of first use. Three wrong passwords and the
    // right one after the restart share the first login, 0; the last press begins the second, 1.
    expect(sent.map(({ authId }) => begun.indexOf(authId))).toEqual([0, 0, 0, 0, 1]);
    // A new login must not make the phone look like another device.
    expect(new Set(sent.map(({ deviceId }) => deviceId)).size).toBe(1);
  });

test('the right password opens the app, though the server ends each login after the first one', async ({
  page,
}) => {
  const ended = new Set<string>();
  await page.route('**/oauth/token', async (route) => {
    const { requestBody } = route.request().postDataJSON() as { requestBody: { authId: string } };
    // The first request with an authId goes through to the server; a later one with the same
    // authId is refused here, whatever its password.
    const isOver = ended.has(requestBody.authId);
    ended.add(requestBody.authId);
    if (isOver) await route.fulfill({ status: 400, json: { error: 'LOGIN_OVER' } });
    else await route.fallback();
  });
  await page.goto('/');
  const [wrong, right] = ['Harapan#81', aminah.password ?? ''];
  await logIn(page, { ...aminah, password: wrong });
  // With the one before the loop this makes five attempts: wrong, right, wrong, right, right. A
  // popup follows each of the first four, and the fifth has to open the app.
  for (const password of [right, wrong, right, right]) {
    await press(page, 'OK');
    await page.getByRole('textbox', { name: 'Kata Laluan' }).fill(password);
    await press(page, 'Log Masuk');
  }
  await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
});

test('an inactive login leads to its recovery', async ({ page }) => {
  await page.goto('/');
  await logIn(page, hakim);
  await press(page, 'OK');
  // The link to it on the login screen has the same name.
  await expect(page.getByRole('button', { name: 'Log Masuk', exact: true })).toBeHidden();
});

test('a finger opens a limited session, which asks for the password before money moves', async ({
  page,
  standIn,
}) => {
  await standIn.change(KNOWN_PHONE);
  // Runs before the scripts of the page, so the app finds the stored values when it starts.
  await page.addInitScript(() => {
    const stored = {
      'kx.uuid': 'phone-1',
      'kx.useridentifier': 'aminah88',
      'kx.deviceSecret': 'secret-1',
      'kx.biometrics': 'fingerprint',
    };
    for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  });
  // Without a listener Playwright dismisses the browser's dialogs, which would answer no to each
  // of them.
  page.on('dialog', (dialog) => void dialog.accept());
  await page.goto('/');

  await test.step('the phone remembers the name and hides its middle', async () => {
    // Of eight characters the first two and the last two stay: aminah88 becomes am****88.
    await expect(page.getByLabel('ID Pengguna')).toHaveValue('am****88');
    await checkScreen(page, 'remembered name');
    await press(page, 'Log masuk dengan biometrik');
    await openFromMenu(page, 'Pindahan');
  });

  await test.step('the transfer waits for the full login', async () => {
    await press(page, 'Pindahan - KX ke KX');
    await choose(page, 'Akaun Kredit', 'Iman binti Hafiz');
    await page.getByLabel('Amaun').fill('20');
    await page.getByLabel('Rujukan Penerima').fill('Buku sekolah');
    await press(page, 'Berikutnya');
    await expect(page.getByText('Selamat Datang, am****88!')).toBeVisible();
    await press(page, 'Ya');
    // Under it the browser keeps the password.
    await expect(page.locator('[autocomplete=username]')).toHaveValue('aminah88');
    await page.getByLabel('Kata Laluan').fill('Harapan#88');
    await press(page, 'Log Masuk');
  });

  await test.step('and goes on with everything that was entered', async () => {
    await expect(page.getByLabel('Rujukan Penerima')).toHaveValue('Buku sekolah');
    await expect(page.getByLabel('Akaun Kredit')).toContainText('Iman binti Hafiz');
    // The first press led to the login instead of the confirmation, so it has to be repeated.
    await press(page, 'Berikutnya');
    await press(page, 'Hantar');
    await expect(
      page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
    ).toBeVisible();
  });
});
