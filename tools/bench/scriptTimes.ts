import type { Browser, Page } from 'playwright-core';
import { openRoom } from './openRoom.ts';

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

/** Milliseconds that the page is busy with a frame: of the engine's room, and of the same pictures in the bare renderer. */
export async function measureScriptTimes(browser: Browser, address: string) {
  // Only the script counts. Without a graphics card a large picture would keep it waiting.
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
