import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, enterHall, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

const {
  FISHING_UITYPE_FIRST_LOGIN_GIFT: GIFT,
  FISHING_UITYPE_WORLD_NOTICE: NEWS,
  FISHING_UITYPE_WORLD_DAILY_SIGN: SIGN_IN,
  FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARDS,
} = KyUIIDDefine;
const SIGN = 110136;

let page: Page;

beforeAll(async () => {
  page = await browser.newPage({ viewport: { width: 375, height: 667 }, timezoneId: 'America/New_York' });
  await page.goto(server.address);
});

/** Returns the welcome windows that are open. */
const greetings = () =>
  page.evaluate(
    (ids) => {
      const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
      return ids.filter((id) => ky.KyGameWorld.GetUIComponent().mapUILogic.has(id));
    },
    [GIFT, NEWS, SIGN_IN],
  );

const goldShown = () =>
  page.evaluate((id) => {
    const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
    const [bar] = ky.KyGameWorld.GetUIComponent().mapUILogic.get(id)?.components ?? [];
    return Number((bar as unknown as { coinlabel: { text: string } }).coinlabel.text);
  }, KyUIIDDefine.HALL_TOPINFO);

it('shows new players their gift, then the announcements, and lets them sign in once a day', async () => {
  await enterHall(page);
  await waitForPanel(page, GIFT);
  expect([await greetings(), await goldShown()]).toEqual([[GIFT], 0]);

  await page.reload();
  await enterHall(page);
  await waitForPanel(page, NEWS);
  await callHandler(page, NEWS, 'onClickHandler', 'close');
  await waitForPanel(page, SIGN_IN);
  await server.test('hold', { id: SIGN, count: 2, seconds: 0.5 });
  for (const _press of [1, 2]) await callHandler(page, SIGN_IN, 'HandleClickSign');
  await waitForPanel(page, REWARDS);
  await callHandler(page, REWARDS, 'OnClickRemoveView');
  const { user } = await server.test<Account>('account');
  expect([user.gold, user.daily_sign_day]).toEqual([6000, 1]);
  await expect.poll(goldShown).toBe(6000);

  await page.reload();
  await enterHall(page);
  expect(await greetings()).toEqual([]);
});
