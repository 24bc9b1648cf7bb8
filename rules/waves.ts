/** The waves of each room. */

import { mix, type Random, type Range, seededRandom, times } from '../math/index.ts';
import {
  FISH_GROUP,
  type LineupTable,
  type RandSwatchItem,
  type RandSwatchTable,
  readScripts,
  readTracks,
  type ScriptTable,
  type TrackTables,
} from '../src/game/targets/WaveTables.ts';
import { targetsOfItem } from '../src/game/targets/waveTargets.ts';
import { formationId, formationTable, SMALL, trackFor } from './formations.ts';
import { forFormations, trackTables } from './tracks.ts';

const range = (first: number, last: number) => times(last - first + 1, (index) => first + index);

type Kind = 'formation' | 'middle' | 'big' | 'tickets' | 'boss';

interface Room {
  /** Wave ids in the order in which they are played. */
  waves: number[];
  /** Frames from the start of one wave to the start of the next. */
  length: number;
  /** Number of items (targets and formations) in the first and in the last wave. It changes evenly between them. */
  items: Range;
  lastItemFrame: Range;
  /** If fewer targets than this are flying, a formation appears next. Otherwise, a single target appears. */
  crowd: number;
  singles: Kind[];
  bosses: number[];
  tickets?: number[];
}

const normal = { length: 6000, crowd: 29 };
const singles: Kind[] = ['middle', 'middle', 'middle', 'big'];
const rooms: Record<number, Room> = {
  1: {
    waves: [1, 11, 12, 13, 2, 3, 4, 5],
    items: [120, 120],
    lastItemFrame: [5981, 5981],
    ...normal,
    singles,
    bosses: [401, 411],
  },
  2: {
    waves: [1, 11, 12, 13, 2, 3, 4, 5],
    items: [117, 118],
    lastItemFrame: [5981, 5981],
    ...normal,
    singles: [...singles, 'tickets', 'tickets'],
    bosses: [402, 412],
    tickets: [515],
  },
  3: {
    waves: range(1, 5),
    items: [116, 117],
    lastItemFrame: [5909, 5999],
    ...normal,
    singles: [...singles, 'tickets', 'tickets'],
    bosses: [403],
    tickets: [515, 516],
  },
  4: {
    waves: range(1, 5),
    items: [118, 118],
    lastItemFrame: [5959, 5999],
    ...normal,
    singles: [...singles, 'tickets', 'tickets'],
    bosses: [404],
    tickets: [515, 516, 517],
  },
  1000: {
    waves: range(1, 5),
    items: [187, 189],
    lastItemFrame: [3579, 3599],
    length: 3600,
    crowd: 52,
    singles: ['middle', 'big'],
    bosses: range(421, 424),
  },
};

/** Returns a function that picks random entries of `cards`, and avoids those that it has picked recently. */
function dealer<Card>(random: Random, cards: Card[]) {
  const waiting = cards
    .map((card) => ({ card, place: random.next() }))
    .sort((one, other) => one.place - other.place);
  return () => {
    const [next] = waiting.splice(Math.floor((random.next() * waiting.length) / 2), 1);
    waiting.push(next);
    return next.card;
  };
}

/** Frames at which the first four items of a wave appear. */
const OPENING = [3, 3, 11, 11];

function dueFrames(random: Random, items: number, last: number) {
  const gap = (last - OPENING[3]) / (items - OPENING.length);
  return times(items, (index) => {
    if (index < OPENING.length) return OPENING[index];
    const early = index === items - 1 ? 0 : random.between(0, gap / 2);
    return Math.round(last - (items - 1 - index) * gap - early);
  });
}

/** Two of a wave's targets are bosses. These are their places in the wave, from 0 (first) to 1 (last). */
const BOSSES = [0.2, 0.7];

/** Returns a whole number in a range: the start if `share` is 0, the end if `share` is 1. */
const between = ([from, to]: Range, share: number) => Math.round(mix(from, to, share));

/** The first items of the first wave in every room: kind, type and track. */
const FIRST_ITEMS: [Kind, number, number][] = [
  ['middle', 201, 102],
  ['middle', 202, 201],
  ['formation', 102, 2],
  ['formation', 103, 62],
];

