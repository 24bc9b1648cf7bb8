import { attempt, Component, SceneNode } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreGunManager } from '../cannon/DuDoreGunManager.ts';
import { DuDoreingTablePlayerDataModule } from '../cannon/DuDoreingTablePlayerDataModule.ts';
import { KyShotManager } from '../cannon/KyShotManager.ts';
import { KyShotManagerCtrl } from '../cannon/KyShotManagerCtrl.ts';
import { TSkillManager } from '../cannon/TSkillManager.ts';
import { Fish } from '../core/Fish.ts';
import type { Steppable } from '../core/KyModule.ts';
import { DuDoreingLocalDataModule } from '../data/DuDoreingLocalDataModule.ts';
import { KyMailSystemDataModule } from '../data/KyMailSystemDataModule.ts';
import { KyMainPlayerDataModule } from '../data/KyMainPlayerDataModule.ts';
import { KyServerDataModule } from '../data/KyServerDataModule.ts';
import { TActivityDataModule } from '../data/TActivityDataModule.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { DuDoreStageEffectManager } from '../effects/DuDoreStageEffectManager.ts';
import { KyNetFishingManager } from '../messages/KyNetFishingManager.ts';
import { THallServerResponder } from '../messages/THallServerResponder.ts';
import { DuDoreingTableLogicManager } from '../room/DuDoreingTableLogicManager.ts';
import { DuDoreingFishDataModule } from '../targets/DuDoreingFishDataModule.ts';
import { DuDoreManager } from '../targets/DuDoreManager.ts';
import { DuDoreScriptManager } from '../targets/DuDoreScriptManager.ts';
import { Glide } from '../targets/Glide.ts';
import { attachPanels } from '../widgets/attachPanels.ts';
import { DuDoreingWorldRootLogic } from './DuDoreingWorldRootLogic.ts';

/**
 * The root of the game. It creates the managers, and advances the game logic in 20 steps a second, at any frame rate.
 */
export class DuDoreingRootLogic extends Component {
  static override readonly className: string = 'DuDoreingRootLogic';

  /** The parent of all panels. Set by the scene. */
  layout_ui!: SceneNode;

  /** Modules that are updated in each step, in the order in which they were registered. */
  readonly mapModule = new Map<string, Steppable>();

  /** Seconds since the last call of `ReSetSysAdjustInfo`. */
  fCurTime = 0;
  /** Seconds of game time simulated since the last call of `ReSetSysAdjustInfo`. */
  fLastUpdateTime = 0;
  readonly fFrameDelta = 0.05;
  /** Number of steps until `fDelayTime` is reset to 0. */
  nDelayFrames = 0;
  /** Extra seconds to wait before each step of the game. With a negative value, the game runs faster. */
  fDelayTime = 0;
  #lastFrame = 0;
  /** The device's clock at the last update, in seconds. */
  fFixedTime = 0;

  /** Node with the modules. Destroyed and created again each time the player returns to the login. */
  nodeModule: SceneNode | null = null;
  bInRelease = false;

  // these exist as long as the game runs
  netFishingManager!: KyNetFishingManager;
  hallServerResponder!: THallServerResponder;
  fishManager!: DuDoreManager;
  fishScriptManager!: DuDoreScriptManager;
  fishingTablePlayerDataModule!: DuDoreingTablePlayerDataModule;
  fishGunManager!: DuDoreGunManager;
  fishShotManager!: KyShotManager;
  fishShotManagerCtrl!: KyShotManagerCtrl;
  skillManager!: TSkillManager;

  /** The order matters: managers that are created first receive events first. */
  override onLoad() {
    Fish.SetCurrentGameRoot(this);
    attachPanels(this.layout_ui);
    this.CreateModuleNode();
    this.netFishingManager = new KyNetFishingManager();
    this.RegisterModule('netFishingManager', this.netFishingManager);
    this.hallServerResponder = new THallServerResponder();
    this.fishManager = new DuDoreManager();
    this.RegisterModule(this.fishManager.moduleName, this.fishManager);
    this.fishScriptManager = new DuDoreScriptManager();
    this.RegisterModule(this.fishScriptManager.moduleName, this.fishScriptManager);
    this.fishingTablePlayerDataModule = new DuDoreingTablePlayerDataModule();
    this.fishGunManager = new DuDoreGunManager();
    this.fishShotManager = new KyShotManager();
    this.fishShotManagerCtrl = new KyShotManagerCtrl();
    this.skillManager = new TSkillManager(this.fishShotManagerCtrl);
    this.node.addComponent(DuDoreingWorldRootLogic);
  }

  CreateModuleNode() {
    if (this.nodeModule) return;
    this.nodeModule = this.node.addChild(new SceneNode('modules'));
    this.nodeModule.addComponent(DuDoreingTableLogicManager);
    this.nodeModule.addComponent(DuDoreStageEffectManager);
    this.nodeModule.addComponent(DuDoreingFishDataModule);
    this.nodeModule.addComponent(KyMainPlayerDataModule);
    this.nodeModule.addComponent(KyServerDataModule);
    this.nodeModule.addComponent(DuDoreingLocalDataModule);
    this.nodeModule.addComponent(KyMailSystemDataModule);
    this.nodeModule.addComponent(TActivityDataModule);
    this.bInRelease = false;
    TDicDatdaManager.getInstance().loadJson();
  }

