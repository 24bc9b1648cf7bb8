import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { Bench } from '../../gallery/bench.ts';
import { drawSeldom, errorsOf } from '../browser.ts';
import { views } from '../look/views.ts';
import { browser, server } from './stage.ts';

let page: Page;

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await drawSeldom(page);
});
afterEach(() => page.close());

/** Developers alone open these pages, so that they break unseen. */
it.each(Object.entries(views).filter(([, { path }]) => path.startsWith('/gallery')))(
  '%s shows something, and nothing fails',
  async (_name, { path, reach }) => {
    const errors = errorsOf(page);
    await page.goto(new URL(path, server.address).href);
    await reach(page);
    expect(errors).toEqual([]);
  },
);

it('the bench lets both sides draw', async () => {
  const errors = errorsOf(page);
  await page.goto(`${server.address}bench`);
  await page.waitForFunction(() => 'bench' in window);
  await page.evaluate(() => {
    const { engine, renderer } = Reflect.get(window, 'bench') as Bench;
    engine(60);
    renderer(60);
  });
  expect(errors).toEqual([]);
});
