import { expect, test } from 'vitest';
import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import { Luck } from './Luck.ts';
import { prizeOf } from './prizes.ts';
import { targetRows } from './tables.ts';

const TICKETS = 40;
const HITS = 1_000_000;
const BET = 20;

test('a million hits on coin targets pay out what they cost, and the same sum with the same seed', () => {
  const targets = [...targetRows.values()].filter(({ type }) => type !== TICKETS);
  const play = (seed: number) => {
    const luck = new Luck(seed);
    let won = 0;
    for (let hit = 0; hit < HITS; hit++) {
      for (const { item_id, item_count } of prizeOf(targets[hit % targets.length], BET, luck)) {
        expect(item_id).toBe(ITEM_ID.GOLD);
        won += item_count;
      }
    }
    return (100 * won) / (HITS * BET);
  };
  const share = play(1);
  expect(Math.abs(share - 100)).toBeLessThan(5);
  expect([play(1), play(2)]).toEqual([share, expect.not.closeTo(share, 9)]);
});

test.each([
  [101, ITEM_ID.GOLD, 2, 2, 2],
  [401, ITEM_ID.GOLD, 200, 150, 250],
  // 10 tickets for 160 hits, and 50 tickets for 800 hits: both pay one ticket per 16 hits
  [515, ITEM_ID.TICKET, 160, 10, 10],
  [517, ITEM_ID.TICKET, 800, 50, 50],
])('target %i pays item %i once in %i hits', (type, item, hits, least, most) => {
  const luck = new Luck(5);
  const row = targetRows.get(type);
  if (!row) throw new Error('no such target');
  const tries = 400 * hits;
  const prizes = Array.from({ length: tries }, () => prizeOf(row, BET, luck)).flat();
  expect(Math.abs(prizes.length - 400)).toBeLessThan(80);
  const bets = prizes.map(({ item_count }) => item_count / BET);
  expect(new Set(prizes.map(({ item_id }) => item_id))).toEqual(new Set([item]));
  expect([Math.min(...bets), Math.max(...bets)]).toEqual([least, most]);
});
