// What the scripts behind the npm commands share. On a fresh clone nothing is installed when they begin:
// plain JavaScript, no packages.

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';

const [major, minor] = process.versions.node.split('.').map(Number);
// npm leaves out the bundler's program on others, and doesn't say so
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  console.error(`This is Node ${process.versions.node}. The game needs 20.19 or later, or from 22.12 on.`);
  process.exit(1);
}

process.chdir(join(import.meta.dirname, '..'));

/** Runs a TypeScript file when put before its name. */
export const TYPESCRIPT = ['--import', 'tsx'];

const isWindows = process.platform === 'win32';
const children = new Set();
let stopping = false;

/** Without a signal when whoever started us is gone. */
function stop(signal) {
  stopping = true;
  // On Windows a kill is abrupt, and the console has told the children of the signal too.
  if (!isWindows || !signal) for (const child of children) child.kill();
  if (children.size === 0) process.exit(1);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, stop);
// One step can end the script while others are under way.
process.on('exit', () => {
  for (const child of children) child.kill();
});
// A shell between npm and us dies of such a signal without passing it on.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && stop(), 300).unref();

/** Starts Node with these arguments. The child ends with this script. */
export function launch(args, options = {}) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', ...options });
  children.add(child);
  child.once('exit', () => {
    children.delete(child);
    if (stopping && children.size === 0) process.exit(1);
  });
  return child;
}

/** Ends with the exit code and, unless the output went to the terminal, with what was printed. */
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

/** For a step without which nothing else makes sense: its failure ends the script. */
export function exitOnFailure(name, { code, output }) {
  if (code === 0) return;
  console.error(`${output}\nFailed: ${name}`);
  process.exit(1);
}

const readPackages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** What is installed differs from what the lock file asks for. Optional packages depend on the machine. */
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
    // it would take seconds to stop at Ctrl+C, and tell of it: apart, it hears nothing and is ended with us
    detached: !isWindows,
  });
  const end = () => isWindows || process.kill(-npm.pid, 'SIGKILL');
  process.once('exit', end);
  const [code] = await once(npm, 'exit');
  process.off('exit', end);
  if (code !== 0) process.exit(1);
}

export const buildContent = (options) => run([...TYPESCRIPT, 'tools/content.ts'], options);

/** Everything that the page is made of. */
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

/** The last change below a path. Folders count too: they change when a file is taken away. */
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
  // What changed while it was being built counts as newer.
  if (result.code === 0) utimesSync(BUILT, begun, begun);
  return result;
}
