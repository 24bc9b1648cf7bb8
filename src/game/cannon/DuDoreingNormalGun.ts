import {
  Component,
  delay,
  moveBy,
  type Point,
  Sprite,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIPos } from '../core/DuDoreingUIPos.ts';
import { field } from '../room/field.ts';

/** Between the plane and the upper edge, and below the lowest place beside its height. */
const MARGIN = 20;
/** Sideways moves by more than that let it bank. */
const BANKING = 3;
const BANKED_SECONDS = 0.5;
/** The width of a banked plane, as a share of the level one's. */
const BANKED_WIDTH = 0.87;

const flyIn = sequence(
  scaleAtOnce(1.2),
  moveBy(0, 0, -300),
  moveBy(0.5, 0, 600),
  delay(1),
  together(moveBy(1, 0, -300), scaleTo(1, 1)),
);

const recoil = sequence(moveBy(0.03, 0, -4), moveBy(0.08, 0, 4));
const roll = scaleTo(0.1, 1);

/** The player's plane. */
export class DuDoreingNormalGun extends Component {
  static override readonly className: string = 'DuDoreingNormalGun';

  /** On the field. When the plane flies in only its node moves. */
  readonly gunPos: Point = { x: 0, y: 0 };
  /** These keep it within the field. */
  nGunWidth = 200;
  nGunHeight = 200;
  bInEnterRoomAction = false;
  sprBarrel!: Sprite;
  /** Left, centre or right: how it banks. */
  #side: 'L' | 'C' | 'R' = 'C';

  override onAdded() {
    this.sprBarrel = this.node.find('Plane_Player')?.getComponent(Sprite) as Sprite;
  }

  InitGunInfo(nSeatID: number) {
    Object.assign(this.gunPos, DuDoreingUIPos.gunPosArr[nSeatID]);
    const { EVENT_UI_ADD_ONE_GUN_TO_SCENE } = DuDoreingEvent;
    Ky.KyGameWorld.GetEventComponent().SendEvent(EVENT_UI_ADD_ONE_GUN_TO_SCENE, this, nSeatID);
  }

  EnterRoomAnimationBegin() {
    this.bInEnterRoomAction = true;
    this.node.runAction(flyIn);
  }

  EnterRoomAnimationEnd() {
    this.bInEnterRoomAction = false;
  }

  /** The bet is new, and perhaps the plane's size. */
  ChangeBetAndSkin() {
    this.ChangeToPositiveSide();
    this.nGunWidth = this.sprBarrel.node.width;
    this.nGunHeight = this.sprBarrel.node.height;
  }

  GunShoot() {
    this.sprBarrel.node.runAction(recoil);
  }

  HandleMoveChangeGunPos(durationX: number, durationY: number) {
    if (this.bInEnterRoomAction) return;
    const { gunPos, nGunWidth, nGunHeight } = this;
    const side = Math.trunc(nGunWidth / 2);
    gunPos.x = Math.min(Math.max(gunPos.x + durationX, field.left + side), field.right - side);
    gunPos.y = Math.min(Math.max(gunPos.y + durationY, nGunHeight + MARGIN), field.top - MARGIN);
    this.node.setPosition(gunPos.x, gunPos.y);
    if (Math.abs(durationX) > BANKING) this.#bank(durationX < 0 ? 'L' : 'R');
  }

  /** It levels when it has not gone sideways for a moment: with each small move in between it would flicker. */
  #bank(side: 'L' | 'R') {
    this.#show(side);
    this.scheduleOnce(this.ChangeToPositiveSide, BANKED_SECONDS);
  }

  ChangeToPositiveSide() {
    this.unschedule(this.ChangeToPositiveSide);
    this.#show('C');
  }

  /** The wings go on from the width that they had. */
  #show(side: 'L' | 'C' | 'R') {
    if (side === this.#side) return;
    this.sprBarrel.frame = KyAtlasCached.GetSpriteFrame(`zaderuve_room_self_zaderuve_0_${side}`);
    if (side === 'C') this.sprBarrel.node.scaleX = BANKED_WIDTH;
    if (this.#side === 'C') this.sprBarrel.node.scaleX = 1 / BANKED_WIDTH;
    this.sprBarrel.node.runAction(roll);
    this.#side = side;
  }
}
