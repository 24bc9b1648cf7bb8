/** Shows the results of shots and hits. At this point, the player's gold is already up to date. */

import type { Point } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import type { PBPlayerItemInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound, reportMissionProgress, tableLogic } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { isGold } from '../data/isGold.ts';
import { MissionClass } from '../data/MissionClass.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { dropCoins } from '../effects/rewardEvents.ts';
import { fishInfoOf } from '../targets/DuDoreingFishDataModule.ts';
import { scriptsData } from '../targets/DuDoreScriptsDataModule.ts';
import type { SingleFishInfo } from '../targets/SingleFishInfo.ts';
import type { TargetNumbers } from '../targets/targetId.ts';
import { findWaveTarget } from '../targets/waveTargets.ts';

const ACCEPTED = 0;
const REFUSED = 7;
const COINS_DELAY = 0.5;
const PLATE_DELAY = 2;

/** Number of ticket icons that fly to the counter. Each key is the number of tickets won, divided by the bet. */
const TICKET_ICONS: Record<number, number> = { 1: 4, 2: 4, 5: 6, 10: 8, 20: 10, 50: 12, 100: 12 };
const USUAL_ICONS = 6;

/** False after the player has left the room. */
const isPlaying = () => tableLogic().GetModuleEnable();

export function ProcessPlayerShotResponse(nShotID: number) {
  if (isPlaying()) sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSUCCESS, nShotID, ACCEPTED);
}

export function ProcessPlayerShotFailedResponse(nShotID: number) {
  if (!isPlaying()) return;
  KyGameUtils.FishError('Ky', `HandleRoleNodeShotFailedRes nShotID == ${nShotID}`);
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSUCCESS, nShotID, REFUSED);
}

export interface DeadFish extends TargetNumbers {
  rewardItems: PBPlayerItemInfo[];
}

/** Destroys a target and shows its drops. */
export function ProcessFishDeadResponse(nSeatID: number, dead: DeadFish) {
  if (!isPlaying()) {
    credit(dead.rewardItems);
    return;
  }
  const targets = Fish.GetCurrentGameRoot().GetFishManager();
  const fish = targets.GetFishByMainIDAndSubID(dead);
  if (!fish) targets.AddNotFindDeadFish(dead);
  const nFishType = fish?.nFishType ?? findWaveTarget(scriptsData(), dead)?.nFishType ?? 0;
  const info = fishInfoOf(nFishType);
  // copied, because the target can be reused before its last effect starts
  const position = fish && { ...fish.GetFishScreenPos() };
  fish?.FishDead();
  if (position && info) showPrizes(nSeatID, info, dead.rewardItems, position);
  else credit(dead.rewardItems);
  reportMissionProgress(MissionClass.KILL_FISH, nFishType, 1);
}

/** True for drops that fly to their counter as icons. */
const isDrop = ({ item_id, count }: PBPlayerItemInfo) =>
  !isGold(item_id) && item_id !== DuDoreingItem.nExchangeScore && item_id > 0 && count > 0;

const sumOf = (items: PBPlayerItemInfo[]) => items.reduce((sum, { count }) => sum + count, 0);

function credit(items: PBPlayerItemInfo[]) {
  const player = TPlayerInfo.getInstance();
  for (const { item_id, count } of items.filter(isDrop)) {
    player.roomGetItemAddToCache(item_id, count);
    if (item_id === ITEM_ID.TICKET) player.getPlayerVo().addHistoryTotalLiquan(count);
  }
}

function showPrizes(nSeatID: number, info: SingleFishInfo, items: PBPlayerItemInfo[], position: Point) {
  const { nFishTypeID, nFishGoldValue, nDishType, bIsBossType } = info;
  for (const { item_id, count } of items.filter(isDrop)) {
    const nIcons = item_id === ITEM_ID.TICKET ? (TICKET_ICONS[nFishGoldValue] ?? USUAL_ICONS) : undefined;
    const drop = { nSeatID, nItemType: item_id, nItemCount: count, startPos: position, nIcons };
    sendEvent(DuDoreingEvent.EVENT_UI_GAME_EFFCT_ITEM_DROP_EFF, drop);
  }
  const nCoins = sumOf(items.filter(({ item_id }) => isGold(item_id)));
  const nTickets = sumOf(items.filter(({ item_id }) => item_id === ITEM_ID.TICKET));
  if (nCoins > 0) dropCoins(nSeatID, nCoins, info.nFishEffectArr.map(Number), position, COINS_DELAY);

  if (bIsBossType) {
    sendEvent(DuDoreingEvent.EVENT_ROOM_EFFECT_BOSS_BOOM, position, nFishTypeID);
    playSound(DuDoreingResPath.Sound_Boss_Bomb);
    sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, 1, 1);
  } else {
    sendEvent(DuDoreingEvent.EVENT_ROOM_EFFECT_FISH_DEAD_BOOM, position, true, 1, nDishType);
    sendEvent(DuDoreingEvent.EVENT_ROOM_EFFECT_GOLD_BOOM, position, true, 1, nDishType);
  }
  if (nDishType === 0) return;
  sendEvent(DuDoreingEvent.EVENT_UI_ROOMBGUI_BG_SHANKE);
  const plate = { nDishType, nGold: nCoins, nTickets, fishPos: position, fDelay: PLATE_DELAY };
  sendEvent(DuDoreingEvent.EVENT_UI_GAME_EFFCT_GOLD_DISH, plate);
}
