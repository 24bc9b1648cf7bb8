import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { TDicItemVo } from '../data/TDicItemVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

/** What an item is called. A skill has a name of its own for each step that VIP levels bring. */
export function itemTexts(item: TDicItemVo): { name: string; describe: string } {
  const skill = TDicDatdaManager.getInstance().getSkillOfItem(item.itemID);
  const { vip_level } = TPlayerInfo.getInstance().getPlayerVo();
  return skill ? skill.getCurrentSkilInfo(vip_level, true) : item;
}
