import { spawn } from 'node:child_process';
import { randomInt } from 'node:crypto';
import { once } from 'node:events';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { Account } from '../../server/Account.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, startServer, waitForPanel } from '../browser.ts';

const {
  FISHING_UITYPE_LOGIN: LOGIN,
  FISHING_UITYPE_WORLD_MAIN: HALL,
  FISHING_UITYPE_FIRST_LOGIN_GIFT: GIFT,
  FISHING_UITYPE_ROOM_ROOTNODE: ROOM,
} = KyUIIDDefine;
/** Time limit for each step in milliseconds. Long enough for a busy machine. */
const timeout = 60_000;

/**
 * Starts Safari's engine with a page of 800 x 600. Returns a function that sends it commands. Throws if the engine
 * isn't installed, doesn't start or can't draw.
 */
async function openSafari() {
  const port = randomInt(10_000, 30_000);
  // `timeout` ends the driver together with its browser. Without it, the browser would keep running.
  const driver = spawn('timeout', ['180', 'WPEWebDriver', `--port=${port}`], { stdio: 'ignore' });
  onTestFinished(() => void driver.kill());
  const ended = once(driver, 'exit').then(() =>
    Promise.reject(new Error('The browser driver ended too early.')),
  );

  const ask = async (path: string, input?: object) => {
    const how = input && { method: 'POST', body: JSON.stringify(input) };
    const signal = AbortSignal.timeout(timeout);
    const answer = await fetch(`http://127.0.0.1:${port}/${path}`, { ...how, signal });
    const { value } = await answer.json();
    if (!answer.ok) throw new Error(value.message);
    return value;
  };
  const options = { binary: 'cog', args: ['--automation', '--platform=headless'] };
  const capabilities = { alwaysMatch: { 'wpe:browserOptions': options } };
  const begins = vi.waitFor(() => ask('session', { capabilities }), { timeout });
  const { sessionId } = await Promise.race([begins, ended]);
  const safari = (command: string, input?: object) => ask(`session/${sessionId}/${command}`, input);
  const script = "document.createElement('canvas').getContext('webgl').flush()";
  await safari('execute/sync', { script, args: [] });
  return safari;
}

it('leads a new player into a fight in Safari', async ({ skip }) => {
  const safari = await openSafari().catch(() => skip());
  const server = await startServer();
  onTestFinished(server.stop);
  // runs a function on the page; throws if an error has occurred there
  const evaluate = (work: unknown, value?: unknown) =>
    safari('execute/sync', {
      script: `if (globalThis.failure) throw new Error(failure); return (${work})(...arguments)`,
      args: [value],
    });
  const waitForFunction = (work: unknown, value: unknown) =>
    vi.waitUntil(() => evaluate(work, value), { timeout, interval: 100 });
  const game = { evaluate, waitForFunction } as Page;

  await safari('url', { url: server.address });
  await evaluate(() => {
    const fail = (failure: unknown) => Object.assign(globalThis, { failure });
    console.error = fail;
    addEventListener('error', ({ message }) => fail(message));
    addEventListener('unhandledrejection', ({ reason }) => fail(reason));
  });
  await waitForPanel(game, LOGIN);
  const tap = [
    { type: 'pointerMove', x: 400, y: 455 },
    { type: 'pointerDown', button: 0 },
    { type: 'pointerUp', button: 0 },
  ];
  await safari('actions', { actions: [{ type: 'pointer', id: 'finger', actions: tap }] });
  await waitForPanel(game, HALL);
  await waitForPanel(game, GIFT);
  await callHandler(game, GIFT, 'OnClickEvent');
  await waitForPanel(game, ROOM);

  const spent = async () => (await server.test<Account>('account')).total_fire_gold;
  await expect.poll(spent, { timeout }).toBeGreaterThan(0);
  const { entropy } = await sharp(Buffer.from(await safari('screenshot'), 'base64')).stats();
  // The entropy of a screenshot is above 6 if the game is visible, and below 4 if the screen is empty.
  expect(entropy).toBeGreaterThan(5);
  await evaluate(() => {});
});
