/*
 * Plays a burst of coins at one position and reports when it is over. The coins are created once
 * and driven by a shared clock, so the same component can be run again after it has finished, as a
 * pool does.
 */
import { Component, type Point, SceneNode } from '../../engine/index.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { playSound } from '../core/shortcuts.ts';
import { burstCoins } from './burstCoins.ts';
import { FishDeadBoomNodeLogic } from './FishDeadBoomNodeLogic.ts';

/** A burst of coins where a large target was destroyed. These coins don't fly to a counter. */
export class DuDoreDeadFishBoom extends Component {
  static override readonly className: string = 'DuDoreDeadFishBoom';

  readonly bombGoldCoinArr = burstCoins.map((coin) => new FishDeadBoomNodeLogic(coin));
  /**
   * The slowest coin decides when the burst ends. This field must stay below the array that it
   * reads.
   */
  readonly #duration = Math.max(...this.bombGoldCoinArr.map(({ duration }) => duration));
  #passed = 0;
  #over = () => {};

  override onAdded() {
    this.node.hidesByOpacity = true;
    this.node.scale = 1.3;
    for (const coin of this.bombGoldCoinArr) this.node.addChild(new SceneNode('coin')).addComponent(coin);
  }

  RunCoinBombAnimation(pos: Point, over: () => void) {
    playSound(DuDoreingResPath.Sound_Fish_Bomb);
    this.node.setPosition(pos.x, pos.y);
    this.node.active = true;
    this.#passed = 0;
    this.#over = over;
    // Puts the coins in their starting state at once, instead of leaving them as the last run
    // ended until the next frame.
    this.update(0);
  }

  override update(dt: number) {
    this.#passed += dt;
    const clip = KyAnimationUtils.mapAniClip.get('gold_icon1') ?? {};
    for (const coin of this.bombGoldCoinArr) coin.ShowAt(this.#passed, clip);
    if (this.#passed < this.#duration) return;
    // Hidden before the callback, because `over` may hand the burst back for reuse, and a new run
    // must not be hidden afterwards.
    this.node.active = false;
    this.#over();
  }
}
