import type { ItemCount } from '../src/game/data/tableValues.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import type { PBShareInfoItem, PBShareVipLevel, UserId } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import type { Game } from './Game.ts';
import { changeItems } from './items.ts';
import { tables } from './tables.ts';

/** Who invited a player, if anyone. The inviter gets rewards for the player's VIP levels. */
export interface Invitation {
  /** User id of the inviter, or 0 if nobody invited the player. */
  inviter: UserId;
  create_time: number;
  /** VIP levels that the player has reached since the invitation. */
  vip_lv_info: PBShareVipLevel[];
  /** The inviter has got the rewards up to this VIP level. */
  reward_vip_level: number;
}

export const notInvited = (): Invitation => ({
  inviter: 0,
  create_time: 0,
  vip_lv_info: [],
  reward_vip_level: 0,
});

const itemOf = ({ uid, user, invitation }: Account): PBShareInfoItem => ({
  uid,
  nick_name: user.nick_name,
  create_time: invitation.create_time,
  vip_level: user.vip_level,
  vip_lv_info: invitation.vip_lv_info,
  share_data: { reward_vip_level: invitation.reward_vip_level },
});

/** Maximum number of players that one account can invite. */
const MOST_FRIENDS = 1000;

const inviteesOf = ({ accounts, directory }: Game, { uid }: Account) =>
  directory
    .friendsOf(uid)
    .slice(0, MOST_FRIENDS)
    .flatMap((friend) => accounts.find(friend) ?? [])
    .filter(({ invitation }) => invitation.inviter === uid);

/** Returns the account with this invite code. Upper and lower case don't matter. */
export function inviterWithCode({ accounts }: Game, text: string): Account | undefined {
  const code = text.trim().toUpperCase();
  const account = accounts.find(Number.parseInt(code, 36) || 0);
  return account?.user.invite_code === code ? account : undefined;
}

export const friendsOf = (game: Game, account: Account) => inviteesOf(game, account).map(itemOf);

/** Sends an invited player's data to the inviter. Call it when the invited player joins or gets a new VIP level. */
function tellInviter(game: Game, invitee: Account) {
  game
    .player(invitee.invitation.inviter)
    ?.send(ZbNetCommond.CS_MSG_GAME_SEND_SHARE_NOTIFY, { share_item: itemOf(invitee) });
}

/**
 * Stores who invited a player, and rewards the invited player. Returns the reward, or undefined if the invitation isn't
 * valid, for example because this player has already accepted another one.
 */
export function befriend(game: Game, account: Account, inviter?: Account): ItemCount[] | undefined {
  if (account.invitation.inviter !== 0 || !inviter || inviter === account) return undefined;
  if (game.directory.friendsOf(inviter.uid).length >= MOST_FRIENDS) return undefined;
  const items = tables.getInviteItemArr();
  changeItems(account, items);
  account.invitation = { ...notInvited(), inviter: inviter.uid, create_time: game.clock.seconds() };
  game.directory.enter(account);
  tellInviter(game, account);
  return items;
}

/**
 * Records the VIP levels that an invited player has reached by a purchase. `before` is the level before the purchase.
 */
export function countNewLevels(game: Game, account: Account, before: number) {
  const { invitation, user } = account;
  if (invitation.inviter === 0 || user.vip_level <= before) return;
  for (let vip_lv = before + 1; vip_lv <= user.vip_level; vip_lv++) {
    invitation.vip_lv_info.push({ vip_lv, reach_time: game.clock.seconds() });
  }
  tellInviter(game, account);
}

/** Rewards a player for new VIP levels of invited players. Returns the reward, or an empty list if no level is new. */
export function payForFriends(game: Game, account: Account): ItemCount[] {
  const friends = inviteesOf(game, account);
  const rewards = friends.flatMap(({ invitation: { vip_lv_info, reward_vip_level } }) =>
    vip_lv_info
      .filter(({ vip_lv }) => vip_lv > reward_vip_level)
      .flatMap(({ vip_lv }) => tables.getInviteCoinInfoByVip(vip_lv)?.slice(0, 1) ?? []),
  );
  if (rewards.length === 0) return [];
  const item_count = rewards.reduce((sum, reward) => sum + reward.item_count, 0);
  const items = [{ item_id: rewards[0].item_id, item_count }];
  changeItems(account, items);
  for (const { invitation, user } of friends) invitation.reward_vip_level = user.vip_level;
  return items;
}
