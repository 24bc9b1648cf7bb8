/*
 * Gives the help panel its id and layer, and a close handler that plays the click sound before it
 * closes the panel. The rest comes from `PlacePanel`.
 */
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';

/** The rules of the rankings. */
export class THegemonyRankHelpLogic extends PlacePanel {
  static override readonly className: string = 'THegemonyRankHelpLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANKHELP;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
