import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, enterHall, openPanel, reduceDrawing, runCommandFor, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

const {
  FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM: GIVE_CONFIRM,
  FISHING_UITYPE_WORLD_MIAL_VIEW: MAILBOX,
  FISHING_UITYPE_WORLD_MIAL_DETAIL_VIEW: MAIL,
  FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARDS,
} = KyUIIDDefine;
const MISSILE = 12;

/** Opens the hall for a new player, in a separate browser context. */
async function openHall() {
  const context = await browser.newContext({ viewport: { width: 375, height: 667 } });
  const page = await context.newPage();
  await reduceDrawing(page);
  await page.goto(server.address);
  await enterHall(page);
  return page;
}
const accountOf = (page: Page) => runCommandFor(page, 'account', {}) as Promise<Account>;

it('sends a gift to another player, who claims it', async () => {
  const [giver, friend] = await Promise.all([openHall(), openHall()]);
  await runCommandFor(giver, 'account', { set: { user: { vip_level: 3 }, items: { [MISSILE]: 3 } } });
  const { uid } = await accountOf(friend);
  await openPanel(giver, GIVE_CONFIRM, { playerData: { uid, nick_name: '' }, count: 2, itemId: MISSILE });
  await callHandler(giver, GIVE_CONFIRM, 'onclickHandler', 'ok');
  await expect.poll(async () => (await accountOf(giver)).items[MISSILE]).toBe(1);

  await openPanel(friend, MAILBOX);
  // the newest mail comes first
  await callHandler(friend, MAILBOX, 'OnClickMail');
  await waitForPanel(friend, MAIL);
  await callHandler(friend, MAIL, 'OnClickGetReward');
  await waitForPanel(friend, REWARDS);
  expect((await accountOf(friend)).items[MISSILE]).toBe(2);
});
