import { expect, test } from 'vitest';
import { GUIDED_BET, goldForBet } from '../src/game/data/betGuide.ts';
import { isGold } from '../src/game/data/isGold.ts';
import { targetsOfItem, type WaveTarget } from '../src/game/targets/waveTargets.ts';
import { Luck } from './Luck.ts';
import { prizeOf } from './prizes.ts';
import { switches } from './switches.ts';
import { tables, targetRows, wavesOf } from './tables.ts';

const TREASURE = 1000;
const SHOTS_A_MINUTE = 300;
const FRAMES_A_SHOT = 4;
/** Minutes that a wave lasts. This simulation only repeats the room's first wave. */
const WAVE_MINUTES = 5;
/** Horizontal positions from which the plane can shoot. */
const COLUMNS = [60, 180, 300, 420, 540, 660];
/** Greatest horizontal distance between the plane and the targets that it hits. */
const REACH = 90;

function crowdsOf(room: number, minutes: number) {
  const waves = wavesOf(room);
  const [[wave, { randSwatchItemArr }]] = waves.mapRandSwatchInfo;
  const targets = randSwatchItemArr.flatMap((item) => targetsOfItem(waves, wave, item));
  return Array.from({ length: minutes * SHOTS_A_MINUTE }, (_, shot) => {
    const inSight = targets.flatMap((target) => {
      const track = waves.mapNormalTrackInfo.get(target.nTrackID)?.trackInfoArr;
      const point = track?.[target.nFirstPoint + shot * FRAMES_A_SHOT - target.nDueFrame];
      if (!point) return [];
      const { nX, nY } = point;
      return nY > 250 && nY < 1334 ? [{ target, x: nX + target.nOffsetX, y: nY }] : [];
    });
    const columns = COLUMNS.map((column) => inSight.filter(({ x }) => Math.abs(x - column) < REACH));
    return columns
      .sort((one, other) => other.length - one.length)
      .map((column) => column.sort((one, other) => one.y - other.y).map(({ target }) => target));
  });
}

interface Fight {
  room: number;
  minutes: number;
  gold: number;
  shotsBefore?: number;
  /** True if the players always aim at the most valuable target that their bullets can reach. */
  isGreedy?: boolean;
}

const prizeFor = (target: WaveTarget) => targetRows.get(target.nFishType)?.RealScore_0 ?? 0;

/**
 * Simulates 100 players, who raise their bet when the game's guide suggests it. Returns the gold that each player has
 * left, or 0 if it doesn't suffice for the lowest bet.
 */
function endsOf({ room, minutes, gold: goldAtFirst, shotsBefore = 0, isGreedy }: Fight) {
  const crowds = crowdsOf(room, Math.min(minutes, WAVE_MINUTES));
  const bets = tables.getTDicRoomVoByRoomType(room)?.Guns ?? [];
  const [, , guideShots] = switches.newplayer_guide_firecount;
  return Array.from({ length: 100 }, (_, player) => {
    const luck = new Luck(player);
    const dead = new Set<object>();
    const run = room === TREASURE ? { cost: 0, won: 0 } : undefined;
    let gold = goldAtFirst;
    let [bet] = bets;
    for (let shot = 0; shot < minutes * SHOTS_A_MINUTE; shot++) {
      const columns = crowds[shot % crowds.length];
      if (columns === crowds[0]) dead.clear();
      if (room === 1 && shotsBefore + shot >= guideShots && gold >= goldForBet(GUIDED_BET)) bet = GUIDED_BET;
      if (gold < bet) bet = bets.findLast((lower) => lower <= gold) ?? 0;
      if (bet === 0) return 0;
      gold -= bet;
      if (run) run.cost += bet;
      const within = isGreedy ? columns : columns.slice(0, 1);
      const [target] = within
        .flatMap((column) => column.find((other) => !dead.has(other)) ?? [])
        .sort((one, other) => prizeFor(other) - prizeFor(one));
      const row = target && targetRows.get(target.nFishType);
      const prizes = row ? prizeOf(row, bet, luck, run) : [];
      if (target && prizes.length > 0) dead.add(target);
      for (const { item_id, item_count } of prizes) {
        if (isGold(item_id)) gold += item_count;
        if (run) run.won += item_count;
      }
    }
    return gold;
  });
}

const beginnersGold = Number(
  tables.GetPlayerInitData()?.item.find(({ Item_id }) => isGold(Number(Item_id)))?.Item_count,
);

test.each([
  ['beginners have no gold left after ten minutes', { room: 1, minutes: 10, gold: beginnersGold }, 0, 15],
  [
    'players have no gold left ten minutes after the guide to higher bets',
    { room: 1, minutes: 10, gold: goldForBet(GUIDED_BET), shotsBefore: 3000 },
    0,
    15,
  ],
])('few %s', (_, fight, loss, most) => {
  const losers = endsOf(fight).filter((left) => left <= loss);
  expect(losers.length).toBeLessThanOrEqual(most);
});

test.each([
  [50_000, false],
  [50_000, true],
  [200_000, false],
  [200_000, true],
])(
  'treasure runs with %i gold hardly ever end in a loss, and win 450,000 on average (greedy: %s)',
  (gold, isGreedy) => {
    const gains = endsOf({ room: TREASURE, minutes: 3, gold, isGreedy }).map((left) => left - gold);
    expect(gains.filter((gain) => gain < 0).length).toBeLessThanOrEqual(2);
    const mean = gains.reduce((sum, gain) => sum + gain, 0) / gains.length;
    expect(Math.abs(mean / 450_000 - 1)).toBeLessThan(0.15);
  },
);
