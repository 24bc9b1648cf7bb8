import type { PBUnlockPaoBeiItem } from '../../network/schema/World.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** Neither shots nor his VIP level have brought the player this bet yet. */
export function isBetLocked({ paobei, unlock_vip }: PBUnlockPaoBeiItem) {
  const { vip_level, pay_pao2 } = TPlayerInfo.getInstance().getPlayerVo();
  return vip_level < unlock_vip && paobei > pay_pao2;
}
