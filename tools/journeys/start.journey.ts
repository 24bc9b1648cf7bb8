import type { Page, Route } from 'playwright-core';
import sharp from 'sharp';
import { expect, it } from 'vitest';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, errorsOf, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

/** Waits until a scene is shown. Returns the time since the start of the game in milliseconds. */
async function sceneShown(page: Page, name: string) {
  const shown = await page.waitForFunction((wanted) => {
    const { KyGameAppNode, KyGameWorld } = Reflect.get(window, 'Ky') ?? {};
    const nodes: { name: string }[] = KyGameAppNode?.parent?.children ?? [];
    return nodes.some((node) => node.name === wanted) && performance.now() - KyGameWorld.enterTime;
  }, name);
  return shown.jsonValue();
}

it('shows the launch picture, then the game scene, in an upright frame', async () => {
  const page = await browser.newPage({ viewport: { width: 1920, height: 1080 } });
  const errors = errorsOf(page);
  await page.goto(server.address);
  await sceneShown(page, 'Launch');
  expect(await page.locator('#game').boundingBox()).toEqual({ x: 555, y: 0, width: 810, height: 1080 });
  expect(await page.evaluate('KyAppDefine.fixResolutionSize')).toEqual({ width: 1000.5, height: 1334 });
  expect(await sceneShown(page, 'FishingGame')).toBeGreaterThanOrEqual(1500);
  expect(errors).toEqual([]);
  // Zooms the page. The screen keeps its number of pixels, but has fewer and larger CSS pixels.
  const device = await page.context().newCDPSession(page);
  const zoomed = { width: 1536, height: 864, deviceScaleFactor: 1.25, mobile: false };
  await device.send('Emulation.setDeviceMetricsOverride', zoomed);
  const canvas = page.locator('#game canvas');
  await expect.poll(() => canvas.boundingBox()).toEqual({ x: 444, y: 0, width: 648, height: 864 });
  await page.close();
});

it('starts without WebGL 2 and without fonts, and retries scripts that failed to load', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...how: unknown[]) {
      return how[0] === 'webgl2' ? null : Reflect.apply(getContext, this, how);
    } as typeof getContext;
  });
  await page.route('**/fonts/**', (route) => route.abort());
  // the first requests for these scripts fail
  for (const [script, times] of Object.entries({ 'index-*': 1, 'game.*': 4 })) {
    let refusals = times;
    await page.route(`**/assets/${script}`, (route) => (refusals-- > 0 ? route.abort() : route.continue()));
  }
  await page.goto(server.address);
  expect(await sceneShown(page, 'FishingGame')).toBeGreaterThanOrEqual(4000);
  await page.close();
});

it('reloads the page when an update has removed its scripts, at the start and at the login', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  let isGone = true;
  const gone = (route: Route) => (isGone ? route.fulfill({ status: 404 }) : route.continue());
  await page.route('**/assets/game.*', gone);
  await page.goto(server.address);
  await page.waitForEvent('load');
  isGone = false;
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_LOGIN);
  isGone = true;
  const anew = page.waitForEvent('load');
  await callHandler(page, KyUIIDDefine.FISHING_UITYPE_LOGIN, 'OnClickLoginBtn');
  await anew;
  await page.close();
});

it('reloads old pages that request the game package under its former name', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(server.address);
  const anew = page.waitForEvent('load');
  await page.evaluate("void import('/assets/game.js?0')");
  await anew;
  await page.close();
});

it('shows the launch picture before any script runs', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  // the server never responds to requests for scripts
  await page.route('**/assets/*.js', () => {});
  await page.goto(server.address, { waitUntil: 'commit' });
  const isThere = () =>
    page.evaluate(() => {
      const pictures = [...document.querySelectorAll<HTMLImageElement>('#game img')];
      return pictures.length === 3 && pictures.every((picture) => picture.naturalWidth > 0);
    });
  await expect.poll(isThere).toBe(true);
  await page.close();
});

it('restores the picture after the graphics card has lost it, once all textures are loaded again', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(server.address);
  await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_LOGIN);
  const look = async () => {
    const { channels } = await sharp(await page.screenshot()).stats();
    return channels.map(({ mean }) => mean);
  };
  const before = await look();
  const steps = await page.evaluateHandle(async () => {
    const card = document.querySelector('canvas')?.getContext('webgl2') as WebGL2RenderingContext;
    const context = card.getExtension('WEBGL_lose_context');
    context?.loseContext();
    await new Promise((resolve) => setTimeout(resolve, 200));
    const done: ('send' | 'draw')[] = [];
    const { texSubImage2D, drawElements } = card;
    card.texSubImage2D = (...what: unknown[]) => {
      if (what.at(-1) instanceof ImageBitmap) done.push('send');
      Reflect.apply(texSubImage2D, card, what);
    };
    card.drawElements = (...what) => {
      done.push('draw');
      drawElements.apply(card, what);
    };
    context?.restoreContext();
    return done;
  });
  // clouds and plane move, but most of the picture stays the same
  const difference = async () => {
    const now = await look();
    return Math.max(...now.map((mean, channel) => Math.abs(mean - before[channel])));
  };
  await expect.poll(difference).toBeLessThan(3);
  const done = await steps.jsonValue();
  expect(done.lastIndexOf('send')).toBeGreaterThan(0);
  expect(done.indexOf('draw')).toBeGreaterThan(done.lastIndexOf('send'));
  await page.close();
});

it('keeps the size of the game and shows the text field when the keyboard covers half of the page', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 }, hasTouch: true });
  await page.goto(`${server.address}gallery?input`);
  await page.waitForSelector('#game[data-built]');
  await page.mouse.click(187, 215);
  await page.keyboard.type('secret');
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Tab');
  expect(await page.locator('body > input').inputValue()).toBe('secret');
  await page.setViewportSize({ width: 375, height: 150 });
  const canvas = page.locator('#game canvas');
  await expect.poll(async () => (await canvas.boundingBox())?.y).toBeLessThan(0);
  expect(await canvas.boundingBox()).toMatchObject({ x: 0, width: 375, height: 667 });
  const field = await page.locator('body > input').boundingBox();
  expect((field?.y ?? 150) + (field?.height ?? 0)).toBeLessThan(150);
  await page.keyboard.press('Enter');
  await page.setViewportSize({ width: 375, height: 667 });
  await expect.poll(() => canvas.boundingBox()).toEqual({ x: 0, y: 0, width: 375, height: 667 });
  await page.close();
});
