import { call, delay, easeOut, moveBy, type SceneNode, scaleTo, sequence } from '../../engine/index.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { Ky } from '../../framework/Ky.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { DuDoreingFishType } from './DuDoreingFishType.ts';
import { DuDoreingItem } from './DuDoreingItem.ts';
import { DuDoreingLocalDataKey } from './DuDoreingLocalDataKey.ts';
import { DuDoreingRoomStatus } from './DuDoreingRoomStatus.ts';
import { DuDoreingRoomType } from './DuDoreingRoomType.ts';
import { DuDoreingRoomUI } from './DuDoreingRoomUI.ts';
import { DuDoreingSceneProcedureDefine } from './DuDoreingSceneProcedureDefine.ts';
import { RoomSeats } from './RoomSeats.ts';

/** Moves of a shake, in design units. `ShakeAction` adds the last move, which leads back to the start. */
const SHAKE: [number, number][] = [
  [-9, 20],
  [20, 10],
  [-20, -50],
  [26, 29],
  [-29, 0],
  [11, -18],
  [0, 14],
];
const SHAKE_SECONDS = 0.035;

/** Gives all parts of the game access to the running game. */
export const Fish = {
  RoomSeats,
  DuDoreingFishType,
  DuDoreingItem,
  DuDoreingLocalDataKey,
  DuDoreingRoomStatus,
  DuDoreingRoomType,
  DuDoreingRoomUI,
  DuDoreingSceneProcedureDefine,

  DuDoreingRootNode: null as DuDoreingRootLogic | null,

  /** Called by the game's root before it creates the parts of the game. */
  SetCurrentGameRoot(script: DuDoreingRootLogic) {
    Fish.DuDoreingRootNode = script;
  },

  /** Returns the game's root, which is created when the game scene loads. */
  GetCurrentGameRoot: () => Fish.DuDoreingRootNode as DuDoreingRootLogic,

  /** Returns the data from the server, or null if its module doesn't exist. */
  GetServerData: () => Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.ServerData),

  GetLocalData: () => Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.LocalStorageData),

  IsInFishingLobby: () =>
    Fish.GetCurrentGameRoot().GetFishingTableLogicModule().GetCurrentRoomType() ===
    DuDoreingRoomType.ROOM_UNKNOW,

  /** Shakes a node, unless the owner's last shake is still running. No code calls this yet. */
  ShakeAction(owner: { bShakeing: boolean }, node: SceneNode) {
    if (owner.bShakeing) return;
    owner.bShakeing = true;
    const moves = SHAKE.map(([x, y]) => moveBy(SHAKE_SECONDS, x, y));
    const ended = call(() => {
      owner.bShakeing = false;
    });
    node.runAction(sequence(delay(SHAKE_SECONDS), ...moves, moveBy(2 * SHAKE_SECONDS, 1, -5), ended));
  },

  /** Lets a part of a panel appear by growing. No code calls this yet. */
  ScaleToShow2(node: SceneNode, fDelay = 0, callFunc?: () => void) {
    node.scale = 0.7;
    node.opacity = 255;
    node.runAction(
      sequence(
        scaleTo(0.12, 1.1, 1.1, easeOut),
        scaleTo(0.1, 1),
        delay(fDelay),
        call(() => callFunc?.()),
      ),
    );
  },
};
