/**
 * Builds a deployment's app and makes its two native projects:
 *
 *   node tools/phones/make.ts [file of settings]    deployment.env, unless another is named
 */
import { existsSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build, phoneApp, prepare } from '../build.ts';
import { writeEnvironment } from '../environment.ts';
import { root } from '../root.ts';
import { readDeployment } from './deployment.ts';
import { makeProjects } from './projects.ts';

try {
  const named = process.argv.at(2);
  // readDeployment takes a missing file for an empty one, so that variables alone can suffice. A
  // mistyped name would otherwise be reported as a long list of missing settings.
  if (named && !existsSync(named)) throw new Error(`${named} is missing.`);
  // A named file is looked up from the current folder, the default one from the root.
  const deployment = readDeployment(resolve(named ?? join(root, 'deployment.env')), process.env);

  console.log('Building the app ...');
  prepare();
  // Must come before the build, which compiles these settings into the app.
  writeEnvironment(deployment.settings, 'phone');
  const { ok, output } = await build('production,phone', phoneApp);
  if (!ok) throw new Error(output);

  console.log('Making the projects ...');
  await makeProjects(deployment, { web: join(root, phoneApp), target: root });
  console.log(`${deployment.appId} ${deployment.version} (${deployment.buildNumber})`);
  console.log('Android Studio opens android, Xcode opens ios/App/App.xcworkspace.');
  if (!existsSync(join(root, 'ios/App/Pods')))
    console.log('CocoaPods is not installed here: Xcode needs "pod install" in ios/App first.');
} catch (error) {
  console.error((error as Error).message);
  // Sets the code instead of exiting at once, so that output still under way gets written.
  process.exitCode = 1;
}
