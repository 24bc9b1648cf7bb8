import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import type { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import type { ShownPanel } from '../../framework/panels/ShownPanel.ts';
import { sendEvent } from './sendEvent.ts';
import { toast } from './shortcuts.ts';

export const NOT_YET = '敬请期待';
export const CLOSED = '暂未开启、敬请期待';

/** Opens a panel when its button is tapped. If the panel isn't available, a toast says so. */
export function openPanel(...panel: ShownPanel) {
  if (Ky.KyGameWorld.GetUIComponent().CanShowUI(panel[0])) {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...panel);
  } else toast(NOT_YET);
}

/** Closes a panel, if it is open. */
export function closePanel(panel: KyUIIDDefine) {
  Ky.KyGameWorld.GetUIComponent().mapUILogic.get(panel)?.getComponent(KyUILogic)?.close();
}
