/*
 * Tests the phone login panel and the real-name panel in one game that is opened once and stays
 * open. The tests call the panels' own handlers, advance the game by a number of steps, and
 * compare what was recorded: sign-ins, tips, message boxes and requested paths. State carries over
 * between tests, so their order matters: the second test logs in on the panel that the first one
 * leaves open with the agreement accepted.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import authorize from '../../../resources/prefab/FishingWorld/authorize_panel.ts';
import realNameTemplate from '../../../resources/prefab/FishingWorld/world_realNameCheck_panel.ts';
import { loader, registerTemplates, setHost } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { TsBridgeLogic } from '../../platform/TsBridgeLogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openApp } from '../flow/testBench.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { DuDoreingAuthorizedLogic } from './DuDoreingAuthorizedLogic.ts';
import { KyUIWorldRealNameLogic } from './KyUIWorldRealNameLogic.ts';

registerTemplates({
  'prefab/FishingWorld/authorize_panel': authorize,
  'prefab/FishingWorld/world_realNameCheck_panel': realNameTemplate,
});

/**
 * Steps of the game in one second; `8.5 * SECOND` is 544 steps.
 */
const SECOND = 64;
/**
 * Server time in seconds. The clock of the host stands still at this moment, in milliseconds,
 * however many steps are made.
 */
const now = 1_700_000_000;
/**
 * What the phone reports after a sign-in. The replaced bridge functions read it at every call, so
 * a test can let the result arrive later by setting a field.
 */
const phone = { code: '', player: '' };
const signIns: string[] = [];
const tips: string[] = [];
let game: Awaited<ReturnType<typeof openApp>>;

const { FISHING_WORLD_AUTHORIZE_VIEW: VIEW, FISHING_UITYPE_REALNAME: REAL_NAME } = KyUIIDDefine;
const { EVENT_UI_SHOW_VIEW: SHOW, EVENT_UI_REMOVE_VIEW: REMOVE } = KyEventType;
const panels = () => Ky.KyGameWorld.GetUIComponent().mapUILogic;
/**
 * Despite the cast, this is undefined while the panel is closed; the second test relies on that.
 */
const view = () => panels().get(VIEW)?.getComponent(DuDoreingAuthorizedLogic) as DuDoreingAuthorizedLogic;
/**
 * The count doesn't accumulate: after a login was counted once, the next call expects 0.
 */
const logins = () => game.taken(game.asked).filter((path) => path.endsWith('/svr/login')).length;

beforeAll(async () => {
  setHost({ kind: 'app', system: 'android', now: () => now * 1000 });
  Object.assign(TsBridgeLogic, {
    getWXLoginCode: () => phone.code,
    getHWPlayerInfo: () => phone.player,
    wxLogin: () => signIns.push('wechat'),
    huaweiLogin: () => signIns.push('huawei'),
  });
  // Taken before the spy is installed; calling `loader.load` inside the replacement would call the
  // replacement again without end.
  const { load } = loader;
  vi.spyOn(loader, 'load').mockImplementation(async (kind, path, progress) =>
    kind === 'atlas' ? ({ frames: new Map() } as never) : load(kind, path, progress),
  );
  KyAppDefine.GameSys = EnumGameSys.Native;
  KyAppDefine.GameChannel = 'GuanWang';
  game = await openApp();
  Ky.KyUIWorldShowCommonTips = (text) => tips.push(text);
  game.answers = {
    zadEruve: { switchParameter: { double: { serverIndex_app: 0, serverIndex_huawei: 0 } } },
    appMainVersion: {},
    announcement: { ret: 0, cur_time: now, announcements: [] },
  };
  game.tablesArrive();
  await game.step(SECOND);
});

beforeEach(() => {
  // Emptied in place, because the closures above and the game keep references to these same
  // arrays.
  for (const list of [signIns, tips, game.boxes]) list.length = 0;
  Object.assign(phone, { code: '', player: '' });
});

/** Opens the panel again, as when the player returns to the login. */
async function reopen(channel: string) {
  KyAppDefine.GameChannel = channel;
  game.send(REMOVE, VIEW);
  await game.step();
  game.send(SHOW, VIEW);
  await game.step(2);
}

it('requires the player to agree, and stops waiting for a code after nine seconds', async () => {
  expect(view().nativeStartNode.isRunning).toBe(true);
  // The agreement is accepted at first, so this click withdraws it and the next one restores it.
  view().HandleAgreeClick();
  view().onNativeLoginClick();
  expect([tips.splice(0), signIns]).toEqual([['请先同意用户服务协议和游戏隐私政策！'], []]);
  view().HandleAgreeClick();
  view().onNativeLoginClick();
  phone.code = 'short';
  // The five characters of `short` don't count as a code. The wait is still running after 544
  // steps and has failed after 608.
  await game.step(8.5 * SECOND);
  expect([signIns, tips]).toEqual([['wechat'], []]);
  await game.step(SECOND);
  expect([tips, logins()]).toEqual([['登录失败请重试！'], 0]);
});

