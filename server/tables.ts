import { allTables } from '../rules/tables.ts';
import { waveTables } from '../rules/waves.ts';
import { ConfigTables } from '../src/game/data/ConfigTables.ts';
import { readScripts, readTracks, readWaves, type WaveTables } from '../src/game/targets/WaveTables.ts';

/** The rules of the game, in the client's own reading. */
export const tables = new ConfigTables();
const allOfThem = allTables();
tables.readTables(allOfThem);

export const missionTable = allOfThem.task;

/** In gold. */
export const missilePrice = allOfThem.global_define.star_warhead_price;

/** The table of the targets, by type. */
export const targetRows = new Map(Object.values(allOfThem.fish).map((row) => [row.FISH_TYPE, row]));

const files = waveTables();
const flights = { mapNormalTrackInfo: readTracks(files), mapScriptInfo: readScripts(files.Script) };

const waves = new Map(
  [...tables.m_roomMap.keys()].map((room): [number, WaveTables] => [
    room,
    { ...flights, mapRandSwatchInfo: readWaves(files[`RandSwatch_${room}`]) },
  ]),
);

/** What flies in a room, with its waves in the order in which they are played. */
export const wavesOf = (room: number) => waves.get(room) as WaveTables;
