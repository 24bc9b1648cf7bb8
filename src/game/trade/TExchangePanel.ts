import { after, type RichText, type ScrollView, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type {
  PBCsGameExchangeConfigResMsg,
  PBExchangeAddress,
  PbCsGameExchangeGetInfoResMsg,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { ExchangeRow } from '../data/TDicExChangeVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { frame } from '../widgets/frames/index.ts';
import { GridList } from '../widgets/GridList.ts';
import type { ExchangeOffer } from './ExchangeOffer.ts';
import { PITCH, TExchangeItemCellLogic } from './TExchangeItemCellLogic.ts';

/** Currencies in the order of their tabs. Each prize in the tables has the `shopType` of its currency. */
const currencies = [
  { item: ITEM_ID.TICKET, shopType: 1 },
  { item: ITEM_ID.DRAGON, shopType: 3 },
  { item: ITEM_ID.TELEPHONE_BILL, shopType: 4 },
];
const DRAGON_TAB = 2;
const NONE = -1;
const [CHOSEN, REST] = ['#ffffff', '#00bbf6'];

export interface CurrencyTab {
  ground: Sprite;
  label: RichText;
}

/** The shop where players pay with tickets, dragon coins or phone credit. */
export class TExchangePanel extends KyUILogic {
  static override readonly className: string = 'TExchangePanel';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  scrollView!: ScrollView;
  tabs!: CurrencyTab[];

  /** Currency that the caller has passed, or `NONE`. */
  initExchangeId = NONE;
  /**
   * True if this panel is one of the windows that the hall opens one after another. When it closes, the next one opens.
   */
  bCheckWorldPopUI = false;
  /** Number of the chosen tab, starting at 1. */
  currentTabIndex = 1;
  offers: ExchangeOffer[] = [];
  exchangeAddressInfo: PBExchangeAddress | null = null;
  #list!: GridList<ExchangeOffer>;

  get currentExchangeId() {
    return currencies[this.currentTabIndex - 1].item;
  }

  override onLoad() {
    super.onLoad();
    this.#list = new GridList(this.scrollView, {
      columns: 3,
      ...PITCH,
      makeCell: (node) => TExchangeItemCellLogic.build(node),
    });
    this.#showTabs();
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, 'hideActiveView');
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_CONFIG, this.onExchangeConfigResponder);
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_GET_INFO, this.onAddressResponder);
    this.hear(DuDoreingEvent.EVENT_CHECK_NEED_CHANGE_TOP_ICON, this.#showCurrency);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleReconnectSuccess);
    this.hear(DuDoreingEvent.EVENT_NEW_DAY, KyNetFishingSender.sendGameExchangeConfigReg);
    KyNetFishingSender.sendGameExchangeConfigReg();
    KyNetFishingSender.sendGameExchangeRecordReg();
  }

  override InitUIData(data?: readonly [currency: number, goesOn?: boolean]) {
    if (!data) return;
    this.initExchangeId = data[0];
    this.bCheckWorldPopUI = data[1] ?? this.bCheckWorldPopUI;
  }

  /**
   * Requests the prizes again, in the next frame. In the current frame, `TNetWorkWaitLogic` repeats all unanswered
   * requests. A request that is sent now would be among them, so the server would get it twice.
   */
  HandleReconnectSuccess() {
    after(0, () => {
      if (this.isValid) KyNetFishingSender.sendGameExchangeConfigReg();
    });
  }

  // prizes

  /** Sets each prize's `dicVo` to its row in the exchange table. `TExchangeItemDetailsPanel` also uses `dicVo`. */
  onExchangeConfigResponder(_event: number, { exchange_json_data, items }: PBCsGameExchangeConfigResMsg) {
    const tables = TDicDatdaManager.getInstance();
    tables.changeDicExchanges(readRows(exchange_json_data));
    this.exchangeAddressInfo = TPlayerInfo.getInstance().getExchangeAddressInfo();
    if (!this.exchangeAddressInfo) KyNetFishingSender.sendGameExchangeGetInfoReg();
    for (const item of items) {
      Object.assign(item, { dicVo: tables.getDicExchangeVoById(item.exchange_id) });
    }
    this.offers = (items as ExchangeOffer[])
      .filter(({ dicVo }) => dicVo && dicVo.isShow !== 0)
      .sort((one, other) => one.dicVo.order - other.dicVo.order);
    if (this.initExchangeId !== NONE) this.#choose(DRAGON_TAB);
    this.#showOffers();
  }

  #showOffers() {
    const { shopType } = currencies[this.currentTabIndex - 1];
    this.#list.show(this.offers.filter(({ dicVo }) => dicVo.shopType === shopType));
  }

  // tabs

  onTabMenuClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    this.#choose(Number(data));
  }

  #choose(tab: number) {
    if (tab === this.currentTabIndex) return;
    this.currentTabIndex = tab;
    this.#showTabs();
    this.#list.scrollToTop();
    this.#showOffers();
    this.#showCurrency();
  }

  #showTabs() {
    for (const [place, { ground, label }] of this.tabs.entries()) {
      const isChosen = place + 1 === this.currentTabIndex;
      ground.frame = frame(`zaderuve_common_tabBtn${isChosen ? 'Select' : 'Normal'}`);
      label.set({ color: isChosen ? CHOSEN : REST });
    }
  }

  /** Shows the player's amount of the chosen currency in the top bar. */
  #showCurrency() {
    sendEvent(KyEventType.EVENT_TOP_PROPERTY_CAHNGE, this.currentExchangeId);
  }

  // address

  onAddressResponder(_event: number, { address }: PbCsGameExchangeGetInfoResMsg) {
    this.exchangeAddressInfo = address;
    TPlayerInfo.getInstance().setExchangeAddressInfo(address);
  }

  #openAddress() {
    const { FISHING_UITYPE_COMMON_EXCHANGE_ADDRESS: FORM, FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSINFO: VIEW } =
      KyUIIDDefine;
    if (this.exchangeAddressInfo?.name) {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, VIEW, this.exchangeAddressInfo);
    } else sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FORM);
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'address') this.#openAddress();
    else if (data === 'record') {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_RECORD);
    } else this.#close();
  }

  #close() {
    sendEvent(KyEventType.EVENT_TOP_PROPERTY_CAHNGE, ITEM_ID.TICKET);
    this.close();
    if (this.bCheckWorldPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
  }
}

/** Parses the rows that the server has sent for the table of prizes. Returns an empty list if there are none. */
function readRows(text: string): ExchangeRow[] {
  if (!text) return [];
  try {
    const rows: unknown = JSON.parse(text);
    if (Array.isArray(rows)) return rows;
  } catch {
    // the error is logged below
  }
  KyGameUtils.FishError('Ky', 'cannot read the rows that the server sent for the exchange');
  return [];
}
