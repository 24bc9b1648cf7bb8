import { type ClipPlayer, Component, type Point, type Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { fishInfoOf } from '../targets/DuDoreingFishDataModule.ts';
import { playOnce } from './playOnce.ts';

/** Rotation of the boss's picture in degrees, so that the nose points down. */
const BOSS_ANGLE = 180;

/** The explosion of a boss. It contains the boss's picture. */
export class KyBossBombEffect extends Component {
  static override readonly className: string = 'KyBossBombEffect';

  // set by the template
  fishSpr!: Sprite;
  animationNode!: ClipPlayer;

  ShowFishBomb(nFishType: number, endPos: Point, over: () => void) {
    const info = fishInfoOf(nFishType);
    if (!info) {
      KyGameUtils.FishError('Ky', `fishInfo.strFishFrameName不存在, nFishType=${nFishType}`);
      this.node.active = false;
      over();
      return;
    }
    this.node.setPosition(endPos.x, endPos.y);
    this.fishSpr.frame = KyAtlasCached.GetSpriteFrame(`${info.strFishFrameName}0`);
    this.fishSpr.node.angle = BOSS_ANGLE;
    playOnce(this.node, this.animationNode, 'FightPlane_Boss_Bomb_Plane', over);
  }
}
