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

/** Seconds until the player sees that something is going on. */
const BUSY_DELAY = 0.3;
const PLAIN_DELAY = 2;
const PANEL_DELAY = 10;
/** After so many seconds without an end the line counts as dead. */
const TIMEOUT = 15;

/** Loading these can take longer on a slow line, without anything being wrong. */
const PATIENT_KEYS = ['fishing_login_panel', 'fishing_worldLoading_panel'];

/** The layer of the waiting mask. */
export class DuDoreingMaskLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingMaskLogic';

  // bound by the template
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
    // Each show has its own reveal: what an earlier one has promised still comes while the layer stands.
    if (bShowBusy) this.scheduleOnce(() => this.#showWheel(), BUSY_DELAY);
    else if (bLoginMask) return;
    else if (bUIMask) this.scheduleOnce(() => this.#showTips(), PANEL_DELAY);
    else this.scheduleOnce(() => this.#showWheel(), PLAIN_DELAY);
    if (PATIENT_KEYS.includes(strMaskKey)) return;
    FishingNetMask.nBusyShowTime = 0;
    this.schedule(this.AddShowBusyTimes, 1);
  }

  /** From now on the layer takes touches and shows nothing. */
  #reset() {
    this.sprShadow.active = false;
    this.sprWaitWheel.active = false;
    this.sprTips.active = false;
  }

  #showWheel() {
    this.sprShadow.active = true;
    // an answer that comes right now shows no flash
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
      KyGameUtils.FishError('Ky', `The mask has stood for ${TIMEOUT} s: ${key}`);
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
