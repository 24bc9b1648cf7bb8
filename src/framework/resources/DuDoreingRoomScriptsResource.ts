import { KyModNamS } from '../data/KyModNamS.ts';
import { Ky } from '../Ky.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyResource } from './KyResource.ts';

export let nKyAppRoomType = -1;

/** Called when the player enters a room. Selects the room whose waves are loaded next. */
export function SetKyAppRoomType(nRoomID: number) {
  nKyAppRoomType = nRoomID;
}

/** Rooms that use the waves of another room. */
const WAVES_OF: Record<number, number> = { 201: 3, 202: 4 };

/** The tracks and waves of the room that the player enters. Each request is repeated until it succeeds. */
export class DuDoreingRoomScriptsResource extends KyResource<void> {
  readonly fishScriptsData = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.FishScriptsData);
  nLoadCount = 0;

  constructor() {
    super('scripts', 'DuDoreingRoomScriptsResource');
  }

  protected async fetch() {
    KyGameUtils.FishLog('Ky', `DuDoreingRoomScriptsResourceLoad== nRoomID: ${nKyAppRoomType}`);
    const room = WAVES_OF[nKyAppRoomType] ?? nKyAppRoomType;
    const tables = this.fishScriptsData;
    await this.#step((done) => tables?.LoadNormalTrackInfo(done));
    await this.#step((done) => tables?.LoadScriptInfo(done));
    await this.#step((done) => tables?.LoadFishLineupInfo(done));
    await this.#step((done) => tables?.LoadRandswatchInfo(room, done));
  }

  async #step(load: (done: () => void) => void) {
    await new Promise<void>(load);
    this.nLoadCount++;
  }

  protected store() {}
  protected unload() {}
}
