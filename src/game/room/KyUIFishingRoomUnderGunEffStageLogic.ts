import type { SceneNode } from '../../engine/index.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingAsset } from '../core/DuDoreingAsset.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

/** Layer below the planes, for missiles and for the explosions of missiles and bosses. */
export class KyUIFishingRoomUnderGunEffStageLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomUnderGunEffStageLogic';

  // set by the template
  rootDropNode!: SceneNode;

  override onLoad() {
    this.hear(DuDoreingEvent.EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE, this.AddChildOneEffect);
  }

  AddChildOneEffect(_event: number, effect: SceneNode, nZOrder: number) {
    DuDoreingAsset.KyAddChild(this.rootDropNode, effect, nZOrder);
  }
}
