import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import {
  type LineupInfo,
  type LineupTable,
  type RandSwatchInfo,
  type RandSwatchTable,
  readLineups,
  readScripts,
  readTracks,
  readWaves,
  type ScriptInfo,
  type ScriptTable,
  type TrackInfo,
  type TrackTables,
  type WaveTables,
} from './WaveTables.ts';

const FOLDER = 'config/randSwatch';
const TRACKS = ['TrackNormal', 'TrackNormalX', 'TrackNormalY', 'TrackNormalA'] as const;

/** Tracks, formations and waves of the current room. Don't change the records: all targets share them. */
export class DuDoreScriptsDataModule extends KyDataBasicModule implements WaveTables {
  static override readonly className: string = 'DuDoreScriptsDataModule';

  mapNormalTrackInfo = new Map<number, TrackInfo>();
  mapScriptInfo = new Map<number, ScriptInfo>();
  mapLineupInfo = new Map<number, LineupInfo>();
  /** Waves of the current room only. */
  mapRandSwatchInfo = new Map<number, RandSwatchInfo>();
  #nRoomType = -1;

  constructor() {
    super();
    this.SetName(DuDoreScriptsDataModule.className);
    this.onLoad();
  }

  LoadNormalTrackInfo(callback: () => void) {
    this.#load(TRACKS, (tables) => {
      this.mapNormalTrackInfo = readTracks(
        Object.fromEntries(TRACKS.map((name, place) => [name, tables[place]])) as unknown as TrackTables,
      );
      callback();
    });
  }

  /** Loads the formations only once, because they are the same in all rooms. */
  LoadScriptInfo(callback: () => void) {
    if (this.mapScriptInfo.size > 0) callback();
    else {
      this.#load(['Script'], ([table]) => {
        this.mapScriptInfo = readScripts(table as ScriptTable);
        callback();
      });
    }
  }

  LoadFishLineupInfo(callback: () => void) {
    if (this.mapLineupInfo.size > 0) callback();
    else {
      this.#load(['Lineup'], ([table]) => {
        this.mapLineupInfo = readLineups(table as LineupTable);
        callback();
      });
    }
  }

  LoadRandswatchInfo(nRoomType: number, callback: () => void) {
    this.mapRandSwatchInfo = new Map();
    this.#nRoomType = nRoomType;
    this.#load([`RandSwatch_${nRoomType}`], ([table]) => {
      // the player may have entered another room in the meantime
      if (nRoomType === this.#nRoomType) this.mapRandSwatchInfo = readWaves(table as RandSwatchTable);
      callback();
    });
  }

  /** Loads the tables, passes them to `read`, and releases their files. */
  #load(names: readonly string[], read: (tables: unknown[]) => void) {
    const resources = Ky.KyGameWorld.GetResourceComponent();
    const paths = names.map((name) => `${FOLDER}/${name}`);
    resources.LoadJsonArr(paths, (tables) => {
      read(tables);
      resources.ReleaseResByPath(paths);
    });
  }

  GetOneRandSwatch(nRandSwatchID: number) {
    return this.mapRandSwatchInfo.get(nRandSwatchID);
  }

  GetOneTrackByTrackID(nTrackID: number) {
    return this.mapNormalTrackInfo.get(nTrackID);
  }

  GetOneScriptByScriptID(nScriptID: number) {
    return this.mapScriptInfo.get(nScriptID);
  }

  GetOneLineupInfoByLinupID(nLineupID: number) {
    return this.mapLineupInfo.get(nLineupID);
  }

  ReleaseScripts() {
    KyGameUtils.FishLog('Ky', 'ReleaseScripts');
    this.mapNormalTrackInfo = new Map();
    this.mapScriptInfo = new Map();
    this.mapLineupInfo = new Map();
    this.mapRandSwatchInfo = new Map();
  }
}

/** Returns the tracks, formations and waves of the current room. Call it only after the player has entered a room. */
export const scriptsData = () => Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.FishScriptsData);
