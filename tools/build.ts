import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { environmentFiles, standInSettings, writeEnvironment } from './environment.ts';
import { root } from './root.ts';
import { type Result, run } from './run.ts';
import { writeTexts } from './texts.ts';

/** Texts and settings of a build that runs against the stand-in server. */
export function prepare(): void {
  writeTexts();
  writeEnvironment(standInSettings());
}

/** The phone build, on its way into the native projects. */
export const phoneApp = 'tmp/phone-app';

type Configuration = 'production' | 'development' | 'production,phone';

/** Everything that a build is made of, as one short text. */
function fingerprint(configuration: Configuration): string {
  const hash = createHash('sha256');
  const sources = ['src/**/*', 'angular.json', 'package-lock.json', 'tsconfig*.json'];
  if (configuration === 'production,phone') sources.push(environmentFiles.phone);
  for (const path of globSync(sources, { cwd: root }).sort()) {
    const file = join(root, path);
    if (statSync(file).isFile()) hash.update(path).update('\0').update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** What loads before the first screen, compressed. The limit on the plain size stands in angular.json. */
const compressedLimit = 95;

function overweight(output: string): string | undefined {
  const size = Number(/Initial total .*\| +([\d.]+) kB/.exec(output)?.[1]);
  return size > compressedLimit
    ? `What loads before the first screen has ${size} kB compressed; ${compressedLimit} kB are allowed.`
    : undefined;
}

/**
 * An explicit compile hint: the browser compiles each script beside the page's thread while it arrives. Otherwise every
 * function is compiled when it first runs, and the user waits for that.
 */
function compileAhead(folder: string): void {
  for (const name of globSync('*.js', { cwd: join(root, folder) })) {
    const file = join(root, folder, name);
    writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`);
  }
}

const markOf = (folder: string): string => join(root, folder, '.fingerprint');

/** Whether a folder holds the app as it is now. */
export const isBuilt = (configuration: Configuration, folder: string): boolean =>
  existsSync(markOf(folder)) && readFileSync(markOf(folder), 'utf8') === fingerprint(configuration);

/** Builds the app into its folder, unless it stands there already. */
export async function build(configuration: Configuration, folder: string): Promise<Result> {
  if (isBuilt(configuration, folder)) return { ok: true, output: '' };
  // Taken before the build: a file that changes meanwhile asks for the next one.
  const mark = fingerprint(configuration);
  const result = await run('ng', ['build', '--configuration', configuration]);
  const fault = configuration === 'production' ? overweight(result.output) : undefined;
  if (fault) return { ok: false, output: `${result.output}\n${fault}` };
  if (!result.ok) return result;
  if (configuration !== 'development') compileAhead(folder);
  writeFileSync(markOf(folder), mark);
  return result;
}
