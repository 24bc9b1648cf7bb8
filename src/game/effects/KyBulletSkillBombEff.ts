/*
 * Moves its node to the point where a missile explodes, then has `playOnce` run the explosion
 * clip, handing it the caller's `over`.
 */
import { type ClipPlayer, Component, type Point } from '../../engine/index.ts';
import { playOnce } from './playOnce.ts';

/** The explosion of a missile. */
export class KyBulletSkillBombEff extends Component {
  static override readonly className: string = 'KyBulletSkillBombEff';

  // set by the template
  animationNode!: ClipPlayer;

  ShowBulletBomb({ x, y }: Point, over: () => void) {
    this.node.setPosition(x, y);
    playOnce(this.node, this.animationNode, 'FightPlane_Missile_Bomb', over);
  }
}
