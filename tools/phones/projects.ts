import { globSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import type { Project } from '../../capacitor.config.ts';
import { root } from '../root.ts';
import { run } from '../run.ts';
import { writeAndroid } from './android.ts';
import type { Deployment } from './deployment.ts';
import { writeIos } from './ios.ts';

export interface Places {
  /** The built app. */
  web: string;
  /** Where the folders "android" and "ios" are made. */
  target: string;
  /** Keeps CocoaPods and Xcode out of it, on a machine that has them: they need minutes and the network. */
  offline?: boolean;
}

const platforms = {
  android: { write: writeAndroid, options: [] },
  // The scanner has no Swift package.
  ios: { write: writeIos, options: ['--packagemanager', 'CocoaPods'] },
};

async function makeProject(
  platform: Project['platform'],
  deployment: Deployment,
  { web, target, offline }: Places,
): Promise<void> {
  const path = join(target, platform);
  const cap = async (webDir: string, command: string, ...options: string[]): Promise<void> => {
    // Relative, since they are packed into the app with the other settings.
    const folders = { path: relative(root, path), webDir: relative(root, webDir) };
    const project: Project = { platform, appId: deployment.appId, ...folders };
    const cli = 'node_modules/@capacitor/cli/bin/capacitor';
    const { ok, output } = await run('node', [cli, command, platform, ...options], {
      PHONE_PROJECT: JSON.stringify(project),
      ...(offline && { PATH: dirname(process.execPath) }),
    });
    // A failure to copy the app is only printed.
    if (!ok || output.includes('[error]')) throw new Error(output);
  };

  rmSync(path, { recursive: true, force: true });
  // Given the app, "add" would install the pods at once, which the scanner's refuse for the template's old iOS.
  await cap(join(path, 'none'), 'add', ...platforms[platform].options);
  platforms[platform].write(path, deployment);
  await cap(web, 'sync');
}

/** The repository's own texts name made-up addresses, where a tap leads nowhere. */
function sampleAddresses(web: string): string[] {
  const files = globSync('**/*.{html,js,json}', { cwd: web });
  const content = files.map((file) => readFileSync(join(web, file), 'utf8')).join('\n');
  return [...new Set(content.match(/[\w.@-]+\.example(?!\.?\w)/g))];
}

/** Makes the projects for Android Studio and Xcode, in the place of earlier ones. */
export async function makeProjects(deployment: Deployment, places: Places): Promise<void> {
  const isSample = deployment.hosts.every((host) => host.endsWith('.example'));
  const samples = isSample ? [] : sampleAddresses(places.web);
  if (samples.length)
    throw new Error(
      `The app still holds samples, which tools/phones/README.md lists: ${samples.join(', ')}.`,
    );
  const [key] = globSync('android/**/*.{jks,keystore}', { cwd: places.target });
  if (key) throw new Error(`${key} would be lost: keep signing keys outside the project's folder.`);
  await Promise.all([
    makeProject('android', deployment, places),
    makeProject('ios', deployment, places),
  ]);
}
