/*
 * Drives the phone build in a page that plays the web view, while `phone` scripts the native side
 * and records what the app asks of it. A test sets answers first, launches the app, then acts on
 * the page and checks both the screen and the records. A reply given to `answerOnce` goes to the
 * first request that fits, so it has to be set just before the action that should meet it. Tests
 * outside the platform loop leave the `platform` option alone, which defaults to Android. Steps
 * within a test build on each other's screen and counts.
 */
import type { Page } from '@playwright/test';
import { checkScreen, logIn, openAddress, openFromMenu, press } from '../support/steps.ts';
import { expect } from '../support/test.ts';
import { fillIn, openTransfer } from '../support/transfer-steps.ts';
import { failure, test } from './phone.ts';

/**
 * Fits the wording in either language, in any case.
 */
const UNEXPECTED = /unexpected error|ralat/i;

const userName = (page: Page) => page.getByRole('textbox', { name: 'ID Pengguna' });
const greeting = (page: Page) => page.getByText('Selamat Datang, Aminah!');
const scan = (page: Page) => page.getByRole('button', { name: 'Tap to scan QR code' });

/**
 * The user name field shows that the app is up before the address changes. The hidden button is
 * the sign that scanning has begun, which both callers rely on.
 */
async function scanCode(page: Page): Promise<void> {
  await expect(userName(page)).toBeVisible();
  await openAddress(page, '/public/zeq/check-in');
  await scan(page).click();
  await expect(scan(page)).toBeHidden();
}

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    test('from the start to a receipt', async ({ page, phone, standIn }) => {
      const { requests } = phone.network;

      await test.step('the start removes what the last run left', async () => {
        // `Filesystem.rmdir` removes the names below the folder it is given, so this entry goes
        // only if the app asks for "documents". The cache belongs to `phone`, and a launch does
        // not empty it.
        phone.cache.set('documents/receipt.pdf', Buffer.from('old'));
        await phone.launch();
        await expect.poll(() => phone.cache.size).toBe(0);
      });

      await test.step('a transfer with a TAC', async () => {
        await logIn(page);
        await openTransfer(page);
        await fillIn(page, '1250.50');
        await press(page, 'Berikutnya');
        await press(page, 'Mohon TAC');
        await expect(page.getByText('******0188')).toBeVisible();
        await page.getByRole('textbox', { name: 'TAC' }).fill('123456');
        await press(page, 'Hantar');
        await expect(
          page.getByRole('main').getByRole('heading', { name: 'Pindahan Berjaya' }),
        ).toBeVisible();
        expect((await standIn.facts()).depositors.rosnah.accounts[0].balance).toBe(24701.25);
      });

      await test.step('every call went the native way, and none may wait for ever', () => {
        // Requests are recorded in the order they are sent, so the bare address must come before
        // anything that carries data.
        expect(requests[0].url).toBe('https://fund.example');
        expect(JSON.parse(requests[1].data ?? '')).toMatchObject({
          platform: platform.toUpperCase(),
          appId: 'org.example.savings',
        });
        // A timeout of 0 counts as none, and a failure lists the requests concerned.
        expect(requests.filter((sent) => !sent.connectTimeout || !sent.readTimeout)).toEqual([]);
      });

      await test.step('the receipt stays for the app that was chosen, and for another choice, until any log-out', async () => {
        await press(page, 'Muat Turun');
        // The name is the last part of the shared address, and the content is read from the cache
        // at that moment. Exactly one share is expected.
        await expect
          .poll(() => phone.shared)
          .toEqual([{ name: 'FundTransfer.pdf', content: expect.stringMatching(/^%PDF/) }]);
        await openFromMenu(page, 'Ringkasan Akaun');
        await expect(page.getByText('MYR 1,233,317.39').first()).toBeVisible();
        expect(phone.cache.size).toBe(1);
        // Even when the log-out call fails, the receipt has to leave the cache.
        phone.network.answerOnce(/logout/, failure('Connection reset'));
        await openFromMenu(page, 'Log Keluar');
        await expect.poll(() => phone.cache.size).toBe(0);
      });
    });

    test('the camera reads a QR code', async ({ page, phone }) => {
      await phone.launch();
      await scanCode(page);
      // `emit` throws when the app has no listener for the event, so the scan must be under way by
      // now.
      await phone.emit('BarcodeScanner.barcodesScanned', { barcodes: [{ rawValue: 'A-1042' }] });
      await expect(page.getByRole('dialog', { name: 'Quorvald' })).toContainText('A-1042');
    });

    test('a server with a certificate that is refused gets nothing', async ({ page, phone }) => {
      phone.network.answerOnce(/fund\.example/, failure('Pin verification failed'));
      // Listens before the launch, because the alert can open while the page is still loading, and
      // an unanswered dialog would block the page.
      const alert = page.waitForEvent('dialog').then(async (dialog) => {
        await dialog.accept();
        return dialog.message();
      });
      await phone.launch();
      expect(await alert).toContain('kindly update before proceed');
      await expect(page.getByRole('dialog')).toBeVisible();
      await expect
        .poll(() => phone.launched)
        .toEqual([
          platform === 'android'
            ? 'market://details?id=org.example.savings'
            : 'itms-apps://apps.apple.com/my/app/id1234567890',
        ]);
      // A request is recorded before its reply is looked up, so the refused one counts. A second
      // entry would mean that the app went on talking.
      expect(phone.network.requests).toHaveLength(1);
    });

    test('a reply that is empty, broken or never comes is no success', async ({ page, phone }) => {
      const secureWord = /^POST .*secure-word/;
      const expectFailure = async () => {
        await expect(page.getByRole('dialog')).toContainText(UNEXPECTED);
        await press(page, 'OK');
        await expect(userName(page)).toBeVisible();
      };
      // Installed before the launch, so that the app's timers run on the clock that is moved
      // forward below.
      await page.clock.install();
      await phone.launch();
      await userName(page).fill('aminah88');

      // The first three have status 200, so the status alone can not reveal them. For
      // '{"authId":"12' Android hands over the raw text and iOS a sentence of complaint, both as a
      // plain string.
      for (const reply of [
        { status: 200, body: '' },
        { status: 200, body: '{"authId":"12' },
        { status: 200, body: '<h1>Wi-Fi</h1>', type: 'text/html' },
        failure('Connection reset'),
      ]) {
        phone.network.answerOnce(secureWord, reply);
        await press(page, 'Log Masuk');
        await expectFailure();
      }

      const sent = phone.network.requests.length;
      phone.network.answerOnce(secureWord, 'silence');
      await press(page, 'Log Masuk');
      // The request must be out before the clock jumps, or the app's wait could begin after the
      // jump and never run out.
      await expect.poll(() => phone.network.requests.length).toBeGreaterThan(sent);
      // Moves on by 190 seconds. No reply ever comes, so the app has to end the wait by itself.
      await page.clock.fastForward('03:10');
      await expectFailure();
    });
  });

