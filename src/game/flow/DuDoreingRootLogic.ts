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
 * The root of the game: makes its managers and steps their logic twenty times a second, whatever the frame rate. A long
 * frame leaves steps owed, which are made up for one by one in the frames that follow.
 */
export class DuDoreingRootLogic extends Component {
  static override readonly className: string = 'DuDoreingRootLogic';

  /** Where the panels hang; bound by the scene. */
  layout_ui!: SceneNode;

  /** What is stepped, in the order in which it was registered. */
  readonly mapModule = new Map<string, Steppable>();

  // Frame time in seconds: what has passed, and up to where it was stepped.
  fCurTime = 0;
  fLastUpdateTime = 0;
  readonly fFrameDelta = 0.05;
  /** The next steps are longer by `fDelayTime`, or shorter, to get in line with the server. */
  nDelayFrames = 0;
  fDelayTime = 0;
  #lastFrame = 0;
  /** The device's clock at the last update, in seconds. */
  fFixedTime = 0;

  /** Table logic, effects and data: made anew each time the player has left the game. */
  nodeModule: SceneNode | null = null;
  bInRelease = false;

  // these stay
  netFishingManager!: KyNetFishingManager;
  hallServerResponder!: THallServerResponder;
  fishManager!: DuDoreManager;
  fishScriptManager!: DuDoreScriptManager;
  fishingTablePlayerDataModule!: DuDoreingTablePlayerDataModule;
  fishGunManager!: DuDoreGunManager;
  fishShotManager!: KyShotManager;
  fishShotManagerCtrl!: KyShotManagerCtrl;
  skillManager!: TSkillManager;

  /** Those made first hear events first. */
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
    // each loads within its line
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

  /** The modules are gone at the end of the frame. Only then can new ones be made. */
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

  // The first two are there while the module node is.

  GetFishingTableLogicModule() {
    return this.GetModuleByName(DuDoreingTableLogicManager.className) as DuDoreingTableLogicManager;
  }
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

  /** Once a frame while the fishing scene is current. With `flag` it is one step of a catch-up and nothing else. */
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

  /** One, but on a device whose frames are all longer than a step: there the game would fall behind the server. */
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

  /** The player can set his clock back. */
  #clockDelta() {
    const now = KyTimeUtil.GetLocalSeconds();
    const delta = this.fFixedTime > 0 ? Math.max(now - this.fFixedTime, 0) : 0;
    this.fFixedTime = now;
    return delta;
  }

  /** Once after each step, in the next frame: also where every frame has a step, or bullets would never hit. */
  #testHits() {
    if (KyShotManager.CHECK_STEP !== 1) return;
    KyShotManager.CHECK_STEP = 2;
    this.fishShotManager.OnUpdate(this.#fStep);
  }

  /** One step of the logic. */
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

  /** Steps that are owed are dropped. */
  ReSetSysAdjustInfo() {
    this.SetSynFramesInfo(0, 0);
    this.fCurTime = 0;
    this.fLastUpdateTime = 0;
    this.#lastFrame = 0;
  }

  /** Makes up at once for so many steps that the server is ahead. */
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
