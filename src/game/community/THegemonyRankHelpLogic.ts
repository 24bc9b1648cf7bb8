import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

/** The rules of the ranking. */
export class THegemonyRankHelpLogic extends KyUILogic {
  static override readonly className: string = 'THegemonyRankHelpLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANKHELP;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  override start() {
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.sendRemove);
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
