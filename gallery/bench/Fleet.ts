import { type Atlas, Component, type Frame, loader, type SceneNode } from '../../src/engine/index.ts';
import { KyDataComponent } from '../../src/framework/data/KyDataComponent.ts';
import { KyEventComponent } from '../../src/framework/events/KyEventComponent.ts';
import { Ky } from '../../src/framework/Ky.ts';
import { KyAppDefine } from '../../src/framework/KyAppDefine.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { KyResourceComponent } from '../../src/framework/resources/KyResourceComponent.ts';
import { KyAudioComponent } from '../../src/framework/sound/KyAudioComponent.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import type { Tables } from '../../src/game/data/Tables.ts';
import type { DuDore } from '../../src/game/targets/DuDore.ts';
import { DuDoreFactory } from '../../src/game/targets/DuDoreFactory.ts';
import { DuDoreingFishDataModule } from '../../src/game/targets/DuDoreingFishDataModule.ts';
import { DuDoreScriptsDataModule } from '../../src/game/targets/DuDoreScriptsDataModule.ts';

/** Types of the targets. There are two targets of each type. */
const TYPES = [
  ...[101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 201, 202, 203, 204, 205],
  ...[206, 207, 301, 302, 303, 304, 401, 402, 403, 404, 500, 501, 502, 503, 504],
].flatMap((type) => [type, type]);
const STEP = 0.05;

/**
 * Lets the game's own targets fly, as fast as in the game. A target that has reached the end of its track starts again.
 */
export class Fleet extends Component {
  static override readonly className = 'Fleet';

  readonly #factory = new DuDoreFactory();
  readonly fish: DuDore[] = [];
  /** Frozen targets, which don't move. */
  held = new Set<DuDore>();
  #passed = 0;

  /** Adds the targets, at different points of their tracks. */
  fill(tracks: number[]) {
    for (const [place, type] of TYPES.entries()) {
      const fish = this.#send(type, tracks[place % tracks.length]);
      for (let count = 0; count < place * 2; count++) fish.FishUpdate(0);
      this.fish.push(fish);
    }
  }

  #send(nFishType: number, nTrackID: number) {
    const fish = this.#factory.GetFreeFish(nFishType) as DuDore;
    const numbers = { nRandSwatchID: 1, nFishMainID: nTrackID, nFishSubID: 0 };
    fish.InitFishInfo({ ...numbers, nFishType, nTrackID, nAppearFrame: 0 });
    return fish;
  }

  override update(dt: number) {
    this.#passed += dt;
    if (this.#passed < STEP) return;
    this.#passed -= STEP;
    for (const [place, fish] of this.fish.entries()) {
      fish.FishUpdate(STEP, this.held.has(fish));
      if (!fish.IsFishLifeEnded()) continue;
      fish.RemoveFish();
      this.#factory.RecyleFish(fish);
      this.fish[place] = this.#send(fish.nFishType, fish.fishTrack.nTrackID);
    }
  }
}

/** Adds the targets to a layer, with the parts of the game that they need. */
export async function openTargets(layer: SceneNode, atlases: Atlas[]) {
  const parts = {
    GetEventComponent: new KyEventComponent(),
    GetDataComponent: new KyDataComponent(),
    GetResourceComponent: new KyResourceComponent(),
    // plays nothing, because no sounds are loaded
    GetAudioComponent: new KyAudioComponent(),
  };
  const getters = Object.entries(parts).map(([name, part]) => [name, () => part]);
  Ky.KyGameWorld = Object.fromEntries(getters) as typeof Ky.KyGameWorld;
  KyAppDefine.bGameModelRelease = true;
  for (const { frames } of atlases) {
    for (const [name, frame] of frames) KyAtlasCached.mapSpriteFrames.set(name, frame);
  }
  const add = (_event: number, node: SceneNode, z: number) => layer.addChild(node, z);
  parts.GetEventComponent.AddListener(
    add,
    DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE,
    'bench',
    layer,
  );
  const types = new DuDoreingFishDataModule();
  types.onLoad();
  types.LoadCallBack(((await loader.load('json', 'config/dicJson')) as Tables).fish);
  const tables = new DuDoreScriptsDataModule();
  await new Promise<void>((done) => tables.LoadNormalTrackInfo(done));
  const fleet = layer.addComponent(Fleet);
  fleet.fill([...tables.mapNormalTrackInfo.keys()]);
  return fleet;
}

export const targetPictures = () =>
  TYPES.flatMap((type): Frame[] => {
    const prefix = `fishing_fish_${type >= 500 ? 'lottery' : type}_`;
    const names = ['shadow', '0', 'paddle', ...(type >= 500 ? Array(3).fill('fish_light') : [])];
    return names.flatMap((name) => KyAtlasCached.mapSpriteFrames.get(prefix + name) ?? []);
  });
