/** Events that make `DuDoreStageEffectManager` show rewards in a room. */

import type { Point } from '../../engine/index.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

/** A reward that flies to a counter. */
export interface Drop {
  nItemType: number;
  nItemCount: number;
  nSeatID: number;
  startPos: Point;
}

export interface CoinDrop extends Drop {
  nInstanceID: number;
  /** 0 hides the coins and their amount. All other values show them. */
  nEffectType: number;
  nGoldRowNum: number;
  nGoldColNum: number;
  fDelay: number;
}

export interface ItemDrop extends Drop {
  /** Number of icons that fly; by default one for each item. */
  nIcons?: number;
}

/** A plate that shows a reward of gold or tickets. `nDishType` is a `GoldDishEnumType`. */
export interface RewardPlate {
  nDishType: number;
  nGold: number;
  nTickets: number;
  fishPos: Point;
  fDelay: number;
}

/** Lets gold fly to its counter. `flight` is `[nEffectType, nGoldRowNum, nGoldColNum]`, as described in `CoinDrop`. */
export function dropCoins(
  nSeatID: number,
  nItemCount: number,
  flight: number[],
  startPos: Point,
  fDelay: number,
) {
  const player = mainPlayer();
  const [nEffectType, nGoldRowNum, nGoldColNum] = flight;
  sendEvent(DuDoreingEvent.EVENT_ROOM_GOLDITEMDROP_EFFECT, {
    nItemType: ITEM_ID.GOLD,
    nItemCount,
    nSeatID,
    startPos,
    nInstanceID: player?.GeneralDropInstanceID() ?? 0,
    nEffectType,
    nGoldRowNum,
    nGoldColNum,
    fDelay,
  });
}
