/*
 * Puts the phone app through bad moments: a lost network, hours of sleep, a server that was
 * started anew, and changes to the phone's finger or push settings. Tests plant replies and
 * failures on the phone's network, or replace what its plugins answer, and then act as the user
 * would. Time passes while the app is aside, and what is still on the screen afterwards shows what
 * it kept. The count of introductions, meaning calls to the bare address of the server, tells how
 * often the app began anew with it.
 */
import type { Page } from '@playwright/test';
import { leaveFor, live } from '../support/aside.ts';
import { decide, fillPayment, preparePayment } from '../support/fpx-steps.ts';
import { MYKAD, fillStep2, passStep1 } from '../support/opening-steps.ts';
import {
  aminah,
  checkScreen,
  expectPopup,
  leaveSummary,
  logIn,
  openFromMenu,
  outcome,
  popup,
  press,
  rosnah,
} from '../support/steps.ts';
import { expect } from '../support/test.ts';
import type { Reply } from './network.ts';
import { type Phone, failure, test } from './phone.ts';

/**
 * Locators search anew at each use, so they hold across changes of page. The names are Malay, so
 * they fit only until a test switches to English.
 */
const userName = (page: Page) => page.getByRole('textbox', { name: 'ID Pengguna' });
const byFinger = (page: Page) => page.getByRole('button', { name: 'Log masuk dengan biometrik' });
const fingerSwitch = (page: Page) => page.getByRole('switch', { name: 'Log Masuk Cap Jari' });
const password = (page: Page) => page.getByRole('textbox', { name: 'Kata Laluan' });
const greeting = (page: Page) => page.getByText('Selamat Datang, Aminah!');
/**
 * In minutes, as the helpers for leaving the app take them: 480.
 */
const NIGHT = 8 * 60;

/** Until the app has introduced itself: only then is the bar there. */
async function start(page: Page, phone: Phone): Promise<void> {
  await phone.launch();
  // Without this wait a planted failure, or a restart of the server, could still hit the start
  // itself instead of the step it is meant for.
  await expect(page.getByRole('button', { name: 'English' })).toBeVisible();
}

/** From the start of the app to the page of the bank, which opens inside it. */
async function goToBank(page: Page, phone: Phone): Promise<Page> {
  await phone.launch();
  await logIn(page);
  await preparePayment(page, '20');
  const opened = phone.browser.opened();
  await press(page, 'Teruskan');
  // Given as soon as the window opens, when its page may still be loading. Who depends on the page
  // has to wait for its heading.
  return opened;
}

/** The owner of the phone has set up a finger there, and has it at hand. */
function setUpFinger(phone: Phone): void {
  // Replaces the plugin's two answers: whether a finger can be used, and the check of the finger
  // itself. Returning from the second means success. A failure is played by throwing.
  phone.does['BiometricAuthNative.checkBiometry'] = () => ({ strongBiometryIsAvailable: true });
  phone.does['BiometricAuthNative.internalAuthenticate'] = () => undefined;
}

/** From the dashboard to the login, where the finger is a way in from now on. */
async function enrolFinger(page: Page): Promise<void> {
  await openFromMenu(page, 'Tetapan', 'Tetapan Biometrik');
  await fingerSwitch(page).click();
  await expect(fingerSwitch(page)).toBeChecked();
  await openFromMenu(page, 'Log Keluar');
  await leaveSummary(page);
}

/** Logs her in whose name the phone remembers. */
async function passWithoutName(page: Page): Promise<void> {
  // The name is already filled in, so the first press sends it. Her picture has to be confirmed
  // before the password field is there.
  await press(page, 'Log Masuk');
  await press(page, 'Ya');
  await password(page).fill(aminah.password ?? '');
  await press(page, 'Log Masuk');
  await expect(greeting(page)).toBeVisible();
}

/** How often the app has introduced itself. */
const introductions = (phone: Phone): number =>
  phone.network.requests.filter(({ url }) => url === 'https://fund.example').length;

/**
 * A host that can't be found means no network, and must not be taken for a certificate that does
 * not match. Only the latter may lead to the store.
 */
