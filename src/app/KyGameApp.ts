import {
  attempt,
  Component,
  failures,
  host,
  type ProgressBar,
  type RichText,
  type SceneNode,
  world,
} from '../engine/index.ts';
import { KyDataComponent } from '../framework/data/KyDataComponent.ts';
import { KyLocalStorageDataModule } from '../framework/data/KyLocalStorageDataModule.ts';
import { KyWorldConfDataModule } from '../framework/data/KyWorldConfDataModule.ts';
import { KyEventComponent } from '../framework/events/KyEventComponent.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../framework/KyAppDefine.ts';
import type { KyComponent } from '../framework/KyComponent.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { KyUIComponent } from '../framework/panels/KyUIComponent.ts';
import { KyUIFactory } from '../framework/panels/KyUIFactory.ts';
import { RETRY_SECONDS } from '../framework/resources/insist.ts';
import { KyResourceComponent } from '../framework/resources/KyResourceComponent.ts';
import { KyAudioComponent } from '../framework/sound/KyAudioComponent.ts';
import { KyFSMComponent } from '../framework/states/KyFSMComponent.ts';
import { KyNetWorkComponent } from '../network/KyNetWorkComponent.ts';
import { registerPlatform } from '../network/NetworkPlatform.ts';
import { KyPlatformUtils } from '../platform/KyPlatformUtils.ts';
import { networkCalls } from '../platform/networkCalls.ts';
import { loadGamePackage, restartIfOutdated } from './gamePackage.ts';
import { KyGameComponent } from './KyGameComponent.ts';
import { KySceneComponent } from './KySceneComponent.ts';

/** Shortest time for which the launch picture is shown, in milliseconds. */
const SHORTEST_START = 1500;
/** If this many seconds have passed since the last frame, the page was asleep, and the game ignores that time. */
const LONGEST_FRAME = 3;
const COVER_SECONDS = 1;

/** The application object. Creates the framework's components, updates them, and loads the game scene. */
export class KyGameApp extends Component {
  static override readonly className = 'KyGameApp';

  strStartScene = 'FishingGame';
  // parts of the launch scene, set by `main.ts`
  firstWhiteSpr!: SceneNode;
  coveredSince = 0;
  waitingText!: SceneNode;
  downLoadLayer!: SceneNode;
  proLoading!: ProgressBar;
  labelTips!: RichText;
  labelPercent!: RichText;

  kyEventComponent!: KyEventComponent;
  kyResourceComponent!: KyResourceComponent;
  kyNetWorkComponent!: KyNetWorkComponent;
  kyFSMComponent!: KyFSMComponent;
  kyDataComponent!: KyDataComponent;
  kyGameComponent!: KyGameComponent;
  kyUIComponent!: KyUIComponent;
  kySceneComponent!: KySceneComponent;
  kyAudioComponent!: KyAudioComponent;
  arrAllComponents: KyComponent[] = [];
  enterTime = 0;
  /** The text of `labelTips` during a download. */
  #downloadText = '';

