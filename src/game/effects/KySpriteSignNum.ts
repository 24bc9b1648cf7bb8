import {
  type Action,
  Component,
  call,
  delay,
  type Label,
  moveBy,
  opacityAtOnce,
  quinticOut,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';

/** Width of the letters' outline, which the width of the label doesn't include. */
const OUTLINE = 8;

/** Movement of the number beside the gold counter. The number is shrunk to fit there. */
const rise = sequence(scaleAtOnce(0.8), moveBy(0.8, 0, 30, quinticOut));
/** Movement of the amount that appears where a target was destroyed. It must stand out among the other effects. */
const slamIn = sequence(
  scaleAtOnce(2),
  together(scaleTo(0.3, 1, 1, quinticOut), moveBy(0.5, 0, 20, quinticOut)),
);

/** Shows an amount that was won, moves it up and hides it. */
export class KySpriteSignNum extends Component {
  static override readonly className: string = 'KySpriteSignNum';

  // set by the template
  nodeLabel!: Label;

  #end = () => {};

  get halfWidth() {
    const { width, scaleX } = this.nodeLabel.node;
    return (width * scaleX) / 2 + OUTLINE;
  }

  SetShowNumWithSign(nNum: number) {
    this.nodeLabel.text = nNum > 0 ? `+${nNum}` : '';
  }

  SetShowNumWithSignDelayDisappear(nNum: number, fDelay: number, over: () => void) {
    this.#show(nNum, fDelay, rise, over);
  }

  SetShowNumWithSignScaleDelayDisappear(nNum: number, fDelay: number, over: () => void) {
    this.#show(nNum, fDelay, slamIn, over);
  }

  /** Hides the amount at once, to make room for the next one. */
  Vanish() {
    this.node.stopAllActions();
    this.#end();
  }

  #show(nNum: number, fDelay: number, move: Action, over: () => void) {
    const { node } = this;
    this.#end = () => {
      node.active = false;
      over();
    };
    this.SetShowNumWithSign(nNum);
    node.active = true;
    node.opacity = 0;
    node.runAction(sequence(delay(fDelay), opacityAtOnce(255), move, call(this.#end)));
  }
}
