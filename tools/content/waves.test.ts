import { describe, expect, it } from 'vitest';
import { readFishTable } from '../../src/game/targets/SingleFishInfo.ts';
import { FISH_GROUP, readScripts, readTracks, readWaves } from '../../src/game/targets/WaveTables.ts';
import { flyingTargets, targetsOfItem } from '../../src/game/targets/waveTargets.ts';
import { allTables } from './tables.ts';
import { waveTables } from './waves.ts';

const files = waveTables();
const fish = readFishTable(allTables().fish);
const flights = { mapNormalTrackInfo: readTracks(files), mapScriptInfo: readScripts(files.Script) };
const rooms = [1, 2, 3, 4, 1000].map((room) => ({
  room,
  length: room === 1000 ? 3600 : 6000,
  tables: { ...flights, mapRandSwatchInfo: readWaves(files[`RandSwatch_${room}`]) },
}));
const pointsOf = (track: number) => flights.mapNormalTrackInfo.get(track)?.trackInfoArr ?? [];

describe('tracks', () => {
  it.each([
    [1, 232, [125, 1762, 180], [982, 373, 97]],
    [11, 131, [-301, 476, 90], [1007, 476, 90]],
    [51, 162, [1129, 490, 270], [-363, 490, 270]],
  ])('track %i has %i points from %o to %o', (track, count, first, last) => {
    const points = pointsOf(track);
    expect([points.length, ...[points[0], points[count - 1]].map(Object.values)]).toEqual([
      count,
      first,
      last,
    ]);
  });

  it('are flown evenly and nose first', () => {
    expect(flights.mapNormalTrackInfo.size).toBe(53);
    for (const [track, { trackInfoArr: points }] of flights.mapNormalTrackInfo) {
      for (const [index, { nX, nY, fAngle }] of points.slice(1).entries()) {
        const last = points[index];
        const step = Math.hypot(nX - last.nX, nY - last.nY);
        const turn = Math.abs(fAngle - last.fAngle);
        // whole numbers make steps uneven by a unit
        if (step < 2.8 || step > 11 || turn > 8) throw new Error(`track ${track} jumps at ${index}`);
        const heading = (Math.atan2(nX - last.nX, nY - last.nY) * 180) / Math.PI;
        const off = Math.abs(((((fAngle - heading) % 360) + 540) % 360) - 180);
        if (off > 20) throw new Error(`track ${track} flies sideways at ${index}: ${fAngle}, ${heading}`);
      }
    }
  });

  /** Half the size of a target, whichever way it is turned. */
  function reachOf(type: number) {
    const info = fish.get(type);
    if (!info) throw new Error(`there is no target ${type}`);
    const { nCollisionType, nFishWidth, nFishHeight, nFishFactoryClass } = info;
    if (nCollisionType === 0) return [nFishWidth, nFishWidth];
    const longer = Math.max(nFishWidth, nFishHeight);
    return (nFishFactoryClass === 1 ? [longer, longer] : [nFishWidth, nFishHeight]).map((size) => size / 2);
  }

  const screens = [
    { left: 0, right: 750, top: 1624 },
    { left: -125, right: 875, top: 1334 },
  ];

  it('begin and end out of sight for all that fly them, but for bosses at the top', () => {
    const seen = new Set<string>();
    for (const { tables } of rooms) {
      for (const item of [...tables.mapRandSwatchInfo.values()].flatMap((wave) => wave.randSwatchItemArr)) {
        const members = tables.mapScriptInfo.get(item.nScriptID)?.scriptArr;
        for (const { nFishType, nTrackID, nX } of members ?? [{ ...item, nX: 0 }]) {
          const [wide, high] = reachOf(nFishType);
          const points = pointsOf(nTrackID);
          for (const end of [points[0], points[points.length - 1]]) {
            const x = end.nX + nX;
            for (const { left, right, top } of screens) {
              const hidden =
                x + wide <= left || x - wide >= right || end.nY + high <= 0 || end.nY - high >= top;
              const bossAtTop = fish.get(nFishType)?.bIsBossType && end.nY > top;
              if (!hidden && !bossAtTop) seen.add(`${nFishType} on ${nTrackID} at ${x}, ${end.nY}`);
            }
          }
        }
      }
    }
    expect([...seen]).toEqual([]);
  });
});

