import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Account, completeAccount } from '../Account.ts';
import { friendsOf } from '../invitations.ts';
import { Player } from '../Player.ts';
import { creditPurchase, products } from '../purchases.ts';
import { tables } from '../tables.ts';
import { openGame } from './testBench.ts';

const [STARS, CODE, COINS, GRANT, FRIEND] = [110129, 110135, 110069, 110140, 110070] as const;
const [INVALID, PAID] = [228, 182];

let bench: ReturnType<typeof openGame>;
beforeEach(() => {
  bench = openGame();
});
afterEach(() => bench.close());

/** Returns a player who is online. */
function enter(code: string, loginType = 1, user: Partial<Account['user']> = {}) {
  const account = bench.game.accounts.openedBy(code, loginType);
  Object.assign(account.user, user);
  const player = new Player(bench.game, account, bench.newPlayer().connection);
  bench.game.players.add(player);
  return player;
}

test('a player can be invited once, and the inviter is rewarded for the VIP levels of the player', () => {
  const [inviter, friend] = [enter('a'), enter('b', 1, { gold: 0 })];
  const code = inviter.account.user.invite_code;
  const enterCode = (player: Player, text: string) => bench.ask(player, CODE, { code: text });
  expect(
    ['', 'nobody', '-1', friend.account.user.invite_code].map((text) => enterCode(friend, text)),
  ).toEqual(Array(4).fill(INVALID));
  // phone keyboards can add spaces and change capital letters
  enterCode(friend, ` ${code.toLowerCase()} `);
  expect(friend.account.user.gold).toBeGreaterThan(0);
  expect(bench.sent.map(([id]) => id)).toEqual([FRIEND, CODE]);
  expect(enterCode(friend, code)).toBe(INVALID);
  expect(bench.ask(inviter, COINS, {})).toBe(PAID);

  const [cheapest] = products
    .filter(({ needItems: [{ item_id }] }) => item_id === 99)
    .sort((one, other) => one.needItems[0].item_count - other.needItems[0].item_count);
  while (friend.account.user.vip_level < 3) creditPurchase(bench.game, friend.account, cheapest);
  const [{ vip_lv_info, vip_level }] = friendsOf(bench.game, inviter.account);
  expect([vip_level, vip_lv_info.map(({ vip_lv }) => vip_lv)]).toEqual([3, [1, 2, 3]]);
  const coins = [1, 2, 3]
    .flatMap((level) => tables.getAllInviteCoinInfo().get(level) ?? [])
    .reduce((sum, { item_count }) => sum + item_count, 0);
  expect(bench.ask(inviter, COINS, {})).toEqual({ items: [{ item_id: 43, item_count: coins }] });
  expect([bench.ask(inviter, COINS, {}), inviter.account.items[43]]).toEqual([PAID, coins]);
});

test('a player can invite at most a thousand friends', () => {
  const inviter = enter('a');
  const { invite_code } = inviter.account.user;
  const answers = Array.from({ length: 1001 }, (_, place) => {
    const friend = Object.assign(bench.newPlayer(), { account: bench.game.accounts.openedBy(`${place}`, 1) });
    return bench.ask(friend, CODE, { code: invite_code });
  });
  expect(answers.indexOf(INVALID)).toBe(1000);
  expect(friendsOf(bench.game, inviter.account)).toHaveLength(1000);
});

test('only mini-game players can share their profile, and are rewarded the first time', () => {
  const raw_data = JSON.stringify({ nickName: '云端小飞侠', avatarUrl: '/a.webp', secret: 'city' });
  const guest = enter('guest');
  expect(bench.ask(guest, GRANT, { raw_data })).toBe(1);
  const player = enter('wechat', 4);
  expect([bench.ask(player, GRANT, { raw_data: '{' }), player.account.user.micro_wechat_auth]).toEqual([
    1,
    false,
  ]);
  const items = tables.getGlobalDeFineValue('wechat_authorize_rewards');
  expect(bench.ask(player, GRANT, { raw_data })).toEqual({ items });
  expect(bench.ask(player, GRANT, { raw_data })).toEqual({ items: [] });
  expect(player.account.user).toMatchObject({ nick_name: '云端小飞侠', head_image: '/a.webp' });
  expect(JSON.stringify(player.account)).not.toContain('city');
});

test('the list of the rich begins with the richest real players', async () => {
  const players = [2_000_000, 1_000_000, 3_000_000].map((gold, i) => enter(`p${i}`, 1, { gold }));
  await bench.game.accounts.ledger.save();
  const { infos } = bench.ask(players[0], STARS, {}) as Exclude<
    ReturnType<typeof bench.ask<typeof STARS>>,
    number
  >;
  const [rich, ...others] = (infos ?? []).map((info) => info.players ?? []);
  expect([rich.length, ...others.map(({ length }) => length)]).toEqual([27, 25, 25]);
  expect(rich.slice(0, 2).map(({ uid }) => uid)).toEqual([players[2].account.uid, players[0].account.uid]);
});

test('missing fields of an older account are added', () => {
  const { invitation } = completeAccount({ uid: 9, key: '', login_type: 1 });
  expect(invitation.inviter).toBe(0);
});
