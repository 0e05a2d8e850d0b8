import { expect, test } from './test.ts';

const consoleError = () => console.error('broken view');
const uncaughtError = () => {
  setTimeout(() => {
    throw new Error('broken view');
  });
};

test('each test has its own state of the server', async ({ standIn, playwright, baseURL }) => {
  await standIn.change({ depositors: { aminah: { unreadMail: 41 } } });
  const { aminah } = (await standIn.facts()).depositors;
  expect(aminah).toMatchObject({ unreadMail: 41, userName: 'aminah88' });

  const other = await playwright.request.newContext({ baseURL, extraHTTPHeaders: {} });
  const facts: unknown = await (await other.get('/stand-in/world')).json();
  expect(facts).toHaveProperty('depositors.aminah.unreadMail', 3);
});

for (const action of [consoleError, uncaughtError])
  test(`${action.name} of a page fails the test`, async ({ page }) => {
    test.fail();
    await page.goto('/survey');
    await page.evaluate(action);
  });

test('expected errors may be allowed', async ({ page, errors }) => {
  errors.allow(/broken view/);
  await page.goto('/survey');
  await page.evaluate(consoleError);
  await page.evaluate(uncaughtError);
});
