// Finds or installs two browsers for developers: Chromium for end-to-end tests, screenshots and measurements, and
// Safari's engine for a single end-to-end test.

import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const PROGRAM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
/** Packages for Safari's engine. The engine needs the last two, but apt doesn't install them automatically. */
const SAFARI_PACKAGES = ['cog', 'wpewebkit-driver', 'libgles2', 'gstreamer1.0-plugins-good'];

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => PROGRAM_NAMES.map((name) => join(folder, name))).find(existsSync);
}

function canInstall() {
  const about = '/etc/os-release';
  return process.getuid?.() === 0 && existsSync(about) && /^ID=debian$/m.test(readFileSync(about, 'utf8'));
}

/** Installs packages with apt. Gives up if optional packages aren't downloaded within two minutes. */
function install(name, packages, isNeeded) {
  console.log(`Installing ${name} ...`);
  const get = `apt-get -qq install -y --no-install-recommends ${packages.join(' ')}`;
  const fetch = `timeout ${isNeeded ? 0 : 120} sh -c 'apt-get -qq update && ${get} --download-only'`;
  spawnSync(`${fetch} && ${get}`, {
    shell: true,
    stdio: ['ignore', 'ignore', isNeeded ? 'inherit' : 'ignore'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** Finds Chromium, or installs it, and sets CHROMIUM to its path for all processes started from here. */
export function needChromium() {
  if (!process.env.CHROMIUM && !find() && canInstall())
    install('Chromium', ['chromium', 'fonts-noto-cjk'], true);
  const program = process.env.CHROMIUM || find();
  if (!program || !existsSync(program)) {
    console.error('Chromium was not found. Install it, or set CHROMIUM to the path of the program.');
    process.exit(1);
  }
  process.env.CHROMIUM = program;
}

/** Installs Safari's engine, which all browsers on iPhones use. If that fails, the test that needs it is skipped. */
export function tryInstallSafari() {
  if (!canInstall() || spawnSync('dpkg', ['--status', ...SAFARI_PACKAGES]).status === 0) return;
  install("Safari's engine", SAFARI_PACKAGES, false);
}
