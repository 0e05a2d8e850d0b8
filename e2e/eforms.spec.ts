/*
 * Fills in two public forms from the login screen, without logging in, and follows each from entry
 * to review to the finished PDF. The first test covers field faults, a change after review and an
 * empty form for the next visitor. The second adds a server that refuses a date, a list that comes
 * late and a second person who is ticked on and off. What was typed is finally looked for in the
 * text of the PDF, which shows that the last version of each entry won.
 */
import type { Page } from '@playwright/test';
import { holdReply } from './support/late-reply.ts';
import { bodySentTo, checkScreen, download, loadAgain, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

/**
 * Labels such as Nama occur in more than one section, so a field is looked up inside its own
 * section.
 */
const section = (page: Page, letter: string) =>
  page.getByRole('region', { name: `BAHAGIAN ${letter}` });

/** Types into the fields of a section, each found by its label. */
async function fill(page: Page, letter: string, fields: Record<string, string>): Promise<void> {
  // Without exact, a short label would also match longer ones that contain it. A label that occurs
  // twice in the section makes fill fail, which is why a second person's name is reached by nth(1)
  // instead.
  for (const [name, text] of Object.entries(fields))
    await section(page, letter).getByRole('textbox', { name, exact: true }).fill(text);
}

test('a visitor fills in a change of guardianship and takes it away', async ({ page }) => {
  const next = page.getByRole('button', { name: 'Berikutnya' });

  await test.step('from the login screen he finds the form and looks at a sample', async () => {
    await page.goto('/');
    await press(page, 'eBorang');
    await expect(page.getByRole('button', { name: 'Borang' })).toHaveCount(9);
    await checkScreen(page, 'list');
    await press(page, 'JP008 - Borang Pertukaran Hak Penjagaan');
    const sample = await download(page, 'sini');
    expect(sample.name).toBe('Borang_JP008_-_Borang_Pertukaran_Hak_Penjagaan.pdf');
    expect(sample.text).toMatch(/^%PDF/);
  });

  await test.step('each field says what is wrong with it', async () => {
    // The account number has 14 digits instead of 15, the phone number 9 instead of at least 10,
    // and the address no dot after the @. The name carries a curly apostrophe, which the review
    // shows as a straight one, in capitals.
    await fill(page, 'A', {
      'No. Pengenalan Diri': 'a 12-3',
      Nama: 'siti o’neil',
      'No. Akaun KX': '10100200300400',
      'No. Telefon': '012345678',
      'E-mel': 'siti@kx',
    });
    await fill(page, 'B', {
      'No. Pengenalan Diri': '700101105522',
      Nama: 'abu bakar',
      'Hubungan (Pertalian Keluarga)': 'bapa',
      'No. Telefon': '0198765432',
    });
    for (const fault of [
      'No. Akaun KX hendaklah sepanjang 15 karakter.',
      'Panjang No. Telefon hendaklah sekurang-kurangnya 10 karakter.',
      'Format e-mel tidak betul.',
    ])
      await expect(section(page, 'A').getByText(fault)).toBeVisible();
    await checkScreen(page, 'JP008');
    await expect(next).toBeDisabled();
    // Corrects just the three faulty fields. The identity number 'a 12-3' stays, so Next must
    // accept it.
    await fill(page, 'A', {
      'No. Akaun KX': '101002003004005',
      'No. Telefon': '0123456789',
      'E-mel': 'siti@kx.my',
    });
  });

  await test.step('he reads it over, goes back to change it, and takes the PDF', async () => {
    await next.click();
    await expect(section(page, 'A')).toContainText("SITI O'NEIL");
    await checkScreen(page, 'JP008 review');
    await press(page, 'Kembali');
    // A change made after the first review has to reach both the second review and the PDF.
    await fill(page, 'B', { 'Hubungan (Pertalian Keluarga)': 'bapa kandung' });
    await next.click();
    await expect(section(page, 'B')).toContainText('bapa kandung');
    await press(page, 'Sah');
    await expect(page.getByText('Terima kasih.')).toBeVisible();
    await checkScreen(page, 'thanks');

    const { name, text } = await download(page, 'Muat Turun');
    expect(name).toBe('JP008_BORANG_PERTUKARAN_HAK_PENJAGAAN.pdf');
    for (const typed of ["SITI O'NEIL", '101002003004005', 'siti@kx.my', 'bapa kandung'])
      expect(text).toContain(typed);
  });

  await test.step('the next visitor finds it empty', async () => {
    await press(page, 'Kembali ke Laman Log Masuk');
    await press(page, 'eBorang');
    await press(page, 'JP008 - Borang Pertukaran Hak Penjagaan');
    // Entries are personal and the browser may be shared, so leaving for the login screen must
    // clear them.
    await expect(section(page, 'A').getByRole('textbox', { name: 'Nama' })).toHaveValue('');
  });
});

test('a depositor names two people who receive his savings', async ({ page }) => {
  const next = page.getByRole('button', { name: 'Berikutnya' });
  const addSecond = { name: 'Sila klik jika anda mahu menambah maklumat penerima namaan 2' };
  const declaration = page.getByRole('checkbox', { name: 'Saya bersetuju dengan kontrak' });
  // Counts the buttons of section C from 0, one for each recipient. The options are searched for
  // on the whole page, not within the section.
  const relate = async (select: number, label: string) => {
    await section(page, 'C').getByRole('button').nth(select).click();
    await page.getByRole('option', { name: label }).click();
  };

  await test.step('he gives his particulars; the date leads him from box to box', async () => {
    await page.goto('/');
    await press(page, 'eBorang');
    // An empty reply, once only, brings up a message instead of the form's lists; the second load
    // is answered normally.
    await page.route('**/penamaanwaris/init', (route) => route.fulfill({ json: {} }), { times: 1 });
    await press(page, 'Borang Penamaan & Borang Pengesahan Perhubungan Waris');
    await press(page, 'OK');
    // The list of relationships didn't come.
    await loadAgain(page);
    await fill(page, 'A', {
      Nama: 'haji ismail bin yusof',
      Alamat: 'no 7 jalan kenanga',
      Poskod: '50480',
      'No. Akaun KX': '101002003004005',
      'No. K/P Baru': '500131105511',
      'No. Telefon': '0123456789',
      Pekerjaan: 'Pesara',
    });
    // Eight digits typed in one go spread over the boxes as 31, 02 and 1950. 31 February doesn't
    // exist, and the message appears once Tab leaves the last box.
    await section(page, 'A').getByPlaceholder('dd').click();
    await page.keyboard.type('31021950');
    await page.keyboard.press('Tab');
    await expect(page.getByText('Format tarikh lahir tidak betul')).toBeVisible();
  });

  await test.step('he names two people, one of them by mistake', async () => {
    await fill(page, 'B', {
      Nama: 'aisyah',
      'No. MyKad / No. Pasport': 'A1',
      Perhubungan: 'isteri',
    });
    await relate(0, 'Isteri');
    const tick = section(page, 'B').getByRole('checkbox', addSecond);
    await tick.check();
    await section(page, 'B').getByRole('textbox', { name: 'Nama' }).nth(1).fill('salah');
    // Taking the tick away hides the second person but keeps the text, so an accidental click
    // loses nothing. SALAH is then replaced, and must not turn up in the PDF.
    await tick.uncheck();
    await tick.check();
    const second = section(page, 'B').getByRole('textbox', { name: 'Nama' }).nth(1);
    await expect(second).toHaveValue('SALAH');
    await second.fill('hassan');
    await section(page, 'C').getByRole('checkbox', addSecond).check();
    await relate(1, 'Anak lelaki');
    // The missing declaration holds Next, not the wrong date. Once it is ticked, the date goes to
    // the server, which refuses it in a dialog.
    await expect(next).toBeDisabled();
    await declaration.check();
    await checkScreen(page, 'nomination');
  });

  await test.step('the fund refuses the impossible date, and he corrects it', async () => {
    await next.click();
    await expect(page.getByRole('dialog')).toContainText('Depositor Date Of Birth');
    await press(page, 'OK');
    // A filled month passes the focus on to the year, where the following keys land.
    await section(page, 'A').getByPlaceholder('mm').fill('01');
    await page.keyboard.type('1950');
    await next.click();
  });

  await test.step('he reads it over and takes the PDF', async () => {
    await expect(section(page, 'A')).toContainText('31 / 01 / 1950');
    await expect(section(page, 'C')).toContainText('Anak lelaki');
    await checkScreen(page, 'nomination review');
    // Holds back the reply that Back asks for. The chosen relationship must be readable before the
    // list is there.
    const lists = await holdReply(page, '**/penamaanwaris/init');
    await press(page, 'Kembali');
    await expect(section(page, 'C').getByRole('button').nth(1)).toHaveText('Anak lelaki');
    await expect(declaration).toBeChecked();
    await section(page, 'B').getByRole('checkbox', addSecond).uncheck();
    await fill(page, 'A', { 'No. Akaun KX': '101002003004006' });
    // Changing the entries withdraws the consent given to the old ones, so it has to be ticked
    // again before Next.
    await expect(declaration).not.toBeChecked();
    await declaration.check();
    // The reply repeats what was sent before he corrected it.
    await lists.arrive();
    const body = await bodySentTo(page, '/step1', () => next.click());
    // Ends in 6, the corrected number. Had the late reply won, it would end in 5 again.
    expect(body).toHaveProperty('depositorKxAccountNo', '101002003004006');
    // Members about the second person end in 2. None may be sent while the tick is off, even
    // though the screen still remembers the entries.
    expect(Object.keys(body as object).filter((member) => /2$/.test(member))).toEqual([]);
    await expect(section(page, 'C')).not.toContainText('Anak lelaki');
    await press(page, 'Kembali');
    await section(page, 'B').getByRole('checkbox', addSecond).check();
    await expect(section(page, 'B').getByRole('textbox', { name: 'Nama' }).nth(1)).toHaveValue(
      'HASSAN',
    );
    // Only the tick in section B was changed, yet the relationship in section C went and came back
    // with it.
    await expect(section(page, 'C').getByRole('button').nth(1)).toHaveText('Anak lelaki');
    await declaration.check();
    await next.click();
    await press(page, 'Sah');
    const { name, text } = await download(page, 'Muat Turun');
    expect(name).toBe('BORANG_PENAMAAN_&_PENGESAHAN_PERHUBUNGAN_WARIS.pdf');
    // The date is written without the spaces that the review puts around the slashes.
    for (const typed of ['31/01/1950', 'AISYAH', 'Isteri', 'HASSAN', 'Anak lelaki'])
      expect(text).toContain(typed);
    expect(text).not.toContain('SALAH');
  });
});
