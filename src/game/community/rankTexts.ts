import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBYundingZhengBaRankItem } from '../../network/schema/World.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { frame } from '../widgets/frames/index.ts';
import { playerName } from '../widgets/playerName.ts';

const WAN = 10_000;
const YI = 100_000_000;
/** Maximum width of a name. Latin letters and digits count 1, Chinese characters 2. */
const WIDEST_NAME = 20;

export function scoreText(score: number) {
  if (score < WAN) return String(score);
  return score < YI ? `${(score / WAN).toFixed(1)}万` : `${(score / YI).toFixed(1)}亿`;
}

/** Shortens a player's name, but never cuts an emoji in half. */
export function shortName(name: string) {
  const whole = playerName(name);
  const [, cut] = KyGameUtils.strlen(whole, WIDEST_NAME);
  if (cut < 0) return whole;
  const isInside = /[\udc00-\udfff]/.test(whole[cut]) && /[\ud800-\udbff]/.test(whole[cut - 1]);
  return `${whole.slice(0, isInside ? cut - 1 : cut)}...`;
}

/** True for phone credit and gift cards, whose value is shown instead of their count. */
export const isVoucher = (itemId: number) =>
  (itemId >= 300 && itemId <= 349) || (itemId >= 10_000 && itemId <= 20_000);

/** Returns the icon and the text of a player's prize, or null if there is none. */
export function prizeOf({ reward }: PBYundingZhengBaRankItem) {
  const [prize] = reward?.items ?? [];
  if (!prize) return null;
  const { item_id, item_count } = prize;
  const item = TDicDatdaManager.getInstance().getDicItemById(item_id);
  return {
    icon: frame(`zaderuve_item_icon_${item?.iconResName ?? item_id}`),
    text: item && isVoucher(item_id) ? item.describe : String(item_count),
  };
}
