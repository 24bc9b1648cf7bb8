import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { isHallCovered } from '../core/fullScreenPanels.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { tableLogic } from '../core/shortcuts.ts';
import { uploadMarkedGuides } from '../room/guides.ts';
import { CheckWorldLobbyPopUI } from './CheckWorldLobbyPopUI.ts';

/** Panels that are always open in the hall, in the order in which they open. */
const PERMANENT_PANELS: readonly PlainPanel[] = [
  KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN,
  KyUIIDDefine.FISHING_UITYPE_COMMON_MARQUEE,
  KyUIIDDefine.HALL_TOPINFO,
  KyUIIDDefine.FISHING_UITYPE_WORLD_DROP_PANEL,
];

/**
 * Background of the hall. It opens the other panels of the hall, removes the loading screen and starts the welcome
 * windows.
 */
export class DuDoreingWorldBgPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldBgPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_BG;
  override nZOrder = KyUIZOrder.FISHING_WORLDBGPANEL_ZORDER;

  override onLoad() {
    super.onLoad();
    const { EVENT_SCENE_EXITWORLD, EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI } = DuDoreingEvent;
    this.hear(EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI, this.#greet);
  }

  /** True while the welcome windows wait until a full-screen panel closes. */
  #isGreetingDue = false;

  #greet() {
    this.#isGreetingDue = isHallCovered();
    if (!this.#isGreetingDue) CheckWorldLobbyPopUI();
  }

  override KyOnUpdate() {
    if (this.#isGreetingDue) this.#greet();
  }

  override start() {
    Ky.KyGameWorld.GetResourceComponent().GetLoadResCount();
    for (const panel of PERMANENT_PANELS) sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
    sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLDLOADING);
    this.#greet();
    // if the connection was lost in a room, the server may not know yet which guides the player has seen
    uploadMarkedGuides();
    tableLogic().shotCount.InitMainPlayerShotCount();
  }
}
