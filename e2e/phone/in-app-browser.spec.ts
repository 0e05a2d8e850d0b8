/*
 * Drives the phone app through journeys that leave its own page for a second window: the web site
 * of the fund, links in letters, and the bank's page during a payment. A test launches the app,
 * taps something that opens the window, acts in that window or closes it, and then reads the
 * outcome on the app's page. Logins run out here by moving the page's clock, not by waiting.
 * Several tests hold a reply or a script back, so that two events meet in one fixed order.
 */
import type { Page } from '@playwright/test';
import { phoneApp } from '../../tools/build.ts';
import { decide, openPayment, preparePayment } from '../support/fpx-steps.ts';
import { followPayment } from '../support/history-steps.ts';
import { scriptOf } from '../support/late-reply.ts';
import {
  checkScreen,
  expectPopup,
  logIn,
  openFromMenu,
  outcome,
  popup,
  press,
} from '../support/steps.ts';
import { expect } from '../support/test.ts';
import type { NativeRequest, Reply } from './network.ts';
import { type Phone, test } from './phone.ts';

/** Presses the button that hands over, and gives the window with the bank's page. */
async function goToBank(page: Page, phone: Phone, button: string): Promise<Page> {
  // This promise is settled by the next opening only. Taken after the press, it could miss the
  // window and wait until the test times out.
  const opened = phone.browser.opened();
  await press(page, button);
  const bank = await opened;
  await expect(bank.getByRole('heading', { name: 'Bank Seri' })).toBeVisible();
  return bank;
}

/** Only the app's clock moves on, by so many seconds. */
const pass = (page: Page, seconds: number) =>
  page.evaluate((time) => {
    // Keeps the clock as it stands, so that calls add up: 280 and then 200 leave the page 480
    // seconds ahead. Timers still run at their real pace, so the app notices a jump only when it
    // next reads the time. A fresh load of the page drops the shift.
    const now = Date.now.bind(Date);
    Date.now = () => now() + time;
  }, seconds * 1000);

/**
 * Needs a screen with the button for registering, so its callers use it right after the launch,
 * before any login.
 */
async function openWebsite(page: Page, phone: Phone): Promise<Page> {
  const opened = phone.browser.opened();
  await press(page, /Daftar/);
  const website = await opened;
  await expect(website.getByText('The web site of the fund.')).toBeVisible();
  return website;
}

test("the fund's web site opens inside the app", async ({ page, phone }) => {
  await phone.launch();
  await openWebsite(page, phone);
  // Addresses that the app hands to the phone are gathered here. None may be there, or the site
  // was opened outside.
  expect(phone.launched).toEqual([]);
});

