import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { Answers } from '../../network/schema/messages.ts';
import type {
  PBCsRoomPlayerBulletBroadMsg,
  PBCsRoomPlayerHitBroadMsg,
  PBCsRoomPlayerUseItemBroadMsg,
  PBPlayerItemInfo,
  PBRoomUseItemInfo,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { reportMissionProgress, tableLogic, toast } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { isGold } from '../data/isGold.ts';
import { MissionClass } from '../data/MissionClass.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { TDicSkillVo } from '../data/TDicSkillVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { parseTargetId } from '../targets/targetId.ts';
import { creditRewards, showRewards } from './rewards.ts';
import {
  ProcessFishDeadResponse,
  ProcessPlayerShotFailedResponse,
  ProcessPlayerShotResponse,
} from './shotResults.ts';

const SKILL_DELAY = 1;
const MISSILE_PLATE = { nDishType: 20, nTickets: 0, fishPos: { x: 360, y: 800 }, fDelay: 0 };

// Shots and hits. `gold` is the player's new total. It is updated even if the player has left the room.

function HandleRoomLogicPlayerShotResonpse(message: PBCsRoomPlayerBulletBroadMsg) {
  const { bullet_id, count, gold } = message;
  TPlayerInfo.getInstance().addItemToCache({ item_id: ITEM_ID.GOLD, count: gold });
  sendEvent(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, message);
  reportMissionProgress(MissionClass.SHOT_COIN, null, count);
  ProcessPlayerShotResponse(bullet_id);
  tableLogic().shotCount.AddMainPlayerShotCount();
}

/** Updates the player's gold at once. Other rewards are added when their icons have reached the counter. */
function HandleRoomLogicPlayerShotNetResponse(message: PBCsRoomPlayerHitBroadMsg) {
  const { uid, fish_id, drops, gold } = message;
  const rewardItems = drops?.items ?? [];
  for (const { item_id, count } of rewardItems.filter((item) => isGold(item.item_id))) {
    reportMissionProgress(MissionClass.KILL_COIN, null, count);
    TPlayerInfo.getInstance().addItemToCache({ item_id, count: gold });
  }
  if (rewardItems.length > 0 && fish_id) {
    const seat = Fish.GetCurrentGameRoot().GetFishTablePlayerDataModule().GetSeatIDByUserID(uid);
    ProcessFishDeadResponse(seat, { ...parseTargetId(fish_id), rewardItems });
  }
  sendEvent(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, message);
}

// items

function HandleRoomUseItemResponse({ item_info }: PBCsRoomPlayerUseItemBroadMsg) {
  if (!item_info) return;
  const { item_id, item_count, drops } = item_info;
  const player = TPlayerInfo.getInstance();
  const held = player.getCacheItemById(item_id)?.count ?? 0;
  reportMissionProgress(MissionClass.USE_ITEM, item_id, isFreeRage(item_info) ? 1 : item_count);
  if (item_count > 0) player.roomGetItemAddToCache(item_id, -item_count);

  const rewards = drops?.items ?? [];
  const skill = TDicDatdaManager.getInstance().getSkillOfItem(item_id);
  if (item_id === ITEM_ID.DAODAN) launchMissiles(item_count, rewards);
  else if (skill) startSkill(item_info, skill, held);
  else {
    const items = rewards.map((item) => ({ item_id: item.item_id, item_count: item.count }));
    creditRewards(items);
    showRewards(items);
  }
}

const levelOf = () => TPlayerInfo.getInstance().getPlayerVo().vip_level;

/** True if the player used the rage skill for free, thanks to the VIP level. */
function isFreeRage({ item_id, item_count }: PBRoomUseItemInfo) {
  if (item_count > 0 || (item_id !== ITEM_ID.VIOLENT_SKLL && item_id !== ITEM_ID.VIOLENT_NEW_SKLL))
    return false;
  const rage = TDicDatdaManager.getInstance().getSkillOfItem(ITEM_ID.VIOLENT_SKLL);
  return rage?.getCurrentSkilInfo(levelOf(), true).need_diamond === 0;
}

/** Adds the gold from missiles. The player sees it after the last explosion. */
function launchMissiles(count: number, rewards: PBPlayerItemInfo[]) {
  const isInRoom = !Fish.IsInFishingLobby();
  for (const reward of rewards) {
    TPlayerInfo.getInstance().roomGetItemAddToCache(reward.item_id, reward.count, isInRoom, true);
  }
  if (!isInRoom) return;
  sendEvent(DuDoreingEvent.EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM, count, () => {
    const nGold = rewards[0]?.count ?? 0;
    sendEvent(DuDoreingEvent.EVENT_UI_GAME_EFFCT_GOLD_DISH, { ...MISSILE_PLATE, nGold });
    sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, ITEM_ID.GOLD);
  });
}

/**
 * Shows the name of a skill, and starts the skill a second later. If the player had no item for it, takes the price in
 * diamonds.
 */
function startSkill(item: PBRoomUseItemInfo, skill: TDicSkillVo, held: number) {
  sendEvent(DuDoreingEvent.EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT, item.item_id);
  const price = held > 0 ? 0 : skill.getCurrentSkilInfo(levelOf(), true).need_diamond;
  if (price > 0) {
    TPlayerInfo.getInstance().roomGetItemAddToCache(ITEM_ID.DIAMOND, -price);
    reportMissionProgress(MissionClass.USE_ITEM, ITEM_ID.DIAMOND, price);
  }
  // the player may have left the room before this message arrived
  if (Fish.IsInFishingLobby()) return;
  const root = Fish.GetCurrentGameRoot();
  tableLogic().scheduleOnce(() => {
    root.skillManager.addUseSkill(item);
    sendEvent(ZbNetCommond.CS_MSG_ROOM_BROAD_USE_ITEM, { item_info: item });
  }, SKILL_DELAY);
}

export const shootingAnswers = {
  // only sent for refused shots; for accepted ones, the server sends CS_MSG_ROOM_BROAD_BULLET
  [ZbNetCommond.CS_MSG_ROOM_BULLET]: ({ bullet_id }) => ProcessPlayerShotFailedResponse(bullet_id),
  [ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET]: HandleRoomLogicPlayerShotResonpse,
  [ZbNetCommond.CS_MSG_ROOM_BROAD_HIT]: HandleRoomLogicPlayerShotNetResponse,
  // only sent if the player can't use the item; otherwise, the server sends CS_MSG_ROOM_BROAD_USE_ITEM
  [ZbNetCommond.CS_MSG_ROOM_USE_ITEM]: (message) => {
    const { item_id, item_count } = message;
    KyGameUtils.FishLog('Net', `the use of ${item_count} of item ${item_id} was refused`);
    toast('使用技能失败~！');
    sendEvent(ZbNetCommond.CS_MSG_ROOM_USE_ITEM, message);
  },
  [ZbNetCommond.CS_MSG_ROOM_BROAD_USE_ITEM]: HandleRoomUseItemResponse,
} satisfies Answers;
