import type { Point } from '../../engine/index.ts';
import { KyLinkedList } from '../../framework/KyLinkedList.ts';
import { DuDoreingFishType } from '../core/DuDoreingFishType.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { FishTypeFunction } from '../core/FishTypeFunction.ts';
import type { DuDore } from './DuDore.ts';
import { type TargetNumbers, targetIdOf } from './targetId.ts';

const { IsSpecailCardFish, IsCashCowTreeFish, IsNormalBossFish } = FishTypeFunction;

const BOX = 1;
const GOLD_TYPES = [38, 49, 71, 72];
const RED_PACKETS: number[] = [DuDoreingFishType.nFishType27, DuDoreingFishType.nFishType28];

function specialPriorityOf({ nFishType }: DuDore) {
  if (IsSpecailCardFish(nFishType)) return 250;
  if (IsCashCowTreeFish(nFishType)) return 80;
  return IsNormalBossFish(nFishType) ? 1000 : 0;
}

/**
 * All flying targets, from the oldest to the newest. Many of the functions that search for a target aren't called yet.
 */
export class LivingFish extends DuDoreingModule {
  static override readonly className: string = 'LivingFish';

  readonly lisLivingFish = new KyLinkedList<DuDore>();
  curLockingFish: DuDore | null = null;

  GetLivingFish() {
    return this.lisLivingFish;
  }

  #first(test: (fish: DuDore) => boolean): DuDore | null {
    for (let node = this.lisLivingFish.first; node; node = node.next) {
      if (test(node.element)) return node.element;
    }
    return null;
  }

  #shootable(test: (fish: DuDore) => boolean = () => true, most = Number.POSITIVE_INFINITY): DuDore[] {
    const found: DuDore[] = [];
    for (let node = this.lisLivingFish.first; node && found.length < most; node = node.next) {
      if (node.element.IsFishCanBeShot() && test(node.element)) found.push(node.element);
    }
    return found;
  }

  GetLivingFishsID() {
    return this.#shootable().map((fish) => fish.strFishID);
  }

  /** Returns the target with these numbers, even if bullets can't hit it now. */
  GetFishByMainIDAndSubID(numbers: TargetNumbers) {
    const id = targetIdOf(numbers);
    return this.#first((fish) => fish.strFishID === id);
  }

  /** Returns the `nCount` oldest targets that give at least `nGold` times the bet. */
  GetFishAscByGold(nCount: number, nGold: number) {
    return this.#shootable((fish) => fish.nFishGoldValue >= nGold, nCount);
  }

  GetFishArrByGoldFishType() {
    return this.#shootable((fish) => GOLD_TYPES.includes(fish.nFishType));
  }

  GetOneFishByFishType(nFishType: number) {
    return this.#first((fish) => fish.IsFishCanBeShot() && fish.nFishType === nFishType);
  }

  /**
   * Returns a target within `nRadius` of a point: the first special card or red packet, or else the target that gives
   * the most gold.
   */
  GetOneHitFish(point: Point, nRadius: number) {
    let best: DuDore | null = null;
    for (const fish of this.#shootable()) {
      const reach = fish.GetCollisionType() === BOX ? fish.GetCollisionHeight() : fish.GetFishRadius();
      const { x, y } = fish.GetFishScreenPos();
      if (Math.hypot(x - point.x, y - point.y) > reach + nRadius) continue;
      if (IsSpecailCardFish(fish.nFishType) || RED_PACKETS.includes(fish.nFishType)) return fish;
      if (fish.nFishGoldValue > (best?.nFishGoldValue ?? -1)) best = fish;
    }
    return best;
  }

  /** Returns the most valuable target. */
  GetMaxScoreFish() {
    let best: DuDore | null = null;
    let worth = 0;
    for (const fish of this.#shootable()) {
      const special = specialPriorityOf(fish);
      if (fish.nFishGoldValue >= worth) worth = fish.nFishGoldValue;
      else if (special > worth) worth = special;
      else continue;
      best = fish;
    }
    return best;
  }

  /** Sets the target that all bullets fly to. So far, only null is passed. */
  SetCurrentLockFish(fish: DuDore | null) {
    this.curLockingFish = fish;
  }

  GetCurrentLockFish() {
    return this.curLockingFish;
  }
}
