import { type ClipPlayer, Component, type Point } from '../../engine/index.ts';
import { playOnce } from './playOnce.ts';

/** The explosion of a target that isn't a boss. */
export class KyNewBombEff extends Component {
  static override readonly className: string = 'KyNewBombEff';

  /** Set by the template. */
  nodeAnimation!: ClipPlayer;

  ShowEff(pos: Point, over: () => void) {
    this.node.setPosition(pos.x, pos.y);
    playOnce(this.node, this.nodeAnimation, 'BossExplosion1', over);
  }
}
