// Functions for the scripts behind the npm commands. These scripts install the packages, so they can't use any
// themselves, and have to be plain JavaScript.

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';

const [major, minor] = process.versions.node.split('.').map(Number);
// With other versions, npm silently skips the bundler's native program.
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  console.error(`This is Node ${process.versions.node}. The game needs Node 20.19+ or 22.12+.`);
  process.exit(1);
}

process.chdir(join(import.meta.dirname, '..'));

/** Arguments that let Node run a TypeScript file. */
export const TYPESCRIPT = ['--import', 'tsx'];

const isWindows = process.platform === 'win32';
const children = new Set();
let stopping = false;

/** Ends all child processes. Called without a signal if the parent process is gone. */
function stop(signal) {
  stopping = true;
  // On Windows, the console has already sent the signal to the children, and a kill would not let them finish.
  if (!isWindows || !signal) for (const child of children) child.kill();
  if (children.size === 0) process.exit(1);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
// The script can end in one step while children of others are still running.
process.on('exit', () => {
  for (const child of children) child.kill();
});
// npm starts this script in a shell. These signals end the shell, which doesn't pass them on.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && stop(), 300).unref();

/** Starts Node with these arguments. The process is ended together with this script. */
export function launch(args, options = {}) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', ...options });
  children.add(child);
  child.once('exit', () => {
    children.delete(child);
    if (stopping && children.size === 0) process.exit(1);
  });
  return child;
}

/** Runs Node with these arguments. Returns the exit code and, unless `show` is set, everything that was printed. */
export function run(args, { env = {}, show = false } = {}) {
  const stdio = show ? 'inherit' : ['ignore', 'pipe', 'pipe'];
  const colors = process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' };
  const child = launch(args, { stdio, env: { ...process.env, ...colors, ...env } });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream?.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((resolve) => {
    child.once('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

export function exitOnFailure(name, { code, output }) {
  if (code === 0) return;
  console.error(`${output}\nFailed: ${name}`);
  process.exit(1);
}

const readPackages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** True if the installed packages differ from the lock file. Ignores optional ones, which depend on the machine. */
function packagesAreOld() {
  const installed = 'node_modules/.package-lock.json';
  if (!existsSync(installed)) return true;
  const present = readPackages(installed);
  return Object.entries(readPackages('package-lock.json')).some(
    ([path, wanted]) => path && !wanted.optional && present[path]?.version !== wanted.version,
  );
}

export async function install() {
  if (!packagesAreOld()) return;
  console.log('Installing packages ...');
  const npm = spawn('npm ci --include=dev --loglevel=error', {
    shell: true,
    stdio: ['ignore', 'inherit', 'inherit'],
    // In its own process group, npm doesn't get Ctrl+C, which it would take seconds to handle. It is killed on exit
    // instead.
    detached: !isWindows,
  });
  const end = () => isWindows || process.kill(-npm.pid, 'SIGKILL');
  process.once('exit', end);
  const [code] = await once(npm, 'exit');
  process.off('exit', end);
  if (code !== 0) process.exit(1);
}

export const buildContent = (options) => run([...TYPESCRIPT, 'tools/content.ts'], options);

const PAGE_SOURCES = [
  ...['src', 'resources', 'art', 'sound', 'math', 'rules', 'gallery', 'hosts', 'generated', 'tools/content'],
  ...[
    'index.html',
    'phone.html',
    'gallery.html',
    'bench.html',
    'page.css',
    'vite.config.ts',
    'package-lock.json',
  ],
];

/** Returns the time of the last change in a path. Includes folders, which change when a file is deleted. */
function lastChange(path) {
  if (!existsSync(path)) return 0;
  const about = statSync(path);
  if (!about.isDirectory()) return about.mtimeMs;
  return Math.max(about.mtimeMs, ...readdirSync(path).map((name) => lastChange(join(path, name))));
}

const BUILT = 'dist/index.html';
const isPageOld = () => Math.max(...PAGE_SOURCES.map(lastChange)) >= lastChange(BUILT);

export async function buildPage() {
  if (!isPageOld()) return { code: 0, output: '' };
  const begun = new Date();
  const result = await run(['node_modules/vite/bin/vite.js', 'build', '--logLevel', 'warn']);
  // Dated back to the start of the build, so that changes made during it count as newer.
  if (result.code === 0) utimesSync(BUILT, begun, begun);
  return result;
}
