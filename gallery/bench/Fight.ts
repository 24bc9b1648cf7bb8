import amountTemplate from '../../resources/prefab/FishingEffect/fishing_signNum_node.ts';
import { Component, type Point, SceneNode } from '../../src/engine/index.ts';
import { KyAppDefine } from '../../src/framework/KyAppDefine.ts';
import { KyNormalNet } from '../../src/game/cannon/KyNormalNet.ts';
import { KyNormalShot } from '../../src/game/cannon/KyNormalShot.ts';
import { DuDoreDeadFishBoom } from '../../src/game/effects/DuDoreDeadFishBoom.ts';
import { DuDoreingRoomAniResource } from '../../src/game/effects/DuDoreingRoomAniResource.ts';
import { KySpriteSignNum } from '../../src/game/effects/KySpriteSignNum.ts';

/** There are `count` effects of each kind. Each appears every `period` seconds and stays for `life` seconds. */
export const KINDS = {
  flashes: { count: 8, period: 0.8, life: 0.27 },
  bursts: { count: 3, period: 1.25, life: 0.9 },
  amounts: { count: 10, period: 2, life: 0.8 },
};
export const BULLETS = 20;

const anywhere = (): Point => ({ x: 750 * Math.random(), y: 1334 * Math.random() });

/** The effects of a busy room, created and moved by the game's own code. */
export class Fight extends Component {
  static override readonly className = 'Fight';

  readonly #shots: KyNormalShot[] = [];

  constructor(
    readonly shotLayer: SceneNode,
    readonly dropLayer: SceneNode,
  ) {
    super();
  }

  override onLoad() {
    KyAppDefine.fixResolutionSize = { width: 750, height: 1334 };
    DuDoreingRoomAniResource.LoadAnimation();
    DuDoreingRoomAniResource.InitWorldAnim();
    for (let i = 0; i < BULLETS; i++) {
      const shot = this.shotLayer.addChild(new KyNormalShot());
      shot.InitShotInfo(i, anywhere(), 1, 1);
      this.#shots.push(shot);
    }
    this.#repeat(KINDS.flashes, () => {
      const flash = this.shotLayer.addChild(new KyNormalNet(() => {}));
      return () => flash.InitFishingNetInfo(anywhere(), 1);
    });
    this.#repeat(KINDS.bursts, () => {
      const burst = this.dropLayer.addChild(new SceneNode('burst')).addComponent(DuDoreDeadFishBoom);
      return () => burst.RunCoinBombAnimation(anywhere(), () => {});
    });
    this.#repeat(KINDS.amounts, () => {
      const node = this.dropLayer.addChild(amountTemplate.build());
      const amount = node.getComponent(KySpriteSignNum) as KySpriteSignNum;
      return () => {
        const { x, y } = anywhere();
        node.setPosition(x, y);
        amount.SetShowNumWithSignDelayDisappear(Math.floor(1000 * Math.random()), 0, () => {});
      };
    });
  }

  /** Creates `count` effects, and starts each of them once per period, at different times. */
  #repeat({ count, period }: { count: number; period: number }, make: () => () => void) {
    for (let i = 0; i < count; i++) {
      const run = make();
      this.schedule(() => run(), period, Number.POSITIVE_INFINITY, (period * i) / count);
    }
  }

  override update(dt: number) {
    for (const shot of this.#shots) shot.FishUpdate(dt);
  }
}