it('logs in with a new code, returns after the player has read why it failed, and ignores the used code', async () => {
  game.answers['/svr/login'] = { ret: 0, login_info: { uid: 7, token: 'x', gateAddr: 'ws://gate' } };
  view().onNativeLoginClick();
  phone.code = 'code-1';
  await game.step(4);
  expect([logins(), view()]).toEqual([1, undefined]);
  game.send(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, '<b>full');
  // The message stays until the player confirms it; even after 20 seconds the login panel hasn't
  // returned. Its text is escaped, so the server can't insert markup.
  await game.step(20 * SECOND);
  expect([game.boxes, logins(), panels().has(VIEW)]).toEqual([['&lt;b&gt;full'], 0, false]);
  game.confirm();
  // `phone.code` is still `code-1` here, so the reopened panel sees the used code for two seconds
  // and must not send it.
  await game.step(2 * SECOND);
  expect([logins(), panels().has(VIEW)]).toEqual([0, true]);
});

it('signs in with Huawei automatically, retries, and refuses minors', async () => {
  await reopen('HW');
  expect([signIns.splice(0), view().touchStartNode.active, view().serviceBtn.active]).toEqual([
    ['huawei'],
    true,
    false,
  ]);
  // Long enough for two waits of nine seconds, which end after about 9 and 18 seconds with a tip
  // each.
  await game.step(19 * SECOND);
  expect(tips).toHaveLength(2);
  phone.player = 'wcn';
  await game.step(2);
  view().HandleClickEvent(null, 'author');
  game.send(KyEventType.EVENT_START_NATIVE_LOGIN);
  phone.player = 'player=1';
  await game.step(SECOND);
  expect(game.boxes).toEqual(['抱歉本游戏暂不支持未成年人游玩', '抱歉本游戏暂不支持未成年人游玩']);
  // `signIns` was emptied after the panel opened, so neither the failed waits nor the refusal has
  // called `huaweiLogin` again. The player that arrived after the refusal isn't logged in either.
  expect([signIns, logins()]).toEqual([[], 0]);
});

/**
 * Filled by a listener that the next test adds and that remains for the last test, where the list
 * must stay empty.
 */
const resumed: number[] = [];

async function openRealName(fromChain: boolean) {
  game.send(SHOW, REAL_NAME, fromChain);
  await game.step(2);
  return panels().get(REAL_NAME)?.getComponent(KyUIWorldRealNameLogic) as KyUIWorldRealNameLogic;
}

afterEach(() => {
  resumed.length = 0;
});

it('sends only a plausible name and identity number, and keeps the name that was sent', async () => {
  const event = DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI;
  Ky.KyGameWorld.GetEventComponent().AddListener(() => resumed.push(1), event, 'test', game);
  const send = vi.spyOn(KyNetFishingSender, 'SendRealNameCheckReq').mockImplementation(() => {});
  KyAppDefine.authenticaState = 0;
  const panel = await openRealName(true);
  expect(panel.closeBtn.node.active).toBe(false);
  const wrong = '请填写正确的身份证号';
  // The name is checked before the number. The wrong numbers have 16 characters, 19 characters, a
  // wrong check digit, and a full-width digit. For the check digit, the weighted sum of the first
  // 17 digits is 167, which leaves 2 when divided by 11 and requires X, not 1.
  for (const [name, number, text] of [
    ['', '', '请填写姓名'],
    ['张 三', '', '姓名必须是中文汉字'],
    ['张三', '', '请填写身份证号'],
    ['张三', '1101051949123100', wrong],
    ['张三', '11010519491231002X0', wrong],
    ['张三', '110105194912310021', wrong],
    ['张三', '1101051949123100２X', wrong],
  ]) {
    panel.nameEditBox.text = name;
    panel.IDEditbox.text = number;
    panel.CheckPersonNameLegal();
    // `pop` also removes the tip, so a row that shows none can't pass with the text of the row
    // before.
    expect(tips.pop()).toBe(text);
  }
  panel.IDEditbox.text = '11010519491231002x';
  panel.CheckPersonNameLegal();
  expect(send.mock.calls).toEqual([['张三', '11010519491231002x']]);
  // Empties the field before the response arrives, so the stored name can come only from what was
  // sent.
  panel.nameEditBox.text = '';
  game.send(ZbNetCommond.CS_MSG_GAME_REAL_NAME_AUTH_RET, { ret: null });
  await game.step(12);
  const { real_name } = TPlayerInfo.getInstance().getPlayerVo();
  expect([real_name, panels().has(REAL_NAME), resumed, tips]).toEqual(['张三', false, [1], ['认证成功！']]);
});

it('closes if a reconnect shows that the server has the name', async () => {
  // Removes the name that the previous test stored; otherwise the first reconnect would already
  // close the panel.
  TPlayerInfo.getInstance().getPlayerVo().real_name = '';
  await openRealName(false);
  game.send(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
  await game.step();
  expect(panels().has(REAL_NAME)).toBe(true);
  // A masked name is enough to show that the server has one.
  TPlayerInfo.getInstance().getPlayerVo().real_name = '张*';
  game.send(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS);
  await game.step(12);
  expect([panels().has(REAL_NAME), resumed]).toEqual([false, []]);
});
