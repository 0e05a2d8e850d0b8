/*
 * These tests walk through the pages that need no login: the branch locator, the prayer times with
 * the qibla, and the queue pages. What a phone would supply is set by the test itself, through a
 * replaced window.open, a geolocation, a heading in localStorage or a controlled clock. Steps
 * within one test build on each other, so the page and the choices left by one step are where the
 * next begins.
 */
import { checkScreen, openAddress, press, tapGrey } from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('the locator lists the branches of a choice and hands the way to the map', async ({
  page,
}) => {
  // The address that would leave the app.
  await page.addInitScript(() => {
    // An init script runs before the page's own scripts on each later navigation, so it is
    // registered before goto. The replacement opens nothing and leaves the address in data-opened,
    // where the map step reads it.
    window.open = (address) => {
      document.body.dataset.opened = String(address);
      return null;
    };
  });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Selamat Datang' })).toBeVisible();
  await openAddress(page, '/public/locate-us');
  const choose = async (field: string, option: string) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('option', { name: option, exact: true }).click();
  };
  const venues = page.getByRole('heading', { name: /^Velmora / });

  await test.step('nothing is asked before all three are chosen', async () => {
    await choose('Jenis Direktori', 'Cawangan');
    await choose('Negeri', 'Wilayah Persekutuan');
    // Two of the three choices are made, so the tap on the grey button has to name the missing
    // one, Kategori Cawangan.
    await tapGrey(page.getByRole('button', { name: 'Semak' }));
    await expect(page.getByText('Kategori Cawangan adalah wajib.')).toBeVisible();
    await choose('Kategori Cawangan', 'Utama');
    // With all three chosen but nothing asked yet, the page must not claim that there are no
    // records.
    await expect(page.getByText('Tiada rekod.')).toBeHidden();
    await press(page, 'Semak');
    await expect(venues).toHaveText(['Velmora Kuala Lumpur', 'Velmora Putrajaya']);
    await checkScreen(page, 'locator');
  });

  await test.step('the map opens at the venue', async () => {
    // The last button belongs to Velmora Putrajaya, the second of the two venues, so the address
    // must carry that venue's position and its encoded name.
    await page.getByRole('button', { name: 'Peta Lokasi' }).last().click();
    await expect(page.locator('body')).toHaveAttribute(
      'data-opened',
      'geo:2.9264,101.6964?q=2.9264,101.6964(Velmora%20Putrajaya)',
    );
  });

  await test.step('of hundreds only those in sight are drawn, and every one is found', async () => {
    const kxLocationVenueList = Array.from({ length: 400 }, (_, index) => ({
      venueName: `Velmora ${index}`,
      venueAddress: '201, Jalan Tabung, 50400 Kuala Lumpur',
    }));
    // The choices stay as they are and only the reply changes, so pressing Semak again brings the
    // 400 venues.
    await page.route('**/locate-us/list', (route) =>
      route.fulfill({ json: { kxLocationVenueList } }),
    );
    await press(page, 'Semak');
    await expect(venues).toHaveCount(400);
    // All 400 headings are in the document, as the count above shows. With contentVisibilityAuto,
    // checkVisibility returns false for an element whose rendering is skipped by
    // content-visibility: auto, so this counts only the drawn ones. It is polled because the
    // browser settles that during rendering, not when the elements are inserted.
    const drawn = () =>
      venues.evaluateAll(
        (names) =>
          names.filter((name) => name.checkVisibility({ contentVisibilityAuto: true })).length,
      );
    await expect.poll(drawn).toBeLessThan(50);
    const last = page.getByRole('button', { name: 'Peta Lokasi' }).last();
    // Focus has to scroll to an entry that was not drawn so far. A ratio of 1 demands that the
    // whole button is in view, which fails if the scroll stops short once the entries get their
    // real heights.
    await last.focus();
    await expect(last).toBeInViewport({ ratio: 1 });
    await page.unroute('**/locate-us/list');
  });

  await test.step('another choice replaces the list', async () => {
    await choose('Negeri', 'Sabah');
    // The old venues disappear as soon as the state changes, before Semak is pressed, so a list
    // never stands under a choice it does not belong to.
    await expect(venues).toHaveCount(0);
    await press(page, 'Semak');
    await expect(page.getByText('Tiada rekod.')).toBeVisible();
  });
});

