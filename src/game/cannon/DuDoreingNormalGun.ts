import {
  Component,
  delay,
  moveBy,
  type Point,
  type SceneNode,
  Sprite,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
  world,
} from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingUIPos } from '../core/DuDoreingUIPos.ts';
import { field } from '../core/field.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { VIOLENT_SKLL } from '../data/TDicSkillVo.ts';
import { KyNormalAniAppearManager } from '../effects/KyNormalAniAppearManager.ts';

/** Minimum distance from the plane's position to the upper edge of the screen. */
const MARGIN = 20;
/** The plane banks if a single move takes it sideways by more than this distance. */
const MIN_BANKING_MOVE = 3;
const BANKED_SECONDS = 0.5;
/** Names of the templates that replace the plane during a rage. */
const powerUps: Record<number, string> = {
  [VIOLENT_SKLL.VIOLENT_I]: 'PowerUp_Plane_Blue',
  [VIOLENT_SKLL.VIOLENT_II]: 'PowerUp_Plane_Yellow',
};
/** Width of the banking plane, as a share of its normal width. */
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

  /** The plane's position on the field. The fly-in animation doesn't change it. */
  readonly gunPos: Point = { x: 0, y: 0 };
  /** Size of the plane. */
  nGunWidth = 200;
  nGunHeight = 200;
  bInEnterRoomAction = false;
  sprBarrel!: Sprite;
  /** Parent of the burning plane that replaces the normal plane during a rage. */
  gunEffecNode!: SceneNode;
  violentEff: KyNormalAniAppearManager | null = null;
  violentType = 0;
  /** Side to which the plane banks: left or right. "C" (center) means that it flies level. */
  #side: 'L' | 'C' | 'R' = 'C';

  override onAdded() {
    this.sprBarrel = this.node.find('Plane_Player')?.getComponent(Sprite) as Sprite;
    this.gunEffecNode = this.node.find('effectRootNode') as SceneNode;
  }

  override onEnable() {
    world.root.on('box', this.#stayInField, this);
  }

  override onDisable() {
    world.root.off('box', this.#stayInField, this);
  }

  /** Called when the screen's size changes. Moves the plane back onto the screen if necessary. */
  #stayInField() {
    this.HandleMoveChangeGunPos(0, 0);
  }

  InitGunInfo(nSeatID: number) {
    Object.assign(this.gunPos, DuDoreingUIPos.gunPosArr[nSeatID]);
    const { EVENT_UI_ADD_ONE_GUN_TO_SCENE } = DuDoreingEvent;
    sendEvent(EVENT_UI_ADD_ONE_GUN_TO_SCENE, this, nSeatID);
  }

  EnterRoomAnimationBegin() {
    this.bInEnterRoomAction = true;
    this.node.runAction(flyIn);
  }

  EnterRoomAnimationEnd() {
    this.bInEnterRoomAction = false;
  }

  /** Called when the bet has changed. The plane's size can then be different, too. */
  ChangeBetAndSkin() {
    this.ChangeToPositiveSide();
    this.nGunWidth = this.sprBarrel.node.width;
    this.nGunHeight = this.sprBarrel.node.height;
  }

  GunShoot() {
    for (const { node } of this.#planeSprites) node.runAction(recoil);
  }

  // rage

  ShowGunSkillViolentEff(type: number) {
    if (this.violentEff && this.violentType !== type) {
      this.violentEff.node.destroy();
      this.violentEff = null;
    }
    this.violentType = type;
    this.violentEff ??= this.#makePowerUp(type);
    if (!this.violentEff) return;
    this.sprBarrel.node.opacity = 0;
    this.violentEff.ShowEffect(() => this.ReShowNormalGun());
    // the rage effect hides the plane and shows its own copy, which must bank to the same side
    for (const plane of this.#planeSprites) plane.frame = this.sprBarrel.frame;
  }

  #makePowerUp(type: number) {
    const name = powerUps[type];
    const node = name && Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(name)?.build();
    if (!node) {
      KyGameUtils.FishError('Ky', name ? `${name} not loaded in loading or miss!` : `unknown rage ${type}`);
      this.ReShowNormalGun();
      return null;
    }
    this.gunEffecNode.addChild(node);
    return node.getComponent(KyNormalAniAppearManager);
  }

  HideGunSkillViolentEff() {
    this.violentEff?.HideEffect(true);
  }

  ReShowNormalGun() {
    this.sprBarrel.node.opacity = 255;
  }

  /** The plane's sprite and, during a rage, the sprite of the burning plane. */
  get #planeSprites() {
    const inRage = this.violentEff?.node.active && this.violentEff.node.find('plane')?.getComponent(Sprite);
    return inRage ? [this.sprBarrel, inRage] : [this.sprBarrel];
  }

  HandleMoveChangeGunPos(durationX: number, durationY: number) {
    if (this.bInEnterRoomAction) return;
    const { gunPos, nGunWidth, nGunHeight } = this;
    const side = Math.trunc(nGunWidth / 2);
    gunPos.x = Math.min(Math.max(gunPos.x + durationX, field.left + side), field.right - side);
    gunPos.y = Math.min(Math.max(gunPos.y + durationY, nGunHeight + MARGIN), field.top - MARGIN);
    this.node.setPosition(gunPos.x, gunPos.y);
    if (Math.abs(durationX) > MIN_BANKING_MOVE) this.#bank(durationX < 0 ? 'L' : 'R');
  }

  /** Tilts the plane to a side for half a second. */
  #bank(side: 'L' | 'R') {
    this.#show(side);
    this.scheduleOnce(this.ChangeToPositiveSide, BANKED_SECONDS);
  }

  ChangeToPositiveSide() {
    this.unschedule(this.ChangeToPositiveSide);
    this.#show('C');
  }

  /** Lets the plane roll to a side, or back to level flight. */
  #show(side: 'L' | 'C' | 'R') {
    if (side === this.#side) return;
    for (const plane of this.#planeSprites) {
      plane.frame = KyAtlasCached.GetSpriteFrame(`zaderuve_room_self_zaderuve_0_${side}`);
      if (side === 'C') plane.node.scaleX = BANKED_WIDTH;
      if (this.#side === 'C') plane.node.scaleX = 1 / BANKED_WIDTH;
      plane.node.runAction(roll);
    }
    this.#side = side;
  }
}
