import type { SceneNode } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { RoomPanel } from './RoomPanel.ts';

/** Layer above the controls. Shows flying coins, amounts, plates with rewards, and speech bubbles. */
export class KyUIFishingRoomDropStageLogic extends RoomPanel {
  static override readonly className: string = 'KyUIFishingRoomDropStageLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_DROPSTAGE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_DROPSTAGE;

  // set by the template
  rootDropNode!: SceneNode;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_UI_DROP_ADD_ONE_DROP_TO_SCENE, this.AddChildOneDrop);
  }

  /** Adds a node, unless it already has a parent. */
  AddChildOneDrop(_event: number, drop: SceneNode, nZOrder: number) {
    if (!drop.parent) this.rootDropNode.addChild(drop, nZOrder);
  }
}
