import { KySceneWorldProcedureLogin } from '../../app/login/KySceneWorldProcedureLogin.ts';
import { Component } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import type { Hear } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { ShownPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { isHallCovered } from '../core/fullScreenPanels.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { DuDoreingGameEnterLogic } from './DuDoreingGameEnterLogic.ts';

const POLL_SECONDS = 0.05;

/** Starts the game, takes it over from the login, and lets the hall's pop-ups come one after another. */
export class DuDoreingWorldRootLogic extends Component {
  static override readonly className: string = 'DuDoreingWorldRootLogic';

  /** The first is on screen, or the next to come. */
  allShouldPopUIArr: ShownPanel[] = [];
  /** The last that was shown, while it is open. */
  nCurrentShowUI: KyUIIDDefine | null = null;
  bCanCheckPopUICanShow = false;
  bOneViewShowing = false;

  override start() {
    DuDoreingGameEnterLogic.StartFishGame();
    const events = Ky.KyGameWorld.GetEventComponent();
    const hear: Hear = (event, handler) =>
      events.AddListener(handler, event, 'DuDoreingWorldRootLogic', this);
    hear(KyEventType.EVENT_UI_DATA_LOGIN_SUCCESS, this.HandleLoginSuccess);
    hear(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, this.HandleLoginFail);
    hear(DuDoreingEvent.EVENT_UI_ADD_POPUIID, this.HandleGetPopUIID);
    hear(DuDoreingEvent.EVENT_UI_ADD_POPUIID_FORWARD, this.HandleGetPopUIIDForward);
    hear(KyEventType.EVENT_UI_REMOVE_VIEW, this.HandleRemovePopUI);
    hear(KyEventType.EVENT_UI_HIDE_VIEW, this.HandleRemovePopUI);
    hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleRemoveView);
    hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleRemoveView);
    hear(DuDoreingEvent.EVENT_RESET_POPVIEW, this.HandleResetPopArr);
    this.schedule(this.KyOnUpdate, POLL_SECONDS);
    this.schedule(this.#reportNewDay, 1);
  }

  #today = KyTimeUtil.GetFormatYearMontyDayString();

  #reportNewDay = () => {
    const today = KyTimeUtil.GetFormatYearMontyDayString();
    if (today === this.#today) return;
    this.#today = today;
    sendEvent(DuDoreingEvent.EVENT_NEW_DAY);
  };

  /** In a reconnect the game is there already. */
  HandleLoginSuccess() {
    KySceneWorldProcedureLogin.strLoginFailure = null;
    if (KyAppDefine.GetGameType() !== GameType.enumGameTypeWorld) return;
    DuDoreingGameEnterLogic.EnterGame();
    // elsewhere the hall loads since the login has begun
    const { Native, NativeTest } = EnumGameSys;
    if ([Native, NativeTest].includes(KyAppDefine.GameSys)) DuDoreingGameEnterLogic.StartWorldLoading();
  }

  HandleLoginFail(_event: number, reason: string | number) {
    KySceneWorldProcedureLogin.strLoginFailure = String(reason);
  }

  // pop-ups

  HandleGetPopUIID(_event: number, ...popUp: ShownPanel) {
    if (this.allShouldPopUIArr.some(([uiType]) => uiType === popUp[0])) {
      KyGameUtils.FishError('Ky', `the pop-up ${popUp[0]} waits already`);
      return;
    }
    this.allShouldPopUIArr.push(popUp);
    if (!this.bOneViewShowing) this.bCanCheckPopUICanShow = true;
  }

  /** Before all others. */
  HandleGetPopUIIDForward(_event: number, ...popUp: ShownPanel) {
    this.allShouldPopUIArr.unshift(popUp);
    if (!this.bOneViewShowing) this.bCanCheckPopUICanShow = true;
  }

  /** Any panel has closed. */
  HandleRemovePopUI(_event: number, uiType: KyUIIDDefine) {
    if (uiType !== this.nCurrentShowUI) return;
    const index = this.allShouldPopUIArr.findIndex(([popUp]) => popUp === uiType);
    if (index >= 0) this.allShouldPopUIArr.splice(index, 1);
    this.nCurrentShowUI = null;
    this.bOneViewShowing = false;
    this.bCanCheckPopUICanShow = true;
  }

  KyOnUpdate = () => {
    // the player may have opened a page meanwhile: it waits until he is back
    if (!this.bCanCheckPopUICanShow || isHallCovered()) return;
    this.bCanCheckPopUICanShow = false;
    const [next] = this.allShouldPopUIArr;
    if (!next) return;
    const [uiType] = next;
    this.nCurrentShowUI = uiType;
    this.bOneViewShowing = true;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...next);
    // one that can't open here would never close, and hold up the others
    if (!Ky.KyGameWorld.GetUIComponent().CanShowUI(uiType)) {
      this.HandleRemovePopUI(KyEventType.EVENT_UI_REMOVE_VIEW, uiType);
    }
  };

  /** The hall or a room is left. A pop-up that is still on screen holds up the next ones until it closes. */
  HandleRemoveView() {
    this.allShouldPopUIArr = [];
  }

  /** The game is left. */
  HandleResetPopArr() {
    this.allShouldPopUIArr = [];
    this.nCurrentShowUI = null;
    this.bOneViewShowing = false;
    this.bCanCheckPopUICanShow = false;
  }
}
