/*
 * Prepares the worker's global scope with `gameHost`, `wx` and the build settings, then imports
 * the game's script.
 */
import '../../src/engine/page/olderBrowsers.ts';
import { wrap } from 'comlink';
import { setBuild } from '../setBuild.ts';
import { Disk } from './Disk.ts';
import { makeGameHost } from './gameHost.ts';
import type { MiniGamePage } from './main.ts';
import { makeWechat } from './wx.ts';

const page = wrap<MiniGamePage>(globalThis as never);
const disk = new Disk('mini-game');
const [start] = await Promise.all([page.start(), disk.open()]);
Object.assign(globalThis, {
  gameHost: await makeGameHost(page, disk, start),
  wx: makeWechat(page, disk, start),
});
// Must run before the import, because its setter catches the script's assignment to `KyAppDefine`.
setBuild(start.search);
await import(/* @vite-ignore */ start.script);
