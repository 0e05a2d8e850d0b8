/*
 * Starts the app under good and bad conditions and follows it up to the login. The start is a
 * chain of calls: the pinning check, the handshake, a push registration where messages are
 * allowed, and the public init. Sending a user name comes after it, so the security picture serves
 * in several tests as the sign that the whole chain has worked. Replies are held, aborted or
 * replaced along the chain to see what the user can do meanwhile and what he is told.
 */
import type { Page } from '@playwright/test';
import { holdReply } from './support/late-reply.ts';
import { checkScreen, openAddress } from './support/steps.ts';
import { expect, test } from './support/test.ts';

const MAINTENANCE = /Velmora sedang dalam aktiviti Penyelenggaraan Sistem/;

const userName = (page: Page) => page.getByRole('textbox', { name: 'ID Pengguna' });
/**
 * Names are matched by substring and without regard to case unless `exact` is set, so a longer
 * label that contains these words would match too.
 */
const logInButton = (page: Page) => page.getByRole('button', { name: 'Log Masuk', exact: true });

/** Paths of the fund's servers in the order in which the app asked them, with the status of each reply. */
function watchServer(page: Page): string[] {
  // The caller gets this same array and it goes on growing, so the watch has to begin before the
  // page is opened. An entry is made when a reply comes; a request that is aborted leaves none.
  const asked: string[] = [];
  page.on('response', (reply) => {
    const { pathname } = new URL(reply.url());
    // The pattern passes over assets and other hosts' paths that do not begin this way. A query is
    // dropped, so an entry reads like '200 /pinning'.
    if (/^\/(mbgw|pinning)/.test(pathname)) asked.push(`${reply.status()} ${pathname}`);
  });
  return asked;
}

test.describe(() => {
  test.use({ kept: { 'kx.push': 'allowed' } });

  test('first start: in Malay, with a phone that the server accepts', async ({ page }) => {
    const asked = watchServer(page);

    await test.step('the app introduces itself and shows the login in Malay', async () => {
      await page.goto('/');
      await expect(page.getByRole('heading', { name: 'Selamat Datang ke Velmora' })).toBeVisible();
      await expect(page.locator('html')).toHaveAttribute('lang', 'ms');
      // Both marks that keep a browser from translating the page have to be there, the attribute
      // on the root and the meta element below it.
      await expect(page.locator('html[translate=no] meta[content=notranslate]')).toHaveCount(1);
      await expect(page.getByRole('button', { name: 'English' })).toBeVisible();
      // The whole list is compared, so an extra call, a repeated one or another order fails the
      // test. The push registration is there because this group allows messages.
      expect(asked).toEqual([
        '200 /pinning',
        '200 /mbgw/v1/init',
        '200 /mbgw/v1/push/register',
        '200 /mbgw/api/v1/public/init',
      ]);
    });

    await test.step('a signed and encrypted call is accepted', async () => {
      await userName(page).fill('aminah88');
      await logInButton(page).click();
      await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeVisible();
      expect(asked.at(-1)).toBe('200 /mbgw/api/v1/public/secure-word');
    });

    await test.step('the chosen language shows at once and outlives the run', async () => {
      await page.getByRole('button', { name: 'English' }).click();
      await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
      // A reload drops what the app holds in memory but not the browser's storage, so English can
      // come back only from what was kept.
      await page.reload();
      await expect(page.getByRole('heading', { name: 'Welcome to Velmora' })).toBeVisible();
    });
  });
});

const FIRST_WORDS = {
  bm: {
    title: 'Selamat Datang ke Velmora',
    field: 'Sila masukkan ID Pengguna',
    short: 'Panjang ID Pengguna hendaklah sekurang-kurangnya 6 karakter.',
    empty: 'ID Pengguna adalah wajib.',
    button: 'Log Masuk',
    link: 'Terlupa Butiran Log Masuk',
  },
  en: {
    title: 'Welcome to Velmora',
    field: 'Please enter Username',
    short: 'Username must be at least 6 characters long.',
    empty: 'Username is required.',
    button: 'Login',
    link: 'Forgot Login Details',
  },
};

for (const [lang, words] of Object.entries(FIRST_WORDS))
  test.describe(() => {
    // Options hold for a whole group, which is why each language gets a describe of its own. This
    // key is written without the `kx.` prefix.
    test.use({ kept: { lang } });

    test(`the login speaks "${lang}" before its dictionary has come; the rest waits for it`, async ({
      page,
    }) => {
      // Held before the first load, so title, placeholder, messages and button have to come from
      // somewhere other than the dictionary.
      const dictionary = await holdReply(page, '/assets/i18n/*');
      await page.goto('/');
      await expect(page.getByRole('heading', { name: words.title })).toBeVisible();
      const field = page.getByPlaceholder(words.field);
      // Three characters are below the minimum of six and give the short message, an empty field
      // gives the required one, and the eight of 'aminah88' satisfy both rules.
      await field.fill('ami');
      await expect(page.getByText(words.short)).toBeVisible();
      await field.clear();
      await expect(page.getByText(words.empty)).toBeVisible();
      await field.fill('aminah88');
      await checkScreen(page, `first words ${lang}`);

      await dictionary.arrive();
      await expect(page.getByText(words.link)).toBeVisible();
      // The arrival of the dictionary must not rebuild the form and lose what was typed.
      await expect(field).toHaveValue('aminah88');
      await expect(page.getByRole('button', { name: words.button, exact: true })).toBeEnabled();
    });
  });

