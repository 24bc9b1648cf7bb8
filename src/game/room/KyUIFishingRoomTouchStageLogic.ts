import { isAccidentalTap, type Point, type Touch } from '../../engine/index.ts';
import { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';

const { TOUCH_BEGAN, TOUCH_MOVED, TOUCH_ENDED } = TouchPhase;

/** Seconds after which a touch is no longer a tap. */
const HOLD = 0.25;

/** Reports touches on the field of play: one finger at a time, and none while the player's plane flies in. */
export class KyUIFishingRoomTouchStageLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomTouchStageLogic';

  /** The last position that was reported. */
  touchPosition: Point | null = null;
  /** Shortest movement that is reported, in design units. */
  fSensitive = 3;
  bInTouching = false;
  /** Id of the current or last touch. */
  currentTouchId: number | null = null;
  bInEnterGameAction = false;
  /** True if the screen has changed its size during a touch. */
  #isDisplaced = false;

  override onLoad() {
    this.node.on('box', () => {
      this.#isDisplaced = this.bInTouching;
    });
    this.node.on('touchstart', this.OnTouchBegan, this);
    this.node.on('touchmove', this.OnTouchMoved, this);
    this.node.on('touchend', this.OnTouchEnded, this);
    this.node.on('touchcancel', this.OnTouchCanceled, this);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, this.EnterRoomAnimationBegin);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, this.EnterRoomAnimationEnd);
  }

  EnterRoomAnimationBegin() {
    this.bInEnterGameAction = true;
  }

  EnterRoomAnimationEnd() {
    this.bInEnterGameAction = false;
  }

  /**
   * Called when a finger touches the screen. Ignores accidental taps, unless the finger stays down for `HOLD` seconds.
   */
  OnTouchBegan(touch: Touch, isSecond = isAccidentalTap(touch)) {
    if (touch.over || this.bInEnterGameAction || this.bInTouching) return;
    this.currentTouchId = isSecond ? null : touch.id;
    if (isSecond) {
      this.scheduleOnce(() => this.OnTouchBegan(touch, false), HOLD);
      return;
    }
    this.bInTouching = true;
    this.#report(TOUCH_BEGAN, touch);
  }

  OnTouchMoved(touch: Touch) {
    if (this.bInEnterGameAction || !this.touchPosition || touch.id !== this.currentTouchId) return;
    const { x, y } = this.touchPosition;
    const moved = Math.max(Math.abs(touch.x - x), Math.abs(touch.y - y));
    if (moved >= this.fSensitive) this.#report(TOUCH_MOVED, touch);
  }

  OnTouchEnded(touch: Touch) {
    if (!this.bInEnterGameAction || this.bInTouching) this.OnTouchCanceled(touch);
  }

  OnTouchCanceled(touch: Touch) {
    if (touch.id !== this.currentTouchId) return;
    this.bInTouching = false;
    this.#report(TOUCH_ENDED, touch);
  }

  #report(phase: TouchPhase, touch: Touch) {
    if (this.#isDisplaced) {
      this.#isDisplaced = false;
      // The screen's size has changed during the touch. Reports a new touch first, so that the plane doesn't jump.
      if (phase !== TOUCH_BEGAN) this.#report(TOUCH_BEGAN, touch);
    }
    const { x, y } = touch;
    if (phase !== TOUCH_ENDED) this.touchPosition = { x, y };
    const { EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT } = DuDoreingEvent;
    sendEvent(EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, phase, { x, y });
  }
}
