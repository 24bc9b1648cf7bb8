import { type Label, type Point, SceneNode, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound } from '../core/shortcuts.ts';
import { billText } from '../data/billText.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { isGold } from '../data/isGold.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { DuDoreingItemDropEffect } from '../effects/DuDoreingItemDropEffect.ts';
import { DuDoreLineGoldDropEffect } from '../effects/DuDoreLineGoldDropEffect.ts';
import { Pool } from '../effects/Pool.ts';

const { TELEPHONE_BILL, DRAGON, TICKET, DIAMOND } = ITEM_ID;
const { nPropFishMissionActive: MISSION_POINTS } = DuDoreingItem;

const icons: Partial<Record<number, string>> = {
  [TELEPHONE_BILL]: 'zaderuve_common_huafeiIcon',
  [DRAGON]: 'zaderuve_common_dragonCoinIcon',
};
const ICONS_OF_A_DROP = 5;
/** Claimed mission points fly to this position in the top bar by default. */
const MISSION_POINTS_X = -289;

/** Adds an effect to the layer above the windows, unless it is already there. */
function addToLayer(effect: SceneNode) {
  if (!effect.parent) sendEvent(DuDoreingEvent.EVENT_WORLD_DROP_ITEM_ADD_SCENE, effect);
}

/** The top bar of the hall: gold, diamonds, and tickets or another currency. Rewards fly to it. */
export class THallInfoTopNodeLogic extends KyUILogic {
  static override readonly className: string = 'THallInfoTopNodeLogic';

  override UIID = KyUIIDDefine.HALL_TOPINFO;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_WORLDBGPANEL_ZORDER;

  // set by the template
  bgNode!: SceneNode;
  /** Counters of gold, diamonds and tickets. Rewards fly to them. */
  coinNode!: SceneNode;
  diamondNode!: SceneNode;
  lotteryNode!: SceneNode;
  coinlabel!: Label;
  diamondlabel!: Label;
  ticketlabel!: Label;
  ticketSpr!: Sprite;

  /** Item id of the currency that is shown beside gold and diamonds. Other panels can change it. */
  currentTabItemId: number = TICKET;
  /** Position to which claimed mission points fly. The mission panel sets it. */
  #missionPoints: Point | null = null;

  readonly #goldFlights = new Pool(() => new DuDoreLineGoldDropEffect());
  readonly #itemDrops = new Pool(() => new SceneNode('drop').addComponent(DuDoreingItemDropEffect));

  override onLoad() {
    super.onLoad();
    this.updataChangePlayerInfo();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.updataChangePlayerInfo);
    this.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE, this.updataChangePlayerInfo);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleReconnectSuccess);
    this.hear(KyEventType.EVENT_TOP_PROPERTY_CAHNGE, this.onChangeTicketPlayerInfo);
    this.hear(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM, this.HandleGetSomeItem);
    this.hear(DuDoreingEvent.EVENT_IN_FISTR_GIFT_SHOW_NO_MONEY, this.HandleShowNoMoney);
    this.hear(DuDoreingEvent.EVENT_WORLD_SET_DROP_ITEM_ENDPOS, this.HandleSetItemDropEndPos);
    sendEvent(DuDoreingEvent.EVENT_CHECK_NEED_CHANGE_TOP_ICON);
  }

  // the amounts

  updataChangePlayerInfo() {
    this.bgNode.active = true;
    const { gold, diamond } = TPlayerInfo.getInstance().getPlayerVo();
    this.coinlabel.text = gold;
    this.diamondlabel.text = diamond;
    this.#showThirdCurrency();
  }

  #showThirdCurrency() {
    const item = TPlayerInfo.getInstance().getCacheItemById(this.currentTabItemId);
    const isBill = item && this.currentTabItemId === TELEPHONE_BILL;
    this.ticketlabel.text = isBill ? billText(item.count) : (item?.count ?? 0);
  }

  /** Called after a reconnect. Shows the current amounts, unless the welcome gift still hides the bar. */
  HandleReconnectSuccess() {
    if (this.bgNode.active) this.updataChangePlayerInfo();
  }

  onChangeTicketPlayerInfo(_event: number, nItemType: number) {
    this.currentTabItemId = nItemType;
    this.ticketSpr.frame = KyAtlasCached.GetSpriteFrame(icons[nItemType] ?? 'zaderuve_common_ticketIcon');
    this.#showThirdCurrency();
  }

  /** Hides the top bar and sets its counters to 0. */
  HandleShowNoMoney() {
    for (const label of [this.coinlabel, this.diamondlabel, this.ticketlabel]) label.text = 0;
    this.bgNode.active = false;
  }

  // rewards that fly to their counters; positions are measured from the lower left corner of the screen

  /**
   * Sets the position to which claimed mission points fly. Unlike other positions here, `y` is measured from the top of
   * the screen.
   */
  HandleSetItemDropEndPos(_event: number, _nItemType: number, { x, y }: Point) {
    this.#missionPoints = { x, y: KyAppDefine.fixResolutionSize.height - y };
  }

  #counterOf(nItemType: number): Point {
    if (nItemType === MISSION_POINTS) {
      return this.#missionPoints ?? this.bgNode.toWorld({ x: MISSION_POINTS_X, y: this.coinNode.y });
    }
    const counters: Partial<Record<number, SceneNode>> = {
      [TICKET]: this.lotteryNode,
      [DIAMOND]: this.diamondNode,
    };
    return (counters[nItemType] ?? this.coinNode).toWorld({ x: 0, y: 0 });
  }

  HandleGetSomeItem(_event: number, nItemType: number, startPos: Point, landed?: () => void) {
    const flyTo = this.#counterOf(nItemType);
    if (isGold(nItemType) || nItemType === DIAMOND) {
      this.#goldFlights.run((flight, over) => {
        addToLayer(flight);
        const [nGoldRowNum, nGoldColNum] = [2, 2];
        flight.RunLineDropEffect({ nItemType, nGoldRowNum, nGoldColNum, startPos, flyTo, landed, over });
      });
    } else if (nItemType === TICKET || nItemType === MISSION_POINTS) {
      this.#itemDrops.run((drop, over) => {
        addToLayer(drop.node);
        drop.RunDropItemNodeEffect(nItemType, ICONS_OF_A_DROP, startPos, flyTo, () => {
          over();
          landed?.();
        });
      });
    } else {
      KyGameUtils.FishWarn('Ky', `world get someItem with wrong itemType! ${nItemType}`);
      return;
    }
    playSound(DuDoreingResPath.Sound_Get_Coin);
  }

  override onDestroy(bNotReleaseRes = false) {
    super.onDestroy(bNotReleaseRes);
    this.#goldFlights.release((flight) => flight.destroy());
    this.#itemDrops.release(({ node }) => node.destroy());
  }
}
