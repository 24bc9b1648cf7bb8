import type { ScrollView } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PBUnlockPaoBeiItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { isBetLocked } from './isBetLocked.ts';
import { RoomPanel } from './RoomPanel.ts';

const CELL = 'roomUnlockGunCell';
const GAP = 10;

/** The list of locked bets. */
export class TCannonUnLockLogic extends RoomPanel {
  static override readonly className: string = 'TCannonUnLockLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_CANNON_UNLOCK;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOMFISHBOOK;

  // set by the template
  scrollView!: ScrollView;

  unLockGunCfg: PBUnlockPaoBeiItem[] = [];
  readonly tableViewUtis = new KyTableViewUtils();
  bInit = false;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleExitRoom);
  }

  override InitUIData(list: PBUnlockPaoBeiItem[]) {
    if (this.bInit) return;
    this.bInit = true;
    this.unLockGunCfg = list.filter(isBetLocked);
    // this template is loaded together with the room
    const cell = Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(CELL);
    if (cell) this.tableViewUtis.Init(this.unLockGunCfg, this.scrollView, cell, GAP);
  }

  HandleClick() {
    this.PlayBtnClickEffect();
    this.close();
  }

  /** Hides the panel instead of removing it. */
  override close() {
    this.DelayHideView(() => sendEvent(KyEventType.EVENT_UI_HIDE_VIEW, this.UIID));
  }
}
