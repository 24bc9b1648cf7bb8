import { ClipPlayer, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound } from '../core/shortcuts.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { PlacePanel } from './PlacePanel.ts';
import type { RewardCell } from './RewardCell.ts';

/** Rewards to show: their item ids, and their counts in the same order. */
export interface RewardRecord {
  rewardTypeArr: readonly number[];
  rewardNumArr: readonly number[];
  /** True to open the guide to the prize wheel after the last reward. */
  showGuide?: boolean;
}

const ROW_LENGTH = 4;
const ROW_HEIGHT = 200;
const PAGE_LENGTH = 10;
/** Scale of the rows if there are four or more rewards. At full size, a row of four would be too wide. */
const FULL_ROW_SCALE = 0.9;

/** Items that have a counter in the top bar of the hall. */
const itemsWithCounter: number[] = [ITEM_ID.TICKET, ITEM_ID.GOLD, ITEM_ID.GOLD_1, ITEM_ID.DIAMOND];

interface Item {
  id: number;
  count: number;
}

/** Shows new rewards of the player, page by page. A tap opens the next page. */
export class KyUIFishingCommonRewradLogic extends PlacePanel {
  static override readonly className: string = 'KyUIFishingCommonRewradLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  // set by the template
  rows!: readonly SceneNode[];
  /** One light behind each row. */
  blueLights!: readonly SceneNode[];
  yellowLightNode!: SceneNode;
  titleLayout!: SceneNode;
  hint!: SceneNode;
  makeCell!: () => RewardCell;

  #items: Item[] = [];
  /** Number of items that were shown so far, including the current page. */
  #shownCount = 0;
  #page: Item[] = [];
  /** The cells that show the rewards. They are reused when the next rewards are shown. */
  readonly #cells: RewardCell[] = [];
  #showGuide = false;
  #bReConnect = false;

  override onLoad() {
    super.onLoad();
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleBeganReConnectNet);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT, this.HandleBeganReConnectNet);
  }

  override InitUIData({ rewardTypeArr, rewardNumArr, showGuide = false }: RewardRecord) {
    this.#sendCounts();
    this.#items = rewardTypeArr.map((id, place) => ({ id, count: rewardNumArr[place] ?? 0 }));
    this.#shownCount = 0;
    this.#showGuide ||= showGuide;
    this.ShowOnceReward();
  }

  ShowOnceReward() {
    this.#page = this.#items.slice(this.#shownCount, this.#shownCount + PAGE_LENGTH);
    this.#shownCount += this.#page.length;
    const { length } = this.#page;
    const rows = Math.ceil(length / ROW_LENGTH);
    const height = rows * ROW_HEIGHT;
    for (const [i, row] of this.rows.entries()) {
      row.active = i < rows;
      row.y = height / 2 - (i + 0.5) * ROW_HEIGHT;
      row.scale = length >= ROW_LENGTH ? FULL_ROW_SCALE : 1;
    }
    this.titleLayout.y = 30 + height / 2;
    this.hint.y = -height / 2 - 60;
    for (const cell of this.#cells) cell.node.active = false;
    for (const [i, { id, count }] of this.#page.entries()) {
      this.#cells[i] ??= this.#addCell(i);
      this.#cells[i].node.active = true;
      this.#cells[i].show(id, count);
    }
    this.#shine(rows);
    playSound(DuDoreingResPath.Sound_get_reward);
  }

  #addCell(place: number) {
    const cell = this.makeCell();
    this.rows[Math.floor(place / ROW_LENGTH)].addChild(cell.node);
    return cell;
  }

  #shine(rows: number) {
    this.yellowLightNode.getComponent(ClipPlayer)?.play('reward_light_yellow');
    for (const [i, light] of this.blueLights.entries()) {
      light.active = i < Math.max(rows, 1);
      light.y = this.rows[i].y;
      if (light.active) light.getComponent(ClipPlayer)?.play('reward_light_blue');
    }
  }

  OnClickRemoveView() {
    if (Fish.IsInFishingLobby()) this.#flyToCounters();
    if (this.#shownCount < this.#items.length) {
      this.ShowOnceReward();
      return;
    }
    this.close();
    if (this.#showGuide) this.ShowGuideView();
  }

  #flyToCounters() {
    for (const [i, { id }] of this.#page.entries()) {
      if (!itemsWithCounter.includes(id)) continue;
      const place = this.#cells[i].node.toWorld({ x: 0, y: 0 });
      sendEvent(DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM, id, place);
    }
  }

  ShowGuideView() {
    const credit = TPlayerInfo.getInstance().getCacheItemById(ITEM_ID.TELEPHONE_BILL)?.count ?? 0;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE, [
      emGameGuideType.guideTypeLottery,
      credit / 10000,
    ]);
  }

  /** Closes the panel after the connection was lost. */
  HandleBeganReConnectNet() {
    this.#bReConnect = true;
    this.sendRemove();
  }

  /** Updates the counters in the top bar for all rewards. */
  #sendCounts() {
    for (const { id, count } of this.#items) {
      if (id > 0 && count > 0) sendEvent(KyEventType.EVENT_MONEY_DATA_CAHNGE, id);
    }
  }

  override onDestroy(bNotReleaseRes = false) {
    if (!this.#bReConnect) this.#sendCounts();
    super.onDestroy(bNotReleaseRes);
  }
}
