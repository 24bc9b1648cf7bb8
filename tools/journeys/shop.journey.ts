import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import {
  commandFor,
  countTextures,
  drawSeldom,
  enterHall,
  errorsOf,
  livingOn,
  open,
  press,
  send,
  shown,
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
  await drawSeldom(page);
  await countTextures(page);
  await page.goto(server.address);
  await enterHall(page);
  const user = { b_first_login: false, diamond: 6400, daily_sign_time: Math.floor(Date.now() / 1000) };
  await commandFor(page, 'account', { set: { user } });
  await page.reload();
  await enterHall(page);
  await shown(page, HALL);
});
afterEach(() => page.close());

it('sells diamonds for money, and with them at once what the player wanted', async () => {
  const errors = errorsOf(page);
  await press(page, HALL, 'onClickBottomHandler', 'shop');
  await shown(page, SHOP);
  // costs 6480
  await press(page, SHOP, 'onClick648GiftNode');
  await shown(page, SHORTFALL);
  await press(page, SHORTFALL, 'onClickHandler', 'buy');
  await shown(page, REWARD);
  const { user, orders } = (await commandFor(page, 'account', {})) as Account;
  expect([user.gold, user.diamond, user.vip_exp]).toEqual([7_781_000, 220, 30]);
  expect(Object.values(orders)).toMatchObject([{ product_id: 22, paid: true }]);
  expect(errors).toEqual([]);
});

it('keeps nothing of its panels', async () => {
  const round = async () => {
    for (const panel of [SHOP, GIFTS, ACTIVITY, RECHARGE, VIP]) {
      await open(page, panel);
      await send(page, [[KyEventType.EVENT_UI_REMOVE_VIEW, panel]]);
    }
  };
  for (const _round of [1, 2]) await round();
  await page.waitForTimeout(1000);
  const before = await livingOn(page);
  await round();
  await expect.poll(() => livingOn(page)).toEqual(before);
});
