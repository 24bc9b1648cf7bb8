import { times } from '../../math/index.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import { emLoginType, emResponseCode, type PBStarPlayerInfo } from '../../src/network/schema/World.ts';
import type { Game } from '../Game.ts';
import { befriend, inviterWithCode, payForFriends } from '../invitations.ts';
import { changeItems } from '../items.ts';
import { madeUpPlayers, pictureOf } from '../madeUpPlayers.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import { tables } from '../tables.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_STAR_PLAYER_RANK_INFO, CS_MSG_GAME_ADD_INVITE_CODE } = ZbNetCommond;
const { CS_MSG_GAME_GET_SHARE_AWARDS, CS_MSG_GAME_MICRO_WECHAT_AUTH } = ZbNetCommond;
const { CODE_INVALID_INVITE_CODE, CODE_SHARE_AWARDS_HAVE_TAKED, CODE_SYSTEM_1 } = emResponseCode;

const WECHAT: number[] = [emLoginType.Login_type_wechat, emLoginType.Login_type_wechat_mobile];
const STARS_OF_A_KIND = 25;

/**
 * Returns the hall's three lists of players: the rich, the active and the hunters. Only the first one contains real
 * players.
 */
function starPlayers({ accounts, directory }: Game) {
  const rich: PBStarPlayerInfo[] = directory.rich
    .top(STARS_OF_A_KIND)
    .flatMap(({ uid }) => accounts.findReadonly(uid) ?? [])
    .map((account) => ({
      uid: account.uid,
      nick_name: account.user.nick_name,
      head_image: pictureOf(account),
      vip_level: account.user.vip_level,
    }));
  const madeUp = madeUpPlayers.map(({ uid, name, headurl, vip_level }) => ({
    uid,
    nick_name: name,
    head_image: headurl,
    vip_level,
  }));
  return times(3, (rtype) => ({
    rtype,
    players: [
      ...(rtype === 0 ? rich : []),
      ...madeUp.slice(rtype * STARS_OF_A_KIND, (rtype + 1) * STARS_OF_A_KIND),
    ],
  }));
}

function enterCode(player: Player, code: string) {
  const { account, game } = player;
  const items = befriend(game, account, inviterWithCode(game, code));
  if (!items) throw new Refusal(CODE_INVALID_INVITE_CODE);
  player.send(CS_MSG_GAME_ADD_INVITE_CODE, { items });
}

function claimCoins(player: Player) {
  const items = payForFriends(player.game, player.account);
  if (items.length === 0) throw new Refusal(CODE_SHARE_AWARDS_HAVE_TAKED);
  player.send(CS_MSG_GAME_GET_SHARE_AWARDS, { items });
}

/** Reads name and picture from a WeChat profile. The rest of the profile is private, so it isn't kept. */
function readGrant(text: string): { nick_name: string; head_image: string } | undefined {
  try {
    const { nickName, avatarUrl } = JSON.parse(text);
    if (typeof nickName !== 'string' || typeof avatarUrl !== 'string') return undefined;
    return { nick_name: nickName, head_image: avatarUrl };
  } catch {
    return undefined;
  }
}

function grant(player: Player, text: string) {
  const { account } = player;
  const isWechat = WECHAT.includes(account.login_type);
  const granted = isWechat ? readGrant(text) : undefined;
  if (!granted) throw new Refusal(CODE_SYSTEM_1);
  const items = account.user.micro_wechat_auth
    ? []
    : (tables.getGlobalDeFineValue('wechat_authorize_rewards') ?? []);
  changeItems(account, items);
  Object.assign(account.user, granted, { micro_wechat_auth: true });
  player.send(CS_MSG_GAME_MICRO_WECHAT_AUTH, { items });
}

export const communityHandlers = {
  [CS_MSG_GAME_STAR_PLAYER_RANK_INFO]: (player) =>
    player.send(CS_MSG_GAME_STAR_PLAYER_RANK_INFO, { infos: starPlayers(player.game) }),
  [CS_MSG_GAME_ADD_INVITE_CODE]: (player, { code }) => enterCode(player, code),
  [CS_MSG_GAME_GET_SHARE_AWARDS]: claimCoins,
  [CS_MSG_GAME_MICRO_WECHAT_AUTH]: (player, { raw_data }) => grant(player, raw_data),
} satisfies Handlers;