function waveTable(seed: number, room: Room, tracks: TrackTables, formations: ScriptTable): RandSwatchTable {
  const random = seededRandom(seed);
  const next = (types: number[], tracks: number[]) => {
    const [type, track] = [dealer(random, types), dealer(random, tracks)];
    return () => [type(), track()];
  };
  const nextFormation = next(SMALL, tracks.TrackNormal.TrackIDArr.filter(forFormations));
  const targets: Record<Kind, () => number[]> = {
    formation: () => {
      const [type, track] = nextFormation();
      return [type, trackFor(type, track)];
    },
    middle: next(range(201, 207), [...range(101, 105), ...range(201, 205)]),
    big: next(range(301, 304), range(981, 986)),
    tickets: next(room.tickets ?? [], range(991, 994)),
    boss: next(room.bosses, range(901, 905)),
  };
  const nextSingle = dealer(random, room.singles);
  const nextKind = (flying: number) => (flying < room.crowd ? 'formation' : nextSingle());
  const flights = { mapNormalTrackInfo: readTracks(tracks), mapScriptInfo: readScripts(formations) };
  /** Frames at which the flying targets reach the end of their tracks, counted from the start of the first wave. */
  let leaving: number[] = [];

  const { waves, length } = room;
  const sizes = waves.map((_, wave) => between(room.items, wave / (waves.length - 1)));
  const items = waves.flatMap((_, wave) => {
    const bossPlaces = BOSSES.map((place) => Math.round(place * sizes[wave]));
    const frames = dueFrames(random, sizes[wave], between(room.lastItemFrame, wave / (waves.length - 1)));
    return frames.map((nAppearFrame, place) => {
      leaving = leaving.filter((frame) => frame > wave * length + nAppearFrame);
      const drawn = bossPlaces.includes(place) ? 'boss' : nextKind(leaving.length);
      const [kind, type, track] = (wave === 0 && FIRST_ITEMS[place]) || [drawn, ...targets[drawn]()];
      const inFormation = kind === 'formation';
      const item: RandSwatchItem = {
        nFishType: inFormation ? FISH_GROUP : type,
        nTrackID: inFormation ? 0 : track,
        nScriptID: inFormation ? formationId(type, track) : 0,
        nFishGroupTrackID: inFormation ? track : 0,
        nAppearFrame,
        nFishMainID: place + 1,
      };
      for (const { nDueFrame, nTrackPoints } of targetsOfItem(flights, 0, item)) {
        leaving.push(wave * length + nDueFrame + nTrackPoints);
      }
      return item;
    });
  });
  return {
    RandSwatchIDArr: waves,
    RandSwatchSize: sizes,
    FishTypeArr: items.map(({ nFishType }) => nFishType),
    TrackIDArr: items.map(({ nTrackID }) => nTrackID),
    ScriptIDArr: items.map(({ nScriptID }) => nScriptID),
    FishGroupTrackIDArr: items.map(({ nFishGroupTrackID }) => nFishGroupTrackID),
    ApparrFrameArr: items.map(({ nAppearFrame }) => nAppearFrame),
    FishMainIDArr: items.map(({ nFishMainID }) => nFishMainID),
  };
}

/** Lineups are formations that replace part of a wave. No room uses them. */
const lineups: LineupTable = {
  LineupIDArr: [3131, 3151, 3153],
  LineupSizeArr: [1, 1, 1],
  LineupStartFrameArr: [1, 1, 1],
  LineupEndFrameArr: [750, 1200, 1000],
  LineupOnSectionLineupSizeArr: [9, 1, 1],
  LineupScriptIDArr: [2138, 2139, 2140, 2141, 2142, 2143, 2144, 2145, 2146, 2300, 2301],
  LineupScriptAppearFrameArr: [1, 80, 160, 240, 320, 400, 480, 560, 640, 1, 1],
  LineupScriptMainIDArr: [1, 2, 3, 4, 5, 6, 7, 8, 9, 1, 1],
};

type WaveFiles = TrackTables & { Script: ScriptTable; Lineup: LineupTable } & Record<
    `RandSwatch_${number}`,
    RandSwatchTable
  >;

/** Returns the contents of all files in `config/randSwatch`, by file name. */
export function waveTables(): WaveFiles {
  const tracks = trackTables();
  const Script = formationTable(tracks.TrackNormal.TrackIDArr.filter(forFormations));
  const waves = Object.entries(rooms).map(([room, plan]) => [
    `RandSwatch_${room}`,
    waveTable(Number(room), plan, tracks, Script),
  ]);
  return { ...tracks, Script, Lineup: lineups, ...Object.fromEntries(waves) };
}
