import type { Label } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';

const grouped = (amount: number) => amount.toLocaleString('en-US');

/** The ground of the hall, with what the player has. It takes the loading screen away. */
export class DuDoreingWorldBgPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldBgPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_BG;
  override nZOrder = KyUIZOrder.FISHING_WORLDBGPANEL_ZORDER;

  // bound by the template
  labelName!: Label;
  labelGold!: Label;
  labelDiamond!: Label;
  labelTicket!: Label;

  override start() {
    const { EVENT_MONEY_DATA_CAHNGE, EVENT_WORLD_LOGIC_RECONNECTSUCCESS } = KyEventType;
    const key = 'DuDoreingWorldBgPanelLogic';
    this.AddEventListener(this.sendRemove, DuDoreingEvent.EVENT_SCENE_EXITWORLD, key);
    this.AddEventListener(this.ShowPlayer, EVENT_MONEY_DATA_CAHNGE, key);
    this.AddEventListener(this.ShowPlayer, EVENT_WORLD_LOGIC_RECONNECTSUCCESS, key);
    this.ShowPlayer();
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_REMOVE_VIEW,
      KyUIIDDefine.FISHING_UITYPE_WORLDLOADING,
    );
    Fish.GetLocalData().SetGlobalLocalData('IS_ENTERFISH_FROMLOGIN', false);
  }

  ShowPlayer() {
    const player = TPlayerInfo.getInstance();
    const { nick_name, gold, diamond } = player.getPlayerVo();
    this.labelName.text = nick_name;
    this.labelGold.text = grouped(gold);
    this.labelDiamond.text = grouped(diamond);
    this.labelTicket.text = grouped(player.getTicketValue());
  }
}