test('what is typed while the app starts is not lost under its loader', async ({ page }) => {
  const init = await holdReply(page, '**/api/v1/public/init');
  await page.goto('/');
  await userName(page).focus();
  await init.asked;
  await expect(page.getByAltText('Sila tunggu')).toBeVisible();
  // Keys go to whatever has the focus, without the checks that a click makes, so this works while
  // the loader lies over the field. That is why the field is focused beforehand.
  await page.keyboard.type('aminah88');
  await init.arrive();
  await expect(userName(page)).toBeFocused();
  await expect(userName(page)).toHaveValue('aminah88');
});

test('who comes back from the bank sees that the result is on its way', async ({ page }) => {
  // The reply is never released: the test ends while the loader is still up.
  const result = await holdReply(page, '**/fpx/info/*');
  await page.goto('/?fpxTxnId=1');
  await result.asked;
  await expect(page.getByAltText('Sila tunggu')).toBeVisible();
});

test('who presses Enter before the server has answered loses nothing', async ({ page }) => {
  const init = await holdReply(page, '**/api/v1/public/init');
  await page.goto('/');
  await userName(page).fill('aminah88');
  await userName(page).press('Enter');
  await init.asked;
  // Enter is not pressed again. The picture can follow only if the first press was remembered
  // until the init was answered.
  await init.arrive();
  await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeVisible();
});

test('a tap on the login is told why the start that it waits for has failed', async ({ page }) => {
  const general = page.getByRole('dialog', { name: 'Maaf, kami menghadapi ralat' });
  // Aborts one request, so the first start fails and the next one gets past this point.
  await page.route('**/pinning', (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await expect(page.getByRole('dialog', { name: MAINTENANCE })).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();

  // A screen that she has left again has begun it.
  const handShake = await holdReply(page, '**/mbgw/v1/init');
  // Moving to another screen starts the chain again, this time up to the held handshake. The login
  // tapped afterwards has to join that attempt and hear of its failure.
  await openAddress(page, '/public/locate-us');
  await handShake.asked;
  await openAddress(page, '/public/login');
  await userName(page).fill('aminah88');
  await logInButton(page).click();
  // A body that is not JSON makes the handshake fail although a reply has come. The general error
  // is expected here, not the maintenance notice.
  await handShake.arrive({ body: '<html>' });
  await expect(general).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(general).toBeHidden();

  // The failed start must not be remembered as final: a new tap begins another one, which
  // succeeds.
  await logInButton(page).click();
  await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeVisible();
});

test('a new major version stops everything until it is installed', async ({ page, standIn }) => {
  await standIn.change({ latestVersion: '2.0.0' });
  const asked = watchServer(page);
  const readAlert = async () => {
    const alert = await page.waitForEvent('dialog');
    expect(alert.message()).toBe('Major update is available, kindly update before proceed');
    await alert.accept();
  };
  // The listener has to be in place before the page can raise the alert, so readAlert comes first.
  // Both run together because an open alert may hold up the action that caused it.
  await Promise.all([readAlert(), page.goto('/')]);
  await userName(page).fill('aminah88');
  // Tapping the login brings the alert a second time instead of sending the name, which stays in
  // its field.
  await Promise.all([readAlert(), logInButton(page).click()]);
  await expect(userName(page)).toHaveValue('aminah88');
  // Neither a registration nor an init follows, and no user name.
  expect(new Set(asked)).toEqual(new Set(['200 /pinning', '200 /mbgw/v1/init']));
});

test.describe(() => {
  test.use({ kept: { 'kx.certificate': 'refused' } });

  test('a server that is not trusted gets nothing', async ({ page }) => {
    const asked = watchServer(page);
    // Not awaited yet: the promise listens from here on, so an alert during the load is not
    // missed.
    const alert = page.waitForEvent('dialog');
    await page.goto('/');
    expect((await alert).message()).toBe(
      'Please make sure you are using latest version, kindly update before proceed.',
    );
    await (await alert).accept();
    await expect(page.getByRole('dialog', { name: MAINTENANCE })).toBeVisible();
    await checkScreen(page, 'maintenance');
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page.getByRole('dialog')).toBeHidden();
    // The pinning reply is the last contact. No call to an /mbgw address follows, even after the
    // notice is closed.
    expect(asked).toEqual(['200 /pinning']);
  });
});

test('every failure is told, and the user can try again', async ({ page }) => {
  const operation = '/mbgw/api/v1/public/secure-word';
  // The popup joins the two fields, code in brackets first: '[DOWN] Perkhidmatan ditutup.' The 500
  // has no such fields and gets the maintenance notice instead.
  const closed = { error: 'DOWN', error_description: 'Perkhidmatan ditutup.' };
  await page.goto('/');
  await userName(page).fill('aminah88');

  const failures: [string, Parameters<Page['route']>[1], string | RegExp][] = [
    ['a 500', (route) => route.fulfill({ status: 500, body: '<h1>Error</h1>' }), MAINTENANCE],
    [
      'a 503',
      (route) => route.fulfill({ status: 503, json: closed }),
      '[DOWN] Perkhidmatan ditutup.',
    ],
    ['a lost network', (route) => route.abort(), 'Maaf, kami menghadapi ralat'],
  ];
  for (const [name, answer, text] of failures)
    await test.step(name, async () => {
      // Each failure is used up by one tap. Its dialog is closed before the next round, so the
      // rounds do not mix, and the last tap below meets no failure.
      await page.route(operation, answer, { times: 1 });
      await logInButton(page).click();
      await expect(page.getByRole('dialog', { name: text })).toBeVisible();
      await page.getByRole('button', { name: 'OK' }).click();
      await expect(page.getByRole('dialog')).toBeHidden();
    });

  await logInButton(page).click();
  await expect(page.getByText('Adakah ini Gambar Keselamatan anda?')).toBeVisible();
});
