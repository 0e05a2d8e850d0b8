/** Serves the app and builds it again whenever a file changes. */
import { utimesSync, watch } from 'node:fs';
import { join } from 'node:path';
import { prepare } from './build.ts';
import { root } from './root.ts';
import { launch, stopAll } from './run.ts';
import { writeTexts } from './texts.ts';

prepare();

watch(join(root, 'src/i18n'), { recursive: true }, () => {
  try {
    writeTexts();
  } catch (error) {
    // A file that is half written comes again a moment later.
    console.error((error as Error).message);
  }
});

// The server restarts with a change of a file that it has read. It has not read a new one.
watch(join(root, 'stand-in/operations'), (event) => {
  if (event === 'rename') utimesSync(join(root, 'stand-in/features.ts'), new Date(), new Date());
});

for (const [command, ...args] of [
  ['ng', 'build', '--watch', '--configuration', 'development'],
  ['node', '--watch', '--watch-preserve-output', 'stand-in/server.ts', 'dist-dev'],
])
  launch(command, args, { stdio: 'inherit' }).on('close', (code) => {
    stopAll();
    process.exit(code ?? 0);
  });
