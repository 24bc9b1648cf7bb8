import type { PBShareInfoItem } from '../../network/schema/World.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';

/** Returns the dragon coins that a player gets when an invited friend reaches this VIP level. */
export const coinsOfLevel = (level: number) =>
  TDicDatdaManager.getInstance().getInviteCoinInfoByVip(level)?.[0]?.item_count ?? 0;

const coinsAbove = ({ vip_lv_info }: PBShareInfoItem, level: number) =>
  vip_lv_info.reduce((sum, { vip_lv }) => sum + (vip_lv > level ? coinsOfLevel(vip_lv) : 0), 0);

const sumOverFriends = (coins: (friend: PBShareInfoItem) => number) =>
  Fish.GetServerData()
    .GetMySonUserInfoArr()
    .reduce((sum, friend) => sum + coins(friend), 0);

/** Returns the dragon coins for all VIP levels that invited friends have reached since the last claim. */
export const claimableCoins = () =>
  sumOverFriends((friend) => coinsAbove(friend, friend.share_data?.reward_vip_level ?? 0));

export const earnedCoins = () => sumOverFriends((friend) => coinsAbove(friend, 0));
