/*
 * Plays a looping tap animation: a finger moves in and out while four light nodes fade and grow.
 * The actions are built once at module level, and `NormalAction` starts them on the nodes after
 * stopping whatever ran before. A touch on the first light node is passed to a replaceable
 * callback.
 */
import {
  type Action,
  Component,
  delay,
  type Easing,
  easeIn,
  easeInOut,
  easeOut,
  fadeTo,
  forever,
  moveTo,
  opacityAtOnce,
  positionAtOnce,
  type SceneNode,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';

/**
 * Fades and scales at the same time. `size` falls back to `fade`, so one easing serves both; pass
 * undefined for `fade` to ease the scaling alone.
 */
const grow = (
  seconds: number,
  opacity: number,
  scale: number,
  fade?: Easing,
  size: Easing | undefined = fade,
) => together(fadeTo(seconds, opacity, fade), scaleTo(seconds, scale, scale, size));
/** Creates the action of a ripple, which starts invisible with the size `scale`. Repeats `steps` forever. */
const ripple = (scale: number, ...steps: Action[]) =>
  sequence(scaleAtOnce(scale), opacityAtOnce(0), forever(sequence(...steps)));

/**
 * The keys must equal the field names of the nodes, since `NormalAction` looks the nodes up by
 * them. The steps of each ripple add up to 1.84 seconds, as do those of `pressing` (0.43 + 0.3 +
 * 0.6 + 0.51). Change a duration in one and the others must follow, or finger and ripples drift
 * apart.
 */
const ripples = {
  touchLight2: ripple(1, delay(0.3), fadeTo(0.27, 255), delay(0.33), fadeTo(0.5, 0), delay(0.44)),
  touchLight2_1: ripple(
    0.7,
    delay(0.3),
    grow(0.17, 158, 0.887),
    grow(0.1, 255, 1),
    delay(0.33),
    fadeTo(0.5, 0),
    delay(0.44),
  ),
  touchLight2_2: ripple(
    0.2,
    delay(0.37),
    grow(0.2, 122, 0.425, undefined, easeOut),
    grow(0.93, 0, 0.9, easeOut),
    scaleTo(0.34, 0.2),
  ),
  touchLight2_3: ripple(
    0.3,
    delay(0.37),
    grow(0.2, 122, 0.343, undefined, easeInOut),
    grow(0.53, 0, 0.55, easeIn, easeInOut),
    scaleTo(0.74, 0.3),
  ),
};
const [AWAY, PRESSED] = [
  { x: 130, y: -125 },
  { x: 90, y: -90 },
];
/**
 * The jump to `AWAY` stays outside the loop because each round already ends there.
 */
const pressing = sequence(
  positionAtOnce(AWAY.x, AWAY.y),
  forever(sequence(moveTo(0.43, PRESSED.x, PRESSED.y), delay(0.3), moveTo(0.6, AWAY.x, AWAY.y), delay(0.51))),
);

/** Shows a finger that taps again and again, with ripples where it touches. Not used in the game yet. */
export class KyUIFingerNode extends Component {
  static override readonly className: string = 'KyUIFingerNode';

  guidePlaceNode!: SceneNode;
  circleNode!: SceneNode;
  touchLight2!: SceneNode;
  touchLight2_1!: SceneNode;
  touchLight2_2!: SceneNode;
  touchLight2_3!: SceneNode;
  sprFinger!: SceneNode;
  nodeBlockInput!: SceneNode;
  touchCallFunc: (() => void) | null = null;

  override onLoad() {
    this.nodeBlockInput.active = false;
    this.nodeBlockInput.opacity = 100;
  }

  CreateWithArg() {
    // Reads the callback at the time of the touch, so it can be set, replaced or cleared
    // afterwards.
    this.touchLight2.on('touchend', () => this.touchCallFunc?.());
  }

  SetTouchCallFunc(action: (() => void) | null) {
    this.touchCallFunc = action;
  }

  get #moving() {
    const { touchLight2, touchLight2_1, touchLight2_2, touchLight2_3, sprFinger } = this;
    return [touchLight2, touchLight2_1, touchLight2_2, touchLight2_3, sprFinger];
  }

  NormalAction() {
    // Without this, a second call would run new loops on top of the old ones.
    this.StopNormalAction();
    this.guidePlaceNode.opacity = 255;
    for (const [name, action] of Object.entries(ripples))
      this[name as keyof typeof ripples].runAction(action);
    this.sprFinger.runAction(pressing);
  }

  /**
   * Opacity and scale stay as they were when the loops stopped; the next ripple sets both before
   * it repeats.
   */
  StopNormalAction() {
    for (const node of this.#moving) node.stopAllActions();
    this.sprFinger.angle = 0;
  }

  /**
   * Stops the finger alone, so ripples that are running go on.
   */
  HideFinger() {
    this.sprFinger.stopAllActions();
    this.sprFinger.active = false;
  }
}
