import { describe, expect, it } from 'vitest';
import { readFishTable } from '../src/game/targets/SingleFishInfo.ts';
import { FISH_GROUP, readScripts, readTracks, readWaves } from '../src/game/targets/WaveTables.ts';
import { flyingTargets, targetsOfItem } from '../src/game/targets/waveTargets.ts';
import { allTables } from './tables.ts';
import { waveTables } from './waves.ts';

const files = waveTables();
const raw = allTables();
const fish = readFishTable(raw.fish);
const flights = { mapNormalTrackInfo: readTracks(files), mapScriptInfo: readScripts(files.Script) };
const rooms = [1, 2, 3, 4, 1000].map((room) => ({
  room,
  length: room === 1000 ? 3600 : 6000,
  tables: { ...flights, mapRandSwatchInfo: readWaves(files[`RandSwatch_${room}`]) },
}));
const pointsOf = (track: number) => flights.mapNormalTrackInfo.get(track)?.trackInfoArr ?? [];

describe('tracks', () => {
  it('have equal steps, and headings in the direction of flight', () => {
    for (const [track, { trackInfoArr: points }] of flights.mapNormalTrackInfo) {
      for (const [index, { nX, nY, fAngle }] of points.slice(1).entries()) {
        const last = points[index];
        const step = Math.hypot(nX - last.nX, nY - last.nY);
        const turn = Math.abs(fAngle - last.fAngle);
        // the limits leave room for rounded coordinates, which change a step by up to one unit
        if (step < 2.8 || step > 11 || turn > 8) throw new Error(`track ${track} jumps at ${index}`);
        const heading = (Math.atan2(nX - last.nX, nY - last.nY) * 180) / Math.PI;
        const off = Math.abs(((((fAngle - heading) % 360) + 540) % 360) - 180);
        if (off > 20) throw new Error(`track ${track} flies sideways at ${index}: ${fAngle}, ${heading}`);
      }
    }
  });

  /** Returns half the width and half the height of the space that a target needs, whichever way it flies. */
  function reachOf(type: number) {
    const info = fish.get(type);
    if (!info) throw new Error(`there is no target ${type}`);
    const { nCollisionType, nFishWidth, nFishHeight, nFishFactoryClass } = info;
    // a circle, with `nFishWidth` as its radius
    if (nCollisionType === 0) return [nFishWidth, nFishWidth];
    const longer = Math.max(nFishWidth, nFishHeight);
    return (nFishFactoryClass === 1 ? [longer, longer] : [nFishWidth, nFishHeight]).map((size) => size / 2);
  }

  const screens = [
    { left: 0, right: 750, top: 1624 },
    { left: -125, right: 875, top: 1334 },
  ];

  it('begin and end off-screen for all their targets, except for bosses at the top', () => {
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

it('the members of a formation appear one after the other, beginning with frame 1', () => {
  expect(flights.mapScriptInfo.size).toBeGreaterThan(0);
  for (const [id, { scriptArr }] of flights.mapScriptInfo) {
    const frames = scriptArr.map(({ nAppearFrame }) => nAppearFrame);
    expect([new Set(frames).size, Math.min(...frames)], `formation ${id}`).toEqual([frames.length, 1]);
  }
});

describe.each(rooms)('the waves of room $room', ({ room, length, tables }) => {
  const waves = [...tables.mapRandSwatchInfo];

  it('have their items in order, and all targets and tracks exist', () => {
    for (const [, { randSwatchItemArr: items }] of waves) {
      expect(items.map(({ nFishMainID }) => nFishMainID)).toEqual(items.map((_, place) => place + 1));
      const frames = items.map(({ nAppearFrame }) => nAppearFrame);
      expect(frames).toEqual([...frames].sort((one, other) => one - other));
      // the first item appears almost at once, and the last one before the next wave begins
      expect([frames[0] < 20, frames[frames.length - 1] < length]).toEqual([true, true]);
      for (const item of items) {
        const targets = targetsOfItem(tables, 1, item);
        expect(targets.length).toBeGreaterThan(0);
        expect(targets.every(({ nTrackPoints }) => nTrackPoints > 0)).toBe(true);
        expect(item.nFishType === FISH_GROUP || fish.has(item.nFishType)).toBe(true);
      }
    }
  });

  it('contain exactly the targets that the room lists', () => {
    const called = raw.skill.skills
      .flatMap(({ vip }) => vip)
      .flatMap((step) => step.room_fishs?.[room] ?? []);
    const flying = waves
      .flatMap(([id, { randSwatchItemArr }]) =>
        randSwatchItemArr.flatMap((item) => targetsOfItem(tables, id, item)),
      )
      .map(({ nFishType }) => nFishType)
      .concat(called.flatMap(({ fish_type_arr }) => fish_type_arr));
    const { FIshList: book = [], FishLoad: all = [] } =
      raw.room.ROOMCONFIG.find(({ ROOM_TYPE }) => ROOM_TYPE === room) ?? {};
    // some types look the same
    const looks = (types: Iterable<number | string>) =>
      [...new Set([...types].map((type) => fish.get(Number(type))?.strFishFrameName))].sort();
    expect(looks(book), 'FIshList').toEqual(looks(flying));
    expect([...all].sort(), 'FishLoad').toEqual([...new Set(flying)].sort());
  });

  it('never let a boss come soon after another one, also when the first wave is repeated', () => {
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

  it('keep the number of flying targets within limits', () => {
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
