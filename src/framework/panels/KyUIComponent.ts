import { attempt, Blocker, host, type SceneNode, screen, type Template } from '../../engine/index.ts';
import type { KyEventComponent } from '../events/KyEventComponent.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyUIAnchor } from './KyUIAnchor.ts';
import { KyUIFactory } from './KyUIFactory.ts';
import { KyUIIDDefine } from './KyUIIDDefine.ts';
import { KyUILogic } from './KyUILogic.ts';
import { KyUIRoot } from './KyUIRoot.ts';
import { KyUIViewType } from './KyUIViewType.ts';
import { panelTemplates } from './panelTemplates.ts';

type CloseCallback = (() => void) | null;

/** A panel on its way: asked for, but not yet there. */
interface PendingPanel {
  template: string;
  /** Called with the template when that is there. */
  answer: (template: Template) => void;
  data: unknown;
  closeCallback?: CloseCallback;
  isMasked: boolean;
  /** What loads can report more than once, and also after the panel was called off. */
  state: 'loading' | 'canceled' | 'building' | 'over';
  /** The panel asked for its own end while it was being built. */
  removeWhenBuilt: boolean;
}

const layers: Partial<Record<KyUIViewType, KyUIAnchor>> = {
  [KyUIViewType.UI_VIEWTYPE_FIXED]: KyUIAnchor.UI_ANCHOR_FIXED,
  [KyUIViewType.UI_VIEWTYPE_POPUP]: KyUIAnchor.UI_ANCHOR_POPUP,
};

function takesTouches(panel: SceneNode) {
  let takes = false;
  panel.forEach((node) => {
    takes ||= node.getComponent(Blocker)?.life.shown ?? false;
  });
  return takes;
}

const logicOf = (panel: SceneNode) => panel.getComponent(KyUILogic);

/** Opens, hides and removes panels by events, at most one of each id. Nobody else makes one. */
export class KyUIComponent extends KyComponent {
  static override readonly className: string = 'KyUIComponent';

  /** The panels that are there, in the order in which they came. */
  readonly mapUILogic = new Map<KyUIIDDefine, SceneNode>();
  /** Those of them that aren't hidden. */
  readonly mapCurrentShowUILogic = new Map<KyUIIDDefine, SceneNode>();
  uiFactory: KyUIFactory | null = null;
  readonly #pendingPanels = new Map<KyUIIDDefine, PendingPanel>();

  InitUIComponent(uiFactoryInstance: KyUIFactory) {
    this.mapUILogic.clear();
    this.mapCurrentShowUILogic.clear();
    this.uiFactory = uiFactoryInstance;
    const events: KyEventComponent = Ky.KyGameWorld.GetEventComponent();
    events.AddListener(this.HandleShowUI, KyEventType.EVENT_UI_SHOW_VIEW, 'KyUIManager_HandleShowUI', this);
    events.AddListener(this.HandleHideUI, KyEventType.EVENT_UI_HIDE_VIEW, 'KyUIManager_HandleHideUI', this);
    events.AddListener(
      this.HandleRemoveUI,
      KyEventType.EVENT_UI_REMOVE_VIEW,
      'KyUIManager_HandleRemoveUI',
      this,
    );
    events.AddListener(
      this.HandleReconnect,
      KyEventType.EVENT_LOGIC_RECONNECT_START,
      'KyUIManager_HandleReconnect',
      this,
    );
  }

  /** Whether a panel can open on this device, so that a queue of panels can pass over those that can't. */
  CanShowUI(uiType: KyUIIDDefine) {
    const template = panelTemplates[uiType];
    return (
      !this.#isRefused(uiType) &&
      template !== undefined &&
      Ky.KyGameWorld.GetResourceComponent().HasPrefab(template)
    );
  }

  /** It is there, or on its way. */
  IsOpen(uiType: KyUIIDDefine) {
    return this.mapUILogic.has(uiType) || this.#pendingPanels.has(uiType);
  }

  /** A window or a page lies over all else and takes its touches, or one is on its way. */
  HasPopUp() {
    const panels = KyUIRoot.GetAnchor(KyUIAnchor.UI_ANCHOR_POPUP)?.children ?? [];
    return this.#pendingPanels.size > 0 || panels.some(takesTouches);
  }

