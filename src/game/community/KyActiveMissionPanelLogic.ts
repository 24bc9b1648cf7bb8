import {
  type Button,
  call,
  delay,
  forever,
  type Label,
  moveBy,
  type Point,
  type ProgressBar,
  type SceneNode,
  type Sprite,
  scaleTo,
  sequence,
} from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameTaskCompleteMsg, PBCsGameTaskRewardResMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { MissionDayOrWeek } from '../data/MissionDayOrWeek.ts';
import { TAllMissionManager } from '../data/TAllMissionManager.ts';
import type { TOneActiveMissionVo } from '../data/TOneActiveMissionVo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { creditRewards, showRewards } from '../messages/rewards.ts';
import { frame } from '../widgets/frames/index.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import type { TableView } from '../widgets/TableView.ts';

const { DAY, WEEK } = MissionDayOrWeek;
const { nPropFishMissionActive: MISSION_POINTS } = DuDoreingItem;

const BAR_LENGTH = 500;
const BOX_Y = 6.7;
const BUBBLE_SECONDS = 2;
/** Half the width of a reward in the bubble that shows the contents of a box. */
const HALF_REWARD = 50;
/** Maximum distance between the middle of the screen and an edge of the bubble. */
const BUBBLE_EDGE = 300;

/** Animations of a box that can be opened: it jumps, and is squashed when it lands. */
const jump = forever(
  sequence(moveBy(0.2, 0, 8), moveBy(0.2, 0, -10), moveBy(0.05, 0, 3), moveBy(0.05, 0, -1)),
);
const squash = forever(
  sequence(delay(0.35), scaleTo(0.05, 1.1, 0.9), scaleTo(0.05, 0.95, 1.05), scaleTo(0.05, 1)),
);

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** A box with rewards on the progress bar. */
export interface MissionBox {
  node: SceneNode;
  boxSpr: Sprite;
  boxActiveNum: Label;
}

export interface MissionTab {
  /** Shows whether the tab is chosen. `hasMore` adds a red dot: this tab has missions to claim. */
  choose(isChosen: boolean, hasMore: boolean): void;
}

/** Shows the daily and weekly missions. Missions give points, and with enough points, the player can open boxes. */
export class KyActiveMissionPanelLogic extends KyUILogic {
  static override readonly className: string = 'KyActiveMissionPanelLogic';

  override UIID = KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  tableView!: TableView;
  /** Parent of the boxes, at the start of the progress bar. */
  boxesNode!: SceneNode;
  /** Makes a box, whose button passes `index` to `HandleClickBox`. */
  makeBox!: (index: number) => MissionBox;
  boxTitleSpr!: Sprite;
  /** The player's total of points. */
  currentTotalPointLabel!: Label;
  progressBar!: ProgressBar;
  dailyBtn!: MissionTab;
  weekBtn!: MissionTab;
  rewardBgNode!: SceneNode;
  makeReward!: () => KyUIOneRewardNodeLogic;
  leftDayTimeNode!: SceneNode;
  leftDayTimeLabel!: Label;
  leftWeekTimeLabel!: Label;

  missionType = DAY;
  readonly boxItemArr: MissionBox[] = [];
  readonly rewardItemNodeArr: KyUIOneRewardNodeLogic[] = [];
  needReloadTableView = false;
  /** Second and day of the last update, in server time. */
  #second = 0;
  #day = '';