const NO_NETWORK = failure('Unable to resolve host "fund.example"', 'UnknownHostException');

/** Looks for a forgotten user name, in Malay. */
async function identify(page: Page): Promise<void> {
  // Fills the form but does not send it, so that a test can spoil the network before the first
  // press.
  await press(page, 'Terlupa Butiran Log Masuk');
  const { identityNumber, accounts, mobileNumber } = aminah;
  await page.getByPlaceholder('Sila masukkan No. Kad Pengenalan').fill(identityNumber);
  await page.getByPlaceholder('Sila masukkan No. Akaun KX').fill(accounts[0].number);
  await page.getByPlaceholder('Sila masukkan No. Telefon Bimbit').fill(mobileNumber ?? '');
}
const tacButton = (page: Page) => page.getByRole('button', { name: 'Mohon TAC' });

// The start makes these calls, and any of them can get lost. Each case must end alike: the whole
// introduction is made again with the next tap.
for (const [call, request] of Object.entries({
  'the check of the certificate': /fund\.example$/,
  'the hand-shake': /mbgw\/v1\/init/,
  'the public init': /public\/init/,
}))
  test(`who loses ${call} in a lift sends his form with the next tap`, async ({ page, phone }) => {
    phone.network.answerOnce(request, failure('Connection reset'));
    await phone.launch();
    await press(page, 'OK');
    await identify(page);

    await test.step('a tap that fails too is told, and costs nothing', async () => {
      // The first failure was used up by the launch, so a second one is needed for the tap.
      phone.network.answerOnce(request, failure('Connection reset'));
      await press(page, 'Hantar');
      await press(page, 'OK');
      await expect(page.getByPlaceholder('Sila masukkan No. Akaun KX')).not.toHaveValue('');
    });

    await press(page, 'Hantar');
    await expect(tacButton(page)).toBeVisible();
    // One for the launch, one for the tap that failed and one for the tap that worked. This holds
    // for all three calls, because each new try begins with the bare address again.
    expect(introductions(phone)).toBe(3);
    expect(phone.launched).toEqual([]);
  });

