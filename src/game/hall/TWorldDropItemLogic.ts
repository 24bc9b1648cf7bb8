import type { SceneNode } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

/** Layer above the hall's windows, for rewards that fly to the top bar. */
export class TWorldDropItemLogic extends KyUILogic {
  static override readonly className: string = 'TWorldDropItemLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_DROP_PANEL;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_SCROLLNOTICE;

  /** Set by the template. Lies in the lower left corner of the screen. */
  dropNode!: SceneNode;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_WORLD_DROP_ITEM_ADD_SCENE, this.AddEffect);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  AddEffect(_event: number, effect: SceneNode) {
    this.dropNode.addChild(effect);
  }
}
