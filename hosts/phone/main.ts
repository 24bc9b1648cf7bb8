/** A simulator of the phone app, with the game's page inside. */

import '../../src/engine/page/olderBrowsers.ts';
import type { PhoneShell } from '../../src/engine/phoneShell.ts';
import { HostCalls } from '../HostCalls.ts';
import { setBuild } from '../setBuild.ts';
import { AppActivity, type GamePage } from './AppActivity.ts';
import { Disk, kept, PACKAGE } from './Disk.ts';

const asked = new URLSearchParams(location.search);
const calls = new HostCalls(['login', 'payment']);
/** Name of the player, set by the tester. */
const player = calls.field('player', '1');
const disk = new Disk();
const frame = document.createElement('iframe');

/** Starts the app with the files that were installed with it. */
async function startApp() {
  disk.searchPaths = [PACKAGE];
  await kept.saved();
  frame.src = '/hosts/phone/phone.html';
}

/** Provides the functions of the app to a page, before any of its scripts run. */
function begin(page: GamePage) {
  const activity = new AppActivity(calls, player, page);
  const shell: PhoneShell = {
    call: (_className, method, _descriptor, values) => Reflect.get(activity, method).apply(activity, values),
    files: disk,
    openSocket(address, protocols, certificate) {
      calls.note('openSocket', { address, certificate });
      return new WebSocket(address, [...protocols]);
    },
    restart() {
      calls.note('restart');
      startApp();
    },
  };
  if (asked.has('log')) shell.logLines = keepLog(page.console);
  Object.assign(page, { phoneShell: shell });
  Object.defineProperty(page.navigator, 'userAgent', {
    value: asked.get('system') === 'ios' ? 'iPhone' : 'Android',
  });
  setBuild(location.search, page);
}

function keepLog(console: Console) {
  const lines: string[] = [];
  for (const level of ['log', 'warn', 'error'] as const) {
    const write = console[level].bind(console);
    console[level] = (...values) => {
      lines.push(`${level}: ${values.join(' ')}`);
      write(...values);
    };
  }
  return () => lines;
}

/** Starts the worker that serves the game's files. */
async function startWorker() {
  const { serviceWorker } = navigator;
  if (!serviceWorker)
    throw new Error('The simulator needs a service worker. Open this page on localhost or with HTTPS.');
  const { installing, active } = await serviceWorker.register('/hosts/phone/worker.js', { type: 'module' });
  const worker = installing ?? active;
  while (worker?.state !== 'activated') {
    await new Promise((resolve) => worker?.addEventListener('statechange', resolve, { once: true }));
  }
}

Object.assign(globalThis, { begin });
const [isInstalled] = await Promise.all([disk.open(), startWorker()]);
// a new installation has deleted all downloaded updates, so the stored settings for updates must be deleted, too
if (isInstalled) for (const key of ['HotUpdateSearchPaths', 'appHotUpdateUrl']) localStorage.removeItem(key);
await startApp();
document.getElementById('game')?.append(frame);
