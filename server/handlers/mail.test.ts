import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { addMail, isFull } from '../mails.ts';
import type { Player } from '../Player.ts';
import { openGame } from './testBench.ts';

const [PUSH, READ, CLAIM, DELETE] = [110007, 110008, 110009, 110010] as const;
const [GOLD, OTHER_GOLD, MISSILE] = [5, 1, 12];
const DAY = 86_400;

let bench: ReturnType<typeof openGame>;
let player: Player;
beforeEach(() => {
  bench = openGame();
  player = bench.newPlayer({ gold: 1000 });
  bench.game.players.add(player);
});
afterEach(() => bench.close());

const send = (attachs: [item_id: number, item_count: number][] = [], lifetime = 0) =>
  addMail(bench.game, player.account, {
    title: 'title',
    content: 'content',
    attachs: attachs.map(([item_id, item_count]) => ({ item_id, item_count })),
    lifetime,
  });
const ids = () => player.account.mails.map(({ id }) => id);

it('reaches players who are offline, and is pushed to players who are online', () => {
  send();
  expect(bench.sent).toMatchObject([[PUSH, { login: false, mails: [{ id: 1, state: 0, attachs: [] }] }]]);
  bench.game.players.clear();
  send();
  expect([ids(), bench.sent.length]).toEqual([[1, 2], 1]);
});

describe('items in mails', () => {
  it('are paid once, from one mail or from all, with one sum for each item', () => {
    send([[MISSILE, 1]]);
    send([[MISSILE, 2]]);
    send([
      [MISSILE, 3],
      [GOLD, 500],
    ]);
    expect(bench.ask(player, CLAIM, { mail_id: 1 })).toEqual({
      mail_id: 1,
      attachs: { items: [{ item_id: MISSILE, item_count: 1 }] },
    });
    expect(bench.ask(player, CLAIM, { mail_id: 0 })).toMatchObject({
      attachs: {
        items: [
          { item_id: MISSILE, item_count: 5 },
          { item_id: GOLD, item_count: 500 },
        ],
      },
    });
    expect(bench.sent).toHaveLength(1);
    for (const mail_id of [0, 1, 3, 99, -1]) {
      expect(bench.ask(player, CLAIM, { mail_id })).toEqual({ mail_id, attachs: { items: [] } });
    }
    expect([player.account.items[MISSILE], player.account.user.gold]).toEqual([6, 1500]);
  });

  it('are lost when their mail expires', () => {
    send([[OTHER_GOLD, 500]], DAY);
    vi.advanceTimersByTime(DAY * 1000);
    expect(bench.ask(player, CLAIM, { mail_id: 0 })).toMatchObject({ attachs: { items: [] } });
    expect([ids(), player.account.user.gold]).toEqual([[], 1000]);
  });
});

it('only deletes read mails without items to claim, and never reuses their ids', () => {
  send();
  send();
  send([[MISSILE, 1]]);
  send([[MISSILE, 1]]);
  for (const mail_id of [2, 3, 99]) expect(bench.ask(player, READ, { mail_id })).toEqual({});
  bench.ask(player, CLAIM, { mail_id: 4 });
  bench.ask(player, DELETE, { mail_id: 1 });
  expect(ids()).toEqual([1, 2, 3, 4]);
  bench.ask(player, DELETE, { mail_id: 0 });
  send();
  expect(ids()).toEqual([1, 3, 5]);
});

it('holds 200 mails, and removes the oldest one without items to claim if it is full', () => {
  for (let i = 0; i < 199; i++) send([[MISSILE, 1]]);
  send();
  send([[MISSILE, 1]]);
  expect([
    player.account.mails.length,
    ids().includes(200),
    isFull(player.account, bench.game.clock),
  ]).toEqual([200, false, true]);
  send([[MISSILE, 1]]);
  expect(player.account.mails).toHaveLength(201);
});
