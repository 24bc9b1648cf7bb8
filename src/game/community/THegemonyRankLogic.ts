import type { Label, SceneNode, ScrollView, Sprite, Tab, Tabs, Template } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import {
  emYundingZhengBaRankType,
  type PBCsGameYundingZhengBaGetRankResMsg,
  type PBYundingZhengBaRankInfo,
  type PBYundingZhengBaRankItem,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { TabLook } from '../widgets/frames/index.ts';
import { KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { prizeOf, scoreText } from './rankTexts.ts';

const { day, week, month } = emYundingZhengBaRankType;
const GAP = 6;
const NOW = 0;
const LAST = 1;

/** Captions of the tabs for the current and the previous ranking. */
const titles: Record<number, readonly [now: string, last: string]> = {
  [day]: ['今日排行', '昨日排行'],
  [week]: ['本周排行', '上周排行'],
  [month]: ['本月排行', '上月排行'],
};

/**
 * Shows the rankings of the day, the week and the month. A second tab shows those of the previous day, week or month.
 */
export class THegemonyRankLogic extends PlacePanel {
  static override readonly className: string = 'THegemonyRankLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  // set by the template
  tScrollview!: ScrollView;
  itemNodePre!: Pick<Template, 'build'>;
  labelNoRank!: SceneNode;
  labelMyRank!: Label;
  labelMyScore!: Label;
  nodeMyReward!: Sprite;
  labelMyReward!: Label;
  labelNoReward!: SceneNode;
  /** Tabs for the current and the previous ranking. */
  kindTabs!: Tabs;
  btnCurTab!: TabLook;
  btnLastTab!: TabLook;
  nodeTopTable!: SceneNode;
  /** Tabs for day, week and month. Their indexes are the values of `emYundingZhengBaRankType`. */
  periodTabs!: Tabs;

  /** Current and previous ranking for each period: day, week and month. Null if the server has sent no ranking. */
  readonly #lists = new Map<
    number,
    [now: PBYundingZhengBaRankInfo | null, last: PBYundingZhengBaRankInfo | null]
  >();
  /** Periods whose rankings were requested and haven't arrived yet. */
  readonly #awaited = new Set<number>();
  m_currentIndex: number = day;
  nRankCurOrLast = NOW;
  m_currentDataArr: PBYundingZhengBaRankItem[] = [];
  readonly tableViewUtis = new KyTableViewUtils();

  /** In the hall, uses a lower layer, so that the counters of gold, diamonds and tickets stay visible. */
  override ViewType() {
    return Fish.IsInFishingLobby() ? KyUIViewType.UI_VIEWTYPE_NORMAL : this.nViewType;
  }

  override onLoad() {
    super.onLoad();
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW_2, 'hideActiveView');
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, true);
    this.tableViewUtis.Init([], this.tScrollview, this.itemNodePre, GAP);
    this.labelNoRank.active = false;
    this.hear(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, this.onGameZhengBaRankResponder);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.#askAnew);
    this.hear(DuDoreingEvent.EVENT_NEW_DAY, this.#askAnew);
    this.#openFirstPeriod();
  }

  /** Shows the tabs of all periods whose ranking is open, and chooses the first of them. */
  #openFirstPeriod() {
    const isOpen = (tab: Tab) => TPlayerInfo.getInstance().isOpenZhengBaRankByType(Number(tab.text));
    const { tabs } = this.periodTabs;
    const open = tabs.filter(isOpen);
    this.nodeTopTable.active = open.length > 1;
    for (const tab of tabs) tab.node.active = open.includes(tab);
    const [first = tabs[day]] = open;
    this.periodTabs.choose(first);
    this.periodTabs.addChoice(this, 'onClickHandler');
    this.kindTabs.addChoice(this, 'onClickTopTabBtn');
    this.#showPeriod(Number(first.text));
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else this.#showPeriod(Number(data));
  }

  /** Shows the ranking of a period. The old list stays visible until the server has sent the new one. */
  #showPeriod(period: number) {
    this.m_currentIndex = period;
    this.nRankCurOrLast = NOW;
    this.kindTabs.choose(this.btnCurTab.tab);
    const [now, last] = titles[period];
    for (const label of this.btnCurTab.labels) label.text = now;
    for (const label of this.btnLastTab.labels) label.text = last;
    if (this.#lists.has(period)) this.#redraw();
    else this.#ask();
  }

  #ask() {
    this.#awaited.add(this.m_currentIndex);
    KyNetFishingSender.sendGameZhengBaGetRankReg(this.m_currentIndex);
  }

  /** Requests the rankings again. Called after a reconnect and at the start of a new day. */
  #askAnew() {
    this.#lists.clear();
    this.#ask();
  }

  /** Switches between the current and the previous ranking. */
  onClickTopTabBtn(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    this.nRankCurOrLast = Number(data);
    if (this.#lists.has(this.m_currentIndex) || this.nRankCurOrLast === LAST) this.#redraw();
  }

  /** Stores the rankings that the server has sent. Redraws the list only if this panel has requested them. */
  onGameZhengBaRankResponder(_event: number, { rank_arr }: PBCsGameYundingZhengBaGetRankResMsg) {
    const wasAwaited = rank_arr.length === 0 || rank_arr.some(({ rtype }) => this.#awaited.has(rtype));
    for (const list of rank_arr.filter(({ rtype }) => rtype in titles)) {
      const known = this.#lists.get(list.rtype) ?? [null, null];
      known[list.last ? LAST : NOW] = list;
      this.#lists.set(list.rtype, known);
      this.#awaited.delete(list.rtype);
    }
    if (wasAwaited) this.#redraw();
    else KyGameUtils.FishLog('Ky', '已经完全刷新过界面了,不需要再刷新');
  }

  #redraw() {
    const list = this.#lists.get(this.m_currentIndex)?.[this.nRankCurOrLast];
    this.m_currentDataArr = list?.arr ?? [];
    this.labelNoRank.active = this.m_currentDataArr.length === 0;
    this.tableViewUtis.ResetItemData(this.m_currentDataArr);
    this.#showMyself(list?.self_rank_item ?? null);
  }

  #showMyself(mine: PBYundingZhengBaRankItem | null) {
    if (!mine) {
      this.labelNoReward.active = false;
      return;
    }
    const isPlaced = mine.ranking > 0;
    this.labelMyRank.text = isPlaced ? mine.ranking : '未上榜';
    this.labelMyScore.text = isPlaced || mine.score !== 0 ? scoreText(mine.score) : '--';
    const prize = isPlaced ? prizeOf(mine) : null;
    this.nodeMyReward.node.active = prize !== null;
    this.labelMyReward.node.active = prize !== null;
    this.labelNoReward.active = prize === null;
    if (!prize) return;
    this.nodeMyReward.frame = prize.icon;
    this.labelMyReward.text = prize.text;
  }

  onClickShowHelp() {
    this.PlayBtnClickEffect();
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANKHELP);
  }

  override onDestroy(bNotReleaseRes = false) {
    super.onDestroy(bNotReleaseRes);
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, false);
  }
}
