import type { Component, SceneNode } from '../../engine/index.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIPos } from '../core/DuDoreingUIPos.ts';
import { mainPlayer } from '../core/shortcuts.ts';

const GUN_ZORDER = 3;

/** Layer for planes and bullets. Each seat has a corner of the room for its plane. */
export class KyUIFishingRoomGunStageLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomGunStageLogic';

  // set by the template
  shotNodeRoot!: SceneNode;
  nodeLeftDown!: SceneNode;
  nodeRightDown!: SceneNode;
  nodeRightTop!: SceneNode;
  nodeLeftTop!: SceneNode;

  override onLoad() {
    this.hear(DuDoreingEvent.EVENT_UI_ADD_ONE_GUN_TO_SCENE, this.AddGun);
    this.hear(DuDoreingEvent.EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE, this.AddShot);
  }

  AddGun(_event: number, { node }: Component, nSeatID: number) {
    const player = mainPlayer();
    // for each seat: its corner, and the direction from there into the screen
    const corners = [
      [this.nodeLeftDown, 1, 1],
      [this.nodeRightDown, -1, 1],
      [this.nodeRightTop, -1, -1],
      [this.nodeLeftTop, 1, -1],
    ] as const;
    // players at the upper edge see the room turned by 180 degrees, so each plane is in the opposite corner
    const [corner, right, up] = corners[(nSeatID + (player?.IsNeedTranslate() ? 2 : 0)) % corners.length];
    if (!node.parent) corner.addChild(node, GUN_ZORDER);
    node.active = true;
    const { x, y } = DuDoreingUIPos.gunPosArr[nSeatID];
    node.setPosition(right * x, up * y);
  }

  /** Adds a new bullet, or the flash of a hit. Both stay in this layer after use, because the game reuses them. */
  AddShot(_event: number, shot: SceneNode) {
    this.shotNodeRoot.addChild(shot);
  }
}
