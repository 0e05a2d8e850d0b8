/*
 * Runs the server on a temporary folder and checks over real HTTP what it serves and what it
 * withholds. The folder is filled while the module loads, before the server is created on its app
 * subfolder, and the hooks open and close the server around the tests. One secret lies beside the
 * served folder and one inside it under a dot name, so a leak shows as that word in a reply.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { createStandIn } from './server.ts';

const folder = mkdtempSync(join(tmpdir(), 'stand-in-'));
mkdirSync(join(folder, 'app/assets'), { recursive: true });
writeFileSync(join(folder, 'secret.txt'), 'secret');
writeFileSync(join(folder, 'app/.secret'), 'secret');
writeFileSync(join(folder, 'app/index.html'), 'the app');
writeFileSync(join(folder, 'app/main-ABCD1234.js'), 'the code');

const server = createStandIn(join(folder, 'app'));
// Port 0 lets the system choose a free port, so get has to read the real one from
// server.address().
before(() => new Promise<void>((resolve) => server.listen(0, resolve)));
after(() => {
  server.close();
  rmSync(folder, { recursive: true });
});

const get = (path: string) =>
  fetch(`http://localhost:${(server.address() as AddressInfo).port}${path}`, {
    headers: { 'Accept-Encoding': 'gzip, br' },
  });

void test('the files of the app are served, and its first page for every other address', async () => {
  for (const [path, content, caching] of [
    ['/', 'the app', 'no-cache'],
    ['/secure/dashboard', 'the app', 'no-cache'],
    ['/main-ABCD1234.js', 'the code', 'public, max-age=31536000, immutable'],
  ]) {
    const reply = await get(path);
    assert.equal(await reply.text(), content, path);
    assert.equal(reply.headers.get('cache-control'), caching, path);
    assert.equal(reply.headers.get('content-encoding'), 'br', path);
  }
  assert.equal((await get('/missing.js')).status, 404);
});

void test('nothing outside the folder of the app is served', async () => {
  // The slashes are written as %2f because fetch resolves a plain /../ before it sends the
  // request, and the server would not see it.
  for (const path of [
    '/..%2fsecret.txt',
    '/assets%2f..%2f..%2fsecret.txt',
    '/.secret',
    '/%00',
    '/%',
  ])
    assert.doesNotMatch(await (await get(path)).text(), /secret/, path);
});