  /** Destroys the modules at the end of the frame. New modules can't be created before that. */
  ReleaseModuleNode() {
    if (!this.nodeModule) return;
    this.bInRelease = true;
    this.nodeModule.destroy();
    this.nodeModule = null;
  }

  // modules

  RegisterModule(strName: string, module: Steppable) {
    if (this.mapModule.has(strName)) {
      KyGameUtils.FishError('Ky', `DuDoreingRootLogic RegisterModule Error! ${strName} already exists`);
    } else this.mapModule.set(strName, module);
  }

  RemoveModule(strName: string) {
    if (!this.mapModule.delete(strName)) KyGameUtils.FishLog('Ky', `RemoveModule: there is no ${strName}`);
  }

  GetModuleByName(strName: string): Steppable | null {
    const module = this.mapModule.get(strName);
    if (!module) KyGameUtils.FishError('Ky', `DuDoreingRootLogic GetModuleByName Error! ${strName}`);
    return module ?? null;
  }

  // The next two functions return null while the modules don't exist: before `nodeModule` is created, and after it was
  // destroyed.

  GetFishingTableLogicModule() {
    return this.GetModuleByName(DuDoreingTableLogicManager.className) as DuDoreingTableLogicManager;
  }
  /** No code calls this yet. */
  GetFishEffectModule() {
    return this.GetModuleByName(DuDoreStageEffectManager.className) as DuDoreStageEffectManager;
  }
  GetFishingNetManager() {
    return this.netFishingManager;
  }
  GetFishManager() {
    return this.fishManager;
  }
  GetFishScriptManager() {
    return this.fishScriptManager;
  }
  GetFishGunManager() {
    return this.fishGunManager;
  }
  GetFishShotManager() {
    return this.fishShotManager;
  }
  GetFishShotManagerCtrl() {
    return this.fishShotManagerCtrl;
  }
  GetFishTablePlayerDataModule() {
    return this.fishingTablePlayerDataModule;
  }

  // time

  /**
   * Called once per frame. Runs the steps of the game that are due, but at most `#maxSteps`. With `flag`, runs exactly
   * one step, whether or not one is due.
   */
  OnUpdate(fDelta: number, flag = false) {
    if (this.bInRelease) return;
    this.fCurTime += fDelta;
    const fFixedDelta = this.#clockDelta();
    if (flag) {
      this.#step(fFixedDelta, flag);
      return;
    }
    this.#testHits();
    for (let left = this.#maxSteps(fDelta); left > 0; left--) {
      const late = this.fCurTime - this.fLastUpdateTime - this.#fStep;
      if (late < 0) break;
      Glide.late = late - fDelta;
      this.#step(fFixedDelta, flag);
    }
    this.fishShotManagerCtrl.OnUpdate(fDelta);
    this.skillManager.OnUpdate(fDelta);
    this.fishShotManager.updateLivingShotMove(fDelta);
  }

  /**
   * Returns the maximum number of steps in this frame. It is more than 1 only if the last two frames were both longer
   * than a step.
   */
  #maxSteps(fDelta: number) {
    const shorter = Math.min(fDelta, this.#lastFrame);
    this.#lastFrame = fDelta;
    return Math.max(Math.ceil(shorter / this.#fStep), 1);
  }

  get #fStep() {
    return this.fFrameDelta + this.fDelayTime;
  }

  #step(fFixedDelta: number, flag: boolean) {
    const fStep = this.#fStep;
    this.GameUpdate(fStep, fFixedDelta, flag);
    this.fLastUpdateTime += fStep;
    if (this.nDelayFrames > 0 && --this.nDelayFrames === 0) this.fDelayTime = 0;
  }

  /** Seconds that have passed on the device's clock since the last update. 0 if the player has set the clock back. */
  #clockDelta() {
    const now = KyTimeUtil.GetLocalSeconds();
    const delta = this.fFixedTime > 0 ? Math.max(now - this.fFixedTime, 0) : 0;
    this.fFixedTime = now;
    return delta;
  }

  /** Tests which targets were hit. */
  #testHits() {
    if (KyShotManager.CHECK_STEP !== 1) return;
    KyShotManager.CHECK_STEP = 2;
    this.fishShotManager.OnUpdate(this.#fStep);
  }

  GameUpdate(fDelta: number, fFixedDelta: number, flag: boolean) {
    KyShotManager.CHECK_STEP = 1;
    for (const module of this.mapModule.values()) {
      attempt(module, module.OnUpdate, fDelta, fFixedDelta, flag);
    }
  }

  SetSynFramesInfo(nDelayFrames: number, fDelayTime: number) {
    this.nDelayFrames = nDelayFrames;
    this.fDelayTime = fDelayTime;
  }

  /** Restarts the timing of the game's steps. Steps that are overdue are skipped. */
  ReSetSysAdjustInfo() {
    this.SetSynFramesInfo(0, 0);
    this.fCurTime = 0;
    this.fLastUpdateTime = 0;
    this.#lastFrame = 0;
  }

  /** Makes `times` steps at once, to catch up with the server. */
  UpdateFishModuleTimes(times: number) {
    this.ReSetSysAdjustInfo();
    for (let count = 0; count < times; count++) this.OnUpdate(this.fFrameDelta, true);
  }

  RemoveModulesListener() {
    this.netFishingManager.RemoveFishingNetListener();
  }

  override onDestroy() {
    this.hallServerResponder.removeListeners();
  }
}
