import { expect, it } from 'vitest';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { errorsOf, openMiniGame, shown } from '../browser.ts';
import { browser, server } from './stage.ts';

it('starts without a page, fetches its resources once, and needs no login panel', async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  const errors = errorsOf(page);
  let packs = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('res.zip')) packs++;
  });
  for (const start of ['first', 'second']) {
    const game = await openMiniGame(page, server.address);
    await shown(game, KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN);
    const missing = await game.evaluate(() => [typeof document, typeof window]);
    expect([start, packs, ...missing]).toEqual([start, 1, 'undefined', 'undefined']);
  }
  await page.close();
  // the host's own log takes nothing but errors, so the normal course is told as one
  expect(
    errors.filter((error) => !/^\[Fishing\] \[(Platform|Ky)\] {2}(the |download |KyConf)/.test(error)),
  ).toEqual([]);
});
