import type { SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { RoomSeats } from './RoomSeats.ts';

export const DuDoreingAsset = {
  IsSeatIDValid(nSeatID: number) {
    const isValid = nSeatID >= 0 && nSeatID < RoomSeats.MAX_ROOM_PLAYER;
    if (!isValid) KyGameUtils.FishError('Ky', `IsSeatIDValid error! there is no seat ${nSeatID}`);
    return isValid;
  },

  /** Adds a child to a node. If the child still has another parent, logs an error and moves it. */
  KyAddChild(parent: SceneNode, child: SceneNode, nZorder = 0, strTag = child.name) {
    if (child.parent) {
      KyGameUtils.FishError('Ky', `KyAddChild error! ${child.name} is still under ${child.parent.name}`);
      child.detach();
    }
    child.name = strTag;
    parent.addChild(child, nZorder);
  },
};