  /**
   * True while a window or full-screen panel darkens or hides everything below it, and while one is loading and touches
   * are blocked.
   */
  IsCovered() {
    const isCovering = (panel: SceneNode) => {
      const { shade, fullScreenBackground } = logicOf(panel) ?? {};
      return shade?.isRunning || fullScreenBackground?.isRunning;
    };
    return (
      [...this.#pendingPanels.values()].some(({ isMasked }) => isMasked) ||
      [...this.mapCurrentShowUILogic.values()].some(isCovering)
    );
  }

  /** Apple takes a share of what is sold: there is no shop on its devices. */
  #isRefused(uiType: KyUIIDDefine) {
    return uiType === KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP && host.system === 'ios';
  }

  HandleShowUI(_event: number, uiType: KyUIIDDefine, uiData?: unknown, closeCallback?: CloseCallback) {
    if (this.#isRefused(uiType)) return;
    const former = this.mapUILogic.get(uiType);
    if (former) logicOf(former)?.EndClosing();
    const panel = this.mapUILogic.get(uiType);
    if (!panel) {
      this.CreateUI(uiType, uiData, closeCallback);
      return;
    }
    const isShown = this.mapCurrentShowUILogic.has(uiType);
    if (isShown) KyGameUtils.FishWarn('Ky', `HandleShowUI error! is visible uiType:${uiType}`);
    logicOf(panel)?.InitUIData(uiData);
    logicOf(panel)?.SetCloseCallBack(closeCallback);
    // it may have closed itself
    if (isShown || this.mapUILogic.get(uiType) !== panel) return;
    this.mapCurrentShowUILogic.set(uiType, panel);
    panel.active = true;
  }

  HandleHideUI(_event: number, uiType: KyUIIDDefine) {
    const panel = this.mapUILogic.get(uiType);
    if (panel) {
      this.mapCurrentShowUILogic.delete(uiType);
      panel.active = false;
      this.#coverPanels();
      logicOf(panel)?.OnHide();
    } else if (!this.#cancel(uiType)) {
      KyGameUtils.FishError('Ky', `KyUImanager HandleHideUI Error! can't find the uiglic:${uiType}`);
    }
  }

  HandleRemoveUI(_event: number, uiType: KyUIIDDefine) {
    const panel = this.mapUILogic.get(uiType);
    if (panel) this.#remove(uiType, panel);
    else this.#cancel(uiType);
  }

  #remove(uiType: KyUIIDDefine, panel: SceneNode) {
    this.mapUILogic.delete(uiType);
    this.mapCurrentShowUILogic.delete(uiType);
    panel.destroy();
    this.#coverPanels();
  }

  /** The requests for templates that wait are dropped with the old connection, and would never answer. */
  HandleReconnect() {
    if (!Ky.bInRoomLoading && !Ky.bInWorldLoading) this.CancelPendingPanels();
  }

  /** Nothing that was asked for opens any more, as when the player leaves the place that it belongs to. */
  CancelPendingPanels() {
    // as an event: others may wait until such a panel closes
    const events: KyEventComponent = Ky.KyGameWorld.GetEventComponent();
    for (const uiType of [...this.#pendingPanels.keys()]) {
      events.SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, uiType);
    }
  }

  CreateUI(uiType: KyUIIDDefine, uiData?: unknown, closeCallback?: CloseCallback) {
    // Never the data: it can hold names, addresses and phone numbers.
    console.log(`CreateUI : ${uiType}`);
    if (!this.uiFactory) {
      KyGameUtils.FishError('Ky', 'KyUIManager CreateUI error! uiFactory is null!');
      return;
    }
    const waiting = this.#pendingPanels.get(uiType);
    if (waiting) {
      waiting.data = uiData;
      waiting.closeCallback = closeCallback;
      return;
    }
    const template = KyUIFactory.GetPrefabName(uiType);
    if (!template) return;
    const resources = Ky.KyGameWorld.GetResourceComponent();
    const pending: PendingPanel = {
      template,
      answer: (loaded) => this.#loaded(uiType, pending, loaded),
      data: uiData,
      closeCallback,
      isMasked: false,
      state: 'loading',
      removeWhenBuilt: false,
    };
    if (resources.HasPrefab(template)) {
      this.#pendingPanels.set(uiType, pending);
      // While hall or room load, the loading screen takes the touches, and the panel waits for the whole batch.
      const isLoaded = resources.mapPrefabRes.get(template)?.GetPrefab() != null;
      pending.isMasked = !isLoaded && !Ky.bInWorldLoading && !Ky.bInRoomLoading;
      if (pending.isMasked) Ky.FishingNetMask.ShowMask(template, false, true);
    }
    resources.LoadPrefabModuleByName(template, pending.answer);
  }

