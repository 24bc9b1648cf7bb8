import type { Label } from '../../engine/index.ts';
import { RollingLabel } from './RollingLabel.ts';

/** Lets a label count up to a higher number. Counts down to a lower one only if requested. Not used in the game yet. */
export class LabelChangeWithAction extends RollingLabel {
  static override readonly className: string = 'LabelChangeWithAction';

  /** Set by the template. */
  label!: Label;

  Init(_strContent?: string, changeTimes = 11, onceTime = 0.1, hasReduceAnimation = false) {
    this.changeTimes = changeTimes;
    this.onceTime = onceTime;
    this.hasReduceAnimation = hasReduceAnimation;
  }

  protected get shownText() {
    return this.label.text;
  }

  protected show(text: string) {
    this.label.text = text;
  }
}
