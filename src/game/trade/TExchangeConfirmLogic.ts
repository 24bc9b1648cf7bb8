/*
 * Shows what an exchange costs and what it gives, and requests it from the server when the player
 * agrees. InitUIData builds the text from the offer and the quantity and stores both for the
 * request. The server's response closes the panel, reports the prize and triggers a request for
 * the current list of prizes.
 */
import { escapeMarkup, type RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PbCsGameExchangeByLotteryResMsg } from '../../network/schema/World.ts';
import { toast } from '../core/shortcuts.ts';
import { billText } from '../data/billText.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { EXCHANGE_ITEMTYPE } from '../data/TDicExChangeVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { ExchangeOffer } from './ExchangeOffer.ts';

const { GAME_TYPE, PHONE_TYPE } = EXCHANGE_ITEMTYPE;

/**
 * Returns an empty text for an item without an entry in the item data.
 */
const nameOf = (itemId: number) => TDicDatdaManager.getInstance().getDicItemById(itemId)?.name ?? '';

/** Asks the player to confirm an exchange. */
export class TExchangeConfirmLogic extends KyUILogic {
  static override readonly className: string = 'TExchangeConfirmLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_CONFIRM;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  contentLabel!: RichText;
  tipLabel!: RichText;

  itemData!: ExchangeOffer;
  count = 1;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_BY_LOTTERY, this.onExchangeResponder);
    // close if the connection is lost: the exchange may already be made, and a second tap would repeat it
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.sendRemove);
  }

  override InitUIData({ itemData, count }: { itemData: ExchangeOffer; count: number }) {
    this.itemData = itemData;
    this.count = count;
    const { itemType, name, need_items } = itemData.dicVo;
    const cost = need_items
      .map(({ item_id, item_count }) => {
        // The price in the data is for one piece, so an item_count of 20 and a quantity of 3 show
        // 60. Amounts of TELEPHONE_BILL are formatted by billText, and others are shown as plain
        // numbers. Several price items are joined without a separator.
        const amount = item_count * count;
        return (item_id === ITEM_ID.TELEPHONE_BILL ? billText(amount) : amount) + nameOf(item_id);
      })
      .join('');
    // Escaped because the number goes into rich text. It's empty if the player has no address yet.
    const phone = escapeMarkup(TPlayerInfo.getInstance().getExchangeAddressInfo()?.phone ?? '');
    const phoneLine = itemType === PHONE_TYPE ? `<b>到手机号：${phone}</b>` : '';
    const prize = `<color=#fff046>${name}*${count}</c>`;
    this.contentLabel.text = `<b>确定使用<color=#00bef7>${cost}</c>兑换${prize}</b><br/>${phoneLine}`;
    // The tip promises a delivery within some working days, which doesn't apply to game items. Its
    // text is set for them too, but stays hidden.
    this.tipLabel.node.active = itemType !== GAME_TYPE;
    const promise = itemType === PHONE_TYPE ? '话费将会在1-7个工作日内到账' : '我们将会在1-7个工作日内联系您';
    this.tipLabel.text = `<b>兑换成功后，${promise}</b>`;
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'ok') this.#exchange();
    else this.close();
  }

  #exchange() {
    const player = TPlayerInfo.getInstance();
    const { exchange_id, dicVo } = this.itemData;
    const lacking = dicVo.need_items.find(
      ({ item_id, item_count }) => (player.getCacheItemById(item_id)?.count ?? 0) < item_count,
    );
    if (lacking) toast(`${nameOf(lacking.item_id)}不足`);
    else {
      // The address can be missing here, because the details panel demands one only for prizes
      // that aren't game items.
      KyNetFishingSender.sendGameExchangeLotterReg(exchange_id, this.count, player.getExchangeAddressInfo());
    }
  }

  onExchangeResponder(_event: number, { exchange_id, quantity }: PbCsGameExchangeByLotteryResMsg) {
    // Closes before the lookup, so that the panel also disappears if the prize has no entry in the
    // local data. In that case there's neither a message nor a new request.
    this.close();
    const prize = TDicDatdaManager.getInstance().getDicExchangeVoById(exchange_id);
    if (!prize) return;
    // Name and quantity follow the server's response rather than the stored offer, so the message
    // reports what was really exchanged.
    toast(`成功兑换${prize.name}*${quantity}`);
    // The answer to this request also reaches the details panel, which then updates its stock and
    // limit.
    KyNetFishingSender.sendGameExchangeConfigReg();
  }
}
