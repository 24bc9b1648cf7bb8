/*
 * Supplies targets and formations from pools and constructs new ones when a pool is empty. A
 * target's type leads to its class number, which selects both the constructor and the pool.
 * Callers must initialise what they get, since a reused target still holds the data of its last
 * flight.
 */
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyLinkedList } from '../../framework/KyLinkedList.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDore } from './DuDore.ts';
import { DuDoreGroup } from './DuDoreGroup.ts';
import { DuDoreingFishClass } from './DuDoreingFishClass.ts';
import { fishInfoOf } from './DuDoreingFishDataModule.ts';
import { KyChopperFish } from './KyChopperFish.ts';
import { KyLotteryFish } from './KyLotteryFish.ts';
import { KyStandFish } from './KyStandFish.ts';

const { FISH_NORMAL, FISH_STAND, FISH_LOTTERY, FISH_CHOPPER } = DuDoreingFishClass;

const classes: Record<number, new () => DuDore> = {
  [FISH_NORMAL]: DuDore,
  [FISH_STAND]: KyStandFish,
  [FISH_LOTTERY]: KyLotteryFish,
  [FISH_CHOPPER]: KyChopperFish,
};

/** Creates targets and formations, and reuses removed ones. */
export class DuDoreFactory {
  /**
   * Keyed by class number, not by type, so types that share a class also share a pool.
   */
  readonly mapFreeFish = new Map<number, KyLinkedList<DuDore>>();
  readonly freeFishGroup = new KyLinkedList<DuDoreGroup>();

  /** Returns null if targets of this type can't be created. */
  GetFreeFish(nFishType: number): DuDore | null {
    const nClass = this.GetFishTypeKey(nFishType);
    if (nClass === undefined) return null;
    // A pool exists only once a target of its class has been recycled, hence the `?.`.
    const fish = this.mapFreeFish.get(nClass)?.pop() ?? this.CreateNewFish(nFishType, nClass);
    // `RemoveFish` switched a reused target off.
    if (fish) fish.active = true;
    return fish;
  }

  CreateNewFish(nFishType: number, nFishClassType: number): DuDore | null {
    // app store reviewers must not see prizes
    if (nFishClassType === FISH_LOTTERY && KyAppDefine.gameVerifyRelease) return null;
    const Class = classes[nFishClassType];
    if (!Class) {
      KyGameUtils.FishError('Ky', `[DuDoreFactory][CreateNewFish] ${nFishClassType}, ${nFishType}`);
      return null;
    }
    const fish = new Class();
    // `RecyleFish` finds the right pool by this number.
    fish.nFishClassType = nFishClassType;
    return fish;
  }

  RecyleFish(fish: DuDore) {
    const pool = this.mapFreeFish.get(fish.nFishClassType) ?? new KyLinkedList<DuDore>();
    this.mapFreeFish.set(fish.nFishClassType, pool);
    // A target stored twice would be handed out twice and fly as two targets at once.
    if (pool.search(fish)) {
      KyGameUtils.FishError('Ky', `[DuDoreFactory][RecyleFish] ${fish.strFishID} is free already`);
    } else pool.append(fish);
  }

  GetFishTypeKey(nFishType: number) {
    return fishInfoOf(nFishType)?.nFishFactoryClass;
  }

  GetFreeFishGroup() {
    return this.freeFishGroup.pop() ?? new DuDoreGroup();
  }

  RecoveryFishGroup(group: DuDoreGroup) {
    // Clears the live flags and the script before the group waits for reuse.
    group.ResetFishGroupInfo();
    this.freeFishGroup.append(group);
  }

  /** Forgets all unused targets. Their nodes are destroyed with the room. */
  ReleaseFishFactory() {
    // Must follow the clearing of living targets and groups, which puts them back into these
    // pools.
    this.mapFreeFish.clear();
    this.freeFishGroup.clear();
  }

  GetFreeFishNum() {
    return [...this.mapFreeFish.values()].reduce((sum, pool) => sum + pool.size(), 0);
  }

  GetFreeFishGroupNum() {
    return this.freeFishGroup.size();
  }
}
