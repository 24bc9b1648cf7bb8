import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import type { SceneNode } from '../../src/engine/index.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, enterRoom, errorsOf, reduceDrawing, runCommandFor } from '../browser.ts';
import { browser, server } from './stage.ts';

const { FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARDS } = KyUIIDDefine;
const SIZE = { width: 188, height: 334 };
const RICH = {
  user: { gold: 1_000_000, diamond: 20_000, b_first_login: false },
  items: { 4: 50_000, 12: 9 },
};

/** Start value of the random numbers, which are the same in each run. */
let seed = 7;
function random() {
  seed = (seed * 48_271) % 2_147_483_647;
  return seed / 2_147_483_647;
}

/**
 * Returns the centers of all buttons, even of covered ones, as shares of the screen's size. Also returns the panels
 * that are open twice.
 */
const look = (page: Page) =>
  page.evaluate(() => {
    const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
    const screen = ky.KyGameAppNode.parent as SceneNode;
    const buttons: { x: number; y: number }[] = [];
    const panels: unknown[] = [];
    screen.forEach((node) => {
      for (const component of node.components) {
        if ('UIID' in component && component.UIID !== null) panels.push(component.UIID);
        if (!node.isRunning || !component.className.endsWith('Button')) continue;
        const { x, y, width, height } = node.worldBox;
        buttons.push({ x: (x + width / 2) / screen.width, y: 1 - (y + height / 2) / screen.height });
      }
    });
    return { buttons, twice: panels.filter((panel, place) => panels.indexOf(panel) !== place) };
  });

/** Taps random buttons, each less than 0.3 seconds after the last one. */
async function hurry(page: Page, seconds: number) {
  for (const end = Date.now() + seconds * 1000; Date.now() < end; ) {
    const { buttons, twice } = await look(page);
    expect(twice).toEqual([]);
    for (const _press of [1, 2]) {
      const { x, y } = buttons[Math.floor(random() * buttons.length)] ?? { x: random(), y: random() };
      await page.mouse.click(x * SIZE.width, y * SIZE.height);
      await page.waitForTimeout(random() * 300);
    }
  }
}

it('survives fast random taps and then shows the right amounts', async () => {
  const page = await browser.newPage({ viewport: SIZE });
  const errors = errorsOf(page);
  await reduceDrawing(page);
  await page.goto(server.address);
  await enterRoom(page, 1, 0, undefined, RICH);
  await hurry(page, 12);
  const money = async () => {
    const { user } = (await runCommandFor(page, 'account', {})) as Account;
    return `${user.gold} ${user.diamond}`;
  };
  const moneyShown = `(() => {
    const [bar] = Ky.KyGameWorld.GetUIComponent().mapUILogic.get(KyUIIDDefine.HALL_TOPINFO)?.components ?? [];
    return bar && bar.coinlabel.text + ' ' + bar.diamondlabel.text;
  })()`;
  await expect
    .poll(
      async () => {
        // The hall shows the new amount only when the player has left the room, and closed the panel with the reward.
        await server.test('kick');
        await callHandler(page, REWARDS, 'OnClickRemoveView').catch(() => {});
        return (await page.evaluate(moneyShown)) === (await money());
      },
      { timeout: 20_000 },
    )
    .toBe(true);
  expect(errors).toEqual([]);
  await page.close();
});
