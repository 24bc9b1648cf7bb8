/** The game in a real browser, for journeys, pictures and measurements. */

import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium, type Frame, type Page, type Worker } from 'playwright-core';
import type { SentEvent } from '../src/framework/events/EventValues.ts';
import { KyEventType } from '../src/framework/events/KyEventType.ts';
import type { Ky } from '../src/framework/Ky.ts';
import { KyUIIDDefine } from '../src/framework/panels/KyUIIDDefine.ts';

export interface RunningServer {
  address: string;
  /** Runs a test command of the server's. */
  test<Result>(command: string, input?: object): Promise<Result>;
  stop(): Promise<void>;
}

/** The local server as for tests, on a free port, with accounts of its own. */
export async function startServer(): Promise<RunningServer> {
  const data = mkdtempSync(join(tmpdir(), 'game-data-'));
  const options = ['--test', '--port', '0', '--page', 'dist', '--data', data];
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...options], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const ended = new Promise<void>((resolve) => child.once('close', () => resolve()));
  const address = await new Promise<string>((resolve, reject) => {
    createInterface(child.stdout).on('line', (line) => {
      const [, found] = /^Open (\S+)/.exec(line) ?? [];
      if (found) resolve(found);
    });
    ended.then(() => reject(new Error('The server ended before it was ready.')));
  });
  const stop = async () => {
    child.kill();
    await ended;
    rmSync(data, { recursive: true, force: true });
  };
  return { address, test: (command, input) => runCommand(address, command, input), stop };
}

async function runCommand(address: string, command: string, input = {}) {
  const answer = await fetch(`${address}test/${command}`, { method: 'POST', body: JSON.stringify(input) });
  return answer.json();
}

/** `npm test` and the like look for the program, and install it where they can. */
export function openBrowser() {
  return chromium.launch({
    executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
    // Draws without a graphics card too.
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
}

/**
 * From its next opening on the page moves 15 times a second, and draws for its pictures only: without a graphics card,
 * drawing takes nearly all of the machine.
 */
export async function reduceDrawing(page: Page) {
  await page.addInitScript(() => {
    const nextFrame = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = (draw) =>
      nextFrame(() => nextFrame(() => nextFrame(() => nextFrame(draw))));
    const brush = WebGL2RenderingContext.prototype as object as Record<string, (...how: unknown[]) => void>;
    for (const name of ['clear', 'drawArrays', 'drawElements', 'drawElementsInstanced']) {
      const draw = brush[name];
      brush[name] = function (...how) {
        if ('isSeen' in globalThis) draw.apply(this, how);
      };
    }
  });
  // the stand-in for the phone app shows the game in a frame
  const tell = (text: string) => Promise.all(page.frames().map((frame) => frame.evaluate(text)));
  const takePicture = page.screenshot.bind(page);
  page.screenshot = async (options) => {
    await tell('globalThis.isSeen = true');
    await page.waitForTimeout(500);
    const picture = await takePicture(options);
    await tell('delete globalThis.isSeen');
    return picture;
  };
}

/** Everything that goes wrong on the page from now on. */
export function errorsOf(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
  });
  return errors;
}

/** Where a game runs: the stand-in for the phone app shows it in a frame. */
type GamePage = Page | Frame;
/** The stand-in for the mini-game's host runs it in a worker. */
type Game = Pick<Worker, 'evaluate'>;

function isOpen(panel: KyUIIDDefine) {
  const { Ky: ky } = globalThis as unknown as { Ky?: typeof Ky };
  return ky?.KyGameWorld?.GetUIComponent()?.mapUILogic.has(panel);
}

/** A panel has opened, and its first moments are over. */
export async function waitForPanel(game: GamePage | Worker, panel: KyUIIDDefine) {
  if ('waitForFunction' in game) await game.waitForFunction(isOpen, panel);
  else while (!(await game.evaluate(isOpen, panel))) await wait(100);
  await wait(800);
  await waitForFrames(game, 6);
}

/** A script that sends events, one after the other. Written as JSON, a value that is left out has become null. */
export const eventScript = (events: readonly SentEvent[]) => `for (const event of ${JSON.stringify(events)}) {
  Ky.KyGameWorld.GetEventComponent().SendEvent(...event.map((value) => value ?? undefined));
}`;

export const sendEvents = (page: Page, events: readonly SentEvent[]) => page.evaluate(eventScript(events));

