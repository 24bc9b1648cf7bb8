import { allTables } from '../rules/tables.ts';
import { waveTables } from '../rules/waves.ts';
import { ConfigTables } from '../src/game/data/ConfigTables.ts';
import { readScripts, readTracks, readWaves, type WaveTables } from '../src/game/targets/WaveTables.ts';

/** All tables of the game. The client uses the same class for them. */
export const tables = new ConfigTables();
const allOfThem = allTables();
tables.readTables(allOfThem);

export const missionTable = allOfThem.task;

/** Price of a missile in gold. */
export const missilePrice = allOfThem.global_define.star_warhead_price;

export const targetRows = new Map(Object.values(allOfThem.fish).map((row) => [row.FISH_TYPE, row]));

const files = waveTables();
const flights = { mapNormalTrackInfo: readTracks(files), mapScriptInfo: readScripts(files.Script) };

const waves = new Map(
  [...tables.m_roomMap.keys()].map((room): [number, WaveTables] => [
    room,
    { ...flights, mapRandSwatchInfo: readWaves(files[`RandSwatch_${room}`]) },
  ]),
);

/** Returns the waves of a room in their order, with the formations and tracks that they use. */
export const wavesOf = (room: number) => waves.get(room) as WaveTables;
