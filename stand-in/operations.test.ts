import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import { features } from './features.ts';

const read = (file: string): string => readFileSync(file, 'utf8');
const TABLE = 'src/app/core/tables/api.constant.ts';
const entries = [...read(TABLE).matchAll(/(\w+) = '(.+)'/g)];
const paths = new Map(entries.map(([, key, path]) => [key, path]));

/** `.get(ApiConstant.KEY`, or the key with a tail in backticks; without a verb where the key stands in a table. */
const USE =
  /(?:\.(get|post|put|delete)(?:<[^(]*>)?\(\s*(?:`\$\{)?)?\bApi(?:Constant)?\.(\w+)(?:\}(\/[^`]*))?/g;

/** What the app asks of the server: "GET /v1/nominee/*". A verb that the source doesn't tell is "*" too. */
const calls = globSync('src/app/**/*.ts')
  .filter((file) => !file.endsWith('.spec.ts'))
  .flatMap((file) => [...read(file).matchAll(USE)])
  .map(([, verb = '*', key, tail = '']) => {
    return `${verb.toUpperCase()} ${paths.get(key)}${tail.replace(/\$\{.*?\}/g, '*')}`;
  });

/** In a service, but out of every screen's reach: no countdown asks for its day, and each takaful flow lacks some steps. */
const NEVER_MADE =
  /wukuf-count|registration\/infaq-detail|maintenance\/(infaq-query|retrieve-(takaful|question)-list)/;

const answers = features.flatMap((feature) => Object.keys(feature.default));

function fits(call: string, answer: string): boolean {
  // What a service appends to a path from a table can't be seen here.
  const whole = call.startsWith('*') ? answer.replace(/(\/:\w+)+$/, '') : answer;
  const [asked, given] = [call, whole].map((name) => name.split(/[ /]+/));
  return (
    asked.length === given.length &&
    given.every((part, index) => part.startsWith(':') || ['*', part].includes(asked[index]))
  );
}

void test('the stand-in answers every call of the app, and no others', () => {
  const unanswered = calls.filter(
    (call) => !NEVER_MADE.test(call) && !answers.some((answer) => fits(call, answer)),
  );
  const unasked = answers.filter((answer) => !calls.some((call) => fits(call, answer)));
  assert.deepEqual({ unanswered, unasked }, { unanswered: [], unasked: [] });
});
