import type { Label, SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { RoomPanel } from './RoomPanel.ts';
import { treasureRun } from './treasureRun.ts';

const forbidFire = (isForbidden: boolean) =>
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, 'chooseRoom', isForbidden);

/** Shows how much gold the player has won or lost in a treasure run. */
export class KyUIXJDBSettleLogic extends RoomPanel {
  static override readonly className: string = 'KyUIXJDBSettleLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_XJDB_SETTLE;
  override nZOrder = KyUIZOrder.FISHING_ROOM_SETTLE_ZORDER;

  // set by the template
  rays!: SceneNode;
  settleCaption!: Label;
  settleAccountlabel!: Label;

  override onLoad() {
    super.onLoad();
    const player = TPlayerInfo.getInstance();
    const goldAtFirst = tableLogic().GetEnterRoomSelfGoldNum();
    const { record, limit } = treasureRun();
    const wonBefore = record?.total_gold_change ?? 0;
    const won = wonBefore + player.getPlayerMoney() - goldAtFirst - player.goldNotAddToRoomGet;
    this.settleAccountlabel.text = KyGameUtils.converMoney(String(Math.abs(won)));
    this.rays.active = won > 0;
    if (won < 0) {
      this.settleCaption.text = '损失金币';
      this.settleAccountlabel.set({ style: 'light' });
    }
    // marks the run as over, so that a new one begins when the player next enters
    if (record) record.play_second = limit;
    forbidFire(true);
  }

  /** Ends the ban on shooting that began when this panel opened, and returns to the hall. */
  OnClickBackLobby() {
    this.PlayBtnClickEffect();
    forbidFire(false);
    this.close();
    changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMREADYENTERWORLD);
  }
}
