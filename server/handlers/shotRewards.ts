import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { nextBet } from '../bets.ts';
import { drawOf, drawPrize } from '../draws.ts';
import { changeItems } from '../items.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_ROOM_PAY_PAO_LEVEL_UP, CS_MSG_ROOM_DRAW_REWARD } = ZbNetCommond;
const { CODE_PAY_PAO_LEVEL_UP_MAX, CODE_ENTER_ROOM_NEED_NOT_ENOUGH, CODE_NO_ROUND_PLATE_CHANCE } =
  emResponseCode;

function unlockBet(player: Player) {
  const { account } = player;
  const next = nextBet(account);
  if (!next) throw new Refusal(CODE_PAY_PAO_LEVEL_UP_MAX);
  // with our client, this only happens if the player taps again before the response arrives
  if (account.total_fire_gold < next.unlock_cost) throw new Refusal(CODE_ENTER_ROOM_NEED_NOT_ENOUGH);
  account.user.pay_pao2 = next.paobei;
  player.send(CS_MSG_ROOM_PAY_PAO_LEVEL_UP, { pay_pao: next.paobei });
}

function takeDraw(player: Player) {
  const { account, game, visit } = player;
  const record = visit?.isReady ? drawOf(account, visit.room.type) : undefined;
  if (!record || record.rewarded) throw new Refusal(CODE_NO_ROUND_PLATE_CHANCE);
  const { reward_index, prize } = drawPrize(record.room_type, game.luck);
  changeItems(account, [prize]);
  record.rewarded = true;
  player.send(CS_MSG_ROOM_DRAW_REWARD, { reward_index, draw_info: record });
}

/** Handlers for two rewards that players get for shooting: higher bets, and draws on the prize wheel. */
export const shotRewardHandlers = {
  [CS_MSG_ROOM_PAY_PAO_LEVEL_UP]: unlockBet,
  [CS_MSG_ROOM_DRAW_REWARD]: takeDraw,
} satisfies Handlers;
