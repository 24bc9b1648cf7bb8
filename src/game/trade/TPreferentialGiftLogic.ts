import type { SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { buyForDiamonds } from './buyForDiamonds.ts';
import type { GiftRow } from './GiftRow.ts';

/** Number of gift packs that the window has space for. */
const ROWS = 4;

/** Returns how often the player can still buy a gift pack today. */
function leftOf({ id, limit_count }: TDicShopVo) {
  const record = TPlayerInfo.getInstance().getPlayerBuyItemById(id);
  const isOfToday = record && KyTimeUtil.IsToday(record.buy_time * 1000);
  return limit_count - (isOfToday ? record.buy_count : 0);
}

/** Sells the daily gift packs, which contain gold at a low price. */
export class TPreferentialGiftLogic extends PlacePanel {
  static override readonly className: string = 'TPreferentialGiftLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  /** Makes the row of a gift pack. Its button passes `place` to `onClickHandler`. */
  makeRow!: (place: number) => GiftRow;
  /** Shown if there is nothing to sell. */
  emptyNode!: SceneNode;

  preferentialArr: TDicShopVo[] = [];
  m_cellNodeArr: GiftRow[] = [];
  /** True if the player has run out of gold. Relief gold is then offered when the panel closes. */
  isBankrupt = false;

  override onLoad() {
    super.onLoad();
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.#showLeft);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.#showLeft);
    this.hear(DuDoreingEvent.EVENT_NEW_DAY, this.#showLeft);
    this.preferentialArr = TPlayerInfo.getInstance()
      .getShopItemsByType(SHOP_TYPE.PREFERENTIAL)
      .sort((one, other) => one.id - other.id)
      .slice(0, ROWS);
    this.emptyNode.active = this.preferentialArr.length === 0;
    this.m_cellNodeArr = this.preferentialArr.map((product, place) => {
      const row = this.makeRow(place);
      row.show(product, place);
      return row;
    });
    this.#showLeft();
  }

  override InitUIData(isBankrupt = false) {
    this.isBankrupt = isBankrupt;
  }

  #showLeft() {
    for (const [place, row] of this.m_cellNodeArr.entries())
      row.showLeft(leftOf(this.preferentialArr[place]));
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.DelayHideView(() => this.#close());
    else this.#buy(this.preferentialArr[Number(data)]);
  }

  #buy(product: TDicShopVo) {
    if (leftOf(product) <= 0) toast('已经卖完咯');
    else if (!buyForDiamonds(product)) this.close();
  }

  #close() {
    this.sendRemove();
    if (this.isBankrupt) sendEvent(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
  }
}
