/**
 * Runs the checks, stops at the first failure and ends with the sum of all tests:
 *
 *   node tools/test.ts                  everything
 *   node tools/test.ts lint             lint, format and types alone
 *   node tools/test.ts unit [files]     unit tests alone: all, or those of the files
 *   node tools/test.ts e2e [arguments]  browser tests alone; the arguments go to Playwright
 */
import { ensureBrowser } from './browser.ts';
import { build, prepare } from './build.ts';
import { buildTrialApp } from './phones/trial.ts';
import { type Result, run, stopAll } from './run.ts';

/** How each test runner words its sums. */
const counters = {
  node: [/^\S+ pass (\d+)$/m, /^\S+ fail (\d+)$/m],
  vitest: [/^ *Tests .*?(\d+) passed/m, /^ *Tests .*?(\d+) failed/m],
  playwright: [/^ +(\d+) passed/m, /^ +(\d+) failed/m],
};

const sum = { passed: 0, failed: 0 };
let hasFailed = false;

/** Runs one step; its output is shown only when it fails. */
async function step(
  name: string,
  action: () => Promise<Result>,
  runner?: keyof typeof counters,
): Promise<void> {
  const start = Date.now();
  const { ok, output } = await action();
  // Steps that run beside a failed one are stopped and say nothing more.
  if (hasFailed) return;
  const count = (pattern: RegExp): number => Number(pattern.exec(output)?.[1] ?? 0);
  const [passed, failed] = runner ? counters[runner].map(count) : [0, 0];
  sum.passed += passed;
  if (ok) {
    const seconds = ((Date.now() - start) / 1000).toFixed(1);
    console.log(`${name}: ok${runner ? `, ${passed} tests` : ''} (${seconds} s)`);
    return;
  }
  // A step that breaks off without a failed test counts as one: the sum must never look clean.
  sum.failed += failed || 1;
  throw new Error(`${output.trim()}\n\n${name}: failed`);
}

const command = (line: string) => () => run(...split(line));
const split = (line: string): [string, string[]] => {
  const [name, ...args] = line.split(' ');
  return [name, args];
};

const serverTests = (files: string[] = []) =>
  step(
    'Tests of the tools and the stand-in server',
    () =>
      run('node', [
        '--test',
        '--test-reporter=spec',
        ...(files.length ? files : ['tools/**/*.test.ts', 'stand-in/**/*.test.ts']),
      ]),
    'node',
  );
const appTests = (files: string[] = []) =>
  step(
    'Unit tests of the app',
    () => run('ng', ['test', ...files.flatMap((file) => ['--include', file])]),
    'vitest',
  );
const lint = () =>
  Promise.all([
    step('Lint', command('eslint .')),
    step('Format', command('prettier --check .')),
    step('Types of the tools', command('tsc -p tsconfig.node.json')),
  ]);
const developmentBuild = () => step('Development build', () => build('development', 'dist-dev'));
const browserTests = (args: string[] = []) =>
  step('Browser tests', () => run('playwright', ['test', ...args]), 'playwright');

const runs: Record<string, (args: string[]) => Promise<unknown>> = {
  async all() {
    prepare();
    await Promise.all([
      lint(),
      serverTests(),
      appTests(),
      step('Production build', () => build('production', 'dist')),
      step('Phone build', buildTrialApp),
      developmentBuild(),
      ensureBrowser(),
    ]);
    await browserTests();
  },

  async lint() {
    prepare();
    await lint();
  },

  async unit(files) {
    prepare();
    const ofApp = files.filter((file) => file.endsWith('.spec.ts'));
    const others = files.filter((file) => !ofApp.includes(file));
    await Promise.all([
      (ofApp.length || !files.length) && appTests(ofApp),
      (others.length || !files.length) && serverTests(others),
    ]);
  },

  async e2e(args) {
    prepare();
    await Promise.all([developmentBuild(), ensureBrowser()]);
    await browserTests(args);
  },
};

const [name = 'all', ...args] = process.argv.slice(2);
try {
  await runs[name](args);
} catch (error) {
  hasFailed = true;
  stopAll();
  sum.failed ||= 1;
  console.error((error as Error).message);
}
console.log(`${sum.passed} passed, ${sum.failed} failed`);
// Ends what would otherwise follow a step that was stopped.
process.exit(hasFailed ? 1 : 0);
