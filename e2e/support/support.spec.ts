/*
 * Tests the test support itself: server state is not shared between tests, errors in the browser
 * fail a test unless allowed, and checkScreen passes a sound page and rejects faulty ones. The
 * error tests lean on the automatic errors fixture, which gathers messages during the test and
 * judges them after its body has ended.
 */
import { checkScreen } from './steps.ts';
import { expect, test } from './test.ts';

const consoleError = () => console.error('broken view');
const uncaughtError = () => {
  // A throw straight from the function would make page.evaluate reject. From a timer it comes
  // after the call has returned, so only the errors fixture can notice it.
  setTimeout(() => {
    throw new Error('broken view');
  });
};

test('each test has its own state of the server', async ({ standIn, playwright, baseURL }) => {
  await standIn.change({ depositors: { aminah: { preferredName: 'Minah' } } });
  const { aminah } = (await standIn.facts()).depositors;
  expect(aminah).toMatchObject({ preferredName: 'Minah', userName: 'aminah88' });

  const other = await playwright.request.newContext({ baseURL, extraHTTPHeaders: {} });
  const facts: unknown = await (await other.get('/stand-in/world')).json();
  expect(facts).toHaveProperty('depositors.aminah.preferredName', 'Aminah');
});

for (const action of [consoleError, uncaughtError])
  test(`${action.name} of a page fails the test`, async ({ page }) => {
    // The body passes; the failure comes from the fixture's teardown, and this marks it as the
    // wanted result.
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

test('the check of a screen names what keeps somebody out', async ({ page }) => {
  const heading = '<h1>Savings</h1>';
  const showing = (content: string) =>
    page.setContent(`<!doctype html><html lang="en"><title>Savings</title>
      <meta name="viewport" content="width=device-width"><main>${content}</main>`);
  // The bare frame must pass first, so that a rejection below is due to the content put into it.
  await showing(heading);
  await checkScreen(page, 'sound');

  for (const [content, fault] of [
    ['<p>Balance</p>', /has no <h1>/],
    [`${heading}<button>Send</button>`, /<button> .*Send.* too small/],
    [
      `${heading}<p style="width: 60px; overflow-wrap: anywhere">Balance</p>`,
      /Balance.* is broken/,
    ],
    [`${heading}<input>`, /label: <input/],
    [`${heading}<p style="width: 330px">Balance</p>`, /at 320 px: <p> .*Balance.* widens/],
    [`${heading}<p style="width: 15rem">Balance</p>`, /at 200 %: <p> .*Balance.* widens/],
    [`${heading}<div style="overflow: auto"><p style="width: 15rem">Balance</div>`, /its <div>/],
  ] as const) {
    await showing(content);
    await expect(checkScreen(page, 'faulty')).rejects.toThrow(fault);
  }
});
