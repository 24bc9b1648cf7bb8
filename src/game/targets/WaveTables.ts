// The tables of `config/randSwatch` lie in columns: ids of the records, how many items each has, and the items of all
// records one after another. Frames and track points count steps of the logic, twenty a second.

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
  /** Sections of each lineup. */
  LineupSizeArr: number[];
  LineupStartFrameArr: number[];
  LineupEndFrameArr: number[];
  /** Formations of each section. */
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

/** Where a target is for one step: a place in the field, and the heading in degrees clockwise from straight up. */
export interface TrackItem {
  nX: number;
  nY: number;
  fAngle: number;
}
/** A target lives as many steps as its track has points. */
export interface TrackInfo {
  trackInfoArr: TrackItem[];
}

/** A member of a formation: when it enters, counted from 1, and how far beside its track it flies. */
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

/** What a wave's item holds in place of the type of a target. */
export const FISH_GROUP = -1;

/** A target or a formation that is due at a frame of the wave. */
export interface RandSwatchItem {
  nFishType: number;
  nTrackID: number;
  nScriptID: number;
  nFishGroupTrackID: number;
  nAppearFrame: number;
  nFishMainID: number;
}
/** The items in the order in which they are due. */
export interface RandSwatchInfo {
  randSwatchItemArr: RandSwatchItem[];
}

export interface ScriptInLineupInfo {
  nScriptID: number;
  nAppearFrame: number;
  nFishMainID: number;
}
/** Frames of a wave in which these formations fly in place of its items. */
export interface SectionLineupInfo {
  nStartFrame: number;
  nEndFrame: number;
  scriptInLineupArr: ScriptInLineupInfo[];
}
export interface LineupInfo {
  sectionLineupArr: SectionLineupInfo[];
}

/** What tells where every target of a room is at any time. Client and server share all that is read from it. */
export interface WaveTables {
  mapNormalTrackInfo: Map<number, TrackInfo>;
  mapScriptInfo: Map<number, ScriptInfo>;
  mapRandSwatchInfo: Map<number, RandSwatchInfo>;
}

/** Gives the items of one record after another. */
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

/** Added to the main ids of a lineup's formations, which would else be those of the wave's own items. */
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
