import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { changeItems } from '../items.ts';
import { tellTime } from '../missions.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import { tables } from '../tables.ts';
import type { Handlers } from './index.ts';

const { CODE_ALREADY_TAKE_REWARD, CODE_NO_DOLE_COUNT } = emResponseCode;

/** In the hall, players with at least this much gold get no relief gold. */
const ENOUGH_GOLD = 1000;
/** Numbers of the guides that the player has seen, each after a vertical bar: "|1|3". */
const GUIDES = /^[\d|]{0,200}$/;

function signIn(player: Player) {
  const { account, game } = player;
  const { user } = account;
  if (game.clock.day(user.daily_sign_time * 1000) === game.clock.day()) {
    throw new Refusal(CODE_ALREADY_TAKE_REWARD);
  }
  const days = tables.dailySignData?.sign_reward ?? [];
  const signed = user.daily_sign_day % days.length;
  const items = days[signed].rewards;
  changeItems(account, items);
  user.daily_sign_day = signed + 1;
  user.daily_sign_time = game.clock.seconds();
  tellTime(player);
  player.send(ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, { items });
}

function reliefOf({ account, game }: Player) {
  const { reliveAddGold = 0, reliveAddN = 0 } = tables.getVipDicVoByLevel(account.user.vip_level) ?? {};
  const today = game.clock.day();
  const taken = account.relief.day === today ? account.relief.taken : 0;
  return { gold: reliveAddGold, left: Math.max(reliveAddN - taken, 0), today, taken };
}

function takeRelief(player: Player) {
  const { account, visit } = player;
  const { gold, left, today, taken } = reliefOf(player);
  if (account.user.gold + (visit?.goldInFlight ?? 0) >= (visit?.lowestBet ?? ENOUGH_GOLD))
    throw new Refusal(CODE_ALREADY_TAKE_REWARD);
  if (left === 0) throw new Refusal(CODE_NO_DOLE_COUNT);
  const item = { item_id: ITEM_ID.GOLD, item_count: gold };
  changeItems(account, [item]);
  account.relief = { day: today, taken: taken + 1 };
  player.send(ZbNetCommond.CS_MSG_GAME_TAKE_DOLE, { ...item, left_count: left - 1 });
}

export const hallHandlers = {
  [ZbNetCommond.CS_MSG_GAME_NOTICE_ENTER_MAIN_SCENE]: ({ account }) => {
    account.user.b_first_login = false;
  },
  [ZbNetCommond.CS_MSG_GAME_UPLOAD_GUIDE_DATA]: ({ account }, { guide_data }) => {
    if (GUIDES.test(guide_data)) account.user.guide_data = guide_data;
  },
  [ZbNetCommond.CS_MSG_GAME_DAILY_SIGN]: signIn,
  [ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT]: (player) =>
    player.send(ZbNetCommond.CS_MSG_GAME_DOLE_LEFT_COUNT, { left_count: reliefOf(player).left }),
  [ZbNetCommond.CS_MSG_GAME_TAKE_DOLE]: takeRelief,
} satisfies Handlers;
