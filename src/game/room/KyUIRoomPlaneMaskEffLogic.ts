import type { ClipPlayer, SceneNode } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { RoomPanel } from './RoomPanel.ts';

/** Seconds until the storm has reached all targets. */
const REACH_SECONDS = 1.1;
/** Seconds until this panel closes. */
const SECONDS = 1.5;

/** Animation of the storm, a skill that freezes targets. It spreads from the player's plane. */
export class KyUIRoomPlaneMaskEffLogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomPlaneMaskEffLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_FROZENMASK;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOM_LEAVEL_TIPS;

  // set by the template
  player!: ClipPlayer;
  /** Node at the position of the player's plane, where the storm begins. */
  centerNode!: SceneNode;

  override onLoad() {
    super.onLoad();
    const { x, y } = Fish.GetCurrentGameRoot().GetFishGunManager().GetMainPlayerScreenGunPos();
    this.centerNode.setPosition(x - 375, y - this.node.height / 2);
    this.player.play('FightPlane_Ele_Sphere');
    this.scheduleOnce(this.ShowFrozenEff, REACH_SECONDS);
    this.scheduleOnce(this.sendRemove, SECONDS);
  }

  ShowFrozenEff() {
    sendEvent(DuDoreingEvent.EVENT_ROOM_SHOW_FROZEN_FISHS_EFFECT);
  }
}
