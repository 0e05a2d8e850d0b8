import { randomUUID } from 'node:crypto';
import { test as base, expect } from '@playwright/test';
import type { Facts, Patch } from '../../stand-in/world.ts';

export { expect };

/** What the stand-in server knows in this test. */
export interface StandIn {
  facts(): Promise<Facts>;
  change(patch: Patch<Facts>): Promise<void>;
  /** It forgets who is logged in, and which apps have introduced themselves. */
  restart(): Promise<void>;
}

interface Fixtures {
  /** What the phone keeps from earlier runs, such as `{ 'kx.push': 'allowed' }`. */
  kept: Record<string, string>;
  standIn: StandIn;
  /** A test fails on any error that the browser reports, unless it was allowed here. */
  errors: { allow(pattern: RegExp): void };
}

export const test = base.extend<Fixtures>({
  // Each test has a world of its own in the server, so that all can run side by side.
  extraHTTPHeaders: async ({ extraHTTPHeaders }, use) => {
    await use({ ...extraHTTPHeaders, 'x-stand-in-state': randomUUID() });
  },

  kept: [{}, { option: true }],
  storageState: async ({ baseURL, kept }, use) => {
    // A phone that shows no messages: the offer to bind it would come up in the middle of a journey.
    const localStorage = Object.entries({ 'kx.push': 'refused', ...kept });
    const entries = localStorage.map(([name, value]) => ({ name, value }));
    await use({ cookies: [], origins: [{ origin: String(baseURL), localStorage: entries }] });
  },

  standIn: async ({ request }, use) => {
    const address = '/stand-in/world';
    await use({
      facts: async () => (await (await request.get(address)).json()) as Facts,
      change: async (patch) => {
        await expect(await request.patch(address, { data: patch })).toBeOK();
      },
      restart: async () => expect(await request.post('/stand-in/restart')).toBeOK(),
    });
  },

  errors: [
    async ({ context }, use) => {
      const seen: string[] = [];
      // The browser's own line about a refused request; the app tells the user about those.
      const allowed = [/^Failed to load resource/];
      context.on('console', (message) => {
        if (message.type() === 'error') seen.push(message.text());
      });
      context.on('weberror', (error) => seen.push(String(error.error())));
      await use({ allow: (pattern) => allowed.push(pattern) });
      // What the last action set off may still be on its way.
      const settle = () => new Promise((resolve) => setTimeout(resolve));
      await Promise.allSettled(context.pages().map((page) => page.evaluate(settle)));
      expect(seen.filter((text) => !allowed.some((pattern) => pattern.test(text)))).toEqual([]);
    },
    { auto: true },
  ],
});
