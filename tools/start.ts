/** Builds the app when something has changed and serves it with the stand-in server. */
import { start } from '../stand-in/server.ts';
import { build, isBuilt, prepare } from './build.ts';

prepare();
if (!isBuilt('production', 'dist')) console.log('Building the app ...');
const { ok, output } = await build('production', 'dist');
if (ok) start('dist');
else {
  console.error(output);
  process.exitCode = 1;
}
