/*
 * Checks joinTexts on small dictionaries made in memory, for both its results and its error
 * messages. The last test then reads the real texts and compares them with the keys quoted in the
 * app's sources.
 */
import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { test } from 'node:test';
import { root } from './root.ts';
import { joinTexts, readTexts } from './texts.ts';

/**
 * Values are turned into JSON first because joinTexts parses the content of files itself.
 */
const join = (files: Record<string, unknown>) =>
  joinTexts(
    Object.fromEntries(Object.entries(files).map(([path, value]) => [path, JSON.stringify(value)])),
  );

// A path is cut at its first dot, so "forgot-login-details.second.json" fills the same group as
// "forgot-login-details.json".
void test('files become groups, pairs become the texts of two languages', () => {
  const [en, bm] = join({
    'common.json': { BUTTON: { YES: ['Yes', 'Ya'], OK: ['OK'] } },
    'public/forgot-login-details.json': { YES: 'COMMON.BUTTON.YES' },
    'public/forgot-login-details.second.json': { AGAIN: 'COMMON.BUTTON.YES' },
  });
  assert.deepEqual(en, {
    COMMON: { BUTTON: { YES: 'Yes', OK: 'OK' } },
    PUBLIC: { FORGOT_LOGIN_DETAILS: { YES: 'Yes', AGAIN: 'Yes' } },
  });
  // OK has a single text, so the second language falls back to it.
  assert.deepEqual(bm, {
    COMMON: { BUTTON: { YES: 'Ya', OK: 'OK' } },
    PUBLIC: { FORGOT_LOGIN_DETAILS: { YES: 'Ya', AGAIN: 'Ya' } },
  });
});

void test('a mistake is reported with its file and key', () => {
  // In the circle, A leads to B and B back to A; there NAV.B has been seen already, so the error
  // names NAV.A.
  const cases: [string, Record<string, unknown>, RegExp][] = [
    ['three texts', { 'nav.json': { A: ['a', 'b', 'c'] } }, /nav\.json: NAV\.A is not/],
    ['a number', { 'nav.json': { A: 1 } }, /nav\.json: NAV\.A is not/],
    ['unknown text', { 'nav.json': { A: 'NAV.B' } }, /nav\.json: NAV\.A names .*"NAV\.B"/],
    ['a circle', { 'nav.json': { A: 'NAV.B', B: 'NAV.A' } }, /nav\.json: NAV\.A names itself/],
    [
      'two files',
      { 'secure.json': { HAJJ: { A: ['a'] } }, 'secure/hajj.json': { A: ['b'] } },
      /secure\/hajj\.json: SECURE\.HAJJ\.A is in secure\.json too/,
    ],
    [
      'text and group',
      { 'secure.json': { HAJJ: ['a'] }, 'secure/hajj.json': { A: ['b'] } },
      /SECURE\.HAJJ/,
    ],
  ];
  for (const [name, files, message] of cases) assert.throws(() => join(files), message, name);
});

// Keys that are put together at run time are seen by the journeys' check of each screen.
void test('every key that the app spells out is a text or a group', () => {
  // Groups are listed besides texts: { A: { B: 'x' } } gives '', 'A' and 'A.B'.
  const pathsOf = (level: object | string, path: string[] = []): string[] => [
    path.join('.'),
    ...Object.entries(typeof level === 'string' ? {} : level).flatMap(([name, member]) =>
      pathsOf(member as object | string, [...path, name]),
    ),
  ];
  // One language is enough, since both dictionaries are built from the same entries and have equal
  // keys.
  const [dictionary] = readTexts();
  const known = new Set(pathsOf(dictionary));
  // A direct debit's status words share a stem, to which the outcome is added.
  const isKnown = (key: string) => known.has(key) || known.has(`${key}_UNSUCCESSFUL`);
  // Whatever looks like a key: one with a group that no file has is the commonest slip.
  const spelled = /(?<=['"`])[A-Z][A-Z\d_]+(\.[A-Z]\w*)+/g;

  const keys = globSync('src/app/**/*.{ts,html}', { cwd: root })
    .filter((file) => !file.endsWith('.spec.ts'))
    .flatMap((file) => readFileSync(resolve(root, file), 'utf8').match(spelled) ?? []);
  // Guards the next check, which would pass on an empty list if the glob or the pattern stopped
  // matching.
  assert.ok(keys.includes('COMMON.BUTTON.NEXT'));
  // Comparing with an empty list makes a failure print the unknown keys.
  assert.deepEqual(
    keys.filter((key) => !isKnown(key)),
    [],
  );
});