  override onLoad() {
    failures.report = (error) => KyGameUtils.FishError('Ky', 'A callback failed:', error);
    this.node.setSize(KyAppDefine.fixResolutionSize.width, KyAppDefine.fixResolutionSize.height);
    KyAppDefine.GameSys = host.kind === 'app' ? EnumGameSys.Native : EnumGameSys.H5;
    this.InitGameApp();
    this.enterTime = host.steady();
    // must be set before `StartLoadSubpackage` is called, which reads `firstWhiteSpr.active`
    this.firstWhiteSpr.active = true;
    this.downLoadLayer.active = false;
    this.#downloadText = this.labelTips.text;
    this.StartLoadSubpackage();
    // looks for a new version of the game after each login
    const answered = KyEventType.EVENT_NET_GET_LOGININFO_SUCCESS;
    this.kyEventComponent.AddListener(restartIfOutdated, answered, 'KyGameApp_restartIfOutdated', this);
    Ky.notification.on('GLOBAL_RES_DOWNLOAD_WX', this.#showDownload, this);
    Ky.notification.on('GLOBAL_RES_UNZIP', this.#showUnpacking, this);
    Ky.notification.on('GLOBAL_RES_DOWN_FAIL', this.#showFailure, this);
  }

  InitGameApp() {
    // must come first: sets the client type, which the data modules read
    KyPlatformUtils.InitPlatfrom();
    registerPlatform(networkCalls);
    this.arrAllComponents = [];
    Ky.KyGameAppNode = this.node;
    world.keepAcrossScenes(this.node);
    Ky.KyGameWorld = this;
    this.InitAppComponent();
    this.InitAllComponent();
  }

  /** Adds the components. Keep their order, because some use components that were added before them. */
  InitAppComponent() {
    const { node } = this;
    this.kyEventComponent = node.addComponent(KyEventComponent);
    this.kyEventComponent.InitEventComponent();
    // `DuDoreingGameEnterLogic` initializes the resource component later
    this.kyResourceComponent = node.addComponent(KyResourceComponent);
    this.kyNetWorkComponent = node.addComponent(KyNetWorkComponent);
    this.kyNetWorkComponent.InitNetWorkComponent();
    this.kyFSMComponent = node.addComponent(KyFSMComponent);
    this.kyFSMComponent.InitFSMComponent();
    this.kyDataComponent = node.addComponent(KyDataComponent);
    this.kyDataComponent.InitDataComponent();
    node.addComponent(KyWorldConfDataModule);
    node.addComponent(KyLocalStorageDataModule);
    this.kyGameComponent = node.addComponent(KyGameComponent);
    this.kyUIComponent = node.addComponent(KyUIComponent);
    this.kyUIComponent.InitUIComponent(node.addComponent(KyUIFactory));
    this.kySceneComponent = node.addComponent(KySceneComponent);
    this.kySceneComponent.InitSceneComponent();
    this.kyAudioComponent = node.addComponent(KyAudioComponent);
  }

  InitAllComponent() {
    this.arrAllComponents = [
      this.kyEventComponent,
      this.kyResourceComponent,
      this.kyNetWorkComponent,
      this.kyFSMComponent,
      this.kyDataComponent,
      this.kyGameComponent,
      this.kyUIComponent,
      this.kySceneComponent,
    ];
  }

  override update(dt: number) {
    if (dt < LONGEST_FRAME) this.StartUpdate(dt);
  }

  StartUpdate(dt: number) {
    for (const component of this.arrAllComponents) attempt(component, component.OnUpdate, dt);
  }

  // loading the game while the launch picture is shown

  StartLoadSubpackage = () => {
    this.unschedule(this.StartLoadSubpackage);
    if (host.kind === 'app') this.firstWhiteSpr.active = true;
    else if (this.firstWhiteSpr.active) {
      const passed = (host.steady() - this.coveredSince) / 1000;
      this.scheduleOnce(this.HideWhiteLayer, Math.max(COVER_SECONDS - passed, 0));
    }
    this.RunLoadSubpackage();
  };

  async RunLoadSubpackage() {
    await loadGamePackage();
    // `Fish` is missing if the game package did not load
    if (!('Fish' in globalThis)) this.scheduleOnce(this.StartLoadSubpackage, RETRY_SECONDS);
    else if (host.kind === 'wechat') KyPlatformUtils.PrepareWXRes();
    else this.StartLoadGameScene();
  }

  StartLoadGameScene() {
    world.preloadScene(this.strStartScene, () => {
      const left = SHORTEST_START - (host.steady() - this.enterTime);
      const show = () => world.loadScene(this.strStartScene);
      if (left < 0) show();
      else setTimeout(show, left);
    });
  }

  HideWhiteLayer = () => {
    this.unschedule(this.HideWhiteLayer);
    if (this.firstWhiteSpr.isValid) this.firstWhiteSpr.active = false;
  };

  // progress of the mini-game's download of resources

  ShowDownLoadLoading() {
    this.HideWhiteLayer();
    this.waitingText.active = false;
    this.downLoadLayer.active = true;
  }

  #showDownload = ({ fProgress }: { fProgress: number }) => {
    // resets both labels, which a failed download may have changed
    this.labelTips.text = this.#downloadText;
    this.labelPercent.node.active = true;
    this.proLoading.progress = fProgress / 100;
    this.labelPercent.text = `${fProgress}%`;
  };

  #showUnpacking = () => {
    this.labelTips.text = '解压资源中,请稍等...(此过程不消耗流量)';
    this.labelPercent.node.active = false;
  };

  #showFailure = () => {
    const reason = '资源下载失败,请您检查网络稍后再试...';
    this.labelTips.text = reason;
    KyPlatformUtils.LeaveAfter('资源下载失败', reason);
  };

  GetEventComponent() {
    return this.kyEventComponent;
  }
  GetResourceComponent() {
    return this.kyResourceComponent;
  }
  GetNetWorkComponent() {
    return this.kyNetWorkComponent;
  }
  GetFSMComponent() {
    return this.kyFSMComponent;
  }
  GetDataComponent() {
    return this.kyDataComponent;
  }
  GetAudioComponent() {
    return this.kyAudioComponent;
  }
  GetGameComponent() {
    return this.kyGameComponent;
  }
  GetUIComponent() {
    return this.kyUIComponent;
  }
  GetSceneComponent() {
    return this.kySceneComponent;
  }
}
