import { readFileSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import { callHandler, enterHall, reduceDrawing, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

/** Largest total download before the first room, in KB. New players on slow connections have to wait for all of it. */
const MAX_WEIGHT = 3200;
/**
 * File with the accepted download sizes of login, hall and room, in KB. To update it, set `WEIGH=1` when running this
 * test.
 */
const FIGURES = new URL('weights.json', import.meta.url);
const MARGIN = 1.03;
/** Minimum size of a file that is listed by name, in KB. Smaller files are added up. */
const MIN_LISTED = 5;
/** Files that aren't counted, because the game loads them in the background. */
const LOADED_LATER = /\/(Sound\/.*|splash\.\w+|zaderuve_(world_choose_room|boss_401)\.\w+|rare\.bin)$/;

const { FISHING_UITYPE_LOGIN: LOGIN, FISHING_UITYPE_WORLD_BG: HALL } = KyUIIDDefine;
const { FISHING_UITYPE_FIRST_LOGIN_GIFT: GIFT } = KyUIIDDefine;

type Weights = Record<string, Record<string, number>>;
const sum = (files: Record<string, number>) => Object.values(files).reduce((all, weight) => all + weight, 0);

/** Records when the login, the hall and the room appear. */
const watch = (page: Page) =>
  page.evaluate(
    ([show, room, login, hall]) => {
      const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
      const times: number[] = [];
      Object.assign(globalThis, { times });
      const hear = (event: number, ...[panel]: readonly unknown[]) => {
        if (event === room || panel === login || panel === hall) times.push(performance.now());
      };
      for (const event of [show, room])
        ky.KyGameWorld.GetEventComponent().AddListener(hear, event, 'weight', {});
    },
    [KyEventType.EVENT_UI_SHOW_VIEW, DuDoreingEvent.EVENT_BEGAN_TO_SHOW_ROOM_UI, LOGIN, HALL] as const,
  );

/** Returns the sizes of all files requested in each stage. */
async function weigh(page: Page): Promise<Weights> {
  const [times, files] = await page.evaluate(() => {
    const loaded = ['navigation', 'resource'].flatMap((type) => performance.getEntriesByType(type));
    return [
      Reflect.get(globalThis, 'times') as number[],
      (loaded as PerformanceResourceTiming[]).map(({ name, startTime, transferSize }) => ({
        path: new URL(name).pathname,
        startTime,
        transferSize,
      })),
    ];
  });
  const weights: Weights = { login: {}, hall: {}, room: {} };
  for (const { path, startTime, transferSize } of files) {
    const stage = ['login', 'hall', 'room'][times.findIndex((time) => startTime < time)];
    if (!stage || LOADED_LATER.test(path)) continue;
    const weight = transferSize / 1000;
    const name = weight < MIN_LISTED ? 'small files' : path.replace(/[.-][\w-]{8}(?=\.\w+$)/, '');
    weights[stage][name] = Math.round(10 * ((weights[stage][name] ?? 0) + weight)) / 10;
  }
  return weights;
}

it('downloads little before a new player can shoot', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.addInitScript(() => performance.setResourceTimingBufferSize(1000));
  await reduceDrawing(page);
  await page.goto(server.address);
  await page.waitForFunction(() => Reflect.get(window, 'Ky')?.KyGameWorld?.GetEventComponent());
  await watch(page);
  await enterHall(page);
  await waitForPanel(page, GIFT);
  await callHandler(page, GIFT, 'OnClickEvent');
  await page.waitForFunction(() => Reflect.get(globalThis, 'times').length === 3);
  // wait for files that were requested earlier
  await page.waitForTimeout(1000);
  const weights = await weigh(page);
  await page.close();

  if (process.env.WEIGH) writeFileSync(FIGURES, `${JSON.stringify(weights, null, 2)}\n`);
  const usual: Weights = JSON.parse(readFileSync(FIGURES, 'utf8'));
  for (const [stage, files] of Object.entries(weights)) {
    const grown = Object.entries(files)
      .map(([name, weight]) => ({ name, weight, before: usual[stage][name] ?? 0 }))
      .filter(({ weight, before }) => weight > before * MARGIN + 0.5)
      .sort((one, other) => other.weight - other.before - (one.weight - one.before))
      .map(({ name, weight, before }) => `${name}: ${before} -> ${weight} KB`);
    expect(sum(files), `KB loaded for the ${stage}\n${grown.join('\n')}`).toBeLessThanOrEqual(
      sum(usual[stage]) * MARGIN,
    );
  }
  const all = Object.values(weights).reduce((total, files) => total + sum(files), 0);
  expect(all).toBeLessThanOrEqual(MAX_WEIGHT);
  // a total below 2000 KB would mean that the browser didn't report the sizes of all files
  expect(all).toBeGreaterThan(2000);
});
