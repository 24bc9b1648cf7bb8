// The browser that the journeys, the pictures and the measurements need. Playing doesn't need it.

import { execSync } from 'node:child_process';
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

/** Leaves its place in the setting CHROMIUM, for everything that is started from here. */
export function needChromium() {
  process.env.CHROMIUM ||= find();
  if (existsSync(process.env.CHROMIUM)) return;
  if (!canInstall()) {
    console.error('No Chromium found: install it, or name its program in the setting CHROMIUM.');
    process.exit(1);
  }
  console.log('Installing Chromium ...');
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  execSync('apt-get update -qq && apt-get install -qq --no-install-recommends chromium fonts-noto-cjk', {
    stdio: ['ignore', 'ignore', 'inherit'],
    env,
  });
  process.env.CHROMIUM = find();
}
