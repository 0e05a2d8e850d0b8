import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page, Request, Route } from '@playwright/test';

export interface LateReply {
  /** The server has got the call, and has answered. */
  asked: Promise<void>;
  /** Hands the reply, or this one in its place, to the app, and waits until the app has had time to act on it. */
  arrive(instead?: Parameters<Route['fulfill']>[0]): Promise<void>;
}

/** Keeps the reply to the next call of an address on its way. */
export async function holdReply(page: Page, address: string): Promise<LateReply> {
  const held = Promise.withResolvers<LateReply['arrive']>();
  let isCaught = false;
  // A route that ends by itself, while another reply is held, sends the held calls to the server once more.
  await page.route(address, async (route) => {
    if (isCaught) return route.fallback();
    isCaught = true;
    const response = await route.fetch();
    held.resolve((instead) => route.fulfill(instead ?? { response }));
  });
  return {
    asked: held.promise.then(() => undefined),
    async arrive(instead) {
      const fulfil = await held.promise;
      await Promise.all([page.waitForResponse(address), fulfil(instead)]);
      // That nothing happens can't be waited for.
      await new Promise((resolve) => setTimeout(resolve, 300));
    },
  };
}

/** The server carries out the next call of an address, and its reply gets lost. */
export const loseReply = (page: Page, address: string) =>
  page.route(
    address,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/** The calls to the server that are on their way, from now on. */
export function openCalls(page: Page): ReadonlySet<Request> {
  const open = new Set<Request>();
  page.on('request', (request) => request.url().includes('/mbgw/') && open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  return open;
}

/** The address of the built script that holds a component: other scripts are loaded ahead at any time. */
export function scriptOf(selector: string, folder = 'dist-dev'): string {
  const holdsIt = (name: string) =>
    new RegExp(`\\[\\[["\`]${selector}["\`]\\]\\]`).test(readFileSync(join(folder, name), 'utf8'));
  const name = globSync('*.js', { cwd: folder }).find(holdsIt);
  if (!name) throw new Error(`No script in ${folder} holds ${selector}.`);
  return `**/${name}`;
}
