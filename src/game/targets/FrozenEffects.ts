import { ClipPlayer, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import type { DuDoreingBasicFish } from './DuDoreingBasicFish.ts';

const ABOVE_ALL = 99;
const LOTTERY = 'Fishing_fish_ottery_ele';
const SMALL = 'Fishing_fish_107_1_ele';

/** Templates of the ice, each with the types of targets that it fits. */
const templates: [name: string, ...types: number[]][] = [
  ['Fishing_fish_404_ele', 404, 424],
  ['Fishing_fish_403_ele', 403, 423],
  ['Fishing_fish_402_ele', 402, 412, 422],
  ['Fishing_fish_401_ele', 401, 411, 421],
  ['Fishing_fish_304_ele', 304],
  ['Fishing_fish_303_1_ele', 301, 302, 303],
  ['Fishing_fish_207_1_ele', 201, 202, 203, 204, 205, 206, 207],
];

/** Returns the name of the ice template for a target. */
function GetFrozenAnimtionNameByType(fish: DuDoreingBasicFish) {
  if (fish.IsLotteryFish()) return LOTTERY;
  return templates.find(([, ...types]) => types.includes(fish.nFishType))?.[0] ?? SMALL;
}

/** The ice on frozen targets. Melted ice is reused for the next target of the same size. */
export class FrozenEffects {
  readonly livingFrozenEff = new Map<DuDoreingBasicFish, { name: string; node: SceneNode }>();
  readonly freeFrozenEff = new Map<string, SceneNode[]>();

  has(fish: DuDoreingBasicFish) {
    return this.livingFrozenEff.has(fish);
  }

  /** Covers a target with ice, and plays the ice's clip from the beginning. */
  show(fish: DuDoreingBasicFish) {
    const name = GetFrozenAnimtionNameByType(fish);
    const node = this.livingFrozenEff.get(fish)?.node ?? this.#take(name);
    if (!node) return;
    if (!node.parent) {
      fish.addChild(node, ABOVE_ALL);
      this.livingFrozenEff.set(fish, { name, node });
    }
    node.getComponent(ClipPlayer)?.play(name);
  }

  #take(name: string) {
    const free = this.freeFrozenEff.get(name)?.pop();
    return free ?? Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(name)?.build();
  }

  melt(isFrozen: (fish: DuDoreingBasicFish) => boolean) {
    for (const [fish, { name, node }] of this.livingFrozenEff) {
      if (isFrozen(fish)) continue;
      node.detach();
      this.livingFrozenEff.delete(fish);
      this.freeFrozenEff.set(name, [...(this.freeFrozenEff.get(name) ?? []), node]);
    }
  }

  DestroyAllFrozenEff() {
    for (const { node } of this.livingFrozenEff.values()) node.destroy();
    for (const node of [...this.freeFrozenEff.values()].flat()) node.destroy();
    this.livingFrozenEff.clear();
    this.freeFrozenEff.clear();
  }
}
