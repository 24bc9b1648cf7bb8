import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { Bench } from '../../gallery/bench.ts';
import { errorsOf, reduceDrawing } from '../browser.ts';
import { views } from '../look/views.ts';
import { browser, server } from './stage.ts';

/** Shared by all tests, so that scripts and pictures stay in the browser's cache. */
let page: Page;
let errors: string[];

beforeAll(async () => {
  page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  errors = errorsOf(page);
  await reduceDrawing(page);
});
beforeEach(() => {
  errors.length = 0;
});
afterAll(() => page.close());

/** The pages for developers. */
const pages = Object.entries(views).filter(([, { path }]) => path.startsWith('/gallery'));

it.each(pages)('opens %s without errors', async (_name, { path, reach }) => {
  await page.goto(new URL(path, server.address).href);
  await reach(page);
  expect(errors).toEqual([]);
});

it('draws the busiest room with our engine and with PixiJS alone', async () => {
  await page.goto(`${server.address}bench`);
  await page.waitForFunction(() => 'bench' in window);
  await page.evaluate(() => {
    const { engine, renderer } = Reflect.get(window, 'bench') as Bench;
    engine(60);
    renderer(60);
  });
  expect(errors).toEqual([]);
});

it('lowers the resolution at few frames per second, but not for long if there is little to draw', async () => {
  const phone = await browser.newPage({ viewport: { width: 375, height: 667 }, deviceScaleFactor: 3 });
  await reduceDrawing(phone);
  await phone.goto(`${server.address}gallery?text`);
  const width = () => phone.evaluate(() => document.querySelector('canvas')?.width);
  await expect.poll(width, { timeout: 20_000 }).toBe(1125);
  await expect.poll(width, { timeout: 20_000 }).toBeLessThan(1125);
  await expect.poll(width, { timeout: 20_000 }).toBe(1125);
  await phone.close();
});
