import { escapeMarkup } from '../../src/engine/text/markup.ts';
import { MissionClass } from '../../src/game/data/MissionClass.ts';
import { playerName } from '../../src/game/widgets/playerName.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emResponseCode, type UserId } from '../../src/network/schema/World.ts';
import { changeItems, countOf } from '../items.ts';
import { madeUpPlayers } from '../madeUpPlayers.ts';
import { addMail, isFull } from '../mails.ts';
import { countForMissions } from '../missions.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import { tables } from '../tables.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_GET_PLAYER_INFO: LOOK_UP, CS_MSG_GAME_BAG_ZENGSONG: GIVE } = ZbNetCommond;
const { CODE_CANNOT_ZENGSONG, CODE_ITEM_NOT_ENOUGH, CODE_VIP_NOT_ENOUGH, CODE_PLAYER_INVALID } =
  emResponseCode;

/** Returns the account with this id, or throws a `Refusal`. The players in `madeUpPlayers` have no accounts. */
function accountOf({ game }: Player, uid: UserId) {
  const account = game.accounts.find(uid);
  if (account) return account;
  const isMadeUp = madeUpPlayers.some((other) => other.uid === uid);
  throw new Refusal(isMadeUp ? CODE_CANNOT_ZENGSONG : CODE_PLAYER_INVALID);
}

function lookUp(player: Player, uid: UserId) {
  const { nick_name } = accountOf(player, uid).user;
  player.send(LOOK_UP, { info: { uid, nick_name } });
}

function give(player: Player, { item_id, count, zs_uid }: Request<typeof GIVE>) {
  const { account, game } = player;
  const item = tables.getDicItemById(item_id);
  if (!item?.zengSong || zs_uid === account.uid) throw new Refusal(CODE_CANNOT_ZENGSONG);
  if (account.user.vip_level < item.zengSongVip) throw new Refusal(CODE_VIP_NOT_ENOUGH);
  if (count < 1 || count > countOf(account, item_id)) throw new Refusal(CODE_ITEM_NOT_ENOUGH);
  const receiver = accountOf(player, zs_uid);
  if (isFull(receiver, game.clock)) throw new Refusal(CODE_CANNOT_ZENGSONG);

  changeItems(account, [{ item_id, item_count: -count }]);
  const { nick_name } = account.user;
  const giver = escapeMarkup(playerName(nick_name));
  addMail(game, receiver, {
    title: `${giver}赠送您${item.name}*${count}`,
    content: `玩家${giver}（编号${account.uid}）赠送您${item.name}*${count}，请领取。`,
    sender_name: nick_name,
    attachs: [{ item_id, item_count: count }],
  });
  countForMissions(player, MissionClass.PRESENT_ITEM, item_id, count);
  player.send(GIVE, { item_id, count, items: { item_id, count: countOf(account, item_id) } });
}

export const giftHandlers = {
  [LOOK_UP]: (player, { uid }) => lookUp(player, uid),
  [GIVE]: give,
} satisfies Handlers;
