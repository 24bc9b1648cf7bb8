import {
  Component,
  contains,
  type RunningAction,
  scaleTo,
  sequence,
  type Touch,
} from '../../engine/index.ts';

/** Seconds between the first and the second call of `longTouchEvents`. */
const HOLD_SECONDS = 0.5;
const pulse = sequence(scaleTo(0.03, 0.95), scaleTo(0.03, 1));

/** Calls `longTouchEvents` when its node is touched, and repeatedly while it is held. Not used in the game yet. */
export class LongTouchComponent extends Component {
  static override readonly className: string = 'LongTouchComponent';

  /** Seconds between further calls of `longTouchEvents`, if the touch is held for longer than `HOLD_SECONDS`. */
  touchInterval = 0.1;
  /** If true, all touches are ignored, despite the name. */
  enableMultiTouching = false;
  readonly longTouchEvents: ((count: number) => void)[] = [];

  _isTouching = false;
  _touchCounter = 0;

  #pulse: RunningAction | null = null;

  override onEnable() {
    this.node.on('touchstart', this.#start, this);
    this.node.on('touchend', this.#end, this);
    this.node.on('touchcancel', this.#end, this);
  }

  override onDisable() {
    this.node.off('touchstart', this.#start, this);
    this.node.off('touchend', this.#end, this);
    this.node.off('touchcancel', this.#end, this);
    this.#end();
  }

  #start(touch: Touch) {
    if (this.enableMultiTouching || this._isTouching || !contains(this.node.worldBox, touch)) return;
    this._isTouching = true;
    this.publishOneTouch();
    this.schedule(this._touchCounterCallback, this.touchInterval, undefined, HOLD_SECONDS);
  }

  #end() {
    this._isTouching = false;
    this._touchCounter = 0;
    this.unschedule(this._touchCounterCallback);
  }

  _touchCounterCallback = () => this.publishOneTouch();

  publishOneTouch() {
    if (!this._isTouching) return;
    if (this.#pulse) this.node.stopAction(this.#pulse);
    this.#pulse = this.node.runAction(pulse);
    const count = ++this._touchCounter;
    for (const handler of this.longTouchEvents) handler(count);
  }
}
