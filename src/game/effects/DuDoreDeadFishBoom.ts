import { Component, type Point, SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { burstCoins } from './burstCoins.ts';
import { FishDeadBoomNodeLogic } from './FishDeadBoomNodeLogic.ts';

/** A target bursts into coins. They are only to look at: what it pays flies by itself. */
export class DuDoreDeadFishBoom extends Component {
  static override readonly className: string = 'DuDoreDeadFishBoom';

  readonly bombGoldCoinArr: FishDeadBoomNodeLogic[] = [];
  actionOverCount = 0;
  #over = () => {};

  override onAdded() {
    this.node.scale = 1.3;
    for (const coin of burstCoins) {
      const logic = this.node.addChild(new SceneNode('coin')).addComponent(FishDeadBoomNodeLogic);
      logic.initEffData(coin, () => this.OnGoldActionOver());
      this.bombGoldCoinArr.push(logic);
    }
  }

  RunCoinBombAnimation(pos: Point, over: () => void) {
    Ky.KyGameWorld.GetAudioComponent().PlayEffect(DuDoreingResPath.Sound_Fish_Bomb);
    this.node.setPosition(pos.x, pos.y);
    this.actionOverCount = 0;
    this.#over = over;
    for (const coin of this.bombGoldCoinArr) coin.Run();
  }

  OnGoldActionOver() {
    this.actionOverCount++;
    if (this.actionOverCount === this.bombGoldCoinArr.length) this.#over();
  }
}
