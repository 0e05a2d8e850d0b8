import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.ts';

/** The shell draws no windows of its own, which saves the journeys a third of their time. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** Ubuntu has a "chromium-browser" that only tells how to get one. */
const starts = (file: string): boolean =>
  existsSync(file) && spawnSync(file, ['--version'], { stdio: 'ignore' }).status === 0;

/** The machine's own Chromium: the setting CHROMIUM, or one on the PATH. */
export function findBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const found = names.flatMap((name) => folders.map((folder) => join(folder, name))).find(starts);
  // Kept, so that the processes started from here need not look again.
  if (found) process.env.CHROMIUM = found;
  return found;
}

/** Sees to it that the browser tests have a browser. */
export async function ensureBrowser(): Promise<void> {
  if (findBrowser()) return;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const env = { DEBIAN_FRONTEND: 'noninteractive' };
    console.log('Installing Chromium ...');
    await run('apt-get', ['update'], env);
    for (const name of ['chromium-headless-shell', 'chromium']) {
      await run(
        'apt-get',
        ['install', '-y', '--no-install-recommends', name, 'fonts-liberation'],
        env,
      );
      if (findBrowser()) return;
    }
  }
  // Playwright finds a browser of its own by itself.
  const { ok } = await run('playwright', ['install', 'chromium']);
  if (!ok)
    throw new Error('The browser tests need Chromium: install it, or set CHROMIUM to its path.');
}
