import mask from '../../../resources/prefab/FishingCommon/fishing_commonMask_panel.ts';
import toast from '../../../resources/prefab/FishingCommon/fishing_commonTips_panel.ts';
import type { SceneNode } from '../../engine/index.ts';
import { KyUIAnchor } from '../../framework/panels/KyUIAnchor.ts';
import { KyUIRoot } from '../../framework/panels/KyUIRoot.ts';

const TOAST_ZORDER = 100;

/** Hangs the layers of the panels under a node, whose middle is that of the screen, with waiting mask and toast. */
export function attachPanels(ui: SceneNode) {
  KyUIRoot.AttachUIAnchor(ui);
  // among the panels: a message box can still be answered while the mask stands
  KyUIRoot.GetAnchor(KyUIAnchor.UI_ANCHOR_POPUP)?.addChild(mask.build());
  ui.addChild(toast.build(), TOAST_ZORDER);
}