test('a 308 on a GET leads to the change of the password', async ({ page, phone }) => {
  await phone.launch();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  const error_description = 'Sila tukar kata laluan anda.';
  const body = { error: 'EXPIRED', error_description, data: { location: 'CHANGE_PASSWORD' } };
  // Set after the greeting, so that no request of the log-in uses it up. `send` throws on a 3xx
  // unless the request has `disableRedirects`, so the app must ask for that to see this body.
  phone.network.answerOnce(/^GET .*account/, { status: 308, body: JSON.stringify(body) });
  await openFromMenu(page, 'Ringkasan Akaun');
  await expect(page.getByRole('dialog')).toContainText(error_description);
  await press(page, 'OK');
  await expect(page.getByLabel('Kata Laluan Semasa')).toBeVisible();
});

test('the Back key closes what is open, and otherwise puts the app aside', async ({
  page,
  phone,
}) => {
  // Counts from the start of the test: 0 up to the list, then 1, and 2 at the end.
  const timesPutAside = () => phone.count('App.minimizeApp');
  await phone.launch();

  await test.step('the camera', async () => {
    await scanCode(page);
    await phone.pressBack();
    await expect(scan(page)).toBeVisible();
    expect(phone.calls).toContain('BarcodeScanner.stopScan');
    // The next step needs the user name field of the log-in page.
    await openAddress(page, '/public/login');
  });

  await test.step('a notice', async () => {
    phone.network.answerOnce(/secure-word/, { status: 500, body: '' });
    await userName(page).fill('aminah88');
    await press(page, 'Log Masuk');
    await expect(page.getByRole('dialog')).toBeVisible();
    // Nobody has read it sooner.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await phone.pressBack();
    await expect(page.getByRole('dialog')).toBeHidden();
  });

  await test.step('the side menu', async () => {
    await logIn(page);
    await expect(greeting(page)).toBeVisible();
    await press(page, 'MENU');
    await expect(page.getByRole('link', { name: 'Ringkasan Akaun' })).toBeVisible();
    await phone.pressBack();
    await expect(page.getByRole('link', { name: 'Ringkasan Akaun' })).toBeHidden();
  });

  await test.step("an account's menu", async () => {
    await openFromMenu(page, 'Ringkasan Akaun');
    await page.locator('kx-row-menu').first().getByRole('button').click();
    const entries = page.locator('kx-row-menu [popover]').first();
    await expect(entries).toBeVisible();
    await phone.pressBack();
    await expect(entries).toBeHidden();
  });

  await test.step('a list', async () => {
    await openTransfer(page);
    await fillIn(page, '20');
    await page.getByLabel('Kepada').click();
    await expect(page.getByRole('option').first()).toBeVisible();
    await phone.pressBack();
    await expect(page.getByRole('option')).toHaveCount(0);
    // Covers the five presses so far: each closed something, and none reached `minimizeApp`.
    expect(timesPutAside()).toBe(0);
  });

  await test.step('with nothing open, what was entered stays', async () => {
    await phone.pressBack();
    // Polled, as the app's call comes back over the bridge after the event was delivered.
    await expect.poll(timesPutAside).toBe(1);
    await expect(page.getByLabel('Rujukan Penerima')).toHaveValue('Sewa rumah');
  });

  await test.step('a question gets no answer', async () => {
    await openFromMenu(page, 'AKSES SAYA');
    await press(page, /Perkhidmatan Velmora/);
    await page.getByRole('switch').first().click();
    await press(page, /^Kembali/);
    // Without `exact`, a name that merely contains "ya" would fit too.
    const yes = page.getByRole('button', { name: 'Ya', exact: true });
    await expect(yes).toBeVisible();
    // Two presses neither answer nor close the question: "Ya" can still be clicked, and the count
    // stays at 1.
    await phone.pressBack();
    await phone.pressBack();
    await yes.click();
    expect(timesPutAside()).toBe(1);
  });

  await test.step('a server that keeps the user waiting does not keep him in the app', async () => {
    phone.network.answerOnce(/^GET .*account/, 'silence');
    await openFromMenu(page, 'Ringkasan Akaun');
    await expect(page.getByAltText(/Sila tunggu/i)).toBeVisible();
    await press(page, 'MENU');
    // The first press closes the menu and leaves the count at 1. The second finds only the waiting
    // notice and must raise it to 2.
    await phone.pressBack();
    await expect(page.getByRole('link', { name: 'Ringkasan Akaun' })).toBeHidden();
    expect(timesPutAside()).toBe(1);
    await phone.pressBack();
    await expect.poll(timesPutAside).toBe(2);
  });
});

