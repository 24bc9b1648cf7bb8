import { type Point, SceneNode, Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { field } from '../core/field.ts';
import { VIOLENT_SKLL } from '../data/TDicSkillVo.ts';
import { KyShotDefine } from './KyShotDefine.ts';

const DOWN = 180;
/** Distance from a bullet's position to its tip. */
const TIP = 9;
const RAGE_SCALE = 0.7;

/** A bullet. It flies up and down between the upper and the lower edge of the field until it hits a target. */
export class KyNormalShot extends SceneNode {
  static override readonly className: string = 'KyNormalShot';

  nShotID = 0;
  /** Skins of the bullet and of the plane. Together, they determine the bullet's picture. */
  nShotSkinType = 0;
  nGunSkinType = 0;
  readonly sprShot1: Sprite;

  constructor() {
    super('shot');
    this.hidesByOpacity = true;
    const picture = this.addChild(new SceneNode('sprite_shot'));
    picture.setAnchor(0.5, 1);
    picture.y = TIP;
    this.sprShot1 = picture.addComponent(new Sprite(null, { blend: 'add' }));
  }

  InitShotInfo(nShotID: number, { x, y }: Point, nShotSkinType: number, nGunSkinType: number) {
    this.nShotID = nShotID;
    this.setPosition(x, y);
    this.angle = 0;
    this.active = true;
    if (nShotSkinType === this.nShotSkinType && nGunSkinType === this.nGunSkinType) return;
    this.nShotSkinType = nShotSkinType;
    this.nGunSkinType = nGunSkinType;
    this.#showSkin();
  }

  #showSkin() {
    const isRage = this.nGunSkinType in VIOLENT_SKLL;
    const skin = isRage ? 1 : this.nShotSkinType;
    this.sprShot1.frame = KyAtlasCached.GetSpriteFrame(`zaderuve_shot_${this.nGunSkinType}_${skin}`);
    this.sprShot1.node.scale = isRage ? RAGE_SCALE : 1;
  }

  /** Moves the bullet up or down. When it has passed the upper or lower edge of the field, it turns around. */
  FishUpdate(fDelta: number) {
    const way = KyShotDefine.nShotSpeed * fDelta;
    if (this.angle === DOWN) {
      this.y -= way;
      if (this.y < field.bottom) this.angle = 0;
    } else {
      this.y += way;
      if (this.y > field.top) this.angle = DOWN;
    }
  }
}
