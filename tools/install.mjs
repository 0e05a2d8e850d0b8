/**
 * Installs the packages when they are missing or not those of the lockfile. It runs before everything else, on
 * whatever Node.js the machine has; the packages bring the release that the project needs.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

process.chdir(join(import.meta.dirname, '..'));

const packages = (lockfile) => JSON.parse(readFileSync(lockfile, 'utf8')).packages;

function isInstalled() {
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const installed = packages('node_modules/.package-lock.json');
  return Object.entries(packages('package-lock.json')).every(([path, { version, optional }]) => {
    if (!path) return true;
    // Optional packages are left out on systems that they are not for.
    return installed[path] ? installed[path].version === version : optional;
  });
}

if (!isInstalled()) {
  console.log('Installing packages ...');
  const { npm_execpath } = process.env;
  const [command, ...start] = npm_execpath ? [process.execPath, npm_execpath] : ['npm'];
  // None of the packages needs its install script.
  const options = ['ci', '--loglevel=error', '--no-audit', '--no-fund', '--ignore-scripts'];
  const { status } = spawnSync(command, [...start, ...options], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if (status !== 0) process.exit(1);
}

if (!existsSync('node_modules/.bin/node') && Number(process.versions.node.split('.')[0]) < 24) {
  console.error('This system needs Node.js 24 or later: https://nodejs.org');
  process.exit(1);
}
