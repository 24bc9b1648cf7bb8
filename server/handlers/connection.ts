import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { unlockBets } from '../bets.ts';
import type { Connection } from '../Connection.ts';
import type { Game } from '../Game.ts';
import { befriend, friendsOf } from '../invitations.ts';
import { pictureOf } from '../madeUpPlayers.ts';
import { mailsOf, sendWelcomeMail } from '../mails.ts';
import { beginOnlineTime } from '../missions.ts';
import { Player } from '../Player.ts';
import { products } from '../purchases.ts';
import { Refusal } from '../Refusal.ts';
import { announceRecharge, settleRecharge } from '../recharge.ts';
import { tables } from '../tables.ts';
import type { Handlers } from './index.ts';

const TOKEN_EXPIRED = 100;

/** Returns the state of all rooms. For clients, a room is closed if `open_times` contains any text. */
const roomItems = ({ closedRooms }: Game) =>
  [...tables.m_roomMap.values()].map(({ ROOM_TYPE, mingolds }) => ({
    room_type: ROOM_TYPE,
    min_golds: mingolds,
    open_times: closedRooms.has(ROOM_TYPE) ? 'closed' : '',
  }));

/** Handles the first message of a connection. The user id in it is only accepted with a valid token. */
export function login(connection: Connection, request: Request<typeof ZbNetCommond.CS_MSG_PLAYER_LOGIN>) {
  const { game } = connection;
  const account = game.accounts.withToken(request.uid, request.token);
  // the client shows this text
  if (!account) throw new Refusal(TOKEN_EXPIRED, '登录已失效，请重新登录');
  game.player(account.uid)?.kick();
  const player = new Player(game, account, connection);
  connection.player = player;

  sendWelcomeMail(game, account);
  befriend(game, account, game.accounts.find(request.invite_uid));
  settleRecharge(game, account);
  unlockBets(account);
  // adds the player only now, so that the login response is the first message that the client gets
  game.players.add(player);
  const { uid, user, items, buy_items, xjdb_rooms } = account;
  player.send(ZbNetCommond.CS_MSG_PLAYER_LOGIN, {
    ret: { err_code: 0 },
    user_info: {
      uid,
      ...user,
      head_image: pictureOf(account),
      invite_uid: account.invitation.inviter,
      xjdb_rooms,
      task_info: beginOnlineTime(account, game.clock),
    },
    player_item_info: {
      items: Object.entries(items).map(([id, count]) => ({ item_id: Number(id), count })),
    },
    buy_info: { buy_items },
    config_info: {
      shop_items: products.map(({ id }) => ({ product_id: id, open: true })),
      room_items: roomItems(game),
      ydzb_open_ranks: game.openRanks,
    },
  });
  // The client waits for these messages before it opens the hall, so they must be sent even if they are empty.
  player.send(ZbNetCommond.CS_MSG_GAME_PLAYER_RECV_MAIL, {
    login: true,
    mails: mailsOf(account, game.clock),
  });
  player.send(ZbNetCommond.CS_MSG_GAME_SEND_SHARE_INFO, { share_item_arr: friendsOf(game, account) });
  player.send(ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO, {});
  player.send(ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST, {});
  player.send(ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD, {});
  announceRecharge(player);
}

export const connectionHandlers = {
  [ZbNetCommond.CS_MSG_HEART_BEAT]: (player) => player.send(ZbNetCommond.CS_MSG_HEART_BEAT, {}),
} satisfies Handlers;
