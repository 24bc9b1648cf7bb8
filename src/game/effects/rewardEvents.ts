/** What a room shows of a win: the effects hear of it by events. */

import type { Point } from '../../engine/index.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

/** Something flies to a counter. */
export interface Drop {
  nItemType: number;
  nItemCount: number;
  nSeatID: number;
  startPos: Point;
}

export interface CoinDrop extends Drop {
  nInstanceID: number;
  /** 0 shows nothing. */
  nEffectType: number;
  nGoldRowNum: number;
  nGoldColNum: number;
  fDelay: number;
}

export interface ItemDrop extends Drop {
  /** As many as items where it is left out. */
  nIcons?: number;
}

/** Counts what was won. Its kind is one of `GoldDishEnumType`. */
export interface RewardPlate {
  nDishType: number;
  nGold: number;
  nTickets: number;
  fishPos: Point;
  fDelay: number;
}

/** `flight` holds the kind of the effect, then the rows and columns of its coins. */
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
