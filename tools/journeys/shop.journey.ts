import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import {
  callHandler,
  countObjects,
  enterHall,
  errorsOf,
  openPanel,
  reduceDrawing,
  runCommandFor,
  sendEvents,
  trackTextures,
  waitForPanel,
} from '../browser.ts';
import { browser, server } from './stage.ts';

const {
  FISHING_UITYPE_WORLD_MAIN: HALL,
  FISHING_UITYPE_COMMON_SHOP: SHOP,
  FISHING_UITYPE_COMMON_SHOP_NOTENOUGH: SHORTFALL,
  FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARD,
  FISHING_UITYPE_WORLD_GIFT: GIFTS,
  FISHING_UITYPE_WORLD_ACTIVITY: ACTIVITY,
  FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY: RECHARGE,
  FISHING_UITYPE_VIP_INFO: VIP,
} = KyUIIDDefine;

let page: Page;

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 188, height: 334 } });
  await reduceDrawing(page);
  await trackTextures(page);
  await page.goto(server.address);
  await enterHall(page);
  const user = { b_first_login: false, diamond: 6400, daily_sign_time: Math.floor(Date.now() / 1000) };
  await runCommandFor(page, 'account', { set: { user } });
  await page.reload();
  await enterHall(page);
  await waitForPanel(page, HALL);
});
afterEach(() => page.close());

it('sells missing diamonds for money, then buys the chosen pack with them', async () => {
  const errors = errorsOf(page);
  await callHandler(page, HALL, 'onClickBottomHandler', 'shop');
  await waitForPanel(page, SHOP);
  // costs 6480 diamonds, 80 more than the player has
  await callHandler(page, SHOP, 'onClick648GiftNode');
  await waitForPanel(page, SHORTFALL);
  await callHandler(page, SHORTFALL, 'onClickHandler', 'buy');
  await waitForPanel(page, REWARD);
  const { user, orders } = (await runCommandFor(page, 'account', {})) as Account;
  expect([user.gold, user.diamond, user.vip_exp]).toEqual([7_781_000, 220, 30]);
  expect(Object.values(orders)).toMatchObject([{ product_id: 22, paid: true }]);
  expect(errors).toEqual([]);
});

it('leaks nothing when panels open and close', async () => {
  const round = async () => {
    for (const panel of [SHOP, GIFTS, ACTIVITY, RECHARGE, VIP]) {
      await openPanel(page, panel);
      await sendEvents(page, [[KyEventType.EVENT_UI_REMOVE_VIEW, panel]]);
    }
  };
  for (const _round of [1, 2]) await round();
  await page.waitForTimeout(1000);
  const before = await countObjects(page);
  await round();
  await expect.poll(() => countObjects(page)).toEqual(before);
});
