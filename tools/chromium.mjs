// The browser that the journeys, the pictures and the measurements need, and Safari's engine for one journey. Playing
// needs neither.

import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const PROGRAM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
/** The last two draw and decode sounds for it: it doesn't bring them along, and crashes without `libgles2`. */
const SAFARI_PACKAGES = ['cog', 'wpewebkit-driver', 'libgles2', 'gstreamer1.0-plugins-good'];

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => PROGRAM_NAMES.map((name) => join(folder, name))).find(existsSync);
}

function canInstall() {
  const about = '/etc/os-release';
  return process.getuid?.() === 0 && existsSync(about) && /^ID=debian$/m.test(readFileSync(about, 'utf8'));
}

/** What isn't needed has two minutes to come. Nothing is cut short while it is set up: that would break apt. */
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

/** Leaves its place in the setting CHROMIUM, for everything that is started from here. */
export function needChromium() {
  if (!process.env.CHROMIUM && !find() && canInstall())
    install('Chromium', ['chromium', 'fonts-noto-cjk'], true);
  const program = process.env.CHROMIUM || find();
  if (!program || !existsSync(program)) {
    console.error('No Chromium found: install it, or name its program in the setting CHROMIUM.');
    process.exit(1);
  }
  process.env.CHROMIUM = program;
}

/** All iPhones have this engine. Where it can't be had or doesn't start, its journey is left out. */
export function tryInstallSafari() {
  if (!canInstall() || spawnSync('dpkg', ['--status', ...SAFARI_PACKAGES]).status === 0) return;
  install("Safari's engine", SAFARI_PACKAGES, false);
}