test('a push token reaches the gateway, and a message sets the badge', async ({ phone }) => {
  const badges: unknown[] = [];
  phone.does['Badge.set'] = (badge) => void badges.push(badge);
  // Has to be set before the launch, since the permission is otherwise answered with "denied".
  // `register` then emits the token to the app's listener.
  phone.allowsPush = true;
  await phone.launch();
  await expect
    .poll(() => phone.network.requests.find(({ url }) => url.endsWith('/push/register'))?.data)
    .toContain('"pushNotificationToken":"push-token"');
  await phone.emit('PushNotifications.pushNotificationReceived', { data: { count: '3' } });
  // The count arrives as the text "3" and must be set as a number, once.
  await expect.poll(() => badges).toEqual([{ count: 3 }]);
});

// The message is the same in all three cases, so only the code can lead to the right words.
for (const [who, code, words] of [
  ['who will not turn his location on', 'OS-PLUG-GLOC-0009', 'GPS'],
  ['who keeps his location from the app', 'OS-PLUG-GLOC-0003', 'benarkan aplikasi ini'],
  ['a phone that can not find its place', 'OS-PLUG-GLOC-0010', 'tidak dapat mengesan lokasinya'],
])
  test(`${who} is not asked again`, async ({ page, phone }) => {
    // `receive` turns what is thrown here into a failed reply with its message and code.
    phone.does['Geolocation.getCurrentPosition'] = () => {
      throw failure('There is no location.', code);
    };
    await page.clock.install();
    await phone.launch();
    await press(page, 'Solat');
    await expect(page.getByRole('alert')).toContainText(words);
    // Runs the timers of ten seconds, so a repeated attempt within that time would raise the count
    // above 1.
    await page.clock.runFor(10_000);
    await expect(page.getByRole('alert')).toContainText(words);
    expect(phone.count('Geolocation.getCurrentPosition')).toBe(1);
  });

// The web view aborts calls to other origins, so the times can only arrive through the native HTTP
// plug-in.
test('the prayer times of her place come past the web view', async ({ page, phone }) => {
  await phone.launch();
  await press(page, 'Solat');
  await expect(
    page
      .getByRole('main')
      .getByText(/^\d\d?:\d\d/)
      .first(),
  ).toBeVisible();
});

test('a web view that is too old says what to update', async ({ page, phone }) => {
  // Runs before the page's own scripts, so the app starts in a browser without `togglePopover`.
  // The notice must then appear in both languages.
  await page.addInitScript(() => Reflect.deleteProperty(HTMLElement.prototype, 'togglePopover'));
  await phone.launch();
  await expect(
    page.getByRole('heading', { name: 'Telefon anda perlu dikemas kini' }),
  ).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Your phone needs an update' })).toBeVisible();
  await checkScreen(page, 'old web view');
});
