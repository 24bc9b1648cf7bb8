import { forever, rotateBy, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { changeProcedure } from '../core/shortcuts.ts';
import { FishingNetMask } from './FishingNetMask.ts';
import { show } from './frames/index.ts';

/** Seconds until the loading wheel appears if `bShowBusy` is set. */
const BUSY_DELAY = 0.3;
/** Seconds until the loading wheel appears if none of the flags of `BeginMask` is set. */
const PLAIN_DELAY = 2;
/** Seconds until the waiting text appears while a panel loads. */
const PANEL_DELAY = 10;
/**
 * If a response hasn't arrived or a panel hasn't loaded after this many seconds, the game closes the connection and
 * reconnects.
 */
const TIMEOUT = 15;

/** The game waits for these panels without a time limit. */
const PATIENT_KEYS = ['fishing_login_panel', 'fishing_worldLoading_panel'];

/** Draws the mask that blocks touches while the game waits. `FishingNetMask` shows and hides it. */
export class DuDoreingMaskLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingMaskLogic';

  // set by the template
  sprShadow!: SceneNode;
  sprWaitWheel!: SceneNode;
  sprTips!: SceneNode;

  override onLoad() {
    super.onLoad();
    this.node.zIndex = KyUIZOrder.FISHING_LAYER_Z_MSGBOX - 1;
    this.node.on('capture-touchstart', this.SwallowTouchFunc, this);
    FishingNetMask.sceneMaskLayer = this.node;
    this.#reset();
    this.node.active = false;
  }

  BeginMask(bShowBusy: boolean, bLoginMask: boolean, bUIMask: boolean, strMaskKey: string) {
    this.#reset();
    // the timers of earlier calls continue, because the game may still be waiting for other responses
    if (bShowBusy) this.scheduleOnce(() => this.#showWheel(), BUSY_DELAY);
    else if (bLoginMask) return;
    else if (bUIMask) this.scheduleOnce(() => this.#showTips(), PANEL_DELAY);
    else this.scheduleOnce(() => this.#showWheel(), PLAIN_DELAY);
    if (PATIENT_KEYS.includes(strMaskKey)) return;
    FishingNetMask.nBusyShowTime = 0;
    this.schedule(this.AddShowBusyTimes, 1);
  }

  /** Makes the mask invisible. It still blocks touches. */
  #reset() {
    this.sprShadow.active = false;
    this.sprWaitWheel.active = false;
    this.sprTips.active = false;
  }

  #showWheel() {
    this.sprShadow.active = true;
    // fades in, so that the wheel doesn't flash if it is hidden again at once
    show(this.sprWaitWheel, true);
    this.sprWaitWheel.runAction(forever(rotateBy(0.2, 30)));
  }

  #showTips() {
    this.sprTips.active = true;
  }

  JustShowMaskNow() {
    this.node.active = true;
    this.#showWheel();
  }

  JustHideMask() {
    this.node.active = false;
  }

  AddShowBusyTimes = () => {
    if (++FishingNetMask.nBusyShowTime < TIMEOUT) return;
    this.unschedule(this.AddShowBusyTimes);
    for (const key of FishingNetMask.maskCache.keys()) {
      KyGameUtils.FishError('Ky', `no end of the wait for ${key} after ${TIMEOUT} s: closing the connection`);
    }
    FishingNetMask.RemoveMask();
    FishingNetMask.nBusyShowTime = 0;
    Ky.KyGameWorld.GetNetWorkComponent().GetChannel().CloseSocket();
    if (KyAppDefine.GetGameType() !== GameType.enumGameTypeFishingOnline) return;
    Fish.GetCurrentGameRoot().GetFishingNetManager().StopSendKeepHeartbeat();
    changeProcedure(
      Fish.IsInFishingLobby()
        ? DuDoreingSceneProcedureDefine.PROCEDURE_WORLDRECONNECT
        : DuDoreingSceneProcedureDefine.PROCEDURE_ROOMRECONNECT,
    );
  };

  SwallowTouchFunc() {
    FishingNetMask.DebugInfo();
  }

  override onDisable() {
    this.#reset();
    this.unscheduleAll();
  }
}
