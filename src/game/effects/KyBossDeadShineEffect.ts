import { type ClipPlayer, Component, type Point, type SceneNode } from '../../engine/index.ts';
import { playOnce } from './playOnce.ts';

/** Position of the light, near the center of the screen. */
const CENTER = { x: 375, y: 825 };

/** Light that covers the whole field when a boss is destroyed. */
export class KyBossDeadShineEffect extends Component {
  static override readonly className: string = 'KyBossDeadShineEffect';

  // set by the template
  animationNode!: ClipPlayer;
  /** Parts of the light that are placed where the boss was destroyed. */
  dynamicNodeArr: SceneNode[] = [];

  ShowBossShine(endPos: Point, over: () => void) {
    this.node.setPosition(CENTER.x, CENTER.y);
    for (const node of this.dynamicNodeArr) node.setPosition(endPos.x - CENTER.x, endPos.y - CENTER.y);
    playOnce(this.node, this.animationNode, 'FightPlane_Boss_Bomb1', over);
  }
}
