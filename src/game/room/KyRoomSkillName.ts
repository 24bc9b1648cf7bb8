import {
  Component,
  call,
  delay,
  fadeIn,
  fadeOut,
  moveBy,
  type Sprite,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { frame } from '../widgets/frames/index.ts';

const SECONDS = 1;
const FADE = 0.12;
const SWEEP = { from: 1470, way: -2820 };

/** Shows the name of a skill on a streak of light that crosses the screen. */
export class KyRoomSkillName extends Component {
  static override readonly className: string = 'KyRoomSkillName';

  // set by the template
  sprSkillNameBg!: Sprite;
  sprSkillName!: Sprite;

  /** `type` is 1 for rage and 2 for the storm. */
  InitSkillNameNode(type: number) {
    this.sprSkillNameBg.frame = frame(`room_skill_text_bg${type}`);
    this.sprSkillName.frame = frame(`room_skill_text${type}`);
    this.node.active = true;
    for (const { node } of [this, this.sprSkillNameBg, this.sprSkillName]) node.stopAllActions();

    const streak = this.sprSkillNameBg.node;
    streak.x = SWEEP.from;
    streak.opacity = 255;
    streak.runAction(together(moveBy(0.8, SWEEP.way, 0), sequence(delay(0.6), fadeOut(0.2))));
    this.sprSkillName.node.runAction(sequence(scaleTo(0.15, 0.7), scaleTo(0.15, 1.4), scaleTo(0.1, 1)));
    const hide = call(() => {
      this.node.active = false;
    });
    this.node.opacity = 0;
    this.node.runAction(sequence(fadeIn(FADE), delay(SECONDS - 2 * FADE), fadeOut(FADE), hide));
  }
}
