import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { TDicItemVo } from '../data/TDicItemVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** Returns the name and the description of an item. For skills, both depend on the player's VIP level. */
export function itemTexts(item: TDicItemVo): { name: string; describe: string } {
  const skill = TDicDatdaManager.getInstance().getSkillOfItem(item.itemID);
  const { vip_level } = TPlayerInfo.getInstance().getPlayerVo();
  return skill ? skill.getCurrentSkilInfo(vip_level, true) : item;
}