describe('formations', () => {
  it.each([
    [10101, [1, 16, 31, 46, 61], [0, 0, 0, 0, 0]],
    [10102, [28, 5, 1], [150, 0, -150]],
  ])('%i has members at the frames %o, %o beside the track', (id, frames, beside) => {
    const members = flights.mapScriptInfo.get(id)?.scriptArr ?? [];
    expect(members.map(({ nAppearFrame }) => nAppearFrame)).toEqual(frames);
    expect(members.map(({ nX }) => nX)).toEqual(beside);
  });

  it('give each member a frame of its own', () => {
    expect(flights.mapScriptInfo.size).toBe(280);
    let unordered = 0;
    for (const { scriptArr } of flights.mapScriptInfo.values()) {
      const frames = scriptArr.map(({ nAppearFrame }) => nAppearFrame);
      const ordered = [...new Set(frames)].sort((one, other) => one - other);
      expect(ordered.length).toBe(frames.length);
      expect([ordered.length >= 3, ordered.length <= 7, ordered[0]]).toEqual([true, true, 1]);
      if (String(ordered) !== String(frames)) unordered++;
    }
    expect(unordered).toBe(17);
  });
});

describe.each(rooms)('the waves of room $room', ({ room, length, tables }) => {
  const waves = [...tables.mapRandSwatchInfo];

  it('have all items in order, and what they name exists', () => {
    for (const [, { randSwatchItemArr: items }] of waves) {
      expect(items.map(({ nFishMainID }) => nFishMainID)).toEqual(items.map((_, place) => place + 1));
      const frames = items.map(({ nAppearFrame }) => nAppearFrame);
      expect(frames).toEqual([...frames].sort((one, other) => one - other));
      expect([frames[0], frames[1], frames[frames.length - 1] < length]).toEqual([3, 3, true]);
      for (const item of items) {
        const targets = targetsOfItem(tables, 1, item);
        expect(targets.length).toBeGreaterThan(0);
        expect(targets.every(({ nTrackPoints }) => nTrackPoints > 0)).toBe(true);
        expect(item.nFishType === FISH_GROUP || fish.has(item.nFishType)).toBe(true);
      }
    }
  });

  it('bring every boss long after the last has left, round and round', () => {
    const bosses = waves.flatMap(([id, { randSwatchItemArr }], wave) => {
      const items = randSwatchItemArr.filter(({ nFishType }) => fish.get(nFishType)?.bIsBossType);
      expect(items.length).toBeGreaterThan(0);
      return items.flatMap((item) =>
        targetsOfItem(tables, id, item).map(({ nDueFrame, nTrackPoints }) => ({
          due: wave * length + nDueFrame,
          ended: wave * length + nDueFrame + nTrackPoints,
        })),
      );
    });
    const round = [...bosses, { ...bosses[0], due: bosses[0].due + waves.length * length }];
    const pauses = round.slice(1).map(({ due }, place) => due - round[place].ended);
    expect(Math.min(...pauses)).toBeGreaterThanOrEqual(300);
  });

  it('keep the sky busy, not full', () => {
    const crowds = waves.flatMap(([id], wave) => {
      const [before] = waves[(wave || waves.length) - 1];
      return Array.from({ length: length / 200 }, (_, moment) => {
        const frame = moment * 200;
        return flyingTargets(tables, id, frame).length + flyingTargets(tables, before, length + frame).length;
      });
    });
    const mean = crowds.reduce((sum, crowd) => sum + crowd, 0) / crowds.length;
    const [least, most] = room === 1000 ? [40, 60] : [20, 30];
    expect(mean).toBeGreaterThan(least);
    expect(mean).toBeLessThan(most);
  });
});

it('the first room opens with two singles and two formations', () => {
  const [first] = rooms[0].tables.mapRandSwatchInfo.values();
  const opening = first.randSwatchItemArr
    .slice(0, 4)
    .map((item) => [item.nAppearFrame, item.nFishType, item.nTrackID, item.nScriptID]);
  expect(first.randSwatchItemArr.length).toBe(120);
  expect(opening).toEqual([
    [3, 201, 102, 0],
    [3, 202, 201, 0],
    [11, -1, 0, 10202],
    [11, -1, 0, 10362],
  ]);
});
