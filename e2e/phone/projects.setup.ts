/*
 * Runs the trial script with node, within five minutes, and shows its output on failure.
 */
import { expect, test } from '@playwright/test';
import { run } from '../../tools/run.ts';

test('the native projects are made with the phone build', async () => {
  test.setTimeout(300_000);
  const { ok, output } = await run('node', ['tools/phones/trial.ts']);
  expect(ok, output).toBe(true);
});
