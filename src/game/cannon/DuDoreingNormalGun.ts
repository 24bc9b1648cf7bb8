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

/** Between the plane and the upper edge, and below the lowest place beside its height. */
const MARGIN = 20;
/** Sideways moves by more than that let it bank. */
const MIN_BANKING_MOVE = 3;
const BANKED_SECONDS = 0.5;
/** What stands in the plane's place during a rage. */
const powerUps: Record<number, string> = {
  [VIOLENT_SKLL.VIOLENT_I]: 'PowerUp_Plane_Blue',
  [VIOLENT_SKLL.VIOLENT_II]: 'PowerUp_Plane_Yellow',
};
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
  /** Holds the power-up. */
  gunEffecNode!: SceneNode;
  violentEff: KyNormalAniAppearManager | null = null;
  violentType = 0;
  /** Left, centre or right: how it banks. */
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

  /** The screen has become narrower or lower. */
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

  /** The bet is new, and perhaps the plane's size. */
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
    // it may have banked meanwhile
    for (const plane of this.#planeSprites) plane.frame = this.sprBarrel.frame;
  }

  #makePowerUp(type: number) {
    const name = powerUps[type];
    const node = name && Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(name)?.build();
    if (!node) {
      KyGameUtils.FishError('Ky', name ? `${name} not loaded in loading or miss!` : `no power-up ${type}`);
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

  /** Of the plane, and of the one that stands in its place: between rages its moves would wait, and then run all at once. */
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
    for (const plane of this.#planeSprites) {
      plane.frame = KyAtlasCached.GetSpriteFrame(`zaderuve_room_self_zaderuve_0_${side}`);
      if (side === 'C') plane.node.scaleX = BANKED_WIDTH;
      if (this.#side === 'C') plane.node.scaleX = 1 / BANKED_WIDTH;
      plane.node.runAction(roll);
    }
    this.#side = side;
  }
}
