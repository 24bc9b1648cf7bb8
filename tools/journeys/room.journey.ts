import type { Page } from 'playwright-core';
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { Account } from '../../server/Account.ts';
import type { MessageLogEntry } from '../../server/MessageLog.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import {
  callHandler,
  countObjects,
  enterHall,
  enterRoom,
  errorsOf,
  reduceDrawing,
  trackTextures,
  waitForPanel,
} from '../browser.ts';
import { browser, server } from './stage.ts';

const {
  FISHING_UITYPE_FIRST_LOGIN_GIFT: GIFT,
  FISHING_UITYPE_ROOM_ROOTNODE: ROOM,
  FISHING_UITYPE_ROOM_MAINUI: CONTROLS,
  FISHING_UITYPE_ROOM_MAINUI_CENTER_DOWN: BAR,
  FISHING_UITYPE_ROOM_USE_BULLET_SKILL: MISSILES,
  FISHING_UITYPE_COMMON_COMMONBOX: BOX,
  FISHING_UITYPE_WORLD_CHOOSE_ROOM: ROOMS,
  FISHING_UITYPE_WORLD_MAIN: HALL,
} = KyUIIDDefine;
const [ENTER, BET] = [110001, 120003];

let page: Page;

beforeEach(async () => {
  page = await browser.newPage({ viewport: { width: 188, height: 334 } });
  await reduceDrawing(page);
});
afterEach(() => page.close());

const leave = async () => {
  await server.test('kick');
  await waitForPanel(page, HALL);
};

it('leads new players from their gift into the first room and back', async () => {
  const errors = errorsOf(page);
  await page.goto(server.address);
  await enterHall(page);
  await waitForPanel(page, GIFT);
  await callHandler(page, GIFT, 'OnClickEvent');
  await waitForPanel(page, ROOM);
  const log = await server.test<MessageLogEntry[]>('log');
  const asked = log.filter(({ direction, id }) => direction === 'in' && [ENTER, BET].includes(id));
  expect(asked.map(({ id }) => id)).toEqual([ENTER, ENTER, BET]);
  await leave();
  expect(errors).toEqual([]);
});

it('leads players from one room to another through the menu', async () => {
  const errors = errorsOf(page);
  await page.goto(server.address);
  await enterRoom(page, 1);
  const leaveBy = async (answer: string) => {
    await callHandler(page, CONTROLS, 'OnClickLeaveRoom');
    await waitForPanel(page, BOX);
    await callHandler(page, BOX, answer);
  };
  await leaveBy('OnSureClick');
  await waitForPanel(page, ROOMS);
  await callHandler(page, ROOMS, 'OnClickEnterRoom', '2');
  await waitForPanel(page, CONTROLS);
  expect(
    await page.evaluate('Fish.GetCurrentGameRoot().GetFishingTableLogicModule().GetCurrentRoomType()'),
  ).toBe(2);
  await leaveBy('OnCancelClick');
  await waitForPanel(page, HALL);
  expect(errors).toEqual([]);
});

const sendEvent = (event: DuDoreingEvent, value?: boolean) =>
  page.evaluate(`Ky.KyGameWorld.GetEventComponent().SendEvent(${event}, ${value})`);

const accountOf = () => server.test<Account>('account');

/** Waits until all coins have landed. Then the room must show the same amount of gold as the server. */
async function countGold() {
  await sendEvent(DuDoreingEvent.EVENT_CHANGE_AUTO_SHOT_FLAG, true);
  const bar = `Ky.KyGameWorld.GetUIComponent().mapUILogic.get(${BAR}).getComponent('KyUIRoomDownUILogic')`;
  const goldSeen = async () => Number(await page.evaluate(`${bar}.playerMoneyLabel.text`));
  const difference = async () => (await goldSeen()) - (await accountOf()).user.gold;
  await expect.poll(difference, { timeout: 30_000 }).toBe(0);
}

it('pays for targets that are shot down, and shows the right amount', async () => {
  const errors = errorsOf(page);
  await page.goto(server.address);
  await enterRoom(page, 1, 700);
  const goldOf = async () => (await accountOf()).user.gold;
  const before = await goldOf();
  // makes every bullet win at least twice its bet
  await server.test('luck', { kills: 1000 });
  await expect.poll(goldOf, { timeout: 30_000 }).toBeGreaterThan(before);
  await countGold();
  await leave();
  expect(errors).toEqual([]);
});

it('uses up one item for each skill, and shows the gold that a missile wins', async () => {
  const errors = errorsOf(page);
  await page.goto(server.address);
  await enterRoom(page, 2, 900);
  const { items } = await accountOf();
  await callHandler(page, CONTROLS, 'onClickSpeedUpSkill');
  await callHandler(page, CONTROLS, 'onClickUseFrozenSkill');
  await callHandler(page, CONTROLS, 'HandleClickShowBulletSkillPanel');
  await waitForPanel(page, MISSILES);
  await callHandler(page, MISSILES, 'OnClickUse');
  const left = Object.fromEntries([12, 900, 902].map((id) => [id, items[id] - 1]));
  await expect.poll(async () => (await accountOf()).items).toMatchObject(left);
  await countGold();
  await leave();
  expect(errors).toEqual([]);
});

it('leaks nothing when players move between hall and rooms', async () => {
  await trackTextures(page);
  await page.goto(server.address);
  await enterHall(page);
  await server.test('account', { set: { user: { b_first_login: false } } });
  await page.reload();
  await enterHall(page);
  const round = async (room: number) => {
    await page.evaluate(`Fish.GetCurrentGameRoot().GetFishingTableLogicModule().CheckAndEnterRoom(${room})`);
    await waitForPanel(page, ROOM);
    // skip the arrival, so that the player leaves in the middle of a fight
    await sendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
    await page.waitForTimeout(1000);
    await leave();
  };
  await server.test('luck', { kills: 1000 });
  for (const room of [1, 2, 1, 2]) await round(room);
  const before = await countObjects(page);
  for (const room of [1, 2]) await round(room);
  // the marquee's texts change, and may need up to two more textures
  const textures = expect.toSatisfy((count: number) => count <= before.textures + 2);
  await expect.poll(() => countObjects(page)).toEqual({ ...before, textures });
});
