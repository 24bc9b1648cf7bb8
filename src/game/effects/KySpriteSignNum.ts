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

/** Of its letters, which the width of a text leaves out. */
const OUTLINE = 8;

/** At the counter there is less room. */
const rise = sequence(scaleAtOnce(0.8), moveBy(0.8, 0, 30, quinticOut));
/** Where something has fallen it must be seen in a crowd. */
const slamIn = sequence(
  scaleAtOnce(2),
  together(scaleTo(0.3, 1, 1, quinticOut), moveBy(0.5, 0, 20, quinticOut)),
);

/** An amount that was won: it shows up, drifts upwards and is gone. */
export class KySpriteSignNum extends Component {
  static override readonly className: string = 'KySpriteSignNum';

  // bound by the template
  nodeLabel!: Label;

  #end = () => {};

  get halfWidth() {
    const { width, scaleX } = this.nodeLabel.node;
    return (width * scaleX) / 2 + OUTLINE;
  }

  /** Nothing won shows nothing. */
  SetShowNumWithSign(nNum: number) {
    this.nodeLabel.text = nNum > 0 ? `+${nNum}` : '';
  }

  SetShowNumWithSignDelayDisappear(nNum: number, fDelay: number, over: () => void) {
    this.#show(nNum, fDelay, rise, over);
  }

  SetShowNumWithSignScaleDelayDisappear(nNum: number, fDelay: number, over: () => void) {
    this.#show(nNum, fDelay, slamIn, over);
  }

  /** At once: another amount comes to its place. */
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
