/*
 * Shows the receiver, item and count of a gift and sends it to the server when the player agrees.
 * InitUIData stores the gift and onclickHandler reads it later, so the data has to be set before
 * the first tap. After the request the panel stays open until the server's response arrives, the
 * connection is lost or the player closes it.
 */
import type { Label } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { playerName } from '../widgets/playerName.ts';
import type { Gift } from './TBagGiveItemPanel.ts';

/** Asks the player to confirm a gift to another player. */
export class TBagGiveConfirmLogic extends KyUILogic {
  static override readonly className: string = 'TBagGiveConfirmLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  receiverLabel!: Label;
  itemLabel!: Label;
  countLabel!: Label;

  gift!: Gift;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG, this.onZengsongResponder);
    // close if the connection is lost: the gift may already be given, and a second tap would give it twice
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData(gift: Gift) {
    this.gift = gift;
    this.receiverLabel.text = playerName(gift.playerData.nick_name);
    // An id without an entry in the item data gives an empty name instead of an error.
    this.itemLabel.text = TDicDatdaManager.getInstance().getDicItemById(gift.itemId)?.name ?? '';
    this.countLabel.text = gift.count;
  }

  onclickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    const { itemId, count, playerData } = this.gift;
    // Only "ok" sends the gift, and any other value closes the panel. After "ok", closing is left
    // to onZengsongResponder.
    if (data === 'ok') KyNetFishingSender.SendZengSongReg(itemId, count, playerData.uid);
    else this.close();
  }

  onZengsongResponder() {
    this.close();
  }
}
