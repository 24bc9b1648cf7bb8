import type { PBUnlockPaoBeiItem } from '../../network/schema/World.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** True if the bet is still locked. Players unlock bets with gold spent on shots, or with a VIP level. */
export function isBetLocked({ paobei, unlock_vip }: PBUnlockPaoBeiItem) {
  const { vip_level, pay_pao2 } = TPlayerInfo.getInstance().getPlayerVo();
  return vip_level < unlock_vip && paobei > pay_pao2;
}
