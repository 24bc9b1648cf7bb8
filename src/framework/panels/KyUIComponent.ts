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

interface PendingPanel {
  template: string;
  answer: (template: Template) => void;
  data: unknown;
  closeCallback?: CloseCallback;
  isMasked: boolean;
  /** If this is no longer "loading" when the template arrives, the panel isn't built. */
  state: 'loading' | 'canceled' | 'building' | 'over';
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

/** Opens, hides and removes panels on events such as `EVENT_UI_SHOW_VIEW`. Each id has at most one panel. */
export class KyUIComponent extends KyComponent {
  static override readonly className: string = 'KyUIComponent';

  /** All existing panels, in the order in which they were created. */
  readonly mapUILogic = new Map<KyUIIDDefine, SceneNode>();
  /** The existing panels that aren't hidden. */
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

  /** True if a panel has a template and may open on this device. */
  CanShowUI(uiType: KyUIIDDefine) {
    const template = panelTemplates[uiType];
    return (
      !this.#isRefused(uiType) &&
      template !== undefined &&
      Ky.KyGameWorld.GetResourceComponent().HasPrefab(template)
    );
  }

  /** True if the panel is open, hidden or still loading. */
  IsOpen(uiType: KyUIIDDefine) {
    return this.mapUILogic.has(uiType) || this.#pendingPanels.has(uiType);
  }

  /** True if a window or full-screen panel blocks all touches below it, or if any panel is loading. */
  HasPopUp() {
    const panels = KyUIRoot.GetAnchor(KyUIAnchor.UI_ANCHOR_POPUP)?.children ?? [];
    return this.#pendingPanels.size > 0 || panels.some(takesTouches);
  }

  /** True while a panel covers everything below it, or while a loading panel blocks all touches. */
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

  /** The shop doesn't open on Apple devices, because Apple takes a share of all sales there. */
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
    // `InitUIData` may have closed the panel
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

  /** Called when the connection is lost. Cancels the loading of panels, unless the hall or a room is loading. */
  HandleReconnect() {
    if (!Ky.bInRoomLoading && !Ky.bInWorldLoading) this.CancelPendingPanels();
  }

  CancelPendingPanels() {
    // cancels the panels by sending events, because other code may be waiting for these events
    const events: KyEventComponent = Ky.KyGameWorld.GetEventComponent();
    for (const uiType of [...this.#pendingPanels.keys()]) {
      events.SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, uiType);
    }
  }

  CreateUI(uiType: KyUIIDDefine, uiData?: unknown, closeCallback?: CloseCallback) {
    // Don't log the data: it can contain names, addresses and phone numbers.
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
      // No mask is needed while the hall or a room is loading, because the loading screen already blocks touches.
      const isLoaded = resources.mapPrefabRes.get(template)?.GetPrefab() != null;
      pending.isMasked = !isLoaded && !Ky.bInWorldLoading && !Ky.bInRoomLoading;
      if (pending.isMasked) Ky.FishingNetMask.ShowMask(template, false, true);
    }
    resources.LoadPrefabModuleByName(template, pending.answer);
  }

  #loaded(uiType: KyUIIDDefine, pending: PendingPanel, template: Template) {
    const { state } = pending;
    pending.state = state === 'loading' ? 'building' : 'over';
    // a canceled panel doesn't need its template
    if (state === 'canceled') Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleRes(pending.template);
    if (state !== 'loading') return;
    this.#hideMask(pending);
    try {
      this.#build(uiType, pending, template);
    } catch (error) {
      // other code may be waiting until the panel closes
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
      // a half-built panel would block all touches, and nothing could remove it
      panel.destroy();
      throw error;
    }
    logic.SetCloseCallBack(pending.closeCallback);
    this.mapCurrentShowUILogic.set(uiType, panel);
    this.mapUILogic.set(uiType, panel);
    if (takesTouches(panel)) screen.windowOpens();
  }

  AddViewToScene(uiLogic: SceneNode) {
    const logic = logicOf(uiLogic);
    if (!logic) return;
    const anchor = layers[logic.ViewType()] ?? KyUIAnchor.UI_ANCHOR_NORMAL;
    const layer = KyUIRoot.GetAnchor(anchor);
    if (layer?.isValid) layer.addChild(uiLogic, logic.GetZOrder());
    else KyGameUtils.FishError('Ky', `KyUIManager Error Node!!!!!!!${anchor}`, uiLogic.name);
  }

  /** Cancels a panel that is loading. Returns false if there is none. */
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

  /** Removes all panels, and cancels those that are loading. */
  ResetUIManager() {
    for (const uiType of [...this.#pendingPanels.keys()]) this.#cancel(uiType);
    for (const [uiType, panel] of [...this.mapUILogic]) this.#remove(uiType, panel);
  }

  override OnUpdate(dt: number) {
    for (const [uiType, panel] of [...this.mapUILogic]) {
      const logic = logicOf(panel);
      // skips panels that were removed during this loop, and new ones that haven't started yet
      if (logic?.life.started && this.mapUILogic.get(uiType) === panel) attempt(logic, logic.KyOnUpdate, dt);
    }
    this.#coverPanels();
  }

  /** Hides everything below a full-screen panel, so that the graphics card doesn't have to draw it. */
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
