import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { openCalls } from './support/late-reply.ts';
import { logInInEnglish, openAddress, openInEnglish } from './support/steps.ts';
import { expect, test } from './support/test.ts';

const table = readFileSync('src/app/core/tables/route.constant.ts', 'utf8');
const all = Array.from(table.matchAll(/ = '(.+)'/g), ([, address]) => address);
const within = (area: string) => all.filter((address) => address.startsWith(area));

const PAYMENTS = '/secure/kx-transfer';
const CONFIRMED = ['/validation', '/acknowledgement'];

/** The table's steps, and the addresses that they are appended to. */
const STEPS: Record<string, string[]> = {
  [PAYMENTS]: ['/transfer', '/fpx', ...within('/emandate')],
  [`${PAYMENTS}/transfer`]: CONFIRMED,
  [`${PAYMENTS}/fpx`]: ['/confirm', '/submit'],
  '/secure/favorites/add-fav': CONFIRMED,
  '/secure/my-profile/update-profile': CONFIRMED,
  '/secure/my-profile/alerts-maintenance': CONFIRMED,
  '/secure/my-profile/change-password': ['/acknowledgement'],
  '/secure/my-profile/change-secure-image': ['/acknowledgement'],
  '/secure/my-profile/daily-limit': ['/acknowledgement'],
  '/secure/hajj-services/hajj-registration-index/registration': CONFIRMED,
  '/secure/hajj-services/appeal/apply': CONFIRMED,
  '/secure/hajj-services/dam': ['/acknowledgement'],
  '/secure/kelab-nobi/registration': ['/input', ...CONFIRMED],
  '/secure/kelab-nobi/maintenance': CONFIRMED,
  '/secure/trustee-account/account-opening-trustee': CONFIRMED,
  '/secure/services/customer-feedback': ['/acknowledgement'],
  '/secure/qurban': CONFIRMED,
  '/secure/distribution': CONFIRMED,
};

/** Addresses that lead on, most of them later steps without their record: [address, what takes its place]. */
const LEADS_ON: [RegExp, string][] = [
  [/^\/public(\/acknowledgement)?$/, '/public/login'],
  [/^\/secure$/, '/secure/dashboard'],
  [/^(\/public\/(registration|forgotidpwrd|account-opening|eformsapplication\/[^/]+))\/.+/, '$1'],
  [/(kelab-nobi)\/(registration\/|maintenance).*/, '$1'],
  [/(appeal)\/apply.*/, '$1'],
  [/(emandate-\w+|fpx|account-opening-trustee)\/.+/, '$1'],
  [/(takaful-saving-plan\/\w+|claim-application|trustee-adult-conversion)\/.+/, '$1/input1'],
  [/\/(validation|confirmation|acknowledgement)$/, ''],
];

function screenOf(address: string): string {
  const rule = LEADS_ON.find(([pattern]) => pattern.test(address));
  return rule ? address.replace(...rule) : address;
}

/** What a development build tells of an outlet. */
declare const ng: {
  getDirectives: (outlet: Element) => {
    isActivated: boolean;
    activatedRoute: { snapshot: { pathFromRoot: { url: unknown[] }[] } };
  }[];
};

/** The app keeps its moves out of the address bar, so the innermost outlet is asked what it shows. */
const shownAddress = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const outlets = [...document.querySelectorAll('router-outlet')].flatMap(ng.getDirectives);
    const route = outlets.findLast(({ isActivated }) => isActivated)?.activatedRoute.snapshot;
    return `/${route?.pathFromRoot.flatMap(({ url }) => url).join('/')}`;
  });

/** A screen that breaks on its replies, or an address that the router lacks, is an error that fails the test. */
async function openEach(page: Page, addresses: string[], aside: string): Promise<void> {
  const open = openCalls(page);

  async function visit(address: string): Promise<void> {
    const poll = { message: address, intervals: [20, 50, 100] };
    await openAddress(page, address);
    await expect.poll(() => shownAddress(page), poll).toBe(screenOf(address));
    await expect(page.locator('main h1').first(), address).toHaveText(/\S/);
    await expect.poll(() => open.size, poll).toBe(0);
  }

  for (const address of addresses) {
    if ((await shownAddress(page)) === screenOf(address)) await visit(aside);
    await visit(address);
  }
}

const LOG_OUT = '/public/logout';

test('every address of a visitor opens its screen', async ({ page }) => {
  await openInEnglish(page);
  const addresses = within('/public').filter((address) => address !== LOG_OUT);
  await openEach(page, addresses, '/public/zeq');
});

test('every address of a depositor opens its screen', async ({ page }) => {
  test.slow();
  const segments = all.filter((address) => !/^\/(public|secure)/.test(address));
  expect(new Set(Object.values(STEPS).flat())).toEqual(new Set(segments));
  const steps = Object.entries(STEPS).flatMap(([flow, ends]) => ends.map((end) => flow + end));

  await logInInEnglish(page);
  await openEach(page, [...within('/secure'), ...steps, LOG_OUT], '/secure/settings');
});
