import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { PBGetItemInfo } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { ItemCount } from '../data/tableValues.ts';

/** Adds rewards to the player's items. The screen shows the new amounts only after the reward panel closes. */
export function creditRewards(items: PBGetItemInfo[]) {
  for (const { item_id, item_count } of items) {
    TPlayerInfo.getInstance().roomGetItemAddToCache(item_id, item_count, true);
  }
}

export function showRewards(items: readonly ItemCount[], ...onClose: [closed?: () => void]) {
  sendEvent(
    KyEventType.EVENT_UI_SHOW_VIEW,
    KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW,
    {
      rewardTypeArr: items.map(({ item_id }) => item_id),
      rewardNumArr: items.map(({ item_count }) => item_count),
    },
    ...onClose,
  );
}