test('a start that the sleep of the phone has cut off is made up for', async ({ page, phone }) => {
  // Installed before the launch, so that the app's own timers follow this clock and can be carried
  // over eight hours at once.
  await page.clock.install();
  // This call gets no answer at all. Only the passing of time can end it, and with it the tap that
  // waits for it.
  phone.network.answerOnce(/fund\.example$/, 'silence');
  await phone.launch();
  await expect.poll(() => introductions(phone)).toBe(1);
  await userName(page).fill('aminah88');
  await press(page, 'Log Masuk');
  await page.clock.fastForward('08:00:00');
  await press(page, 'OK');
  // Her tap has ended with it: nothing more is tried, or told, before the next one.
  await expect(page.getByAltText('Sila tunggu')).toBeHidden();
  expect(introductions(phone)).toBe(1);
  await expect(userName(page)).toHaveValue('aminah88');
  // The next login makes up for the lost start, with no new launch in between.
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test('an account opening that was left overnight goes on, though the server was started anew', async ({
  page,
  phone,
  standIn,
}) => {
  await phone.launch();
  await press(page, /English/);
  await passStep1(page);
  await fillStep2(page);
  await leaveFor(page, NIGHT);
  // The server no longer knows the app, while the half-filled form is still on the phone. The next
  // step has to introduce the app again without a word and without losing an entry.
  await standIn.restart();
  await press(page, 'Next');
  await expect(page.getByRole('main')).toContainText(MYKAD);
  await press(page, 'Confirm');
  await expect(outcome(page)).toContainText('is being processed');
  // One at the launch and one after the restart.
  expect(introductions(phone)).toBe(2);
});

test('a phone that wakes up before its network neither opens the store nor wipes a name', async ({
  page,
  phone,
  context,
}) => {
  await start(page, phone);

  await test.step('nothing happens while another app is in front', async () => {
    await live(page, 'leave', NIGHT);
    // The network comes and goes twice while the app is aside. If it reacted to each return, the
    // count below would rise above one.
    for (const isOffline of [true, false, true, false]) await context.setOffline(isOffline);
    await live(page, 'come back');
    expect(introductions(phone)).toBe(1);
  });

  await userName(page).fill('aminah88');
  // After the night the tap needs a new introduction, and this one fails. The user gets a general
  // message and keeps the name that was typed.
  phone.network.answerOnce(/fund\.example$/, NO_NETWORK);
  await press(page, 'Log Masuk');
  await expectPopup(page, 'ralat yang tidak dijangka');
  await expect(userName(page)).toHaveValue('aminah88');
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(userName(page)).toHaveValue('aminah88');
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  // The start, the failed tap and one more that succeeded. The empty list shows that the store
  // stayed closed through all of it.
  expect([introductions(phone), phone.launched]).toEqual([3, []]);
});

test('a hot spot that wants a login first opens the store once, and she can stay', async ({
  page,
  phone,
}) => {
  const alerts: string[] = [];
  // With a listener in place Playwright leaves the alert to the test, and the page would hang
  // until it is answered.
  page.on('dialog', (alert) => {
    alerts.push(alert.message());
    void alert.accept();
  });
  // Each refusal serves one call, so it is planted anew for every try. It plays a hot spot that
  // answers in place of the server with a certificate the phone does not accept.
  const refused = () =>
    phone.network.answerOnce(
      /fund\.example$/,
      failure(
        'java.security.cert.CertPathValidatorException: Trust anchor for certification path not found.',
        'SSLHandshakeException',
      ),
    );
  refused();
  await phone.launch();
  await press(page, 'OK');
  // Neither a short absence nor a whole night may bring the store up again. She just gets the
  // message on the page, and can try once more.
  for (const minutes of [1, NIGHT]) {
    await leaveFor(page, minutes);
    await userName(page).fill('aminah88');
    refused();
    await press(page, 'Log Masuk');
    await expectPopup(page, 'kindly update before proceed');
  }
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  // Three refusals in all, but a single alert and a single trip to the store.
  expect(alerts).toEqual([expect.stringContaining('kindly update before proceed')]);
  expect(phone.launched).toHaveLength(1);
});

test('whoever logs in to a server that was started anew is told at most once, and gets in', async ({
  page,
  phone,
  standIn,
}) => {
  await start(page, phone);

  await test.step('by name she notices nothing, by password she presses again', async () => {
    // This restart comes before the name is sent, so the app can introduce itself again and repeat
    // the call unseen.
    await standIn.restart();
    await userName(page).fill('aminah88');
    await press(page, 'Log Masuk');
    await press(page, 'Ya');
    // Here it comes between the name and the password, and so she is told. The second press below
    // fills in nothing, which shows that her password has stayed in the field.
    await standIn.restart();
    await password(page).fill(aminah.password ?? '');
    await press(page, 'Log Masuk');
    await expectPopup(page, 'app token');
    await press(page, 'Log Masuk');
    await expect(greeting(page)).toBeVisible();
  });

  await test.step('also who was logged in', async () => {
    // The last call that the dashboard makes by itself.
    await expect.poll(() => phone.network.requests.at(-1)?.url).toContain('get-promotion');
    await standIn.restart();
    await openFromMenu(page, 'Ringkasan Akaun');
    await expectPopup(page, 'app token');
    await logIn(page);
    await expect(greeting(page)).toBeVisible();
  });

  await test.step('by finger', async () => {
    setUpFinger(phone);
    await enrolFinger(page);
    // The finger has to outlive the restart: one try fails with the message, and the next gets in
    // without setting it up again.
    await standIn.restart();
    await byFinger(page).click();
    await expectPopup(page, 'app token');
    await byFinger(page).click();
    await expect(greeting(page)).toBeVisible();
  });

  await test.step('and whoever is asked for her password meanwhile finds her entries', async () => {
    // She came in by finger, and the payment asks for her picture and password on top. The restart
    // hits just that moment, and the amount has to be there when she is through.
    await fillPayment(page, '20');
    await press(page, 'Berikutnya');
    await press(page, 'Ya');
    await standIn.restart();
    await password(page).fill(aminah.password ?? '');
    await press(page, 'Log Masuk');
    await expectPopup(page, 'app token');
    await press(page, 'Log Masuk');
    await expect(page.getByLabel('Amaun')).toHaveValue('20.00');
  });
  // One at the start and one for each of the five restarts.
  expect(introductions(phone)).toBe(6);
});

// Her name gives everybody this picture, so it may come late. The password after it may not.
test('a login that waited for the introduction of the app goes on when she comes back', async ({
  page,
  phone,
}) => {
  await start(page, phone);
  await leaveFor(page, NIGHT);
  // Holds the introduction that the login needs after the night, so that she can leave while it is
  // still open.
  const certificate = Promise.withResolvers<Reply>();
  phone.network.answerOnce(/fund\.example$/, certificate.promise);
  await userName(page).fill('aminah88');
  await press(page, 'Log Masuk');
  await leaveFor(page, 10);
  // Answered only after she is back. The login goes on to the picture by itself, without another
  // tap on her part.
  certificate.resolve({ status: 200, body: '{}' });
  await press(page, 'Ya');

  await test.step('an answer that the phone has slept over lets nobody in', async () => {
    const token = Promise.withResolvers<Reply>();
    phone.network.answerOnce(/oauth\/token/, token.promise);
    await password(page).fill(aminah.password ?? '');
    await press(page, 'Log Masuk');
    // The request must be on its way before she leaves, or there would be no answer to sleep over.
    await expect.poll(() => phone.network.requests.at(-1)?.url).toContain('oauth/token');
    // The network wakes up first.
    await live(page, 'leave', 10);
    // Arrives while the app is still aside, as a perfectly good token. It has to be dropped all
    // the same, because somebody else may be holding the phone by now, and the form starts again
    // from an empty name.
    token.resolve({ status: 200, body: '{"access_token":"T1","token_type":"Bearer"}' });
    await live(page, 'come back');
    await expect(userName(page)).toHaveValue('');
    await expect(page.getByAltText('Sila tunggu')).toBeHidden();
  });

  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test('the web site of the fund, open inside the app overnight, does not keep her out', async ({
  page,
  phone,
  standIn,
}) => {
  await start(page, phone);
  const opened = phone.browser.opened();
  await press(page, /Daftar/);
  const website = await opened;
  await expect(website.getByText('The web site of the fund.')).toBeVisible();
  // The app lies under the site's window all night, and the server forgets it meanwhile. After the
  // window closes, the login must work at the first try.
  await leaveFor(page, NIGHT);
  await standIn.restart();
  await website.close();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test('a payment shows its result though the server was started anew while she was at the bank', async ({
  page,
  phone,
  standIn,
}) => {
  const bank = await goToBank(page, phone);
  // The app comes back from the bank unknown to the server. It has to introduce itself and ask for
  // the result without telling her, hence the check at the end that no popup is there.
  await standIn.restart();
  await decide(bank, 'Approve');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await press(page, 'Muat Turun');
  await expect.poll(() => phone.shared.length).toBe(1);
  await expect(popup(page)).toHaveCount(0);
});

test('a result that loads while she pockets the phone waits for her', async ({ page, phone }) => {
  const bank = await goToBank(page, phone);
  const result = Promise.withResolvers<Reply>();
  phone.network.answerOnce(/fpx\/info/, result.promise);
  await decide(bank, 'Approve');
  await expect.poll(() => phone.network.requests.at(-1)?.url).toContain('fpx/info');
  // Ten minutes pass with the call open. Unlike the answer to a password, this one is still
  // welcome afterwards, and she finds her result.
  await live(page, 'leave', 10, 'come back');
  result.resolve({ status: 200, body: '{"trxType":"s-fpx","status":"S","amount":20}' });
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
});

test('a password that was typed does not wait for whoever finds the phone', async ({
  page,
  phone,
}) => {
  await phone.launch();
  // Makes the login fail after the password was typed, which leaves the password in its field.
  phone.network.answerOnce(/oauth\/token/, failure('Connection reset'));
  await logIn(page);
  await press(page, 'OK');
  // A minute is a short look elsewhere, and she can go on. After the night both entries are gone,
  // and the form is back at the name.
  await leaveFor(page, 1);
  await expect(password(page)).toHaveValue(aminah.password ?? '');
  await leaveFor(page, NIGHT);
  await expect(userName(page)).toHaveValue('');
  await expect(password(page)).toBeHidden();
});

test('the result of a payment, with its receipt, is gone when the login has long ended', async ({
  page,
  phone,
}) => {
  const bank = await goToBank(page, phone);

  await test.step('but not under the open page of the bank', async () => {
    await expect(bank.getByRole('heading', { name: 'Bank Seri' })).toBeVisible();
    // Six minutes are enough to end the login. The bank's page stays open over the app, and after
    // twelve minutes in all its approval still has to lead to the result.
    await leaveFor(page, 6);
    await expectPopup(page, 'tidak aktif');
    await leaveFor(page, 6);
    await decide(bank, 'Approve');
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  });

  await test.step('and she can send her receipt first', async () => {
    await press(page, 'Muat Turun');
    await expect.poll(() => phone.shared.length).toBe(1);
    await leaveFor(page, 1);
    await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  });

  // The login is over already and the receipt was sent, so nothing is told this time. The result
  // simply gives way to the login form.
  await leaveFor(page, NIGHT);
  await expect(userName(page)).toBeVisible();
});

test('a payment that she approves in another app shows its result, however late she comes back', async ({
  page,
  phone,
}) => {
  const bank = await goToBank(page, phone);
  // She does not come back before the approval, so the result page is loaded while the app is
  // aside.
  await live(page, 'leave');
  await decide(bank, 'Approve');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  // The night passes before she has seen the result, so it must still be there when she returns.
  await live(page, NIGHT, 'come back');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  // Now she has seen it, and the next long absence ends the login as usual, with its message and
  // the summary.
  await leaveFor(page, NIGHT);
  await expectPopup(page, 'masa tamat sesi');
  await leaveSummary(page);
  await expect(userName(page)).toBeVisible();
});

test('a login that ended overnight is told, and the next one begins', async ({
  page,
  phone,
  context,
}) => {
  await phone.launch();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  await leaveFor(page, NIGHT);
  await expectPopup(page, 'masa tamat sesi');
  await leaveSummary(page);
  await logIn(page);
  await expect(greeting(page)).toBeVisible();

  await test.step('also when it ended while the app was aside, and she looks at it now and then', async () => {
    // Ends the login without a return, so the message has to appear while the app is still aside.
    await live(page, 'leave', NIGHT);
    await expect(popup(page)).toContainText('masa tamat sesi');
    await live(page, 'come back');
    await expect(page.locator('kx-logout kx-outcome')).toBeVisible();
    // More hours, a short look and a change of the network all leave the message in place until
    // she presses the button.
    for (const minutes of [NIGHT, 1]) await leaveFor(page, minutes);
    for (const isOffline of [true, false]) await context.setOffline(isOffline);
    await expect(popup(page)).toContainText('masa tamat sesi');
    // Leads straight to the login form. The summary that stood behind the message at first is not
    // shown any more after the second night.
    await press(page, 'OK');
    await expect(userName(page)).toBeVisible();
  });
  // The server has answered the log-out, so it knows the app.
  expect(introductions(phone)).toBe(1);
});

test('the reason for a log-out stays to be read, also where the server has forgotten the login', async ({
  page,
  phone,
}) => {
  await phone.launch();
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
  const body = '{"error":"EXPIRED","error_description":"Sesi anda telah tamat."}';
  // The server refuses the summary because it does not know the login any more. The reason for the
  // log-out must be told first all the same, and the page then says that the login may have ended
  // earlier.
  phone.network.answerOnce(/logout-summary/, { status: 401, body });
  await leaveFor(page, NIGHT);
  await expectPopup(page, 'masa tamat sesi');
  await expect(outcome(page)).toContainText('mungkin telah ditamatkan lebih awal');
  await press(page, 'Log Masuk Semula');
  await logIn(page);
  await expect(greeting(page)).toBeVisible();
});

test('what she sets up in the phone is seen at once: a finger, and messages', async ({
  page,
  phone,
}) => {
  // Says nothing about availability, only why there is none: no finger has been set up.
  const noFinger = () => ({ strongCode: 'biometryNotEnrolled' });
  phone.does['BiometricAuthNative.checkBiometry'] = noFinger;
  await phone.launch();
  await logIn(page);
  await openFromMenu(page, 'Tetapan', 'Tetapan Biometrik');
  await fingerSwitch(page).click();
  await expectPopup(page, 'Sila tetapkan');

  setUpFinger(phone);
  phone.allowsPush = true;
  // She does this outside the app, so the test leaves and comes back before it looks for the
  // effect.
  await leaveFor(page, 1);
  await enrolFinger(page);
  await byFinger(page).click();
  await expect(popup(page)).toContainText('peranti utama');
  await press(page, 'Ya');

  await test.step('a finger that was removed meanwhile is no way in, and says so', async () => {
    await openFromMenu(page, 'Log Keluar');
    await leaveSummary(page);
    await expect(byFinger(page)).toBeVisible();
    // Both answers change together, as on a phone whose fingers were removed: the probe finds
    // none, and the check fails with the same code.
    phone.does['BiometricAuthNative.checkBiometry'] = noFinger;
    phone.does['BiometricAuthNative.internalAuthenticate'] = () => {
      throw failure('No fingerprints enrolled.', 'biometryNotEnrolled');
    };
    await byFinger(page).click();
    await expectPopup(page, 'tetapkan biometrik');
    await expect(byFinger(page)).toBeHidden();
    await passWithoutName(page);
  });

  await test.step('a name that the phone loses while the login stands is typed again', async () => {
    await openFromMenu(page, 'Log Keluar');
    await leaveSummary(page);
    // The phone shows a masked name: for aminah88 the first two and the last two characters stay,
    // and four stars stand for the rest.
    await expect(userName(page)).toHaveValue('am****88');
    // Takes the real name away while the mask is still on the screen. The mask is no name to log
    // in with, so the app has to ask for it again.
    phone.keyStore.clear();
    await press(page, 'Log Masuk');
    await expect(page.getByText('ID Pengguna adalah wajib')).toBeVisible();
    await expect(userName(page)).toBeFocused();
    await checkScreen(page, 'lost name');
    await logIn(page);
    await expect(greeting(page)).toBeVisible();
  });
  expect(introductions(phone)).toBe(1);
});

test('a finger that is not recognised, or locked after many tries, changes nothing and says nothing', async ({
  page,
  phone,
}) => {
  setUpFinger(phone);
  await phone.launch();
  await logIn(page);
  await enrolFinger(page);

  /** As Android, and then iOS, reports it. */
  const available = { strongBiometryIsAvailable: true };
  const locked = { strongBiometryIsAvailable: false, strongCode: 'biometryLockout' };
  // In all four cases the finger may work again later, so the button must stay. That differs from
  // a finger that is no longer enrolled, which takes the button away.
  for (const [code, state] of [
    ['biometryLockout', available],
    ['biometryLockout', locked],
    ['biometryNotAvailable', { strongCode: 'biometryNotAvailable' }],
    ['userCancel', available],
  ] as const)
    await test.step(`${code}, ${JSON.stringify(state)}`, async () => {
      phone.does['BiometricAuthNative.checkBiometry'] = () => state;
      phone.does['BiometricAuthNative.internalAuthenticate'] = () => {
        throw failure('Not this time.', code);
      };
      await expect(byFinger(page)).toBeVisible();
      // Counted before the tap, so that exactly one more probe proves that the app has dealt with
      // the failure. Without it, the checks for no popup could pass before anything had happened.
      const probes = phone.count('BiometricAuthNative.checkBiometry');
      await byFinger(page).click();
      await expect.poll(() => phone.count('BiometricAuthNative.checkBiometry')).toBe(probes + 1);
      await expect(page.getByAltText('Sila tunggu')).toBeHidden();
      await expect(popup(page)).toHaveCount(0);
      await expect(byFinger(page)).toBeVisible();
    });

  await test.step('a login that opens while it is locked offers it, and it can be switched off', async () => {
    phone.does['BiometricAuthNative.checkBiometry'] = () => locked;
    await start(page, phone);
    await expect(byFinger(page)).toBeVisible();
    await checkScreen(page, 'locked finger');
    await passWithoutName(page);
    await openFromMenu(page, 'Tetapan', 'Tetapan Biometrik');
    // The check of the finger still throws from the last round above. Switching off must therefore
    // work without it.
    await fingerSwitch(page).click();
    await expect(fingerSwitch(page)).not.toBeChecked();
    await expect(popup(page)).toHaveCount(0);
  });
});

test('a first start without a network says so, and leaves the question for push messages to the next', async ({
  page,
  phone,
  context,
}) => {
  // Remembers the answer between calls: the assignment in the request both gives permission and
  // changes what later checks report.
  let receive = 'prompt';
  phone.does['PushNotifications.checkPermissions'] = () => ({ receive });
  phone.does['PushNotifications.requestPermissions'] = () => ({ receive: (receive = 'granted') });
  phone.network.answerOnce(/fund\.example$/, NO_NETWORK);
  // The page is told that it is offline, in addition to the failed call. That gives the message
  // about the missing connection, where a failed call alone brings the general one.
  await context.setOffline(true);
  await phone.launch();
  await expectPopup(page, 'Tiada sambungan internet');
  await context.setOffline(false);
  await logIn(page);
  await expect(popup(page)).toContainText('peranti utama');
  // One request over both tries: the start without a network has not used up the question.
  expect(phone.count('PushNotifications.requestPermissions')).toBe(1);
});

test('the name of a depositor stays on her phone as long as it is hers', async ({
  page,
  phone,
  standIn,
}) => {
  /** Who finds the phone in the morning sees whose it is, and that her picture is not his. */
  async function refusePicture(): Promise<void> {
    // The night makes the app forget what was going on, so each step begins from a login form that
    // has to look at the stored name again.
    await leaveFor(page, NIGHT);
    await expect(userName(page)).toHaveValue('am****88');
    await press(page, 'Log Masuk');
    await expect(page.getByText('Selamat Datang, am****88!')).toBeVisible();
    // Refusing the picture says that the phone is in other hands. What becomes of the name then
    // depends on whether the server still ties her to this phone, and each step checks that
    // afterwards.
    await press(page, 'Tidak');
  }
  phone.allowsPush = true;
  await phone.launch();
  await logIn(page);
  await expect(popup(page)).toContainText('peranti utama');
  // Binds the phone to her, which is the first of the two ties that keep her name in place.
  await press(page, 'Ya');
  await openFromMenu(page, 'Log Keluar');
  await leaveSummary(page);

  await test.step('bound to her, without a finger', async () => {
    await refusePicture();
    await expect(userName(page)).toHaveValue('am****88');
    // Kept and locked: nobody can type another name over it.
    await expect(userName(page)).not.toBeEditable();
  });

  await test.step('unbound from another phone, but with a finger that logs her in', async () => {
    setUpFinger(phone);
    await passWithoutName(page);
    await enrolFinger(page);
    // Cuts the first tie only. The finger set up just before is the second, and is enough to hold
    // the name.
    await standIn.change({ depositors: { aminah: { boundDevices: [] } } });
    await refusePicture();
    await expect(byFinger(page)).toBeVisible();
    await expect(userName(page)).not.toBeEditable();
  });

  await test.step('once the server knows neither, somebody else types his name', async () => {
    // Read from the server first, so that the entries keep their keys and only the secrets change.
    // The finger on this phone then matches none of them, and with both ties gone the name is
    // given up.
    const { deviceSecrets } = (await standIn.facts()).depositors.aminah;
    for (const key of Object.keys(deviceSecrets)) deviceSecrets[key] = 'of another phone';
    await standIn.change({ depositors: { aminah: { deviceSecrets } } });
    await refusePicture();
    await expect(userName(page)).toHaveValue('');
    await expect(byFinger(page)).toBeHidden();
    await checkScreen(page, 'free for another name');
    // Another depositor gets in on the same phone, which shows that nothing of the first one is
    // left in the way.
    await logIn(page, rosnah);
    await expect(page.getByText('Selamat Datang, Rosnah!')).toBeVisible();
  });
});
