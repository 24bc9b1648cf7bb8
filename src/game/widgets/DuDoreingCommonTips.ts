import type { SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { DuDoreingCommonTipsLogic } from './DuDoreingCommonTipsLogic.ts';

/** Between the middle of the toast and the edge of a message box, with the title that stands out there. */
const GAP = 96;

/** Shows a text for a moment in the middle of the screen. */
export const DuDoreingCommonTips = {
  /** The toast of the scene, once that has loaded. */
  tipsNode: null as SceneNode | null,
  /** Above the message box while there is one, so that both can be read. */
  toastY: 0,

  /** `height` is that of the message box, 0 when it has closed. */
  MoveAboveBox(height: number) {
    DuDoreingCommonTips.toastY = height ? height / 2 + GAP : 0;
    const { tipsNode, toastY: place } = DuDoreingCommonTips;
    if (tipsNode?.isValid && height) tipsNode.y = place;
  },

  /** With `bDelayHide` a toast that is on screen stays, and the text is dropped. */
  ShowCommonTips(content: string, bDelayHide = false) {
    const { tipsNode } = DuDoreingCommonTips;
    if (!tipsNode?.isValid) {
      KyGameUtils.FishWarn('Ky', 'There is no scene yet for a toast');
      return;
    }
    if (tipsNode.active && bDelayHide) return;
    tipsNode.active = true;
    tipsNode.setPosition(0, DuDoreingCommonTips.toastY);
    tipsNode.getComponent<DuDoreingCommonTipsLogic>('DuDoreingCommonTipsLogic')?.ShowTipsContent(content);
  },
};

Ky.KyUIWorldShowCommonTips = DuDoreingCommonTips.ShowCommonTips;
