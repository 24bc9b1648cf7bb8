/*
 * Plays a warning sound at once, then runs one sequence on its own node, which waits, jumps to the
 * start, moves to the end, hides and reports back. `bulletNode` stays hidden during the wait.
 */
import {
  Component,
  call,
  delay,
  moveTo,
  type Point,
  positionAtOnce,
  type SceneNode,
  sequence,
} from '../../engine/index.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { playSound } from '../core/shortcuts.ts';

/** A missile that rises from below the screen. */
export class KyZaderuveBulletSkillEff extends Component {
  static override readonly className: string = 'KyZaderuveBulletSkillEff';

  // set by the template
  bulletNode!: SceneNode;

  /** Calls `over` when the missile has arrived. */
  ShowEffectFly(delayTime: number, start: Point, end: Point, seconds: number, over: () => void) {
    playSound(DuDoreingResPath.Sound_Boss_Warn);
    const { node, bulletNode } = this;
    // An effect that is used again must not finish an earlier flight and call its old `over`.
    node.stopAllActions();
    node.active = true;
    bulletNode.active = false;
    const launch = call(() => {
      bulletNode.active = true;
    });
    const arrive = call(() => {
      node.active = false;
      over();
    });
    const flight = moveTo(seconds, end.x, end.y);
    node.runAction(sequence(delay(delayTime), positionAtOnce(start.x, start.y), launch, flight, arrive));
  }
}
