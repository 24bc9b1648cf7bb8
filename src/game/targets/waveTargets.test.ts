/*
 * These cases run the wave functions on small tables whose rows are laid end to end, the size
 * columns telling how many rows belong to each id. They check the reading of the columns, the
 * search for a target by its id, and the list of targets in flight at a frame.
 */
import { expect, test } from 'vitest';
import { parseTargetId, targetIdOf } from './targetId.ts';
import { readScripts, readTracks, readWaves, type WaveTables } from './WaveTables.ts';
import { findWaveTarget, flyingTargets, pointsLeft } from './waveTargets.ts';

/** Track 1 has 40 points, track 2 has 3. Wave 12 begins with a single target and a formation of three members. */
const tables: WaveTables = {
  mapNormalTrackInfo: readTracks({
    TrackNormal: { TrackIDArr: [1, 2], TrackSizeArr: [40, 3] },
    TrackNormalX: { TrackXArr: Array.from({ length: 43 }, (_, place) => place) },
    TrackNormalY: { TrackYArr: Array(43).fill(0) },
    TrackNormalA: { TrackAngle: Array(43).fill(90) },
  }),
  mapScriptInfo: readScripts({
    ScriptIDArr: [10101, 10102],
    ScriptSizeArr: [1, 3],
    AppearFrameArr: [1, 28, 5, 1],
    TrackIDArr: [2, 1, 1, 1],
    ScriptFishTypeArr: [110, 101, 102, 103],
    ScriptXArr: [0, 150, 0, -150],
    ScriptYArr: [0, 0, 0, 0],
  }),
  mapRandSwatchInfo: readWaves({
    RandSwatchIDArr: [11, 12],
    RandSwatchSize: [1, 3],
    FishTypeArr: [304, 201, -1, 401],
    TrackIDArr: [1, 2, 0, 1],
    ScriptIDArr: [0, 0, 10102, 0],
    FishGroupTrackIDArr: [0, 0, 0, 0],
    ApparrFrameArr: [1, 3, 10, 5000],
    FishMainIDArr: [1, 1, 2, 3],
  }),
};

test('reads the columns of the tables', () => {
  // Track 1 takes the first 40 rows, so track 2 starts at row 40, where the X column holds 40.
  expect(tables.mapNormalTrackInfo.get(2)?.trackInfoArr[0]).toEqual({ nX: 40, nY: 0, fAngle: 90 });
  // The script keeps the order of the table: its last member is the one that appears first.
  expect(tables.mapScriptInfo.get(10102)?.scriptArr[2]).toEqual({
    nAppearFrame: 1,
    nTrackID: 1,
    nFishType: 103,
    nX: -150,
    nY: 0,
  });
});

test.each([
  // the targets of a formation are numbered in the order in which they appear, not in the order of the table
  ['12_1', 201, 2],
  ['12_2_1', 103, 1],
  ['12_2_3', 101, 1],
  ['11_1', 304, 1],
  ['12_2', undefined, undefined],
  ['12_2_4', undefined, undefined],
  ['12_1_1', undefined, undefined],
  ['13_1', undefined, undefined],
])('finds target %s with type %s on track %s', (id, nFishType, nTrackID) => {
  // Single targets have the sub id 0 and formation members count from 1, so neither `12_2` nor
  // `12_1_1` matches anything.
  const target = findWaveTarget(tables, parseTargetId(id));
  expect([target?.nFishType, target?.nTrackID]).toEqual([nFishType, nTrackID]);
  if (target) expect(targetIdOf(target)).toBe(id);
});

test.each([
  [2, {}],
  [3, { '12_1': 3 }],
  [5, { '12_1': 1 }],
  [6, {}],
  [10, {}],
  [11, { '12_2_1': 39 }],
  [15, { '12_2_1': 35, '12_2_2': 39 }],
  [49, { '12_2_1': 1, '12_2_2': 5, '12_2_3': 28 }],
  [50, { '12_2_2': 4, '12_2_3': 27 }],
  // the last member has reached the end of its track
  [77, {}],
])('at frame %i, lists the flying targets with the points left on their tracks: %o', (frame, left) => {
  const flying = flyingTargets(tables, 12, frame);
  // The second member is due at frame 10 + 5 = 15 and starts at point 1 of 40. At frame 49 it has
  // 40 - 1 - 34 = 5 points left.
  expect(Object.fromEntries(flying.map((target) => [targetIdOf(target), pointsLeft(target, frame)]))).toEqual(
    left,
  );
});
