import type { Point } from '../../engine/index.ts';
import { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingAsset } from '../core/DuDoreingAsset.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { DuDoreingUIPos } from '../core/DuDoreingUIPos.ts';
import { Fish } from '../core/Fish.ts';
import { DuDoreingNormalGun } from './DuDoreingNormalGun.ts';

const { TOUCH_BEGAN, TOUCH_MOVED, TOUCH_ENDED } = TouchPhase;
const FARTHEST_MOVE = 100;

/** Adds the player's plane to a room. When a finger moves on the screen, the plane moves by the same distance. */
export class DuDoreGunManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreGunManager';
  override moduleName = DuDoreGunManager.className;

  /** The player's plane, or null outside rooms. Its node is destroyed with the room's layers. */
  normalGun: DuDoreingNormalGun | null = null;
  /** Position of the finger at the last touch event. */
  touchBeginPos: Point = { x: 0, y: 0 };

  constructor() {
    super();
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleStartRoomLogic);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.HandleMainPlayerEnterRoom);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () =>
      this.normalGun?.EnterRoomAnimationBegin(),
    );
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, () => this.normalGun?.EnterRoomAnimationEnd());
    this.hear(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, this.HandleTouchToChangeGunPos);
    this.hear(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE, () =>
      this.normalGun?.ChangeBetAndSkin(),
    );
    this.hear(DuDoreingEvent.EVENT_SHOW_GUN_VIOLENT_EFF, (_event, type: number) =>
      this.normalGun?.ShowGunSkillViolentEff(type),
    );
    this.hear(DuDoreingEvent.EVENT_HIDE_GUN_VIOLENT_EFF, () => this.normalGun?.HideGunSkillViolentEff());
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
  }

  /** Builds the plane. It appears when the server has let the player into the room. */
  HandleStartRoomLogic() {
    if (Fish.IsInFishingLobby() || this.normalGun) return;
    const node = Ky.KyGameWorld.GetResourceComponent().GetPrefabByName('room_gun_normal')?.build();
    if (node) this.normalGun = node.addComponent(new DuDoreingNormalGun());
  }

  HandleMainPlayerEnterRoom(_event: number, nSeatID: number) {
    if (DuDoreingAsset.IsSeatIDValid(nSeatID)) this.normalGun?.InitGunInfo(nSeatID);
  }

  HandleMainPlayerLeaveRoom() {
    this.normalGun = null;
  }

  /** Returns the plane's position on the field. */
  GetMainPlayerScreenGunPos(): Point {
    return this.normalGun?.gunPos ?? DuDoreingUIPos.gunPosArr[0];
  }

  HandleTouchToChangeGunPos(_event: number, phase: TouchPhase, { x, y }: Point) {
    const [moveX, moveY] = [x - this.touchBeginPos.x, y - this.touchBeginPos.y];
    this.touchBeginPos = { x, y };
    if (phase === TOUCH_BEGAN) return;
    const most = phase === TOUCH_MOVED ? FARTHEST_MOVE : Number.POSITIVE_INFINITY;
    this.normalGun?.HandleMoveChangeGunPos(Math.min(moveX, most), Math.min(moveY, most));
    if (phase === TOUCH_ENDED) this.normalGun?.ChangeToPositiveSide();
  }
}
