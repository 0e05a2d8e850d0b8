import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import { delimiter, join } from 'node:path';
import { root } from './root.ts';

export interface Result {
  ok: boolean;
  output: string;
}

const running = new Set<ChildProcess>();

/** Ends the commands that still run. */
export function stopAll(): void {
  for (const child of running) child.kill();
}

for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.once(signal, () => {
    stopAll();
    process.kill(process.pid, signal);
  });

// A signal that ends npm does not get past the shell in between: without this, a server would stay behind.
const parent = process.ppid;
if (process.env.npm_lifecycle_event)
  setInterval(() => {
    if (process.ppid !== parent) process.kill(process.pid, 'SIGTERM');
  }, 500).unref();

/** Starts a command of the system or of the installed packages, in the project's folder. */
export function launch(command: string, args: string[], options: SpawnOptions = {}): ChildProcess {
  const path = join(root, 'node_modules/.bin') + delimiter + process.env.PATH;
  const child = spawn(command, args, {
    cwd: root,
    shell: process.platform === 'win32',
    ...options,
    env: { ...process.env, PATH: path, ...options.env },
  });
  running.add(child);
  child.on('close', () => running.delete(child));
  return child;
}

/** Runs a command to its end and keeps what it prints. */
export function run(command: string, args: string[], env: NodeJS.ProcessEnv = {}): Promise<Result> {
  return new Promise((resolve) => {
    const child = launch(command, args, {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { NO_COLOR: '1', FORCE_COLOR: undefined, ...env },
    });
    let output = '';
    child.stdout?.on('data', (part) => (output += part));
    child.stderr?.on('data', (part) => (output += part));
    child.on('error', (error) => resolve({ ok: false, output: error.message }));
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });
}
