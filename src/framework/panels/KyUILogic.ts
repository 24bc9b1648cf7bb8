import { Blocker, Button, Component, call, fadeOut, SceneNode } from '../../engine/index.ts';
import type { EventHandler, EventId } from '../events/EventValues.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { Fading } from './Fading.ts';
import { KyAnimationUtils } from './KyAnimationUtils.ts';
import type { KyUIIDDefine } from './KyUIIDDefine.ts';
import { KyUIViewType } from './KyUIViewType.ts';

const COVER_ZORDER = 10_000;

/**
 * Base class of all panels. When a panel is opened by its id, its methods are called in this order: `onLoad`,
 * `onEnable`, `InitUIData`, `SetCloseCallBack`, `start`. After that, `KyOnUpdate` is called in every frame, even while
 * the panel is hidden.
 */
export class KyUILogic extends Component {
  static override readonly className: string = 'KyUILogic';

  /** The panel's id. Null for components that aren't opened by an event, such as widgets and layers inside a panel. */
  UIID: KyUIIDDefine | null = null;
  nViewType = KyUIViewType.UI_VIEWTYPE_NORMAL;
  /** Order within the panel's layer. Panels with higher values are on top. */
  nZOrder = 0;
  readonly mapRegisterListeners = new Map<EventId, string>();
  /** The node that grows when the panel opens and shrinks when it closes. */
  scaleToShowPopUINode: SceneNode | null = null;
  /** Darkens the screen behind a window. */
  shade: SceneNode | null = null;
  /** The background of a full-screen panel. It hides everything below the panel. */
  fullScreenBackground: SceneNode | null = null;
  closeCallback: (() => void) | null = null;

  override onLoad() {
    const { fixResolutionSize: fitted, designResolutionSize: design } = KyAppDefine;
    if (fitted.width !== design.width || fitted.height !== design.height) this.fixSceneSizeHandler();
  }

  /** Called if the screen has other proportions than the design. */
  fixSceneSizeHandler() {}

  override onEnable() {
    const opened = () => this.ScaleActionCallfunc();
    if (this.scaleToShowPopUINode) KyAnimationUtils.ScaleToShow2(this.scaleToShowPopUINode, 1, opened);
    else opened();
  }

  /** Called after the opening animation, or at once if the panel has none. */
  ScaleActionCallfunc() {}

  /** Called for each request to open the panel, even if it is already open. */
  InitUIData(_data?: unknown) {}

  KyOnUpdate(_dt: number) {}

  /** Returns the panel's layer. Called before `GetZOrder`, so subclasses can also set `nZOrder` here. */
  ViewType() {
    return this.nViewType;
  }

  GetZOrder() {
    return this.nZOrder;
  }

  // events

  /** Calls `handler` whenever the event is sent, until the panel is destroyed. */
  protected hear<Id extends EventId>(event: Id, handler: EventHandler<Id>) {
    this.AddEventListener(handler, event, this.className);
  }

  /** Adds a listener. A panel can have only one for each event. */
  AddEventListener<Id extends EventId>(func: EventHandler<Id>, nEvent: Id, strKey: string) {
    if (this.mapRegisterListeners.has(nEvent)) {
      KyGameUtils.FishError('Ky', `KyUILogic AddEventListener Error! Event:${nEvent} Key:${strKey}`);
      return;
    }
    Ky.KyGameWorld.GetEventComponent().AddListener(func, nEvent, strKey, this);
    this.mapRegisterListeners.set(nEvent, strKey);
  }

  /** Removes all listeners in the next frame. They can't be removed now if their event is being sent. */
  RemoveAllListeners() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const [nEvent, strKey] of this.mapRegisterListeners) {
      events.DelayRemoveListener(nEvent, strKey, this);
    }
    this.mapRegisterListeners.clear();
  }

  // buttons

  PlayBtnClickEffect() {
    Ky.KyGameWorld.GetAudioComponent().PlayBtnClickEffect();
  }

  /** Replaces all click handlers of a button. No code calls this yet. */
  addClickEvent(
    btnNode: SceneNode,
    target: SceneNode,
    componentScriptName: string,
    handlerFucName: string,
    customEventData = '',
  ) {
    console.log(`${componentScriptName}:${handlerFucName}`);
    const component = target.getComponent(componentScriptName) as Component & Record<string, () => void>;
    btnNode.getComponent(Button)?.setClick(component, handlerFucName, customEventData);
  }

  // closing

  /** `callback` is called once, when the panel is hidden or destroyed. */
  SetCloseCallBack(callback?: (() => void) | null) {
    this.closeCallback = callback ?? null;
  }

  #runCloseCallback() {
    const callback = this.closeCallback;
    this.closeCallback = null;
    callback?.();
  }

  OnHide() {
    this.#runCloseCallback();
  }

  /** Called when the closing animation ends. Null if the panel isn't closing. */
  #afterClosing: (() => void) | null = null;

  get isClosing() {
    return this.#afterClosing !== null;
  }

  /** Plays the closing animation, then calls `callback`, which should hide or remove the panel. */
  DelayHideView(callback: () => void) {
    if (this.isClosing) return;
    console.log('onDisable');
    const window = this.scaleToShowPopUINode;
    if (!window) {
      this.#fadeOutBackground();
      callback();
      return;
    }
    const cover = this.#cover();
    this.#afterClosing = () => {
      cover.destroy();
      callback();
    };
    this.shade?.runAction(fadeOut(0.15));
    KyAnimationUtils.ScaleToHide(
      window,
      1,
      call(() => this.EndClosing()),
    );
  }

  /** Fades out the background of a full-screen panel, while the panel itself disappears at once. */
  #fadeOutBackground() {
    const { fullScreenBackground: ground, node } = this;
    if (!ground?.isRunning || !KyAppDefine.bEffectOpen) return;
    ground.detach();
    ground.setPosition(node.x + ground.x, node.y + ground.y);
    ground.addComponent(new Fading(0.2));
    node.parent?.addChild(ground, node.zIndex);
  }

  /** Blocks all touches, also outside the panel. */
  #cover() {
    const { width, height } = KyAppDefine.fixResolutionSize;
    const cover = new SceneNode('cover');
    cover.setSize(2 * width, 2 * height);
    cover.addComponent(new Blocker());
    return this.node.addChild(cover, COVER_ZORDER);
  }

  /** Ends the closing animation early, for example because the panel is opened again. */
  EndClosing() {
    const goOn = this.#afterClosing;
    this.#afterClosing = null;
    goOn?.();
  }

  /** Skips the rest of the closing animation. */
  override onDisable() {
    if (this.isValid) this.EndClosing();
  }

  /** Closes the panel with its animation. Used when the player closes it. */
  close() {
    this.DelayHideView(() => this.sendRemove());
  }

  /** Removes the panel without animation, for example when the player leaves the room or the connection is lost. */
  protected sendRemove() {
    if (this.UIID === null) return;
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, this.UIID);
  }

  /** If `bNotReleaseRes` is true, the template stays loaded for the next time. */
  override onDestroy(bNotReleaseRes = false) {
    this.RemoveAllListeners();
    this.#runCloseCallback();
    if (bNotReleaseRes || this.UIID === null) return;
    Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleByUIID(this.UIID);
  }
}
