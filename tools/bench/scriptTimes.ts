import type { Browser, Page } from 'playwright-core';
import { openRoom } from './openRoom.ts';

const ROUNDS = 20;
const FRAMES = 120;

/** Returns a function that tells how long the page's main thread has worked, in milliseconds. Waiting doesn't count. */
async function watchThread(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN);
  };
}

/** Returns the time of the fastest round. */
const least = (times: number[]) => Math.min(...times);

/**
 * Returns the script time per frame in milliseconds, with our engine and with PixiJS alone. Both draw the same
 * pictures.
 */
export async function measureScriptTimes(browser: Browser, address: string) {
  // small, because drawing a large screen takes long without a graphics card
  const page = await openRoom(browser, address, { viewport: { width: 75, height: 133 } });
  const workedTime = await watchThread(page);
  const times = { engine: [] as number[], renderer: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    for (const side of ['engine', 'renderer'] as const) {
      const before = await workedTime();
      await page.evaluate(([name, frames]) => bench[name](frames), [side, FRAMES] as const);
      times[side].push(((await workedTime()) - before) / FRAMES);
    }
  }
  await page.close();
  return { engine: least(times.engine), renderer: least(times.renderer) };
}
