/**
 * Every screen can be used, also when a reply of its opening is lost, or all of them are late. Until then it says that
 * something is still to come, and what is typed meanwhile stays.
 */
import type { Page, Route } from '@playwright/test';
import { screenOf, shownAddress, stepAddresses, within } from './support/addresses.ts';
import { register } from './support/opened-screens.ts';
import { fillStep1 } from './support/opening-steps.ts';
import { settling } from './support/settling.ts';
import {
  choose,
  expectPopup,
  loadAgain,
  logInInEnglish,
  openAddress,
  openInEnglish,
  popup,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

const BEFORE_LOGIN = 'before the login';
const LOG_OUT = '/public/logout';
const screens = new Set(
  [...within('/public/'), ...within('/secure/'), ...stepAddresses].map(screenOf),
);
screens.delete(LOG_OUT);
const areas = Map.groupBy(screens, (address) =>
  address.startsWith('/public') ? BEFORE_LOGIN : address.split('/')[2],
);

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

const BOXES = 'main :is(input:not([type=radio], [type=checkbox]), textarea):enabled';

/** What stands in the open boxes, by their names. */
const entriesOf = (page: Page): Promise<Record<string, string>> =>
  page
    .locator(BOXES)
    .evaluateAll((boxes: HTMLInputElement[]) =>
      Object.fromEntries(boxes.map(({ name, value }) => [name, value])),
    );

/** Somebody who types into every box before a reply arrives, a letter where it takes no digit. */
function fastTypist(page: Page) {
  let typed: Record<string, string> = {};
  return {
    async answer(route: Route): Promise<void> {
      const response = await route.fetch();
      await page.locator(BOXES).evaluateAll((boxes: HTMLInputElement[], known) => {
        for (const box of boxes.filter(({ name }) => !(name in known)))
          for (const text of ['1', 'a']) {
            if (box.value) continue;
            box.value = text;
            box.dispatchEvent(new InputEvent('input', { bubbles: true }));
          }
      }, typed);
      typed = { ...(await entriesOf(page)), ...typed };
      await route.fulfill({ response });
    },
    async missing(): Promise<string> {
      const left = await entriesOf(page);
      const [name, text] = Object.entries(typed).find(([name, text]) => left[name] !== text) ?? [];
      return name ? `"${text}" was typed, and "${left[name]}" is left` : '';
    },
  };
}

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
    const isBefore = area === BEFORE_LOGIN;
    /** Screens that load nothing: the others are opened from there. */
    const aside = isBefore
      ? ['/public/zeq', '/public/zeq/check-in']
      : ['/secure/settings', '/secure/my-profile'];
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
      await openAddress(page, aside.find((other) => other !== address) ?? '');
      await settle();
      calls = [];
      answer = how;
      await openAddress(page, address);
      return settle(kept);
    }

    /** Does something on a screen, and notes what it finds wrong. */
    async function check(what: string, action: () => Promise<string>) {
      try {
        const fault = await action();
        if (!fault) return;
        faults.push(`${what}: ${fault}`);
      } catch (error) {
        faults.push(`${what}: ${(error as Error).message.replace(/\s+/g, ' ').slice(0, 300)}`);
      }
      console.log(faults.at(-1));
    }

    await (isBefore ? openInEnglish(page) : logInInEnglish(page));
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
      const missing = async () => difference(should, await contentOf(page));

      for (const lost of opening)
        await check(`${address} without ${lost}`, async () => {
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
          if (!(await missing())) return '';
          if (read.every((text) => usual.includes(text))) return 'nothing is said';
          const again = page.getByRole('button', { name: 'Try Again' });
          const main = page.locator('main .foot .primary');
          // Whoever was led away comes again.
          if ((await shownAddress(page)) !== address) await open(address);
          else if (await again.first().isVisible()) await again.first().click();
          else if (await main.isVisible()) await main.click({ timeout: 2000 });
          await settle();
          return missing();
        });

      for (const [order, delay] of Object.entries(DELAYS))
        await check(`${address}, replies ${order}`, async () => {
          let count = 0;
          await open(address, async (route) => {
            const response = await route.fetch();
            await new Promise((resolve) => setTimeout(resolve, delay(count++)));
            await route.fulfill({ response });
          });
          return missing();
        });

      if (opening.length && (await page.locator(BOXES).count()))
        await check(`${address}, typed into while replies are late`, async () => {
          const typist = fastTypist(page);
          await open(address, (route) => typist.answer(route));
          return typist.missing();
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

test('favourites that got lost are not called none, and are asked for again', async ({ page }) => {
  const list = page.getByLabel('Crediting Account').and(page.locator('[aria-haspopup=listbox]'));
  const accounts = '**/credit/f-sendMoney';
  await logInInEnglish(page);
  for (const flow of ['transfer', 'fpx', 'emandate-registration'])
    await test.step(flow, async () => {
      const own = page.waitForResponse(accounts);
      await openAddress(page, `/secure/kx-transfer/${flow}`);
      await own;
      await page.route(accounts, (route) => route.abort(), { times: 1 });
      await choose(page, /^(To|Select KX Account)/, 'Favourite');
      await expectPopup(page, 'unexpected error');
      await list.click();
      await expect(popup(page)).toContainText('nothing to choose from yet');
      await page.keyboard.press('Escape');
      await loadAgain(page);
      await choose(page, 'Crediting Account', 'Rosnah');
    });
});

/** Later steps of a visitor, and the calls of their opening: [step, way there, calls]. */
const LATER_STEPS: [string, (page: Page) => Promise<void>, string][] = [
  ['an account opening', fillStep1, '**/accountopening/{step2,branch}'],
  ['a registration', register, '**/registration/{state,branch}'],
];

for (const [step, open, calls] of LATER_STEPS)
  test(`what is typed into a later step of ${step} stays when its lists come late`, async ({
    page,
  }) => {
    const typist = fastTypist(page);
    await page.route(calls, (route) => typist.answer(route));
    await openInEnglish(page);
    await open(page);
    await press(page, 'Next');
    await settling(page)();
    expect(await typist.missing()).toBe('');
  });
