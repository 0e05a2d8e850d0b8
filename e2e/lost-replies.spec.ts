/**
 * Every screen behind the login can be used, also when a reply of its opening is lost, or all of them are late. Until then
 * it says that something is still to come.
 */
import type { Page, Route } from '@playwright/test';
import { screenOf, shownAddress, stepAddresses, within } from './support/addresses.ts';
import { settling } from './support/settling.ts';
import { choose, expectPopup, loadAgain, logInInEnglish, openAddress } from './support/steps.ts';
import { expect, test } from './support/test.ts';

const screens = new Set([...within('/secure/'), ...stepAddresses].map(screenOf));
const areas = Map.groupBy(screens, (address) => address.split('/')[2]);

/** How long each reply is on its way, in milliseconds, by the number of its call. */
const DELAYS: Record<string, (call: number) => number> = {
  'in reverse order': (call) => Math.max(0, 400 - 100 * call),
  'in a mixed order': (call) => ((call * 7 + 3) % 5) * 80,
};

/** What a user reads on the screen, and what he can fill in or press. */
const contentOf = (page: Page): Promise<string[]> =>
  page
    .locator('main')
    .evaluate((main) => [
      ...(main as HTMLElement).innerText.split('\n').filter((line) => line.trim()),
      ...Array.from(
        main.querySelectorAll<HTMLInputElement>('input, textarea, .primary'),
        (control) =>
          control.matches(':disabled, [aria-disabled=true]')
            ? `a grey ${control.textContent || control.type}`
            : `an open ${control.textContent || control.value}`,
      ),
    ]);

/** The first thing on the screen that is not as it should be. */
function difference(should: string[], is: string[]): string {
  const at = should.findIndex((line, index) => line !== is[index]);
  if (at < 0 && should.length === is.length) return '';
  const show = (line = 'nothing') => `"${line.trim().slice(0, 80)}"`;
  return `${show(is[at < 0 ? should.length : at])} instead of ${show(should[at])}`;
}

/** What is wrong with a screen while a reply is on its way. Who looks at it must see that it isn't ready yet. */
async function faultOfWaiting(page: Page, should: string[], hasAnswered: boolean): Promise<string> {
  if (!hasAnswered && (await page.locator('body[aria-disabled]').count()))
    return 'nobody has tapped, but no tap counts';
  const loader = page.locator('kx-loader > :popover-open');
  const waits = page.getByRole('main').getByText('Please wait');
  if ((await loader.count()) || (await waits.count())) return '';
  const missing = difference(should, await contentOf(page));
  return missing && `waits in silence: ${missing}`;
}

for (const [area, addresses] of areas)
  test(`${area}: a lost or late reply leaves every screen usable`, async ({ page }) => {
    test.slow();
    const settle = settling(page);
    const faults: string[] = [];
    let calls: string[] = [];
    let answer: (route: Route, call: string) => Promise<void>;
    const atOnce = (route: Route) => route.fallback();

    /** Opens the screen anew, and gives the texts of the windows that came up. */
    async function open(
      address: string,
      how: typeof answer = atOnce,
      kept?: string,
    ): Promise<string[]> {
      answer = atOnce;
      await openAddress(
        page,
        address === '/secure/settings' ? '/secure/my-profile' : '/secure/settings',
      );
      await settle();
      calls = [];
      answer = how;
      await openAddress(page, address);
      return settle(kept);
    }

    /** Does something on a screen, and notes what stands there instead of the usual. */
    async function check(what: string, should: string[], action: () => Promise<string>) {
      try {
        const fault = (await action()) || difference(should, await contentOf(page));
        if (!fault) return;
        faults.push(`${what}: ${fault}`);
      } catch (error) {
        faults.push(`${what}: ${(error as Error).message.replace(/\s+/g, ' ').slice(0, 300)}`);
      }
      console.log(faults.at(-1));
    }

    await logInInEnglish(page);
    await settle();
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await page.route('**/mbgw/**', (route) => {
      const call = `${route.request().method()} ${route
        .request()
        .url()
        .replace(/.*\/mbgw/, '')}`;
      calls.push(call);
      return answer(route, call);
    });

    for (const address of addresses) {
      const usual = await open(address);
      const should = await contentOf(page);
      const opening = [...new Set(calls)];

      for (const lost of opening)
        await check(`${address} without ${lost}`, should, async () => {
          const patience = Promise.withResolvers<void>();
          let isKept = false;
          const keep: typeof answer = async (route, call) => {
            if (isKept || call !== lost) return route.fallback();
            isKept = true;
            await patience.promise;
            await route.abort();
          };
          const read: string[] = [];
          try {
            read.push(...(await open(address, keep, lost.split(' ')[1])));
            const fault = await faultOfWaiting(page, should, read.length > 0);
            if (fault) return fault;
          } finally {
            patience.resolve();
            read.push(...(await settle()));
          }
          // What nobody misses needs no word.
          if (!difference(should, await contentOf(page))) return '';
          if (read.every((text) => usual.includes(text))) return 'nothing is said';
          const again = page.getByRole('button', { name: 'Try Again' });
          const main = page.locator('main .foot .primary');
          // Whoever was led away comes again.
          if ((await shownAddress(page)) !== address) await open(address);
          else if (await again.first().isVisible()) await again.first().click();
          else if (await main.isVisible()) await main.click({ timeout: 2000 });
          await settle();
          return '';
        });

      for (const [order, delay] of Object.entries(DELAYS))
        await check(`${address}, replies ${order}`, should, async () => {
          let count = 0;
          await open(address, async (route) => {
            const response = await route.fetch();
            await new Promise((resolve) => setTimeout(resolve, delay(count++)));
            await route.fulfill({ response });
          });
          return '';
        });
    }
    expect(faults).toEqual([]);
  });

/** What a choice loads: [address, list, entry, call, shows once that has come]. */
const CHOICES: [string, string, string, string, string][] = [
  ['/secure/kelab-nobi/membership-card', 'KX Account Number', 'Iman', '/member/', 'KN00400503'],
  [
    '/secure/transaction-dashboard',
    'KX Account Number',
    '100200300400501',
    '/getSummarizedData',
    '1,234,567.89',
  ],
];

test('what a choice loads and got lost is asked for again', async ({ page }) => {
  await logInInEnglish(page);
  for (const [address, list, entry, call, shows] of CHOICES)
    await test.step(address, async () => {
      await openAddress(page, address);
      await page.route(`**${call}**`, (route) => route.abort(), { times: 1 });
      await choose(page, list, entry);
      await expectPopup(page, 'unexpected error');
      await loadAgain(page);
      await expect(page.getByRole('main')).toContainText(shows);
      await expect(page.getByRole('button', { name: 'Try Again' })).toBeHidden();
    });
});
