// The browser that the journeys, the pictures and the measurements need. Playing doesn't need it.

import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find(existsSync);
}

function canInstall() {
  const about = '/etc/os-release';
  return process.getuid?.() === 0 && existsSync(about) && /^ID=debian$/m.test(readFileSync(about, 'utf8'));
}

function installChromium() {
  console.log('Installing Chromium ...');
  spawnSync('apt-get update -qq && apt-get install -qq -y --no-install-recommends chromium fonts-noto-cjk', {
    shell: true,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** Leaves its place in the setting CHROMIUM, for everything that is started from here. */
export function needChromium() {
  if (!process.env.CHROMIUM && !find() && canInstall()) installChromium();
  const program = process.env.CHROMIUM || find();
  if (!program || !existsSync(program)) {
    console.error('No Chromium found: install it, or name its program in the setting CHROMIUM.');
    process.exit(1);
  }
  process.env.CHROMIUM = program;
}
