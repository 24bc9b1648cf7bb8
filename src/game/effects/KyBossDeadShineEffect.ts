import { type ClipPlayer, Component, type Point, type SceneNode } from '../../engine/index.ts';
import { playOnce } from './playOnce.ts';

/** Roughly the center of every screen. */
const CENTER = { x: 375, y: 825 };

/** Light that covers the whole field when a boss is destroyed. */
export class KyBossDeadShineEffect extends Component {
  static override readonly className: string = 'KyBossDeadShineEffect';

  // bound by the template
  animationNode!: ClipPlayer;
  /** Nodes that start at the boss's last position. */
  dynamicNodeArr: SceneNode[] = [];

  ShowBossShine(endPos: Point, over: () => void) {
    this.node.setPosition(CENTER.x, CENTER.y);
    for (const node of this.dynamicNodeArr) node.setPosition(endPos.x - CENTER.x, endPos.y - CENTER.y);
    playOnce(this.node, this.animationNode, 'FightPlane_Boss_Bomb1', over);
  }
}
