import { call, fadeIn, fadeOut, repeat, type SceneNode, sequence } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { RoomPanel } from './RoomPanel.ts';

const FADE_SECONDS = 0.3;

/** Light at the edges of the screen. It blinks after the warning of a boss, and when missiles are launched. */
export class KyUIRoomEffectOverUIStageView extends RoomPanel {
  static override readonly className: string = 'KyUIRoomEffectOverUIStageView';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_EFF_OVER_UI;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_DROPSTAGE;

  // set by the template
  shiningLightNode!: SceneNode;

  override onLoad() {
    super.onLoad();
    const { EVENT_SHOW_ROOM_FRAME_LIGHT } = DuDoreingEvent;
    this.hear(EVENT_SHOW_ROOM_FRAME_LIGHT, this.ShowFrameLight);
    this.shiningLightNode.active = false;
  }

  /** Makes the light blink a number of times. Begins again if it is still blinking. */
  ShowFrameLight(_event: number, times: number) {
    const light = this.shiningLightNode;
    light.stopAllActions();
    light.active = true;
    light.opacity = 0;
    const hide = call(() => {
      light.active = false;
    });
    light.runAction(sequence(repeat(sequence(fadeIn(FADE_SECONDS), fadeOut(FADE_SECONDS)), times), hide));
  }
}
