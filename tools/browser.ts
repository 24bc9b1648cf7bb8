/** Opens and controls the game in a real browser, for end-to-end tests, screenshots and measurements. */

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
  /** Runs one of the server's test commands. */
  test<Result>(command: string, input?: object): Promise<Result>;
  stop(): Promise<void>;
}

/** Starts the server for tests, on a free port and with new accounts. */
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

/** Opens Chromium. The npm commands set its path in the environment variable CHROMIUM. */
export function openBrowser() {
  return chromium.launch({
    executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
    // lets Chromium draw without a graphics card
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
}

/** Updates a page at most 15 times per second, and draws it only for screenshots. Call this before loading the page. */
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
  // runs the code in all frames of the page, because the phone app's simulator shows the game in an iframe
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

/** Returns a list to which all further errors of the page are added. */
export function errorsOf(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
  });
  return errors;
}

/** The page that contains the game. In the phone app's simulator, this is an iframe. */
type GamePage = Page | Frame;
/** The place where the game's script runs: a page, an iframe, or a worker in the mini-game's simulator. */
type Game = Pick<Worker, 'evaluate'>;

function isOpen(panel: KyUIIDDefine) {
  const { Ky: ky } = globalThis as unknown as { Ky?: typeof Ky };
  return ky?.KyGameWorld?.GetUIComponent()?.mapUILogic.has(panel);
}

/** Waits until a panel is open and its opening animation has ended. */
export async function waitForPanel(game: GamePage | Worker, panel: KyUIIDDefine) {
  if ('waitForFunction' in game) await game.waitForFunction(isOpen, panel);
  else while (!(await game.evaluate(isOpen, panel))) await wait(100);
  await wait(800);
  await waitForFrames(game, 6);
}

/**
 * Returns a script that sends these events in the game. JSON turns undefined into null, so the script reverses that.
 */
export const eventScript = (events: readonly SentEvent[]) => `for (const event of ${JSON.stringify(events)}) {
  Ky.KyGameWorld.GetEventComponent().SendEvent(...event.map((value) => value ?? undefined));
}`;

export const sendEvents = (page: Page, events: readonly SentEvent[]) => page.evaluate(eventScript(events));

/** Opens a panel and waits for it. `data` needs only the fields that the panel reads. */
export async function openPanel(page: Page, panel: KyUIIDDefine, data?: unknown) {
  await sendEvents(page, [[KyEventType.EVENT_UI_SHOW_VIEW, panel, data] as SentEvent]);
  await waitForPanel(page, panel);
}

/** Waits for this many frames. */
export const waitForFrames = (game: Game, count: number) =>
  game.evaluate(async (all) => {
    for (let i = 0; i < all; i++) await new Promise((resolve) => requestAnimationFrame(resolve));
  }, count);

/** Calls a panel's method as one of its buttons would. `text` is the data that the button passes to the method. */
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

/** Waits for the login, taps its button, and waits for the hall. */
export async function enterHall(page: GamePage) {
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_LOGIN);
  await callHandler(page, KyUIIDDefine.FISHING_UITYPE_LOGIN, 'OnClickLoginBtn');
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN);
}

/** Runs a test command of the server for the page's player. Reload the page to see changes of the account. */
export async function runCommandFor(page: GamePage, name: string, input: object) {
  const uid = await page.evaluate('Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().tGameData.uid');
  return runCommand(new URL('/', page.url()).href, name, { uid, ...input });
}

/**
 * Opens the mini-game's simulator and returns the worker that runs the game. `settings` can choose simulated responses,
 * such as "login=refused".
 */
export async function openMiniGame(page: Page, address: string, settings = ''): Promise<Worker> {
  const begins = page.waitForEvent('worker');
  await page.goto(`${address}hosts/mini-game?${settings}`);
  return begins;
}

/**
 * Opens the phone app's simulator and returns the iframe with the game. `settings` is a query string that sets up the
 * build and the simulated app, such as "GameChannel=GuanWang&login=late".
 */
export async function openPhone(page: Page, address: string, settings: string) {
  await page.goto(`${address}hosts/phone?${settings}`);
  return frameOfPhone(page);
}

async function frameOfPhone(page: Page) {
  const game = await (await page.waitForSelector('iframe')).contentFrame();
  if (!game) throw new Error('The simulator of the phone app shows no game.');
  return game;
}

/** Waits for the first panel of the game in the phone app's simulator. */
export async function gameOfPhone(page: Page) {
  const game = await frameOfPhone(page);
  await waitForPanel(game, KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW);
  return game;
}

/** An account that may enter every room. */
const RICH = { user: { gold: 1_000_000, pay_pao2: 100_000, b_first_login: false }, items: { 12: 7, 44: 8 } };

/** Enters a room and waits for one of its panels. Skips the first `frame` frames of the room's first wave. */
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

/** Records the page's textures, so that `countObjects` can count them. Call this before loading the page. */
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

/** Counts nodes, listeners and textures, to find memory leaks. */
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
