import type { SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { DuDoreingCommonTipsLogic } from './DuDoreingCommonTipsLogic.ts';

/** Distance from a message box to the middle of the toast above it. Leaves room for the title of the box. */
const GAP = 96;

/** Shows a toast: a short text that disappears by itself. */
export const DuDoreingCommonTips = {
  /** The toast's node. Null until the scene has loaded. */
  tipsNode: null as SceneNode | null,
  /** How far above the middle of the screen toasts appear. This is 0 unless a message box is open. */
  toastY: 0,

  /** Keeps toasts above a message box of this height. With 0, toasts appear in the middle of the screen again. */
  MoveAboveBox(height: number) {
    DuDoreingCommonTips.toastY = height ? height / 2 + GAP : 0;
    const { tipsNode, toastY } = DuDoreingCommonTips;
    if (tipsNode?.isValid && height) tipsNode.y = toastY;
  },

  /** Shows a toast. With `bDelayHide`, the text is ignored while another toast is on the screen. */
  ShowCommonTips(content: string, bDelayHide = false) {
    const { tipsNode } = DuDoreingCommonTips;
    if (!tipsNode?.isValid) {
      KyGameUtils.FishWarn('Ky', 'toast not shown: the scene has not loaded yet');
      return;
    }
    if (tipsNode.active && bDelayHide) return;
    tipsNode.active = true;
    tipsNode.setPosition(0, DuDoreingCommonTips.toastY);
    tipsNode.getComponent<DuDoreingCommonTipsLogic>('DuDoreingCommonTipsLogic')?.ShowTipsContent(content);
  },
};

Ky.KyUIWorldShowCommonTips = DuDoreingCommonTips.ShowCommonTips;
