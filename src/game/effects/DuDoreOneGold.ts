import {
  bezierTo,
  ClipPlayer,
  call,
  cubicOut,
  delay,
  fadeIn,
  host,
  moveBy,
  type Point,
  SceneNode,
  Sprite,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

const RISE = 120;
const appear = together(fadeIn(0.2), moveBy(0.2, 0, RISE));
const bounce = sequence(...[0 - RISE, 60, -60, 20, -20].map((height) => moveBy(0.23, 0, height)));
const FLIGHT_SECONDS = 0.6;
/** Time that a coin stays on the counter before it disappears. */
const REST_SECONDS = 0.7;

/**
 * Returns an action that moves a coin along a curve. `destination` is relative to the place where the coin appeared.
 */
function flightTo(destination: Point) {
  const { x, y } = destination;
  let [first, second] = [
    { x: 50, y: 100 },
    { x: x - 50, y: y + 100 },
  ];
  if (x > 0 && y > 0)
    [first, second] = [
      { x: 50, y: -100 },
      { x: x - 50, y: y - 100 },
    ];
  else if (x < 0 && y > 0)
    [first, second] = [
      { x: -100, y: -50 },
      { x: x + 50, y: y - 100 },
    ];
  else if (x < 0 && y < 0)
    [first, second] = [
      { x: -50, y: 100 },
      { x: x + 50, y: y + 100 },
    ];
  return bezierTo(FLIGHT_SECONDS, first, second, destination, cubicOut);
}

/** A coin or diamond that flies to a counter. */
export class DuDoreOneGold extends SceneNode {
  static override readonly className: string = 'DuDoreOneGold';

  /** Shows the coin. Only this child flies to the counter; its parent stays where the coin appeared. */
  readonly #sprite = this.addChild(new SceneNode('sprite'));
  readonly #clips = new ClipPlayer();

  constructor() {
    super('gold');
    this.hidesByOpacity = true;
    this.#sprite.addComponent(new Sprite(KyAtlasCached.GetSpriteFrame('fishing_drop_icon_1_0')));
    this.#sprite.addComponent(this.#clips);
    this.ResetGoldInfo();
  }

  /** `flyTo` is relative to the coin's parent. */
  RunLineGlodEffAction(nItemType: number, fWait: number, flyTo: Point, landed = () => {}, over = () => {}) {
    this.active = true;
    const clip = KyAnimationUtils.mapAniClip.get(
      nItemType === ITEM_ID.DIAMOND ? 'gold_diamond1' : 'gold_icon1',
    );
    if (clip) {
      this.#clips.add(clip);
      // a random start, so that the coins don't all turn alike
      this.#clips.play(clip.name, { mode: 'loop', speed: 2 })?.step(host.random());
    }
    this.#sprite.runAction(
      sequence(
        delay(fWait),
        appear,
        bounce,
        flightTo({ x: flyTo.x - this.x, y: flyTo.y - this.y }),
        call(landed),
        delay(REST_SECONDS),
        call(() => {
          this.ResetGoldInfo();
          over();
        }),
      ),
    );
  }

  ResetGoldInfo() {
    this.active = false;
    this.#sprite.stopAllActions();
    this.#clips.stop();
    this.#sprite.setPosition(0, 0);
    this.#sprite.opacity = 0;
  }
}