  get #missions() {
    return TAllMissionManager.getInstance();
  }

  override onLoad() {
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW_2, 'hideActiveView');
    super.onLoad();
    this.#tellWherePointsGo();
    this.#missions.CheckMissionInfoIsOutTime();
    this.ChangeDayOrWeek();
    this.ReloadTableView();
    this.rewardBgNode.active = false;
    this.rewardBgNode.on('touchend', this.#hideBubble, this);
    this.#listen();
  }

  #listen() {
    this.hear(DuDoreingEvent.EVENT_TRY_GET_ACTIVE_POINT, this.HandleTryGetActivePoint);
    this.hear(DuDoreingEvent.EVENT_WORLD_SHOW_ACTIVITY_DROP_POS, this.HandleCellDropActiveItem);
    this.hear(ZbNetCommond.CS_MSG_GAME_TASK_POINTS, this.HandleGetActivePointResponse);
    this.hear(ZbNetCommond.CS_MSG_GAME_TASK_REWARD, this.HandleGetActiveRewardResponse);
    this.hear(ZbNetCommond.CS_MSG_GAME_TASK_COMPLETE, this.HandleMissionCompleteServerNotice);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.ChangeDayOrWeek);
  }

  /** Tells the top bar where claimed points fly to. The top bar measures `y` from the upper edge of the screen. */
  #tellWherePointsGo() {
    const { x, y } = (this.currentTotalPointLabel.node.parent as SceneNode).toWorld({ x: 0, y: 0 });
    sendEvent(DuDoreingEvent.EVENT_WORLD_SET_DROP_ITEM_ENDPOS, MISSION_POINTS, {
      x,
      y: KyAppDefine.fixResolutionSize.height - y,
    });
  }

  // day or week

  /** Updates the whole panel. Called when `missionType` has changed, and after a reconnect. */
  ChangeDayOrWeek() {
    this.RefreshChangeBtnUI();
    this.#missions.CheckNeedSortMissionArr(this.missionType);
    this.RefreshBoxStatus();
    this.#showTimeLeft();
    this.needReloadTableView = true;
  }

  RefreshChangeBtnUI() {
    const isDay = this.missionType === DAY;
    const hasMore = this.#missions.CheckHasMissionFinishedNotGet(isDay ? WEEK : DAY);
    this.dailyBtn.choose(isDay, !isDay && hasMore);
    this.weekBtn.choose(!isDay, isDay && hasMore);
  }

  ReloadTableView() {
    this.needReloadTableView = false;
    this.tableView.ResetItemData(this.#missions.GetMissionArrByType(this.missionType));
  }

  HandleClickButtomBtn(_button: Button, data: string) {
    if (data) this.PlayBtnClickEffect();
    if (data === 'back') this.close();
    if (data !== 'daily' && data !== 'week') return;
    this.missionType = data === 'daily' ? DAY : WEEK;
    this.#hideBubble();
    this.ChangeDayOrWeek();
  }

  // time

  override KyOnUpdate() {
    if (KyTimeUtil.GetServerDateSeconds() !== this.#second) this.#passSecond();
    if (this.needReloadTableView) this.ReloadTableView();
  }

  #passSecond() {
    if (KyTimeUtil.GetFormatYearMontyDayString() === this.#day) {
      this.#showTimeLeft();
      return;
    }
    this.#missions.CheckMissionInfoIsOutTime();
    this.ChangeDayOrWeek();
  }

  #showTimeLeft() {
    this.#second = KyTimeUtil.GetServerDateSeconds();
    this.#day = KyTimeUtil.GetFormatYearMontyDayString();
    const [days, hours] = KyTimeUtil.GetWeekLeftDayAndHours();
    // on the last day of the week, weekly missions show the same countdown to midnight as daily ones
    const showsDay = this.missionType === DAY || days === 0;
    this.leftDayTimeNode.active = showsDay;
    this.leftWeekTimeLabel.node.active = !showsDay;
    this.leftWeekTimeLabel.text = `${days}天${hours}小时后刷新`;
    const left = Math.floor(KyTimeUtil.GetTodayLeftMillionSecond() / 1000);
    this.leftDayTimeLabel.text = [left / 3600, (left % 3600) / 60, left % 60].map(twoDigits).join(':');
  }

  // boxes

  get #boxes() {
    return this.#missions.GetActiveMissionArrByType(this.missionType);
  }

  get #points() {
    const { dailyProgressPoint, weekProgressPoint } = this.#missions;
    return this.missionType === DAY ? dailyProgressPoint : weekProgressPoint;
  }

  RefreshBoxStatus() {
    const boxes = this.#boxes;
    const fullScale = boxes.at(-1)?.points ?? 1;
    while (this.boxItemArr.length < boxes.length) this.boxItemArr.push(this.makeBox(this.boxItemArr.length));
    for (const [i, { node }] of this.boxItemArr.entries()) node.active = i < boxes.length;
    for (const [i, box] of boxes.entries()) {
      const { node, boxActiveNum } = this.boxItemArr[i];
      node.x = (BAR_LENGTH * box.points) / fullScale;
      boxActiveNum.text = box.points;
      this.#showBox(this.boxItemArr[i], box);
    }
    this.boxTitleSpr.frame = frame(`zaderuve_mission_box_title_${this.missionType}`);
    this.currentTotalPointLabel.text = this.#points;
    this.progressBar.progress = this.#points / fullScale;
  }

  #showBox({ boxSpr }: MissionBox, { isGot, points }: TOneActiveMissionVo) {
    const { node } = boxSpr;
    const isReached = !isGot && points <= this.#points;
    const picture = frame(`zaderuve_mission_${isGot ? 'box_open' : isReached ? 'finish' : 'box_close'}`);
    boxSpr.frame = picture;
    if (picture) node.setSize(picture.width, picture.height);
    node.setAnchor(0.5, isGot ? 0.4 : 0.5);
    node.stopAllActions();
    node.scale = 1;
    node.y = BOX_Y;
    if (!isReached) return;
    node.runAction(jump);
    node.runAction(squash);
  }

  HandleClickBox(_button: Button | null, data: string | number) {
    this.PlayBtnClickEffect();
    const index = Number(data);
    const box = this.#boxes[index];
    if (!box) return;
    if (!box.isGot && box.points <= this.#points) {
      KyNetFishingSender.SendGetMissionReward(box.points, this.missionType);
    } else this.ShowBoxRewardNode(index, box.isGot);
  }

  ShowBoxRewardNode(index: number, isGot: boolean) {
    const { rewards } = this.#boxes[index];
    while (this.rewardItemNodeArr.length < rewards.length) this.rewardItemNodeArr.push(this.makeReward());
    for (const [i, reward] of this.rewardItemNodeArr.entries()) {
      reward.node.active = i < rewards.length;
      if (i >= rewards.length) continue;
      reward.SetReward(rewards[i].item_id, rewards[i].item_count);
      reward.SetStatusGot(isGot);
    }
    const room = BUBBLE_EDGE - HALF_REWARD * rewards.length;
    const x = this.boxItemArr[index].node.x + this.boxesNode.x;
    this.rewardBgNode.x = Math.min(Math.max(x, -room), room);
    this.rewardBgNode.active = true;
    this.rewardBgNode.stopAllActions();
    this.rewardBgNode.runAction(
      sequence(
        delay(BUBBLE_SECONDS),
        call(() => this.#hideBubble()),
      ),
    );
  }

  #hideBubble() {
    this.rewardBgNode.active = false;
  }

  // claims

  HandleTryGetActivePoint(_event: number, id: number) {
    KyNetFishingSender.SendGetMissionActivePoint(this.missionType, id);
  }

  /** Shows how the earned points fly out of the claimed mission's row. */
  HandleCellDropActiveItem(_event: number, point: Point) {
    sendEvent(
      DuDoreingEvent.EVENT_WORLD_SHOW_ITEM_DROP_ITEM,
      MISSION_POINTS,
      this.tableView.content.toWorld(point),
    );
  }

  HandleGetActivePointResponse() {
    this.needReloadTableView = true;
    this.RefreshBoxStatus();
  }

  HandleGetActiveRewardResponse(_event: number, { items }: PBCsGameTaskRewardResMsg) {
    this.RefreshBoxStatus();
    if (items.length === 0) return;
    creditRewards(items);
    showRewards(items);
  }

  HandleMissionCompleteServerNotice(_event: number, { dtype }: PBCsGameTaskCompleteMsg) {
    if (dtype === this.missionType) this.needReloadTableView = true;
  }
}