test('a link in a letter opens where its page can be shown', async ({
  page,
  context,
  phone,
  standIn,
}) => {
  const guide = 'https://www.fund.example/guide.pdf';
  // Each link needs another treatment. The first has no scheme, yet only its https address is
  // answered below, so the app has to complete it. The second is a file, and the third is plain
  // http.
  const links = { Forms: 'www.fund.example/forms', Guide: guide, Old: 'http://old.example/' };
  const body = Object.entries(links)
    .map(([name, link]) => `<a href="${link}">${name}</a>`)
    .join(' ');
  const mail = { id: 7, at: new Date().toISOString(), isNew: true };
  await standIn.change({
    depositors: {
      aminah: { mail: [{ ...mail, title: ['Notice', 'Notice'], body: [body, body] }] },
    },
  });
  await context.route('https://www.fund.example/forms', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<a href="${guide}">Form</a>` }),
  );
  // As an attachment the address starts a download instead of a page. The in-app browser reports
  // that to the app, which can then open the file elsewhere.
  await context.route(guide, (route) =>
    route.fulfill({ headers: { 'content-disposition': 'attachment' }, body: '%PDF' }),
  );
  await phone.launch();
  await logIn(page);
  await openFromMenu(page, 'Peti Surat 1');
  await page.getByRole('button', { name: 'Notice' }).click();
  // Waits for the window as well as for the click. The link with plain http is clicked without
  // this helper, because no window is expected that could end the wait.
  const tap = async (name: string) => {
    const opened = phone.browser.opened();
    await page.getByRole('link', { name }).click();
    return opened;
  };

  await test.step('one of the web inside the app, and a form that it leads to outside', async () => {
    const forms = await tap('Forms');
    await forms.getByRole('link', { name: 'Form' }).click();
    // The list grows through all the steps: one guide here, two after the next step, and the last
    // step looks at the newest entry alone. It is polled because the news of a download has to
    // travel from the window to the app first.
    await expect.poll(() => phone.launched).toEqual([guide]);
    // This window still shows the page with the link, so it stays. The one in the next step has
    // shown nothing but the download, and has to go.
    expect(forms.isClosed()).toBe(false);
    await forms.close();
  });

  await test.step('a document outside, and no empty page stays behind', async () => {
    const empty = await tap('Guide');
    await expect.poll(() => phone.launched).toEqual([guide, guide]);
    await expect.poll(() => empty.isClosed()).toBe(true);
  });

  await test.step('plain http outside', async () => {
    await page.getByRole('link', { name: 'Old' }).click();
    await expect.poll(() => phone.launched.at(-1)).toBe('http://old.example/');
  });
});

test('who reads a page for long is asked in time whether she goes on, and keeps her form', async ({
  page,
  phone,
}) => {
  await phone.launch();
  await logIn(page);
  await openFromMenu(page, 'Sadaqah');
  await page.getByLabel('Amaun').fill('50');
  const opened = phone.browser.opened();
  await press(page, 'sini.');
  const information = await opened;
  // Late enough for the question about the time left, and too early for the end of the login. The
  // window has to close by itself, as the question stands on the app's page beneath it.
  await pass(page, 280);
  await expect(popup(page)).toContainText('Masa tinggal');
  await expect.poll(() => information.isClosed()).toBe(true);
  await press(page, 'Ya');
  await expect(page.getByLabel('Amaun')).toHaveValue('50.00');
});

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    test('a payment is followed to its return, the next is abandoned', async ({ page, phone }) => {
      await phone.launch();
      await logIn(page);

      await test.step('the return closes the window, and the login goes on', async () => {
        await preparePayment(page, '149.50');
        const bank = await goToBank(page, phone, 'Teruskan');
        // Set from the options at the moment of opening, so it can be read only once the window is
        // there. It is expected on both platforms.
        expect(phone.browser.makesRoom).toBe(true);
        await decide(bank, 'Approve');
        await expect(outcome(page)).toHaveText('Pindahan Berjaya');
        // Read once, without polling: by the time the result shows, the app must already have
        // closed the window.
        expect(bank.isClosed()).toBe(true);
        await press(page, 'Muat Turun');
        await expect.poll(() => phone.shared.map(({ name }) => name)).toEqual(['receipt.pdf']);
      });

      await test.step('who closes the window finds his form, not the last result', async () => {
        // Taken from the page on which a payment is confirmed. Comparing two of them shows that a
        // second try is a payment of its own and does not go out under the number of the abandoned
        // one.
        const reference = () => page.getByText(/^KX[\dA-F]{8}$/).textContent();
        await preparePayment(page, '20');
        const first = await reference();
        // The app hears only that the window has gone, not what the bank did. So it may neither
        // report a failure nor show the earlier success, and says that the payment may have gone
        // through.
        await (await goToBank(page, phone, 'Teruskan')).close();
        await expect(popup(page)).toContainText('mungkin telah dilaksanakan');
        await checkScreen(page, 'window closed');
        await press(page, 'OK');
        await expect(page.getByLabel('Amaun')).toHaveValue('20.00');
        await expect(page.getByLabel('Akaun Kredit')).toContainText('100200300400502');
        await press(page, 'Berikutnya');
        expect(await reference()).not.toBe(first);
        await openFromMenu(page, 'Ringkasan Akaun');
        // Only the approved payment counts. Here 149.50 leads to 1,000.00, and elsewhere in these
        // tests 20 leads to 870.50, which both fit a start of 850.50. The abandoned 20 would have
        // made it 1,020.00.
        await expect(page.getByText('MYR 1,000.00')).toBeVisible();
      });

      await followPayment(page, {
        account: '100200300400502',
        amount: 'MYR 149.50',
        details: /ID Transaksi FPX\d+.*Simpanan bulanan/,
        summary: /Bank ke Akaun KX.*100200300400502/,
      });
    });
  });

test('who finds the app ended after her bank reads once that she may have paid', async ({
  page,
  phone,
}) => {
  // Leaves the bank's page open under a standing login. Every round goes through a new launch and
  // login without expecting a popup, so a notice that was told twice would turn up there.
  const pay = async () => {
    await phone.launch();
    await logIn(page);
    await preparePayment(page, '20');
    return goToBank(page, phone, 'Teruskan');
  };
  await (await pay()).close();
  await expectPopup(page, 'mungkin telah dilaksanakan');
  for (const [language, words] of [
    ['bm', 'mungkin telah dilaksanakan'],
    ['en', 'may have gone through'],
  ]) {
    // Who came back in the ordinary way, or has read it, has nothing more to read.
    await pay();
    // Changed between the hand-over and the next launch, so the notice has to be put into words
    // when it is shown, not when it is stored.
    await page.evaluate((language) => localStorage.setItem('lang', language), language);
    await phone.launch();
    await expect(popup(page)).toContainText(words);
    await checkScreen(page, `ended at the bank, ${language}`);
    await press(page, 'OK');
  }
});

test('who is logged in before she could read that she may have paid reads it at home', async ({
  page,
  phone,
}) => {
  // The replacements below call these originals in the end, and change only when the answers come.
  const { 'SecureStorage.internalGetItem': find, 'CapacitorHttp.request': send } = phone.does;
  const password = Promise.withResolvers<void>();
  // The app keeps its values as JSON, hence the quotes within the quotes. It has to be in place
  // before the launch, as if left there by an earlier run.
  phone.keyStore.set('capacitor-storage_untold', '"FLOW.MAYBE_PAID"');
  phone.does['SecureStorage.internalGetItem'] = async (item: { prefixedKey: string }) => {
    // Holds back this one entry until the password is on its way, so that the login form is used
    // before the app knows of the notice.
    if (item.prefixedKey.endsWith('untold')) await password.promise;
    return find(item as never);
  };
  phone.does['CapacitorHttp.request'] = async (request: NativeRequest) => {
    if (request.url.endsWith('/oauth/token')) {
      // Lets the notice appear while the login is still under way, and sends the request only once
      // it is visible. Without that wait the login could finish first, and the test would not show
      // that the notice survives the change of page.
      password.resolve();
      await expect(popup(page)).toBeVisible();
    }
    return send(request as never);
  };
  await phone.launch();
  await logIn(page);
  await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
  await expectPopup(page, 'mungkin telah dilaksanakan');
});

test('who closes the window reads that he may have paid, whatever his form is refused', async ({
  page,
  phone,
}) => {
  await phone.launch();
  await logIn(page);
  // Both rounds share one login, so the refusal with 503 must leave it standing for the next
  // payment. The 401 comes last, when nothing more depends on the login.
  for (const status of [503, 401]) {
    await preparePayment(page, '30');
    const bank = await goToBank(page, phone, 'Teruskan');
    const body = JSON.stringify({ error: 'E1', error_description: 'Ditutup.' });
    // Planted only when the bank's page is open. Earlier, the preparation of the payment could use
    // it up, and the form would not be refused after the window has closed.
    phone.network.answerOnce(/accessibleFunctions\/validate/, { status, body });
    await bank.close();
    await expectPopup(page, 'mungkin telah dilaksanakan');
    await expectPopup(page, 'Ditutup.');
  }
});

test('a change of a mandate is abandoned, and then left pending', async ({ page, phone }) => {
  // Runs twice, before and after an abandoned change. Ticking a box that is already ticked does
  // nothing, so it works whatever the form has kept.
  const handOver = async () => {
    await page.getByRole('checkbox').check();
    await press(page, 'Teruskan');
    return goToBank(page, phone, 'Ya');
  };
  await phone.launch();
  await logIn(page);
  await openPayment(page, /^Penyelenggaraan Direct Debit/);
  await page.getByRole('radio').check();
  await press(page, 'Penyelenggaraan');
  const abandoned = await handOver();
  await checkScreen(page, 'hand-off');
  await abandoned.close();

  // No money is at stake here, so the notice sends the user to his records instead of saying that
  // he may have paid.
  await expect(popup(page)).toContainText(
    'sila semak rekod anda di bawah "Penyelenggaraan Direct Debit"',
  );
  await press(page, 'OK');
  await expect(page.getByRole('main')).toContainText('DD20240001');
  await decide(await handOver(), 'Leave pending');
  await expect(outcome(page)).toContainText('Penyelenggaraan Direct Debit anda sedang diproses.');
  await checkScreen(page, 'pending');
  await openFromMenu(page, 'Log Keluar');
  await expect(page.getByRole('button', { name: 'Log Masuk Semula' })).toBeAttached();
});

test.describe('a login that runs out at the bank', () => {
  // Well past the 280 seconds at which the app only asks.
  const runOut = (page: Page) => pass(page, 600);
  let bank: Page;

  test.beforeEach(async ({ page, phone }) => {
    await phone.launch();
    // Gone by then: what closes such a page leaves the bank's alone.
    await (await openWebsite(page, phone)).close();
    await logIn(page);
    await preparePayment(page, '20');
    bank = await goToBank(page, phone, 'Teruskan');
  });

  test('is ended, and the result shows all the same', async ({ page }) => {
    // The notice is left unread while the bank approves. The result has to be there once it is
    // dismissed.
    await runOut(page);
    await expect(page.getByRole('dialog')).toContainText('tidak aktif');
    await decide(bank, 'Approve');
    await press(page, 'OK');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  });

  test('almost, goes on with the return', async ({ page, phone }) => {
    await pass(page, 280);
    await expect(popup(page)).toContainText('Masa tinggal');
    // The call for the result fails although the bank has approved. So the page says that the
    // status is unknown, while the account further down already shows the money.
    phone.network.answerOnce(/fpx\/info/, new Error('The connection was lost.'));
    await decide(bank, 'Approve');
    await expect(outcome(page)).toContainText('Status Tidak Diketahui');
    await expect(popup(page)).toHaveCount(0);
    // Shows that the return counts as activity. From the return on only 200 seconds have passed,
    // less than the 280 that bring the question. Counted from before, it would be 480, and a popup
    // would be there.
    await pass(page, 200);
    await checkScreen(page, 'unknown, with a login');
    await openFromMenu(page, 'Ringkasan Akaun');
    await expect(page.getByText('MYR 870.50')).toBeVisible();
    await expect(popup(page)).toHaveCount(0);
  });

  for (const isNoticed of [true, false])
    test(`tells who closes the window that he may have paid (noticed before: ${isNoticed})`, async ({
      page,
    }) => {
      // In the first case the app has told of the ended login before the window closes. In the
      // second both happen together, so that it finds out while it deals with the closing.
      if (isNoticed) {
        await runOut(page);
        await press(page, 'OK');
        await bank.close();
      } else await Promise.all([runOut(page), bank.close()]);
      await expect(outcome(page)).toContainText('mungkin telah dilaksanakan');
      // Without a known result there is nothing to give a receipt for.
      await expect(page.getByRole('button', { name: 'Muat Turun' })).toHaveCount(0);
      await checkScreen(page, `window closed without a login, ${isNoticed}`);
    });

  test('while he has yet to read that he may have paid, leaves him both to read', async ({
    page,
  }) => {
    await bank.close();
    await expect(popup(page)).toContainText('mungkin telah dilaksanakan');
    // The first notice is still open when the second becomes due. Neither may replace the other,
    // and the older one is read first.
    await runOut(page);
    await expect(page.getByRole('button', { name: 'Log Masuk Semula' })).toBeAttached();
    await expectPopup(page, 'mungkin telah dilaksanakan');
    await expectPopup(page, 'tidak aktif');
  });

  test('by the will of the server hides neither the result nor its receipt', async ({
    page,
    phone,
  }) => {
    // Each call is refused once with this, and it contains neither a result nor a file. What shows
    // below can therefore only come from a further call that the app makes by itself.
    const body = JSON.stringify({ error: 'E1', error_description: 'Sesi anda telah tamat.' });
    for (const call of [/fpx\/info/, /fpx\/download/])
      phone.network.answerOnce(call, { status: 401, body });
    await decide(bank, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    await press(page, 'Muat Turun');
    await expect.poll(() => phone.shared.map(({ name }) => name)).toEqual(['receipt.pdf']);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

  test('leaves the call for the result alone when the log-out has ended', async ({
    page,
    phone,
  }) => {
    const asked = (path: string) =>
      phone.network.requests.filter(({ url }) => url.includes(path)).length;
    // Both replies are held, so that the log-out begins before the call for the result and ends
    // while that call is still open.
    const summary = Promise.withResolvers<Reply>();
    phone.network.answerOnce(/logout-summary/, summary.promise);
    const info = Promise.withResolvers<Reply>();
    phone.network.answerOnce(/fpx\/info/, info.promise);
    await runOut(page);
    // The approval has to wait for this, or the return could overtake the log-out and the order
    // under test would not arise.
    await expect.poll(() => asked('logout-summary')).toBe(1);
    await decide(bank, 'Approve');
    await expect.poll(() => asked('fpx/info')).toBe(1);
    summary.resolve({ status: 200, body: '{"loginDuration":"00:10:00"}' });
    await press(page, 'OK');
    info.resolve({ status: 200, body: '{"trxType":"s-fpx","status":"S"}' });
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    // Still one: the held call has delivered the result. A log-out that broke off open calls would
    // have lost it or caused a second one.
    expect(asked('fpx/info')).toBe(1);
  });

  test('does not overtake the result when it is noticed only on the return', async ({ page }) => {
    await page.route(
      scriptOf('kx-acknowledgement-page', phoneApp),
      async (route) => {
        // Runs while the script of the result page is held back, so the login ends after the
        // return but before that page can show. The pause of 1.5 seconds gives the check each
        // second time to notice.
        await runOut(page);
        // The login is looked at once a second.
        await new Promise((resolve) => setTimeout(resolve, 1500));
        await route.fallback();
      },
      { times: 1 },
    );
    await decide(bank, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
    // The ended login is told only now, when she leaves the result for a page that needs one.
    await openFromMenu(page, 'Ringkasan Akaun');
    await expect(page.getByRole('dialog')).toContainText('tidak aktif');
  });
});
