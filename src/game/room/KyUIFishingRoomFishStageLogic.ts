import type { SceneNode } from '../../engine/index.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingAsset } from '../core/DuDoreingAsset.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { appear } from '../widgets/frames/index.ts';

/** Layer for the targets. Hidden while the player's plane flies in. */
export class KyUIFishingRoomFishStageLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomFishStageLogic';

  // set by the template
  fishNodeRoot!: SceneNode;

  override onLoad() {
    this.hear(DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, this.AddOneFish);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, this.EnterRoomAnimationBegin);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, this.EnterRoomAnimationEnd);
  }

  AddOneFish(_event: number, fish: SceneNode, nZOrder?: number) {
    DuDoreingAsset.KyAddChild(this.fishNodeRoot, fish, nZOrder);
  }

  EnterRoomAnimationBegin() {
    this.fishNodeRoot.scale = 0;
  }

  EnterRoomAnimationEnd() {
    this.fishNodeRoot.scale = 1;
    appear(this.fishNodeRoot, 0.25);
  }
}
