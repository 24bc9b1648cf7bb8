import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { MessageLogEntry } from '../../server/MessageLog.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, countObjects, enterHall, errorsOf, trackTextures, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

const { FISHING_UITYPE_COMMON_COMMONBOX, FISHING_UITYPE_LOGIN } = KyUIIDDefine;

let page: Page;

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 375, height: 667 } });
});
afterEach(() => page.close());

it('logs in once and loads no file twice on the way to the hall', async () => {
  const errors = errorsOf(page);
  const fetched: string[] = [];
  page.on('request', (request) => {
    // ignores HEAD requests, which only ask whether a file exists
    if (request.method() === 'GET') fetched.push(request.url().split('?')[0]);
  });
  page.on('websocket', (socket) => fetched.push(socket.url()));
  await page.goto(server.address);
  await enterHall(page);
  // only announcements may be requested twice: the game repeats the request after two seconds without a response
  const twice = fetched.filter((address, place) => fetched.indexOf(address) !== place);
  expect(twice.filter((address) => !address.endsWith('/api/announcement'))).toEqual([]);
  expect(fetched.filter((address) => /login$|gate$/.test(address))).toHaveLength(2);
  const log = await server.test<MessageLogEntry[]>('log');
  expect(log.filter(({ direction, id }) => direction === 'in' && id === 100002)).toHaveLength(1);
  expect(errors).toEqual([]);
});

/** Enters the hall, loses the connection while the server refuses new ones, and returns to the login. */
async function round() {
  await enterHall(page);
  await server.test('away', { seconds: 60 });
  await server.test('drop');
  await page.evaluate(() => {
    const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
    const reconnect = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDRECONNECT';
    ky.KyGameWorld.GetSceneComponent().CurrentScene()?.ChangeProcedure(reconnect);
  });
  await waitForPanel(page, FISHING_UITYPE_COMMON_COMMONBOX);
  await callHandler(page, FISHING_UITYPE_COMMON_COMMONBOX, 'OnSureClick');
  await waitForPanel(page, FISHING_UITYPE_LOGIN);
  await server.test('away');
}

it('leaks nothing when players move between login and hall', async () => {
  await trackTextures(page);
  await page.goto(server.address);
  for (const _round of [1, 2]) await round();
  const before = await countObjects(page);
  expect(before.textures).toBeGreaterThan(0);
  for (const _round of [3, 4]) await round();
  await expect.poll(() => countObjects(page)).toEqual(before);
});
