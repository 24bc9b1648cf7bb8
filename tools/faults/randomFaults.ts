import { expect } from 'vitest';
import type { Host } from '../../src/engine/index.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { TGameData } from '../../src/platform/TGameData.ts';
import { WholeGame } from './WholeGame.ts';

/** `SEED=12 GAMES=50 npx vitest run tools/faults` plays 50 games of one minute. The faults depend on the seed. */
const { SEED = 1, GAMES = 3 } = process.env;
const MINUTE = 60_000;

const { FISHING_UITYPE_WORLD_BG, FISHING_UITYPE_WORLD_MAIN, HALL_TOPINFO } = KyUIIDDefine;
const HALL = [FISHING_UITYPE_WORLD_BG, FISHING_UITYPE_WORLD_MAIN, HALL_TOPINFO];

export const game = new WholeGame(Number(SEED));
const { random, server, faults } = game;
const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
const player = () => server.player(TGameData.getInstance().uid);

/** Simulated faults. Network faults end when the next fault starts. */
const possibleFaults = [
  () => game.loseConnections(),
  () => game.loseResponses(),
  () => {
    faults.isOffline = true;
    game.loseConnections();
  },
  () => Object.assign(faults, { networkErrors: 0.4, serverErrors: 0.2, brokenResponses: 0.1 }),
  () => {
    faults.delay = 3000;
  },
  () => player()?.visit?.kick(0),
  () => player()?.kick(),
  () => {
    game.clockError = pick([-1, 0, 1]) * pick([1, 24]) * 60 * MINUTE;
  },
];

/** Taps a random button, or sometimes a random place. */
async function tapAnything() {
  const place = pick(game.buttons);
  await game.tap(place && random() < 0.8 ? place : { x: 750 * random(), y: 1334 * random() });
  await game.run(0.1 + random());
}

async function play() {
  for (const end = performance.now() + MINUTE; performance.now() < end; ) {
    if (random() < 0.15) {
      game.clearFaults();
      pick(possibleFaults)();
    }
    await tapAnything();
  }
}

const isInHall = () =>
  game.buttons.length > 0 && game.buttons.every(({ panel }) => panel !== undefined && HALL.includes(panel));

/** Turns off all faults, then taps at random until only the hall is open. */
async function returnToHall() {
  game.clearFaults();
  // ten seconds are enough for the game to notice a lost connection
  await game.run(10);
  for (let taps = 1; taps <= 400; taps++) {
    // welcome windows open a moment after the hall
    if (isInHall()) await game.run(3);
    if (isInHall()) return;
    if (taps % 40 === 0) player()?.visit?.kick(0);
    await tapAnything();
  }
}

/** Gold, diamonds and tickets in the hall's top bar. */
function shownMoney() {
  const [bar] = game.panels.get(HALL_TOPINFO)?.components ?? [];
  const { coinlabel, diamondlabel, ticketlabel } = bar as unknown as Record<string, { text: string }>;
  return [coinlabel, diamondlabel, ticketlabel].map(({ text }) => Number(text));
}

function ownedMoney() {
  const { user, items } = server.accounts.findReadonly(TGameData.getInstance().uid) ?? {};
  return [user?.gold, user?.diamond, items?.[4] ?? 0];
}

/**
 * Plays `GAMES` games of one minute, with random taps and faults. After each game, the hall must work and show the
 * right amounts.
 */
export async function playWithFaults(host?: Partial<Host>) {
  await game.start(host);
  for (let round = 1; round <= Number(GAMES); round++) {
    await play();
    await returnToHall();
    expect([SEED, round, isInHall(), ...shownMoney()]).toEqual([SEED, round, true, ...ownedMoney()]);
  }
}
