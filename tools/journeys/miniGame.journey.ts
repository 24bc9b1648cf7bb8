import { expect, it } from 'vitest';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, errorsOf, openMiniGame, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

const { FISHING_UITYPE_WORLD_MAIN: HALL, FISHING_UITYPE_COMMON_COMMONBOX: BOX } = KyUIIDDefine;
const openPhone = () => browser.newPage({ viewport: { width: 375, height: 667 } });

it('starts without a web page or a login panel, and downloads its resources once', async () => {
  const page = await openPhone();
  const errors = errorsOf(page);
  let packs = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('res.zip')) packs++;
  });
  for (const start of ['first', 'second']) {
    const game = await openMiniGame(page, server.address);
    await waitForPanel(game, HALL);
    const missing = await game.evaluate(() => [typeof document, typeof window]);
    expect([start, packs, ...missing]).toEqual([start, 1, 'undefined', 'undefined']);
  }
  await page.close();
  // the mini-game logs normal messages as errors, too
  expect(
    errors.filter(
      (error) => !/^\[Fishing\] \[(Platform|Ky)\] {2}(the |download |resources |KyConf)/.test(error),
    ),
  ).toEqual([]);
});

it('offers a repair after a refused login, and a retry to players who decline it', async () => {
  const page = await openPhone();
  const game = await openMiniGame(page, server.address, 'login=refused');
  await waitForPanel(game, BOX);
  await page.evaluate("hostCalls.choose('login', 'good')");
  await callHandler(game, BOX, 'OnSureClick');
  await page.click('text="取消"');
  await waitForPanel(game, HALL);
  await page.close();
});
