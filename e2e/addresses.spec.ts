/*
 * Walks through the app's addresses, first as a visitor and then after a login, and waits at each
 * one until the address shown, the heading and the open calls have settled. Both tests hand
 * openEach their list and an address to step aside to. The log-out address is left out for the
 * visitor and comes last for the depositor, so the login lasts through the rest.
 */
import type { Page } from '@playwright/test';
import { STEPS, all, screenOf, shownAddress, stepAddresses, within } from './support/addresses.ts';
import { openCalls } from './support/late-reply.ts';
import { logInInEnglish, openAddress, openInEnglish } from './support/steps.ts';
import { expect, test } from './support/test.ts';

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
    // If the wanted screen is already shown, the check would pass without opening anything, so the
    // page steps aside first.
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
  // Compared as sets, so a missing address fails as much as a surplus one.
  expect(new Set(Object.values(STEPS).flat())).toEqual(new Set(segments));

  await logInInEnglish(page);
  await openEach(page, [...within('/secure'), ...stepAddresses, LOG_OUT], '/secure/settings');
});
