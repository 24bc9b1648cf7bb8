import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';

/** Announces the rankings once a day, after the other welcome windows of the hall. */
export class DuDoreingWorldRankStartPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldRankStartPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_RANK_START;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  bCloseToCheckPopUI = false;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
  }

  override InitUIData(isGreeting = false) {
    this.bCloseToCheckPopUI = isGreeting;
  }

  onClickClose() {
    if (this.bCloseToCheckPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    this.close();
  }

  onClickGoto() {
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK);
    this.close();
  }

  HandleExitWorld() {
    this.sendRemove();
  }
}