test.describe('with a known position', () => {
  test.use({
    geolocation: { latitude: 1.5, longitude: 103.7 },
    permissions: ['geolocation'],
  });

  test('the prayer times need no compass, outlive a bad connection, and the arrow finds the qibla', async ({
    page,
  }) => {
    const service = '**/prayer-times/**';
    await page.route(service, (route) => route.abort());
    await page.goto('/');
    await press(page, 'Solat');
    await expect(page.getByRole('alert')).toContainText('unable to get prayer times');
    // The message is English on a Malay page, so it needs its own lang for a screen reader to
    // pronounce it properly.
    await expect(page.getByRole('alert')).toHaveAttribute('lang', 'en');
    await checkScreen(page, 'no prayer times');

    // The route has to go before the retry, or Cuba Lagi would run into the same aborted request.
    await page.unroute(service);
    await press(page, 'Cuba Lagi');
    await expect(page.getByText('Johor Bahru')).toBeVisible();
    await expect(page.getByRole('alert')).toBeHidden();
    // Before noon it also stands above the list, as the next one.
    await expect(
      page
        .getByRole('paragraph')
        .filter({ hasText: /^Zohor/ })
        .last(),
    ).toContainText('13:10');
    await expect(page.getByAltText('Kiblat')).toBeHidden();

    // Without a heading the arrow stayed hidden above. The page is left and opened again after the
    // heading is stored. The arrow's turn is the bearing less the heading, 293 - 90 = 203, and the
    // pattern also takes 202 for a bearing just short of 293.
    await page.evaluate(() => localStorage.setItem('kx.heading', '90'));
    await page.getByRole('link', { name: 'Velmora' }).click();
    await press(page, 'Solat');
    // The Kaaba lies at 293 degrees from here; the phone looks east.
    await expect(page.getByAltText('Kiblat')).toHaveCSS('rotate', /^20[23]/);
    await checkScreen(page, 'prayer times');
  });
});

test.describe('in Makkah', () => {
  test.use({
    geolocation: { latitude: 21.41, longitude: 39.89 },
    permissions: ['geolocation'],
    timezoneId: 'Asia/Riyadh',
  });

  test('the qibla shows, but no prayer times of Malaysia', async ({ page }) => {
    await page.goto('/');
    await page.evaluate(() => localStorage.setItem('kx.heading', '90'));
    // The heading is stored before the page opens, so the arrow shows at once. The position is
    // outside Malaysia, which removes the times but not the qibla.
    await press(page, 'Solat');
    await expect(page.getByText('Hanya waktu solat di Malaysia')).toBeVisible();
    await expect(page.getByAltText('Kiblat')).toBeVisible();
    await expect(page.getByText('Zohor')).toBeHidden();
    await checkScreen(page, 'prayer times far away');
  });
});

test.describe('in Hat Yai', () => {
  test.use({
    geolocation: { latitude: 7.01, longitude: 100.47 },
    permissions: ['geolocation'],
    timezoneId: 'Asia/Bangkok',
  });

  test("the prayer times go by the phone's clock, and a screen left open overnight by the new day", async ({
    page,
  }) => {
    const next = page.locator('[aria-current="time"]');
    // The clock is installed before the page loads, so the app never sees the real time. Bangkok
    // is an hour behind Malaysia, so the Maghrib expected at 18:24 would read 19:24 in Malaysian
    // time.
    await page.clock.install({ time: '2025-03-01T16:00:00+07:00' });
    await page.goto('/');
    await press(page, 'Solat');
    await expect(next).toHaveText(/Maghrib *18:24/);
    // From 16:00 this leads to 05:00 the next morning, three minutes before Subuh. Unlike runFor,
    // fastForward fires each due timer at most once, much like a phone waking from sleep, so the
    // page cannot count on having ticked through the night.
    await page.clock.fastForward('13:00:00');
    await expect(next).toHaveText(/Subuh *05:03/);
    await expect(page.getByText('Subuh 05:03')).toBeVisible();
  });
});

