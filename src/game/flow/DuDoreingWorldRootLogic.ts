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

/** Starts the game, enters the hall after the login, and opens the welcome windows one after the other. */
export class DuDoreingWorldRootLogic extends Component {
  static override readonly className: string = 'DuDoreingWorldRootLogic';

  /** Queue of welcome windows. */
  allShouldPopUIArr: ShownPanel[] = [];
  /** The welcome window that is open. */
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

  /** Enters the game. Does nothing after a reconnect, because the player is already in the game. */
  HandleLoginSuccess() {
    KySceneWorldProcedureLogin.strLoginFailure = null;
    if (KyAppDefine.GetGameType() !== GameType.enumGameTypeWorld) return;
    DuDoreingGameEnterLogic.EnterGame();
    // Opens the loading screen in the phone app. On other hosts, it is already open.
    const { Native, NativeTest } = EnumGameSys;
    if ([Native, NativeTest].includes(KyAppDefine.GameSys)) DuDoreingGameEnterLogic.StartWorldLoading();
  }

  HandleLoginFail(_event: number, reason: string | number) {
    KySceneWorldProcedureLogin.strLoginFailure = String(reason);
  }

  // welcome windows

  HandleGetPopUIID(_event: number, ...popUp: ShownPanel) {
    if (this.allShouldPopUIArr.some(([uiType]) => uiType === popUp[0])) {
      KyGameUtils.FishError('Ky', `the panel ${popUp[0]} is already in the queue of welcome windows`);
      return;
    }
    this.allShouldPopUIArr.push(popUp);
    if (!this.bOneViewShowing) this.bCanCheckPopUICanShow = true;
  }

  HandleGetPopUIIDForward(_event: number, ...popUp: ShownPanel) {
    this.allShouldPopUIArr.unshift(popUp);
    if (!this.bOneViewShowing) this.bCanCheckPopUICanShow = true;
  }

  /** Called when any panel closes. If it was the open welcome window, the next one can open. */
  HandleRemovePopUI(_event: number, uiType: KyUIIDDefine) {
    if (uiType !== this.nCurrentShowUI) return;
    const index = this.allShouldPopUIArr.findIndex(([popUp]) => popUp === uiType);
    if (index >= 0) this.allShouldPopUIArr.splice(index, 1);
    this.nCurrentShowUI = null;
    this.bOneViewShowing = false;
    this.bCanCheckPopUICanShow = true;
  }

  KyOnUpdate = () => {
    // the next window waits while the player has a full-screen panel open
    if (!this.bCanCheckPopUICanShow || isHallCovered()) return;
    this.bCanCheckPopUICanShow = false;
    const [next] = this.allShouldPopUIArr;
    if (!next) return;
    const [uiType] = next;
    this.nCurrentShowUI = uiType;
    this.bOneViewShowing = true;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...next);
    // if this window can't open, continues with the next one
    if (!Ky.KyGameWorld.GetUIComponent().CanShowUI(uiType)) {
      this.HandleRemovePopUI(KyEventType.EVENT_UI_REMOVE_VIEW, uiType);
    }
  };

  /** Called when the player leaves the hall or a room. Forgets the windows that haven't opened yet. */
  HandleRemoveView() {
    this.allShouldPopUIArr = [];
  }

  /** Forgets all windows that are waiting to open. Called when the game returns to the login. */
  HandleResetPopArr() {
    this.allShouldPopUIArr = [];
    this.nCurrentShowUI = null;
    this.bOneViewShowing = false;
    this.bCanCheckPopUICanShow = false;
  }
}
