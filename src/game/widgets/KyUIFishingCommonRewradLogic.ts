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

/** What the player has got, in two lists that belong together place by place. It is credited already. */
export interface RewardRecord {
  rewardTypeArr: readonly number[];
  rewardNumArr: readonly number[];
  /** The guide to the lottery follows. */
  showGuide?: boolean;
}

const ROW_LENGTH = 4;
const ROW_HEIGHT = 200;
const PAGE_LENGTH = 10;
/** Four in a row need a little more room than there is. */
const FULL_ROW_SCALE = 0.9;

/** The hall's bar has a counter for these. */
const itemsWithCounter: number[] = [ITEM_ID.TICKET, ITEM_ID.GOLD, ITEM_ID.GOLD_1, ITEM_ID.DIAMOND];

interface Item {
  id: number;
  count: number;
}

/** Shows what the player has got, page by page. A tap turns the page and, in the hall, sends the money to its counters. */
export class KyUIFishingCommonRewradLogic extends PlacePanel {
  static override readonly className: string = 'KyUIFishingCommonRewradLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  // bound by the template
  /** From top to bottom. */
  rows!: readonly SceneNode[];
  /** One behind each row. */
  blueLights!: readonly SceneNode[];
  yellowLightNode!: SceneNode;
  titleLayout!: SceneNode;
  /** Below the last row. */
  hint!: SceneNode;
  makeCell!: () => RewardCell;

  #items: Item[] = [];
  /** How many of them the pages so far have shown. */
  #shownCount = 0;
  #page: Item[] = [];
  /** Each keeps its place from page to page. */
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

  /** The login brings new counts, and tells of them. */
  HandleBeganReConnectNet() {
    this.#bReConnect = true;
    this.sendRemove();
  }

  /** Whatever the player has not looked at is his too. */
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
