import type { Point } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import type { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import {
  emYundingZhengBaRankType,
  type PBCsGameYundingZhengBaGetRankResMsg,
  type PBYundingZhengBaRankItem,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { KyUIFishingRoomMainView } from './KyUIFishingRoomMainView.ts';
import { RoomPanel } from './RoomPanel.ts';

const TODAY = emYundingZhengBaRankType.day;

/** The panel with the room's controls. The controls are in `view`; this class passes events on to them. */
export class DuDoreingRoomMainLogic extends RoomPanel {
  static override readonly className: string = 'DuDoreingRoomMainLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_MAINUI;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOMMAINUI;

  // set by the template
  view!: KyUIFishingRoomMainView;

  // the daily ranking
  openTodayFlag = false;
  /** Seconds since the ranking was last requested. Starts high, so that the first request is sent at once. */
  fUpdateTime = 999;
  m_todaysArr: PBYundingZhengBaRankItem[] = [];
  /** First player of the daily ranking, as last received. */
  todayFirstInfo: PBYundingZhengBaRankItem | null = null;
  /** The player's own place in the daily ranking. Not updated while a window is open. */
  todayMyInfo: PBYundingZhengBaRankItem | null = null;
  /** Number of open windows that belong to the room. */
  bPopUIShowingNum = 0;

  override onLoad() {
    super.onLoad();
    this.openTodayFlag = TPlayerInfo.getInstance().isOpenZhengBaRankByType(TODAY);
    this.view.roomRank.node.active = this.openTodayFlag && !KyAppDefine.gameVerifyRelease;

    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () => this.view.EnterRoomAnimationBegin());
    this.hear(
      DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT,
      (_event, phase: TouchPhase, position: Point) => this.view.HandleClickTouchStage(phase, position),
    );
    this.hear(ZbNetCommond.CS_MSG_GAME_YUNDINGZHENGBA_GET_RANK, this.HandleRanking);
    this.hear(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, this.HandlePopUp);
    const { skills } = this.view;
    skills.listen((event, handler) => this.hear(event, handler.bind(skills)));
  }

  override KyOnUpdate(dt: number) {
    if (!this.openTodayFlag) return;
    this.fUpdateTime += dt;
    if (this.fUpdateTime < KyAppDefine.nRankUpdateTime) return;
    this.fUpdateTime = 0;
    KyNetFishingSender.sendGameZhengBaGetRankReg(TODAY);
  }

  HandlePopUp(_event: number, isShowing: boolean) {
    this.bPopUIShowingNum = Math.max(this.bPopUIShowingNum + (isShowing ? 1 : -1), 0);
  }

  /** True if any window or message box is open. */
  get #isCovered() {
    return this.bPopUIShowingNum > 0 || Ky.KyGameWorld.GetUIComponent().HasPopUp();
  }

  HandleRanking(_event: number, { rank_arr }: PBCsGameYundingZhengBaGetRankResMsg) {
    for (const { rtype, last, arr, self_rank_item } of rank_arr) {
      if (rtype !== TODAY || last) continue;
      this.m_todaysArr = arr;
      if (arr.length > 0) this.#checkFirst(arr[0]);
      if (!this.#isCovered) this.#checkMyself(self_rank_item);
    }
  }

  #checkFirst(first: PBYundingZhengBaRankItem) {
    const isNew = first.uid !== this.todayFirstInfo?.uid;
    this.todayFirstInfo = first;
    if (isNew) this.view.roomRank.ResetRoomNodeAvtPic(first.headurl);
  }

  /** Shows an announcement when the player has moved up in the ranking. */
  #checkMyself(mine: PBYundingZhengBaRankItem | null) {
    const place = Number(mine?.ranking ?? 0);
    if (!mine || place === 0) return;
    const before = this.todayMyInfo;
    this.todayMyInfo = mine;
    // the player who is now one place below; places start at 1, indexes at 0
    const overtaken = this.m_todaysArr[place];
    if (!overtaken || !before || place >= Number(before.ranking)) return;
    const { FISHING_UITYPE_ROOM_RANKCHANGE } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_ROOM_RANKCHANGE, [mine, overtaken]);
  }
}
