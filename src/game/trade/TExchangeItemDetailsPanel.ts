/*
 * Shows a prize with its price, lets the player choose a quantity and opens the next step of the
 * exchange. InitUIData works out the highest quantity from the player's items and the personal
 * limit, and #choose updates the quantity together with its label and the prices. A tap on the
 * exchange button goes through several checks and ends in a message, the address form or the
 * confirmation. A new list of prizes from the server runs InitUIData again, which sets the
 * quantity back to 1.
 */
import { bold, type Label, type RichText, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameExchangeConfigResMsg } from '../../network/schema/World.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { EXCHANGE_ITEMTYPE } from '../data/TDicExChangeVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { frame, type TextButton } from '../widgets/frames/index.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import type { Stepper } from '../widgets/stepper.ts';
import type { ExchangeOffer } from './ExchangeOffer.ts';
import { priceIcon, priceText } from './prices.ts';

/**
 * Value of personal_left_count for a prize without a personal limit.
 */
const NO_LIMIT = -1;

/**
 * One place for a price item. The icon is set once per offer, while the label changes with the
 * quantity.
 */
export interface PriceSlot {
  icon: Sprite;
  label: Label;
}

/** Describes a prize and lets the player choose how many to get. */
export class TExchangeItemDetailsPanel extends KyUILogic {
  static override readonly className: string = 'TExchangeItemDetailsPanel';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_DETAILS;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  iconSprite!: Sprite;
  nameLabel!: RichText;
  describeLabel!: RichText;
  leftCountLabel!: RichText;
  stepper!: Stepper;
  /** Icons and amounts of the price. There is space for two kinds of items. */
  priceSlots!: readonly PriceSlot[];
  exchangeButton!: TextButton;

  m_exchangeItemData!: ExchangeOffer;
  exChangeNum = 1;
  /**
   * Highest quantity that the player's items and the personal limit allow. The stock isn't
   * included, so #exchange checks it separately.
   */
  m_maxCount = 0;
  /** False if the player can't afford the prize. */
  initExchengeFlag = true;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG, this.onExchangeConfigResponder);
  }

  override InitUIData(offer: ExchangeOffer) {
    this.m_exchangeItemData = offer;
    const { dicVo, personal_left_count: personal } = offer;
    this.iconSprite.frame = itemFrame(dicVo.itemID);
    this.nameLabel.text = bold(dicVo.name);
    this.describeLabel.text = bold(dicVo.describe);
    this.leftCountLabel.text = personal === NO_LIMIT ? '' : bold(`今日还可兑换：${personal}`);
    // Only a used-up limit disables the button. NO_LIMIT is -1 and leaves it enabled.
    this.exchangeButton.interactable = personal !== 0;

    const affordable = this.#countAffordable();
    // NO_LIMIT must not get into Math.min, where -1 would win. If the player can afford 7, a limit
    // of 3 gives a maximum of 3, and no limit gives 7.
    this.m_maxCount = personal === NO_LIMIT ? affordable : Math.min(affordable, personal);
    if (affordable < 1) {
      this.initExchengeFlag = false;
      this.stepper.less.interactable = false;
      this.stepper.more.interactable = false;
    }
    for (const [place, { icon }] of this.priceSlots.entries()) {
      // Undefined if the price has fewer items than there are places. The icon is then hidden
      // here, and #choose empties the label.
      const price = dicVo.need_items[place];
      icon.node.active = price !== undefined;
      if (price) icon.frame = frame(priceIcon(price.item_id));
    }
    this.#choose(1);
  }

  #countAffordable() {
    const player = TPlayerInfo.getInstance();
    // The scarcest item decides. With 50 and 9 owned and prices of 20 and 3, the single results
    // are 2 and 3, so the player can afford 2. An item that the player doesn't have counts as 0.
    return Math.min(
      ...this.m_exchangeItemData.dicVo.need_items.map(({ item_id, item_count }) =>
        Math.floor((player.getCacheItemById(item_id)?.count ?? 0) / item_count),
      ),
    );
  }

  /**
   * The only method that changes exChangeNum, so that the number, its label and the prices stay in
   * step. The prices shown are for the whole quantity.
   */
  #choose(count: number) {
    this.exChangeNum = count;
    this.stepper.count.text = count;
    for (const [place, { label }] of this.priceSlots.entries()) {
      const price = this.m_exchangeItemData.dicVo.need_items[place];
      label.text = price ? priceText(price, count) : '';
    }
  }

  /** Increases or decreases the quantity by 1. Above the maximum, it becomes 1. Below 1, it becomes the maximum. */
  onPreAndLastHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    const count = this.exChangeNum + (data === 'add' ? 1 : -1);
    // With a maximum of 1, a step in either direction ends at 1 again. The message tells the
    // player why the number doesn't change.
    const isBeyond = count > this.m_maxCount || count < 1;
    if (isBeyond && this.m_maxCount === 1) toast('无法选择更多数量');
    if (count > this.m_maxCount) this.#choose(1);
    else this.#choose(count < 1 ? this.m_maxCount : count);
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'exchange') this.#exchange();
    else this.close();
  }

  #exchange() {
    const { m_exchangeItemData: itemData, exChangeNum: count } = this;
    const { left_count, dicVo } = itemData;
    // Everything except game items needs an address before the exchange.
    const isDelivered = dicVo.itemType !== EXCHANGE_ITEMTYPE.GAME_TYPE;
    const { FISHING_UITYPE_COMMON_EXCHANGE_ADDRESS: FORM, FISHING_UITYPE_COMMON_EXCHANGE_CONFIRM: CONFIRM } =
      KyUIIDDefine;
    // The order decides which message the player sees if several checks fail: first what the
    // player can afford, then the quantity, the stock and the address. A stock of 2 stops a
    // quantity of 3, while a negative stock skips that check.
    if (!this.initExchengeFlag) toast('购买资源不足！');
    else if (count < 1) toast('购买数量不能少于1个');
    else if (left_count >= 0 && left_count < count) {
      Ky.KyUIWorldShowCommonPopBox(`兑换失败，兑换数量不得超过库存，\n（今日库存仅剩）${left_count}`, null);
    } else if (isDelivered && !TPlayerInfo.getInstance().getExchangeAddressInfo()?.address) {
      // The exchange doesn't continue by itself after the form. The player has to tap the button
      // again once the address is saved.
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FORM);
    } else sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, CONFIRM, { itemData, count });
  }

  /** Called when the server has sent a new list of prizes, for example after an exchange. Updates stock and limit. */
  onExchangeConfigResponder(_event: number, { items }: PBCsGameExchangeConfigResMsg) {
    const { exchange_id } = this.m_exchangeItemData;
    // The prize is looked up by its id, because the response brings new objects. If it's no longer
    // in the list, the panel stays as it is. The cast has no effect at runtime, so dicVo is
    // checked before the offer is used.
    const offer = items.find((item) => item.exchange_id === exchange_id) as ExchangeOffer | undefined;
    if (offer?.dicVo) this.InitUIData(offer);
  }
}
