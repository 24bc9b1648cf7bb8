/** Lets the page draw, and prints how long it was busy with it. Started by `npm run bench`. */

import type { Page } from 'playwright-core';
import type { Bench } from '../gallery/bench.ts';
import { openBrowser, startServer } from './browser.ts';

const ROUNDS = 20;
const FRAMES = 120;

/** Milliseconds for which the page's own thread has worked: waiting, for a drawing or for other programs, is left out. */
async function watchThread(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN);
  };
}

/** Other programs slow both sides down, and not evenly: the least disturbed round counts. */
const least = (times: number[]) => Math.min(...times);

const server = await startServer();
const browser = await openBrowser();
try {
  // Only the script counts. Without a graphics card a large picture would keep it waiting.
  const page = await browser.newPage({ viewport: { width: 75, height: 133 } });
  page.on('pageerror', (error) => console.error(String(error)));
  await page.goto(`${server.address}bench`);
  await page.waitForFunction(() => 'bench' in window);
  const busy = await watchThread(page);
  const times = { engine: [] as number[], renderer: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    for (const side of ['engine', 'renderer'] as const) {
      const before = await busy();
      await page.evaluate(([name, frames]) => (Reflect.get(window, 'bench') as Bench)[name](frames), [
        side,
        FRAMES,
      ] as const);
      times[side].push(((await busy()) - before) / FRAMES);
    }
  }
  const [engine, renderer] = [least(times.engine), least(times.renderer)];
  console.log(`script time a frame: engine ${engine.toFixed(2)} ms, bare renderer ${renderer.toFixed(2)} ms`);
  console.log(`ratio: ${(engine / renderer).toFixed(1)} (at most 3)`);
} finally {
  await browser.close();
  await server.stop();
}
