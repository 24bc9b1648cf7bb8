import { ITEM_ID } from '../src/game/data/ITEM_ID.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { emActivityType } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import { addMail } from './mails.ts';
import type { Player } from './Player.ts';

const { GOLD, VIOLENT_SKLL: RAGE, FROZEN_SKILL: STORM, STAR_MAP } = ITEM_ID;

const items = (...counts: [item_id: number, item_count: number][]): ItemCount[] =>
  counts.map(([item_id, item_count]) => ({ item_id, item_count }));

/** Rewards for paying `money` (in fen) in one day. */
const tiers = [
  { money: 600, reward_items: items([GOLD, 4000], [STORM, 1]) },
  { money: 3000, reward_items: items([GOLD, 15_000], [RAGE, 1], [STORM, 5]) },
  { money: 6800, reward_items: items([GOLD, 40_000], [RAGE, 4], [STORM, 4]) },
  { money: 12_800, reward_items: items([GOLD, 100_000], [STORM, 6], [STAR_MAP, 1]) },
  { money: 32_800, reward_items: items([GOLD, 300_000], [STORM, 10], [STAR_MAP, 2]) },
  { money: 64_800, reward_items: items([GOLD, 650_000], [STORM, 16], [STAR_MAP, 4]) },
];

/** Returns the rewards that the player has earned with the payments in `recharge`, but not claimed. */
const waitingTiers = ({ recharge }: Account) =>
  tiers.filter(({ money }) => money <= recharge.money && !recharge.reward_states.includes(money));

export const claimableTier = (account: Account, money: number) =>
  waitingTiers(account).find((tier) => tier.money === money);

/**
 * On the first call of a day, mails the player any unclaimed rewards and resets `recharge`. Must be called before
 * `recharge` is used.
 */
export function settleRecharge(game: Game, account: Account) {
  const today = game.clock.day();
  if (account.recharge.day === today) return;
  const attachs = new Map<number, number>();
  for (const { item_id, item_count } of waitingTiers(account).flatMap((tier) => tier.reward_items)) {
    attachs.set(item_id, (attachs.get(item_id) ?? 0) + item_count);
  }
  if (attachs.size > 0) {
    addMail(game, account, {
      title: '每日累充奖励',
      content: '您还有累充奖励没有领取，现在为您补发，请查收。',
      attachs: items(...attachs),
    });
  }
  account.recharge = { day: today, money: 0, reward_states: [] };
}

const playerInfo = ({ recharge: { money, reward_states } }: Account) => ({
  total_recharge_data: { money, reward_states },
});

/** Sends the claimed rewards and the sum of today's payments. Must be called whenever one of them changes. */
export function tellRecharge(player: Player) {
  player.send(ZbNetCommond.CS_MSG_WORLD_ACTIVITY_PLAYER_INFO_CHANGED, {
    player_info: playerInfo(player.account),
    activity_id: player.game.clock.month(),
  });
}

/**
 * Tells the player that last month's activity has ended and this month's has started. Players get rewards for paying
 * during an activity.
 */
export function announceRecharge(player: Player) {
  const { clock } = player.game;
  const month = clock.month();
  player.send(ZbNetCommond.CS_MSG_GAME_ACTIVITY_END_BROAD, { activity_id: month - 1 });
  player.send(ZbNetCommond.CS_MSG_GAME_ACTIVITY_START_BROAD, {
    activities: [
      {
        config_info: {
          id: month,
          atype: emActivityType.TotalRecharge,
          begin_time: clock.monthStart(month) / 1000,
          end_time: clock.monthStart(month + 1) / 1000 - 1,
          total_recharge_data: { levels: tiers },
        },
        player_info: playerInfo(player.account),
      },
    ],
  });
}

/** At midnight, begins a new day for players who are online. */
export function settleAtMidnight(game: Game) {
  let month = game.clock.month();
  game.midnight.add(() => {
    const isNewMonth = game.clock.month() !== month;
    month = game.clock.month();
    for (const player of game.players) {
      settleRecharge(game, player.account);
      if (isNewMonth) announceRecharge(player);
      else tellRecharge(player);
    }
  });
}
