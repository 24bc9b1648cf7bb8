// The format of the tables in `config/randSwatch`. For example, `TrackXArr` contains the points of all tracks, one
// track after another, and `TrackSizeArr` the number of points in each track. A wave has 20 frames per second.

export interface TrackTables {
  TrackNormal: { TrackIDArr: number[]; TrackSizeArr: number[] };
  TrackNormalX: { TrackXArr: number[] };
  TrackNormalY: { TrackYArr: number[] };
  TrackNormalA: { TrackAngle: number[] };
}

export interface ScriptTable {
  ScriptIDArr: number[];
  ScriptSizeArr: number[];
  AppearFrameArr: number[];
  TrackIDArr: number[];
  ScriptFishTypeArr: number[];
  ScriptXArr: number[];
  ScriptYArr: number[];
}

export interface LineupTable {
  LineupIDArr: number[];
  /** Number of sections in each lineup. During a section, only its own formations appear. */
  LineupSizeArr: number[];
  LineupStartFrameArr: number[];
  LineupEndFrameArr: number[];
  /** Number of formations in each section of a lineup. */
  LineupOnSectionLineupSizeArr: number[];
  LineupScriptIDArr: number[];
  LineupScriptAppearFrameArr: number[];
  LineupScriptMainIDArr: number[];
}

export interface RandSwatchTable {
  RandSwatchIDArr: number[];
  RandSwatchSize: number[];
  FishTypeArr: number[];
  TrackIDArr: number[];
  ScriptIDArr: number[];
  FishGroupTrackIDArr: number[];
  ApparrFrameArr: number[];
  FishMainIDArr: number[];
}

/** Position and direction of a target in one frame. Angles are in degrees, clockwise; 0 is straight up. */
export interface TrackItem {
  nX: number;
  nY: number;
  fAngle: number;
}
/** A track. In each frame, a target moves to the next point. It disappears at the last one. */
export interface TrackInfo {
  trackInfoArr: TrackItem[];
}

/**
 * A member of a formation. It appears `nAppearFrame` frames after the formation has started. `nX` and `nY` are its
 * distance from its track.
 */
export interface ScriptItem {
  nAppearFrame: number;
  nTrackID: number;
  nFishType: number;
  nX: number;
  nY: number;
}
export interface ScriptInfo {
  scriptArr: ScriptItem[];
}

/** Value of `nFishType` if an item of a wave is a formation instead of a single target. */
export const FISH_GROUP = -1;

/** A target or formation that appears at a frame of the wave. */
export interface RandSwatchItem {
  nFishType: number;
  nTrackID: number;
  nScriptID: number;
  nFishGroupTrackID: number;
  nAppearFrame: number;
  nFishMainID: number;
}
/** A wave. Its items are sorted by the frame at which they appear. */
export interface RandSwatchInfo {
  randSwatchItemArr: RandSwatchItem[];
}

export interface ScriptInLineupInfo {
  nScriptID: number;
  nAppearFrame: number;
  nFishMainID: number;
}
/** From `nStartFrame` to `nEndFrame`, these formations appear instead of the wave's own items. */
export interface SectionLineupInfo {
  nStartFrame: number;
  nEndFrame: number;
  scriptInLineupArr: ScriptInLineupInfo[];
}
export interface LineupInfo {
  sectionLineupArr: SectionLineupInfo[];
}

/** The tables from which client and server calculate where each target is at any time. */
export interface WaveTables {
  mapNormalTrackInfo: Map<number, TrackInfo>;
  mapScriptInfo: Map<number, ScriptInfo>;
  mapRandSwatchInfo: Map<number, RandSwatchInfo>;
}

/** Returns a function that reads the next `size` items of a table. Each call continues where the last one ended. */
function itemsInTurn<Item>(itemAt: (place: number) => Item) {
  let place = 0;
  return (size: number) => Array.from({ length: size }, () => itemAt(place++));
}

export function readTracks(tables: TrackTables): Map<number, TrackInfo> {
  const { TrackIDArr, TrackSizeArr } = tables.TrackNormal;
  const { TrackXArr } = tables.TrackNormalX;
  const { TrackYArr } = tables.TrackNormalY;
  const { TrackAngle } = tables.TrackNormalA;
  const points = itemsInTurn((place) => ({
    nX: TrackXArr[place],
    nY: TrackYArr[place],
    fAngle: TrackAngle[place],
  }));
  return new Map(TrackIDArr.map((id, track) => [id, { trackInfoArr: points(TrackSizeArr[track]) }]));
}

export function readScripts(table: ScriptTable): Map<number, ScriptInfo> {
  const members = itemsInTurn((place) => ({
    nAppearFrame: table.AppearFrameArr[place],
    nTrackID: table.TrackIDArr[place],
    nFishType: table.ScriptFishTypeArr[place],
    nX: table.ScriptXArr[place],
    nY: table.ScriptYArr[place],
  }));
  return new Map(
    table.ScriptIDArr.map((id, script) => [id, { scriptArr: members(table.ScriptSizeArr[script]) }]),
  );
}

export function readWaves(table: RandSwatchTable): Map<number, RandSwatchInfo> {
  const items = itemsInTurn((place) => ({
    nFishType: table.FishTypeArr[place],
    nTrackID: table.TrackIDArr[place],
    nScriptID: table.ScriptIDArr[place],
    nFishGroupTrackID: table.FishGroupTrackIDArr[place],
    nAppearFrame: table.ApparrFrameArr[place],
    nFishMainID: table.FishMainIDArr[place],
  }));
  return new Map(
    table.RandSwatchIDArr.map((id, wave) => [id, { randSwatchItemArr: items(table.RandSwatchSize[wave]) }]),
  );
}

/** Added to each `nFishMainID` of a lineup, so that it differs from the ids of the wave's own targets. */
const LINEUP_MAIN_IDS = 10_000;

export function readLineups(table: LineupTable): Map<number, LineupInfo> {
  const scripts = itemsInTurn((place) => ({
    nScriptID: table.LineupScriptIDArr[place],
    nAppearFrame: table.LineupScriptAppearFrameArr[place],
    nFishMainID: table.LineupScriptMainIDArr[place] + LINEUP_MAIN_IDS,
  }));
  const sections = itemsInTurn((place) => ({
    nStartFrame: table.LineupStartFrameArr[place],
    nEndFrame: table.LineupEndFrameArr[place],
    scriptInLineupArr: scripts(table.LineupOnSectionLineupSizeArr[place]),
  }));
  return new Map(
    table.LineupIDArr.map((id, lineup) => [id, { sectionLineupArr: sections(table.LineupSizeArr[lineup]) }]),
  );
}