  #loaded(uiType: KyUIIDDefine, pending: PendingPanel, template: Template) {
    const { state } = pending;
    pending.state = state === 'loading' ? 'building' : 'over';
    // called off by another panel that got the same template
    if (state === 'canceled') Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleRes(pending.template);
    if (state !== 'loading') return;
    this.#hideMask(pending);
    try {
      this.#build(uiType, pending, template);
    } catch (error) {
      // others may wait for its end
      pending.closeCallback?.();
      Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, uiType);
      throw error;
    } finally {
      pending.state = 'over';
      this.#pendingPanels.delete(uiType);
    }
    const panel = this.mapUILogic.get(uiType);
    if (pending.removeWhenBuilt && panel) this.#remove(uiType, panel);
  }

  #build(uiType: KyUIIDDefine, pending: PendingPanel, template: Template) {
    const panel = template.build();
    const logic = logicOf(panel);
    if (!logic) {
      KyGameUtils.FishError('Ky', `KyUIManager Create UI Error! uiType:${uiType}`);
      return;
    }
    try {
      this.AddViewToScene(panel);
      logic.InitUIData(pending.data);
    } catch (error) {
      // half open it would take all touches, and nobody could remove it
      panel.destroy();
      throw error;
    }
    logic.SetCloseCallBack(pending.closeCallback);
    this.mapCurrentShowUILogic.set(uiType, panel);
    this.mapUILogic.set(uiType, panel);
    if (takesTouches(panel)) screen.windowOpens();
  }

  /** Places a panel on the layer, and at the height, that it asks for. */
  AddViewToScene(uiLogic: SceneNode) {
    const logic = logicOf(uiLogic);
    if (!logic) return;
    const anchor = layers[logic.ViewType()] ?? KyUIAnchor.UI_ANCHOR_NORMAL;
    const layer = KyUIRoot.GetAnchor(anchor);
    if (layer?.isValid) layer.addChild(uiLogic, logic.GetZOrder());
    else KyGameUtils.FishError('Ky', `KyUIManager Error Node!!!!!!!${anchor}`, uiLogic.name);
  }

  /** True if there was something to call off. */
  #cancel(uiType: KyUIIDDefine) {
    const pending = this.#pendingPanels.get(uiType);
    if (!pending) return false;
    if (pending.state === 'building') pending.removeWhenBuilt = true;
    else {
      pending.state = 'canceled';
      this.#pendingPanels.delete(uiType);
      this.#hideMask(pending);
      Ky.KyGameWorld.GetResourceComponent().CancelPrefab(pending.template, pending.answer);
    }
    return true;
  }

  #hideMask(pending: PendingPanel) {
    if (pending.isMasked) Ky.FishingNetMask.HideMask(pending.template);
    pending.isMasked = false;
  }

  /** Removes every panel, and those that are still to come. */
  ResetUIManager() {
    for (const uiType of [...this.#pendingPanels.keys()]) this.#cancel(uiType);
    for (const [uiType, panel] of [...this.mapUILogic]) this.#remove(uiType, panel);
  }

  override OnUpdate(dt: number) {
    for (const [uiType, panel] of [...this.mapUILogic]) {
      const logic = logicOf(panel);
      // an earlier one may have removed it, and one that is quite new has yet to start
      if (logic?.life.started && this.mapUILogic.get(uiType) === panel) attempt(logic, logic.KyOnUpdate, dt);
    }
    this.#coverPanels();
  }

  /** Nothing is seen below a page. Weak graphics cards would draw a whole hall or room there. */
  #coverPanels() {
    let isCovered = false;
    for (let layer = KyUIRoot.anchorArr.length - 1; layer >= 0; layer--) {
      const panels = KyUIRoot.anchorArr[layer].children;
      for (let index = panels.length - 1; index >= 0; index--) {
        panels[index].covered = isCovered;
        isCovered ||= logicOf(panels[index])?.fullScreenBackground?.isRunning ?? false;
      }
    }
  }

  GetUIViewSize() {
    return this.mapUILogic.size;
  }

  DebugInfo() {
    KyGameUtils.FishLog('Ky', `KyUIManager UISize:${this.GetUIViewSize()}`);
    for (const uiType of this.mapUILogic.keys()) {
      KyGameUtils.FishLog('Ky', `KyUIManager UIInfo UI:${uiType}`);
    }
  }

  override onDestroy() {
    KyUIRoot.ReleaseUIAnchor();
    KyGameUtils.FishError('Ky', 'UIcomponent销毁');
  }
}
