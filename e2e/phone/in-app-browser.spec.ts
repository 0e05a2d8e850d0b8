import { press } from '../support/steps.ts';
import { expect } from '../support/test.ts';
import { test } from './phone.ts';

interface Opened {
  addEventListener(event: string, handler: (event: { type: string; url?: string }) => void): void;
  close(): void;
}
declare const cordova: { InAppBrowser: { open(address: string, target: string): Opened } };

const RETURN = 'https://fund.example/return?fpxTxnId=42';

/** Runs in the app's page: opens an address, closes it at the return, and gives the events up to the exit. */
const follow = (address: string) =>
  new Promise<string[]>((resolve) => {
    const seen: string[] = [];
    const opened = cordova.InAppBrowser.open(address, '_blank');
    opened.addEventListener('loadstart', ({ url = '' }) => {
      seen.push(url);
      if (url.includes('fpxTxnId')) opened.close();
    });
    opened.addEventListener('exit', () => resolve(seen));
  });

test("the fund's web site opens inside the app", async ({ page, phone }) => {
  await phone.launch();
  const opened = phone.browser.opened();
  await press(page, /Daftar/);
  await expect((await opened).getByText('The web site of the fund.')).toBeVisible();
  expect(phone.launched).toEqual([]);
});

for (const platform of ['android', 'ios'] as const)
  test.describe(platform, () => {
    test.use({ platform });

    test('a page that posts its form is followed to its return, or left', async ({
      context,
      page,
      phone,
    }) => {
      await context.route('https://bank.example/pay', (route) =>
        route.fulfill({
          contentType: 'text/html',
          body: `<a href="/paid">Pay ${route.request().postData()}</a>`,
        }),
      );
      await context.route('https://bank.example/paid', (route) =>
        route.fulfill({ status: 302, headers: { location: RETURN } }),
      );
      const form = `<form method="post" action="https://bank.example/pay"><input name="amount" value="5"></form>`;
      const address = `data:text/html;base64,${btoa(`${form}<script>document.forms[0].submit()</script>`)}`;
      const atTheBank = [address, 'https://bank.example/pay'];
      await phone.launch();

      for (const pays of [true, false]) {
        const opened = phone.browser.opened();
        const events = page.evaluate(follow, address);
        const bank = await opened;
        const link = bank.getByRole('link', { name: 'Pay amount=5' });
        await expect(link).toBeVisible();
        if (pays) await link.click({ noWaitAfter: true });
        else await bank.close();
        expect(await events).toEqual(
          pays ? [...atTheBank, 'https://bank.example/paid', RETURN] : atTheBank,
        );
      }
    });
  });
