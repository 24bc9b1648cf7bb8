import type { RichText, SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PbCsGamePlayerShopPurchaseMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { canPayFirst } from '../data/canPayFirst.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { orderProduct } from './orderProduct.ts';
import { yuanOf } from './yuanOf.ts';

/** Number of tickets that players exchange for 10 yuan of phone credit. */
const TICKETS = 13_000;
const SLOT_PITCH = 196;
const bright = (text: string | number) => `<color=#fdcf00>${text}</color>`;

/** Sells a special offer, which each player can buy only once. */
export class TFirstChargeGiftLogic extends PlacePanel {
  static override readonly className: string = 'TFirstChargeGiftLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  prizeNode!: SceneNode;
  makeSlot!: () => KyUIOneRewardNodeLogic;
  chargeBtnLabel!: RichText;
  chargetLabel2!: RichText;

  m_firstReCharge: TDicShopVo | undefined;
  /** True if the player has run out of gold. Relief gold is then offered when the panel closes. */
  isBankrupt = false;
  /** True if the next welcome window of the hall must open when this panel closes. */
  closeToCheckPopUI = false;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.gamePlayerShopPurchaseResponder);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleReconnectSuccess);
    const player = TPlayerInfo.getInstance();
    [this.m_firstReCharge] = player.getShopItemsByType(SHOP_TYPE.FIRST_RECHARGE);
    if (!this.m_firstReCharge) return;
    const { items, needItems } = this.m_firstReCharge;
    for (const [place, { item_id, item_count }] of items.entries()) {
      const slot = this.makeSlot();
      slot.node.x = (place - (items.length - 1) / 2) * SLOT_PITCH;
      slot.SetReward(item_id, item_count);
      this.prizeNode.addChild(slot.node);
    }
    const price = needItems[needItems.length - 1].item_count;
    this.chargeBtnLabel.text = `￥${Math.floor(yuanOf(price))}我要充值`;
    const missing = Math.max(TICKETS - player.getTicketValue(), 0);
    this.chargetLabel2.text = `<b>再击落${bright(missing)}奖券即可兑换${bright('10元话费')}</b>`;
    this.chargetLabel2.node.active = !KyAppDefine.gameVerifyRelease;
  }

  override InitUIData(data?: boolean | readonly [isBankrupt?: boolean, closeToCheckPopUI?: boolean]) {
    const [isBankrupt = false, goesOn = this.closeToCheckPopUI] = typeof data === 'object' ? data : [data];
    this.isBankrupt = isBankrupt;
    this.closeToCheckPopUI = goesOn;
    // close if there is nothing to sell
    if (!this.m_firstReCharge) this.#close();
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.DelayHideView(() => this.#close());
    else if (this.m_firstReCharge) orderProduct(this.m_firstReCharge);
  }

  #close() {
    this.sendRemove();
    if (this.closeToCheckPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    if (this.isBankrupt) sendEvent(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
  }

  gamePlayerShopPurchaseResponder(_event: number, { order_info }: PbCsGamePlayerShopPurchaseMsg) {
    if (order_info?.product_id !== this.m_firstReCharge?.id) return;
    toast('首充成功！');
    this.close();
  }

  /** Called after a reconnect. Closes the panel if the player has bought the offer in the meantime. */
  HandleReconnectSuccess() {
    if (!canPayFirst()) this.#close();
  }
}
