import { beforeEach, expect, it, vi } from 'vitest';
import mainPanel from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_roomMain_panel.ts';
import { setHost, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky, type ShowMessageBox } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIFishingRoomMainView } from './KyUIFishingRoomMainView.ts';
import { RoomSkills } from './RoomSkills.ts';

const { CS_MSG_ROOM_USE_ITEM: USE, CS_MSG_ROOM_BROAD_USE_ITEM: USED } = ZbNetCommond;
const [NEW_RAGE, RAGE, STORM] = [900, 901, 902];

let game: ReturnType<typeof openGame>;
let view: KyUIFishingRoomMainView;
let skills: RoomSkills;
const ask = vi.fn<ShowMessageBox>();

const step = (seconds: number) => {
  for (let frame = 0; frame < seconds * 20; frame++) {
    Fish.GetCurrentGameRoot().skillManager.OnUpdate(1 / 20);
    world.step(1 / 20);
  }
};

function open(user: object, items: Record<number, number> = {}, room = 2) {
  view?.node.destroy();
  game.room = room;
  game.login({ user_info: user });
  for (const [id, count] of Object.entries(items)) {
    TPlayerInfo.getInstance().addItemToCache({ item_id: Number(id), count });
  }
  game.sent.length = 0;
  view = world.root.addChild(mainPanel.build()).getComponent(KyUIFishingRoomMainView) as typeof view;
  skills = view.skills;
}

const uses = () => game.sent.splice(0).filter((id) => id === USE).length;
const lastUse = () => game.lastSent('PBCsRoomPlayerUseItemReqMsg');
const used = () => lastUse()?.item_id;
/** Simulates the server's permission to use a skill: first its name appears, and a second later the skill starts. */
function grant(item_id: number) {
  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT, item_id);
  step(1);
  Fish.GetCurrentGameRoot().skillManager.addUseSkill({ item_id });
  game.tell(USED, { item_info: { item_id } });
}

beforeEach(() => {
  KyAppDefine.fixResolutionSize = KyAppDefine.designResolutionSize;
  game = openGame();
  setHost({ system: 'android' });
  const audio = { PlayBtnClickEffect() {}, PlayEffect() {} };
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => audio,
    GetResourceComponent: () => ({ GetPrefabByName: () => null, ReleasePrefabModuleByUIID() {} }),
  });
  ask.mockReset();
  Ky.KyUIWorldShowCommonPopBox = ask;
  RoomSkills.isUseDiamond = false;
});

it('requests a use only once until it is granted, refused or lost', () => {
  open({}, { [NEW_RAGE]: 2, [RAGE]: 3 });
  expect(skills.rage.countLabel.text).toBe('5');
  skills.onClickSpeedUpSkill();
  skills.onClickSpeedUpSkill();
  expect([uses(), used(), skills.rage.button.interactable]).toEqual([1, NEW_RAGE, false]);
  game.tell(USE, { item_id: NEW_RAGE });
  skills.onClickSpeedUpSkill();
  step(4.9);
  skills.onClickSpeedUpSkill();
  expect(uses()).toBe(1);
  step(0.2);
  skills.onClickSpeedUpSkill();
  expect(uses()).toBe(1);

  grant(NEW_RAGE);
  step(5);
  expect(skills.rage.cooldown.filled).toBeCloseTo(0.5, 1);
  skills.onClickSpeedUpSkill();
  step(4.8);
  expect([uses(), skills.rage.isLocked]).toEqual([0, true]);
  step(0.4);
  expect(skills.rage.button.interactable).toBe(true);
});

it('asks once before it spends diamonds, for both skills, and offers the shop to players with too few', () => {
  open({ diamond: 10 });
  game.fishIDs = ['1_1'];
  expect([skills.rage.countLabel.text, skills.rage.diamond.active]).toEqual(['5', true]);
  skills.onClickUseFrozenSkill();
  game.fishIDs = ['1_2'];
  expect(uses()).toBe(0);
  ask.mock.lastCall?.[1]?.();
  expect([uses(), used()]).toEqual([1, STORM]);
  expect(lastUse()?.scene_fish_ids).toEqual(['1_1']);
  skills.onClickSpeedUpSkill();
  expect([uses(), ask.mock.calls.length]).toEqual([1, 1]);

  open({ diamond: 4 });
  const opened = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  skills.onClickSpeedUpSkill();
  expect(ask.mock.lastCall?.slice(4)).toEqual(['充值', '取消']);
  ask.mock.lastCall?.[1]?.();
  expect([uses(), opened.length]).toEqual([0, 1]);
});

it('continues free rage from one tap to the next, and takes no items for it', () => {
  open({ vip_level: 6 }, { [RAGE]: 2 });
  const timers = Fish.GetCurrentGameRoot().skillManager;
  expect(skills.rage.badge.active).toBe(false);
  skills.onClickSpeedUpSkill();
  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT, RAGE);
  // ignores a quick second tap
  skills.onClickSpeedUpSkill();
  expect([uses(), timers.autoSkillViolentFlag]).toEqual([1, true]);
  grant(RAGE);
  step(20);
  expect([uses(), skills.rage.isLocked, timers.getUseSkillInfoVo(1)?.isUseOver()]).toEqual([2, false, false]);
  skills.onClickSpeedUpSkill();
  step(7);
  expect([skills.rage.isLocked, skills.rage.cooldown.node.active]).toEqual([true, true]);
  step(1.2);
  expect([uses(), skills.rage.isLocked, timers.getUseSkillInfoVo(1)]).toEqual([0, false, undefined]);
  // after the server has refused the rage skill, the game doesn't request it again by itself
  skills.onClickSpeedUpSkill();
  game.tell(USE, { item_id: RAGE });
  expect(timers.autoSkillViolentFlag).toBe(false);
});
