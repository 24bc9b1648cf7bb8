import logViewer from '../../../resources/prefab/FishingCommon/fishing_commonDebug_panel.ts';
import mask from '../../../resources/prefab/FishingCommon/fishing_commonMask_panel.ts';
import toast from '../../../resources/prefab/FishingCommon/fishing_commonTips_panel.ts';
import { phoneShell, SceneNode } from '../../engine/index.ts';
import { KyUIAnchor } from '../../framework/panels/KyUIAnchor.ts';
import { KyUIRoot } from '../../framework/panels/KyUIRoot.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { TNetWorkWaitLogic } from '../../network/TNetWorkWaitLogic.ts';

const TOAST_ZORDER = 100;
const LOG_ZORDER = 101;

/** Adds the layers for panels to `ui`, and the nodes that all panels share. */
export function attachPanels(ui: SceneNode) {
  KyUIRoot.AttachUIAnchor(ui);
  // the mask that blocks touches lies below the message box, so that players can still use the box
  const popUps = KyUIRoot.GetAnchor(KyUIAnchor.UI_ANCHOR_POPUP);
  popUps?.addChild(mask.build());
  const wait = new SceneNode('NetWait');
  wait.addComponent(TNetWorkWaitLogic);
  popUps?.addChild(wait, KyUIZOrder.FISHING_LAYER_Z_MSGBOX - 1);
  ui.addChild(toast.build(), TOAST_ZORDER);
  if (phoneShell()?.logLines) ui.addChild(logViewer.build(), LOG_ZORDER).scale = 0.5;
}
