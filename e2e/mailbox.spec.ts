import type { Mail } from '../stand-in/operations/mailbox.ts';
import { holdReply, loseReply } from './support/late-reply.ts';
import { checkScreen, logIn, logInInEnglish, openFromMenu, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';

test('a message is read and deleted, and the icon counts what is left', async ({
  page,
  context,
  standIn,
}) => {
  // A name given as a string matches any part of the label, regardless of case. So a piece of a
  // title finds its row, and 'Belum dibaca' finds all the unread ones.
  const row = (title: string) => page.getByRole('button', { name: title });
  const message = page.locator('kx-message');
  const badge = () => page.evaluate(() => document.documentElement.dataset.badge);
  // Must be set before the page is opened, as it runs ahead of the page's own scripts. The count
  // ends up as text on the root element, where badge() reads it: 3 becomes '3'.
  await page.addInitScript(() => {
    navigator.setAppBadge = (count) =>
      Promise.resolve(void (document.documentElement.dataset.badge = String(count)));
  });
  // Set on the context, because the link opens a page of its own, which a route on this page
  // wouldn't cover.
  await context.route('https://velmora.example/**', (route) => route.fulfill({ body: 'Velmora' }));
  await page.goto('/');
  await logIn(page);
  await expect(page.getByText('Aminah!')).toBeVisible();
  await page.evaluate(() => localStorage.setItem('kx.deviceBinded', 'true'));
  await openFromMenu(page, 'Peti Surat 3');

  await test.step('the list goes by period and marks what is unread', async () => {
    await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toHaveText([
      'Hari Ini',
      'Hari Lepas',
      'Minggu Ini',
      'Tahun Ini',
    ]);
    await expect(row('Belum dibaca')).toHaveCount(3);
    await expect(page.getByText('from', { exact: true }).first()).toHaveAttribute('lang', 'en');
    await expect.poll(badge).toBe('3');
    await checkScreen(page, 'list');
  });

  await test.step('a message shows its text, its picture and its link', async () => {
    // The wait starts together with the click. Started after it, it could miss a request that has
    // already left.
    const [flag] = await Promise.all([
      page.waitForRequest('**/updateReadFlagTrx?conversationId=101'),
      row('kursus haji').click(),
    ]);
    // The header may hold anything, but a further field in the body would fail the comparison.
    expect(flag.postDataJSON()).toEqual({ conversationId: 101, requestHeader: expect.anything() });
    await expect(message.locator('b')).toHaveText('Kursus asas haji');
    // Who has read to the end looks for a way to close it.
    await expect(message).toHaveText(/Terima.*Padam.*Kursus asas haji/);
    await expect(message.getByRole('img')).toBeVisible();
    await expect.poll(badge).toBe('2');
    await checkScreen(page, 'message');
    const [opened] = await Promise.all([
      context.waitForEvent('page'),
      press(page, 'https://velmora.example/kursus-haji'),
    ]);
    await expect(opened).toHaveURL('https://velmora.example/kursus-haji');
    await opened.close();
  });

  await test.step('beside the list, a message on its way keeps the others closed', async () => {
    await page.setViewportSize({ width: 1280, height: 800 });
    const late = await holdReply(page, '**/mailbox/102/messages');
    await row('Jangan kongsi').click();
    await late.asked;
    // As a screen reader does.
    await row('Penyata anda').dispatchEvent('click');
    await late.arrive();
    await expect(message).toContainText('TAC');
    await expect(page.getByRole('heading', { name: 'Jangan kongsi' })).toBeFocused();
    // Of three, the second has been read.
    await expect(page.getByRole('link', { name: 'Peti Surat 1' })).toBeVisible();
    await row('Penyata anda').click();
    await expect(message).toContainText('Ringkasan Akaun');
    const [sent] = await Promise.all([
      page.waitForRequest('**/removeConversationTrx'),
      page.getByRole('button', { name: 'Padam' }).dblclick(),
    ]);
    expect(sent.postDataJSON()).toEqual({
      conversationIds: [103],
      requestHeader: expect.anything(),
    });
    await expect(row('Penyata anda')).toBeHidden();
    await expect(message).toBeHidden();
    // Three were unread at the start; 101, 102 and 103 have been opened since, which leaves none.
    await expect.poll(badge).toBe('0');
    expect((await standIn.facts()).depositors.aminah.mail.map(({ id }) => id)).toEqual([
      101, 102, 104,
    ]);
  });

  await test.step('a message whose deletion got no answer is gone too', async () => {
    await row('kursus haji').click();
    // Lost only after the message is open, so that nothing but the deletion goes unanswered. The
    // row has to vanish although the app never hears of success.
    await loseReply(page, '**/removeConversationTrx');
    await press(page, 'Padam');
    await press(page, 'OK');
    await expect(message).toBeHidden();
    await expect(row('kursus haji')).toBeHidden();
  });

  await test.step('a second tap closes a message', async () => {
    await row('Jangan kongsi').click();
    await expect(message).toBeVisible();
    // The same row both opens and closes, so the first tap has to show its effect before the
    // second is made.
    await row('Jangan kongsi').click();
    await expect(message).toBeHidden();
  });
});

test('a message can run nothing, and its links leave the app standing', async ({
  page,
  context,
  standIn,
}) => {
  const trap = '<img src="x" alt="" onerror="console.error(1)">';
  const title = `<b>Notice</b> ${trap}`;
  // Run as markup, the picture would fail to load and its handler would log 1, and the script
  // would log 2. The link is harmless and has to survive.
  const body = `${trap}<script>console.error(2)</script><a href="https://velmora.example/more">More</a>`;
  const mail = { id: 7, at: new Date().toISOString(), isNew: true };
  // This message is the only one in the box, which is why deleting it ends at the words for an
  // empty list.
  await standIn.change({
    depositors: { aminah: { mail: [{ ...mail, title: [title, title], body: [body, body] }] } },
  });
  await context.route('https://velmora.example/**', (route) => route.fulfill({ body: 'Velmora' }));
  await logInInEnglish(page);
  await openFromMenu(page, 'Mailbox 1');
  await page.getByRole('button', { name: 'Notice' }).click();
  // The heading must show the tags letter by letter. Had they been taken as markup, only the word
  // Notice would be left as text.
  await expect(page.getByRole('dialog').getByRole('heading')).toHaveText(title);
  const [opened] = await Promise.all([
    context.waitForEvent('page'),
    page.getByRole('link', { name: 'More' }).click(),
  ]);
  await opened.close();
  // Works only if the app is still on its own page after the link has been followed.
  await press(page, 'Delete');
  await expect(page.getByText('No mails.')).toBeVisible();
});

test('each message opens at its top, also after a long one was read to its end', async ({
  page,
  standIn,
}) => {
  // Sixty paragraphs, so that the end lies far below the top and a kept scroll position would be
  // noticed.
  const text = '<p>The counter is closed.</p>'.repeat(60);
  const mail = ['First', 'Second'].map((title, index): Mail => ({
    id: index + 1,
    at: new Date().toISOString(),
    isNew: false,
    title: [title, title],
    body: [text, text],
  }));
  await standIn.change({ depositors: { aminah: { mail } } });
  await logInInEnglish(page);
  await openFromMenu(page, 'Mailbox');
  const words = page.getByText('The counter is closed.');
  await page.getByRole('button', { name: 'First' }).click();
  // Leaves the reader at the end of the first message. If the second took over that position, its
  // first paragraph would be out of sight.
  await words.last().scrollIntoViewIfNeeded();
  await press(page, 'Close');
  await page.getByRole('button', { name: 'Second' }).click();
  await expect(words.first()).toBeInViewport();
});
