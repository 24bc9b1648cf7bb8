import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';

const {
  FISHING_UITYPE_WORLDLOADING,
  FISHING_UITYPE_WORLD_MAIN,
  HALL_TOPINFO,
  FISHING_UITYPE_WORLD_DROP_PANEL,
} = KyUIIDDefine;

const sendEvent = (event: number, ...values: unknown[]) =>
  Ky.KyGameWorld.GetEventComponent().SendEvent(event, ...values);

/** The ground of the hall. It opens what always stands there, and takes the loading screen away. */
export class DuDoreingWorldBgPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldBgPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_BG;
  override nZOrder = KyUIZOrder.FISHING_WORLDBGPANEL_ZORDER;

  override start() {
    this.AddEventListener(
      this.sendRemove,
      DuDoreingEvent.EVENT_SCENE_EXITWORLD,
      'DuDoreingWorldBgPanelLogic',
    );
    for (const panel of [FISHING_UITYPE_WORLD_MAIN, HALL_TOPINFO, FISHING_UITYPE_WORLD_DROP_PANEL]) {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
    }
    sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, FISHING_UITYPE_WORLDLOADING);
    Fish.GetLocalData().SetGlobalLocalData('IS_ENTERFISH_FROMLOGIN', false);
  }
}
