// Functions for the scripts behind the npm commands. These scripts install the packages, so they can't use any packages
// themselves, and have to be plain JavaScript.

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';

const [major, minor] = process.versions.node.split('.').map(Number);
// With unsupported versions of Node, npm silently skips a program that the bundler needs.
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

/** Ends all child processes, then this one. Called without a signal if the parent process has ended. */
function stop(signal) {
  stopping = true;
  // on Windows, the console has already sent the signal to the children
  if (!isWindows || !signal) for (const child of children) child.kill();
  if (children.size === 0) process.exit(1);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
// ends all child processes together with this script
process.on('exit', () => {
  for (const child of children) child.kill();
});
// npm starts this script in a shell. If a signal ends only the shell, this script must notice that and stop, too.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && stop(), 300).unref();

/** Starts Node with these arguments. The new process ends together with this script. */
export function launch(args, options = {}) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', ...options });
  children.add(child);
  child.once('exit', () => {
    children.delete(child);
    if (stopping && children.size === 0) process.exit(1);
  });
  return child;
}

/** Runs Node with these arguments. Returns its exit code and output. With `show`, prints the output instead. */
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

/** Returns true if the installed packages differ from the lock file. Ignores optional packages. */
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
    // npm gets a process group of its own, so that it can be killed together with its child processes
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

/** Returns the time of the last change to a file, or to a folder and everything in it. */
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
  // Sets the page's file time to the start of the build. If a source file was changed during the build, it is newer,
  // and the next call builds the page again.
  if (result.code === 0) utimesSync(BUILT, begun, begun);
  return result;
}
