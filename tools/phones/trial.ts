/** The two projects that the phone journeys run: the sample's addresses, with the stand-in server's keys. */
import { join } from 'node:path';
import { build, phoneApp } from '../build.ts';
import { standInKeys, writeEnvironment } from '../environment.ts';
import { root } from '../root.ts';
import type { Result } from '../run.ts';
import { readDeployment } from './deployment.ts';
import { makeProjects } from './projects.ts';

export const sampleFile = join(import.meta.dirname, 'sample/deployment.env');
export const trialFolder = join(root, 'tmp/phones');

/**
 * Also called by tools/test.ts, which needs the build alone and no projects.
 */
export function buildTrialApp(): Promise<Result> {
  // The keys are spread last, so they win over a sample setting of the same name.
  writeEnvironment({ ...readDeployment(sampleFile).settings, ...standInKeys() }, 'phone');
  return build('production,phone', phoneApp);
}

if (import.meta.main) {
  // A failed build must end here, since makeProjects copies whatever the web folder holds.
  const { ok, output } = await buildTrialApp();
  if (!ok) throw new Error(output);
  // With offline set, the PATH of each Capacitor command shrinks to Node's own folder.
  const places = { web: join(root, phoneApp), target: trialFolder, offline: true };
  await makeProjects(readDeployment(sampleFile), places);
}
