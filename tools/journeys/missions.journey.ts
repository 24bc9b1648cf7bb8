import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, enterHall, reduceDrawing, runCommandFor, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

const {
  FISHING_UITYPE_WORLD_MAIN: HALL,
  FISHING_WORLD_ACTIVE_MISSION: MISSIONS,
  FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARDS,
} = KyUIIDDefine;

/** Returns the mission points that the panel shows, and whether it shows the contents of a reward box. */
const shownOn = (page: Page) =>
  page.evaluate(`(() => {
    const [panel] = Ky.KyGameWorld.GetUIComponent().mapUILogic.get(${MISSIONS}).components;
    return [panel.currentTotalPointLabel.text, panel.rewardBgNode.active];
  })()`);

it('credits the points of a mission and the reward of a box only once, and still shows them after a login', async () => {
  const page = await browser.newPage({ viewport: { width: 188, height: 334 } });
  await reduceDrawing(page);
  await page.goto(server.address);
  await enterHall(page);
  const user = { b_first_login: false, gold: 0 };
  const missions = { day: { counts: { 109: 1 }, claimed: [109] } };
  await runCommandFor(page, 'account', { set: { user, missions } });
  await page.reload();
  await enterHall(page);
  await callHandler(page, HALL, 'OnClickMission');
  await waitForPanel(page, MISSIONS);
  // the first mission is to log in, so new players have already completed it
  await callHandler(page, MISSIONS, 'HandleClickBtn');
  await expect.poll(() => shownOn(page)).toEqual(['35', false]);
  await callHandler(page, MISSIONS, 'HandleClickBox', '0');
  await callHandler(page, MISSIONS, 'HandleClickBox', '0');
  await waitForPanel(page, REWARDS);
  const account = (await runCommandFor(page, 'account', {})) as Account;
  expect([account.user.gold, account.missions.day.boxes]).toEqual([1000, [30]]);

  await page.reload();
  await enterHall(page);
  await callHandler(page, HALL, 'OnClickMission');
  await waitForPanel(page, MISSIONS);
  // tapping an open box only shows its contents
  await callHandler(page, MISSIONS, 'HandleClickBox', '0');
  expect(await shownOn(page)).toEqual(['35', true]);
});
