import roomTemplate from '../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import type { SceneNode } from '../../src/engine/index.ts';
import { DuDoreingRoomType } from '../../src/game/core/DuDoreingRoomType.ts';
import { Fish } from '../../src/game/core/Fish.ts';
import type { DuDoreingRootLogic } from '../../src/game/flow/DuDoreingRootLogic.ts';
import { KyUIFishingRoomBgView } from '../../src/game/room/KyUIFishingRoomBgView.ts';

/** Adds the moving background of the first room. */
export function addGround(room: SceneNode) {
  const tableLogic = { GetCurrentRoomType: () => DuDoreingRoomType.ROOM_1 };
  Fish.SetCurrentGameRoot({ GetFishingTableLogicModule: () => tableLogic } as unknown as DuDoreingRootLogic);
  // use only the ground of this panel, because its other parts work only in a real room
  const parts: SceneNode[] = [];
  roomTemplate.build().forEach((part) => {
    parts.push(part);
  });
  const [view] = parts.flatMap((part) => part.getComponent(KyUIFishingRoomBgView) ?? []);
  view.node.detach();
  room.addChild(view.node, -1).setPosition(375, 667);
  view.HandleStartScrollBg();
  return view;
}
