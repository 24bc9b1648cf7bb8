import { DOUBLE_TAP_SECONDS, type Label, type ProgressBar, type SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { CLOSED } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playClick, toast } from '../core/shortcuts.ts';
import { MissionClass } from '../data/MissionClass.ts';
import { MissionDayOrWeek } from '../data/MissionDayOrWeek.ts';
import { MissionSkipType } from '../data/MissionSkipType.ts';
import { TAllMissionManager } from '../data/TAllMissionManager.ts';
import type { TOneMissionVo } from '../data/TOneMissionVo.ts';
import { TableViewCell } from '../widgets/TableViewCell.ts';

const KEY = 'KyActiveMissionCell_HandleGetActivePointSuccess';
const { HANDLE_MISSION_GET_POINT_SUCCESS_BEFORE_DATA: CLAIMED } = DuDoreingEvent;

const panels: Partial<Record<MissionSkipType, PlainPanel>> = {
  [MissionSkipType.BAG]: KyUIIDDefine.FISHING_UITYPE_COMMON_BAG,
  [MissionSkipType.EXCHANGE]: KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE,
  [MissionSkipType.SHOP]: KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP,
  [MissionSkipType.ROOM]: KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM,
  [MissionSkipType.PREFERENTIAL]: KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT,
};

/** A mission in the list. */
export class KyActiveMissionCell extends TableViewCell {
  static override readonly className: string = 'KyActiveMissionCell';

  // set by the template
  title!: Label;
  content!: Label;
  /** Number of points that the mission gives. */
  activeNum!: Label;
  progressLabel!: Label;
  progressBar!: ProgressBar;
  goOrGetBtnNode!: SceneNode;
  statusLabel!: Label;
  /** Changes the color and caption of the button: "claim" if `canGet` is true, otherwise "go". */
  showButton!: (canGet: boolean) => void;
  showGround!: (isGot: boolean) => void;

  cellData!: TOneMissionVo;
  /** True if the player completes this mission by staying online, and hasn't completed it yet. */
  isOnLineMission = false;
  /** Server time of the last update in seconds. 0 if the cell has just got a new mission. */
  #second = 0;
  /**
   * Rapid taps after a claim are ignored: they would press the next mission's button, which moves to the same spot.
   * This is the time of the claim, or of the last tap that was ignored.
   */
  #tapsIgnoredSince = 0;

  override start() {
    const events = Ky.KyGameWorld.GetEventComponent();
    events.AddListener(this.HandleGetActivePointSuccess, CLAIMED, KEY, this);
  }

  override onDestroy() {
    Ky.KyGameWorld.GetEventComponent().DelayRemoveListener(CLAIMED, KEY, this);
  }

  override InitCellData(data: TOneMissionVo) {
    this.cellData = data;
    const { name, desc, points, isGot, progress, count, tasktype } = data;
    this.title.text = name;
    this.content.text = desc;
    this.activeNum.text = points;
    this.showGround(isGot);
    this.progressBar.node.active = !isGot;
    this.goOrGetBtnNode.active = !isGot;
    this.statusLabel.node.active = isGot;
    this.#showProgress(progress);
    this.showButton(progress === count);
    this.isOnLineMission = tasktype === MissionClass.ONLINE_TIME && !isGot && progress !== count;
    this.#second = 0;
    this.update();
  }

  #showProgress(progress: number) {
    this.progressLabel.text = `${progress}/${this.cellData.count}`;
    this.progressBar.progress = progress / this.cellData.count;
  }

  /** Updates the time that the player has been online. */
  override update() {
    const now = KyTimeUtil.GetServerDateSeconds();
    if (!this.isOnLineMission || now === this.#second) return;
    const isNew = this.#second === 0;
    this.#second = now;
    const progress = this.cellData.GetMissionProgress();
    this.#showProgress(progress);
    if (progress < this.cellData.count) return;
    this.isOnLineMission = false;
    this.showButton(true);
    if (isNew) return;
    TAllMissionManager.getInstance().SortMissionArr(MissionDayOrWeek.DAY);
    TAllMissionManager.getInstance().SortMissionArr(MissionDayOrWeek.WEEK);
  }

  HandleClickBtn() {
    playClick();
    const { id, isGot, clientTasktype } = this.cellData;
    // the mission is already claimed
    if (isGot) return;
    if (this.cellData.IsFinished()) sendEvent(DuDoreingEvent.EVENT_TRY_GET_ACTIVE_POINT, id);
    else if (KyTimeUtil.GetSteadySeconds() > this.#tapsIgnoredSince + DOUBLE_TAP_SECONDS)
      this.GoFinishMission(clientTasktype);
    // ignores rapid taps after a claim
    else this.#tapsIgnoredSince = KyTimeUtil.GetSteadySeconds();
  }

  /** Closes the missions and opens the panel where the player can complete this mission. */
  GoFinishMission(skipType: MissionSkipType) {
    const panel = panels[skipType];
    if (panel === undefined) {
      KyGameUtils.FishWarn('Ky', `GoFinishMission with wrong skipType : ${skipType}`);
      return;
    }
    sendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION);
    if (Ky.KyGameWorld.GetUIComponent().CanShowUI(panel)) sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
    else toast(CLOSED);
  }

  /** Called when a mission was claimed. Lets its points fly to the total. */
  HandleGetActivePointSuccess(_event: number, task_id: number) {
    this.#tapsIgnoredSince = KyTimeUtil.GetSteadySeconds();
    if (!this.node.active || task_id !== this.cellData.id) return;
    const icon = this.activeNum.node.parent as SceneNode;
    sendEvent(DuDoreingEvent.EVENT_WORLD_SHOW_ACTIVITY_DROP_POS, { x: icon.x, y: icon.y + this.node.y });
  }
}