// Unlike the groups above, this test sets neither a position nor a permission.
test('who keeps his place to himself reads how to allow it', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Solat');
  await expect(page.getByRole('alert')).toContainText('benarkan aplikasi ini');
  await checkScreen(page, 'location not allowed');
});

test('a position that does not come is asked for once, and again on demand', async ({ page }) => {
  await page.addInitScript(() => {
    let tries = 0;
    // The first call fails with code 3, the timeout of the Geolocation API, and later ones find a
    // place in Johor. The number of calls is kept in data-tries so that the test can read it.
    navigator.geolocation.getCurrentPosition = (found, failed) => {
      document.body.dataset.tries = String(++tries);
      if (tries === 1) failed?.({ code: 3, message: 'Timeout' } as GeolocationPositionError);
      else found({ coords: { latitude: 1.5, longitude: 103.7 } } as GeolocationPosition);
    };
  });
  await page.clock.install();
  await page.goto('/');
  await press(page, 'Solat');
  await expect(page.getByRole('alert')).toContainText('tidak dapat mengesan lokasinya');
  // A full minute of the page's timers runs here, and the count must still be 1: the app may not
  // ask again by itself. Only Cuba Lagi leads to the second call.
  await page.clock.runFor(60_000);
  await expect(page.locator('body')).toHaveAttribute('data-tries', '1');
  await checkScreen(page, 'no position');
  await press(page, 'Cuba Lagi');
  await expect(page.getByText('Johor Bahru')).toBeVisible();
});

test('the queue pages give a ticket, and show a scanned text as it stands', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Selamat Datang' })).toBeVisible();
  await openAddress(page, '/public/zeq');
  const title = (text: string) => page.locator('kx-nav .title').filter({ hasText: text });

  await test.step('branch, service, ticket', async () => {
    await checkScreen(page, 'queue');
    await press(page, 'Branch Selection');
    await press(page, 'Search Branches');
    await expect(page.getByRole('button', { name: 'Quorvald' })).toHaveCount(16);
    await checkScreen(page, 'branches');
    await page.getByRole('button', { name: 'Quorvald' }).last().click();
    await checkScreen(page, 'services');
    await page.getByRole('button', { name: 'Savings' }).first().click();
    await checkScreen(page, 'service');
    await press(page, 'Get Ticket');
    await expect(page.getByRole('dialog', { name: 'Your Ticket Number' })).toContainText('1059');
    await checkScreen(page, 'ticket');
    await press(page, 'OK');
    await expect(title('ZEQ')).toBeVisible();
  });

  const scan = page.getByRole('button', { name: 'Tap to scan QR code' });

  await test.step('while the camera is on it has the screen for itself', async () => {
    await press(page, 'Check In');
    await checkScreen(page, 'check-in');
    await scan.click();
    // The scan button and the title must both give way to the camera and both return after Tutup,
    // since the next step presses the same button again.
    await expect(scan).toBeHidden();
    await checkScreen(page, 'camera');
    await expect(title('Check In')).toBeHidden();
    await press(page, 'Tutup');
    await expect(scan).toBeVisible();
    await expect(title('Check In')).toBeVisible();
  });

  await test.step('the ticket is what was scanned, to the letter', async () => {
    await scan.click();
    // The scanned text contains a tag. Inserted as markup it would become an image and vanish from
    // the text, leaving only A-1042, so the check for the whole string proves that it is shown as
    // plain text.
    await page.getByLabel('Scanned text').fill('<img src=x>A-1042');
    await page.getByLabel('Scanned text').press('Enter');
    const ticket = page.getByRole('dialog', { name: 'Quorvald' });
    await expect(ticket).toContainText('<img src=x>A-1042');
    await checkScreen(page, 'scanned ticket');
    await press(page, 'Check In');
    await expect(page.getByRole('dialog')).toContainText('successfully checked in to Quorvald.');
    await press(page, 'OK');
    await expect(title('ZEQ')).toBeVisible();
  });

  await press(page, 'User Manual');
  await checkScreen(page, 'manual');
});
