import { host, type Label, visibility } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { READING_SECONDS } from '../data/readingSeconds.ts';
import { RoomPanel } from './RoomPanel.ts';
import { treasureRun } from './treasureRun.ts';

const MINUTE = 60;
const twoDigits = (count: number) => String(count).padStart(2, '0');
const nowInSeconds = () => host.steady() / 1000;

/** Shows how much time is left in a treasure run. The server ends the run, not this panel. */
export class KyUIRoomXJDBTimeLogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomXJDBTimeLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_XJDB_ROOM_TIME;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = 0;

  // set by the template
  timeLabel!: Label;

  timeLimite = 0;
  /** Seconds until the clock in this panel starts or continues. */
  pauseTime = 0;
  leftTime = 0;
  /** Remaining seconds that the panel shows now. */
  currentLeftTime = -1;
  /** Time at which the game was hidden; 0 while it is visible. */
  hideTime = 0;
  /** Seconds for which the game was hidden. The next `KyOnUpdate` counts them as passed time. */
  delayHideTime = 0;

  override onLoad() {
    super.onLoad();
    const { EVENT_REFRESH_XJDB_LEFTTIME, EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM } = DuDoreingEvent;
    this.hear(EVENT_REFRESH_XJDB_LEFTTIME, this.HandleChangeTime);
    this.hear(EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.ResetTimeLabel);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, () => {
      this.pauseTime = 0;
    });
    // stops this panel's clock, because the server pauses the treasure run while the connection is lost
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT, () => {
      this.pauseTime = Number.POSITIVE_INFINITY;
    });
    visibility.on('hidden', this.onEventHideHandler, this);
    visibility.on('seen', this.onEventShowHandler, this);
    this.timeLimite = treasureRun().limit;
    this.ResetTimeLabel();
  }

  ResetTimeLabel() {
    const { record, isNew } = treasureRun();
    this.pauseTime = READING_SECONDS;
    this.leftTime = this.timeLimite - (isNew ? 0 : (record?.play_second ?? 0));
    this.currentLeftTime = Math.floor(this.leftTime);
    this.SetTimeLabelStr(this.currentLeftTime);
  }

  HandleChangeTime(_event: number, played: number) {
    const left = this.timeLimite - played;
    // time has passed on the server, so the run is no longer paused
    if (left < this.leftTime) this.pauseTime = 0;
    this.leftTime = left;
  }

  // measures how long the game is hidden, because the `dt` of `KyOnUpdate` doesn't include that time

  onEventHideHandler() {
    this.hideTime = nowInSeconds();
  }

  onEventShowHandler() {
    if (this.hideTime > 0) this.delayHideTime = nowInSeconds() - this.hideTime;
    this.hideTime = 0;
  }

  override KyOnUpdate(dt: number) {
    const passed = dt + Math.max(this.delayHideTime, 0);
    this.delayHideTime = 0;
    this.leftTime -= Math.max(passed - this.pauseTime, 0);
    this.pauseTime = Math.max(this.pauseTime - passed, 0);
    const seconds = Math.floor(this.leftTime);
    if (seconds === this.currentLeftTime) return;
    this.currentLeftTime = seconds;
    this.SetTimeLabelStr(seconds);
  }

  SetTimeLabelStr(seconds: number) {
    const left = Math.max(seconds, 0);
    this.timeLabel.text = `${twoDigits(Math.floor(left / MINUTE))}:${twoDigits(left % MINUTE)}`;
  }

  override onDestroy(bNotReleaseRes = false) {
    visibility.off('hidden', this.onEventHideHandler, this);
    visibility.off('seen', this.onEventShowHandler, this);
    super.onDestroy(bNotReleaseRes);
  }
}
