import type { SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { DuDoreingCommonTipsLogic } from './DuDoreingCommonTipsLogic.ts';

/** Shows a text for a moment in the middle of the screen. */
export const DuDoreingCommonTips = {
  /** The toast of the scene, once that has loaded. */
  tipsNode: null as SceneNode | null,

  /** With `bDelayHide` a toast that is on screen stays, and the text is dropped. */
  ShowCommonTips(content: string, bDelayHide = false) {
    const { tipsNode } = DuDoreingCommonTips;
    if (!tipsNode?.isValid) {
      KyGameUtils.FishWarn('Ky', 'There is no scene yet for a toast');
      return;
    }
    if (tipsNode.active && bDelayHide) return;
    tipsNode.active = true;
    tipsNode.setPosition(0, 0);
    tipsNode.getComponent<DuDoreingCommonTipsLogic>('DuDoreingCommonTipsLogic')?.ShowTipsContent(content);
  },
};

Ky.KyUIWorldShowCommonTips = DuDoreingCommonTips.ShowCommonTips;