/** Opens a panel with as much of its data as it needs, and waits until it is there. */
export async function openPanel(page: Page, panel: KyUIIDDefine, data?: unknown) {
  await sendEvents(page, [[KyEventType.EVENT_UI_SHOW_VIEW, panel, data] as SentEvent]);
  await waitForPanel(page, panel);
}

/** Waits for so many frames: on a busy machine a second can pass without any. */
export const waitForFrames = (game: Game, count: number) =>
  game.evaluate(async (all) => {
    for (let i = 0; i < all; i++) await new Promise((resolve) => requestAnimationFrame(resolve));
  }, count);

/** What a button of a panel calls, or one of something within it, with the button's text. */
export const callHandler = (game: Game, panel: KyUIIDDefine, method: string, text = '') =>
  game.evaluate(
    ([id, name, data]) => {
      const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
      let owner: unknown;
      ky.KyGameWorld.GetUIComponent()
        .mapUILogic.get(id as KyUIIDDefine)
        ?.forEach(({ components }) => {
          owner ??= components.find((component) => name in component);
        });
      (owner as Record<string, (sender: null, text: string) => void>)[name](null, data);
    },
    [panel, method, text] as const,
  );

/** From the page's opening to the hall. */
export async function enterHall(page: GamePage) {
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_LOGIN);
  await callHandler(page, KyUIIDDefine.FISHING_UITYPE_LOGIN, 'OnClickLoginBtn');
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN);
}

/** Runs a test command of the server's for the player on the page. What it changes in his account he sees after a reload. */
export async function runCommandFor(page: GamePage, name: string, input: object) {
  const uid = await page.evaluate('Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().tGameData.uid');
  return runCommand(new URL('/', page.url()).href, name, { uid, ...input });
}

/** The game in the stand-in for the mini-game's host, as it begins; settings as for `openPhone`. */
export async function openMiniGame(page: Page, address: string, settings = ''): Promise<Worker> {
  const begins = page.waitForEvent('worker');
  await page.goto(`${address}hosts/mini-game?${settings}`);
  return begins;
}

/**
 * The game in the stand-in for the phone app, as it begins, with build settings and answers as in
 * "GameChannel=GuanWang&login=late".
 */
export async function openPhone(page: Page, address: string, settings: string) {
  await page.goto(`${address}hosts/phone?${settings}`);
  return frameOfPhone(page);
}

async function frameOfPhone(page: Page) {
  const game = await (await page.waitForSelector('iframe')).contentFrame();
  if (!game) throw new Error('The phone shows no game.');
  return game;
}

/** From the opening of that page to the game's first panel. */
export async function gameOfPhone(page: Page) {
  const game = await frameOfPhone(page);
  await waitForPanel(game, KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW);
  return game;
}

/** Enough for every room. */
const RICH = { user: { gold: 1_000_000, pay_pao2: 100_000, b_first_login: false }, items: { 12: 7, 44: 8 } };

/** From the page's opening into a room, with its first wave at a frame, until a panel of the room is there. */
export async function enterRoom(
  page: Page,
  room: number,
  frame = 0,
  panel = KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE,
  account: object = RICH,
) {
  await enterHall(page);
  await runCommandFor(page, 'account', { set: account });
  await page.reload();
  await enterHall(page);
  await runCommandFor(page, 'room', { type: room, wave: 1, frame });
  await page.evaluate(`Fish.GetCurrentGameRoot().GetFishingTableLogicModule().CheckAndEnterRoom(${room})`);
  await waitForPanel(page, panel);
}

/** From the page's next opening on, `livingOn` finds its textures too. */
export const trackTextures = (page: Page) =>
  page.addInitScript(() => {
    const textures = new Set<WebGLTexture | null>();
    Object.assign(globalThis, { textures });
    const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
    WebGL2RenderingContext.prototype.createTexture = function () {
      const texture = createTexture.call(this);
      textures.add(texture);
      return texture;
    };
    WebGL2RenderingContext.prototype.deleteTexture = function (texture) {
      textures.delete(texture);
      deleteTexture.call(this, texture);
    };
  });

/** What lives in the game, and on the graphics card. */
export const countObjects = (page: Page) =>
  page.evaluate(() => {
    const { Ky: ky, textures } = globalThis as unknown as { Ky: typeof Ky; textures: Set<unknown> };
    let nodes = 0;
    ky.KyGameAppNode.parent?.forEach(() => {
      nodes++;
    });
    const listeners = [...ky.KyGameWorld.GetEventComponent().mapListeners.values()].flat().length;
    return { nodes, listeners, textures: textures.size };
  });
