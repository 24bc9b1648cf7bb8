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

/** Over whatever a panel holds. */
const COVER_ZORDER = 10_000;

/**
 * What every panel does. For one that is opened by its id the calls come in this order: `onLoad`, `onEnable`,
 * `InitUIData`, `SetCloseCallBack`, `start`, then `KyOnUpdate` in every frame, also while it is hidden.
 */
export class KyUILogic extends Component {
  static override readonly className: string = 'KyUILogic';

  /** None for what no event opens: layers inside a panel, widgets, things that stand in the scene. */
  UIID: KyUIIDDefine | null = null;
  nViewType = KyUIViewType.UI_VIEWTYPE_NORMAL;
  /** Within its layer. */
  nZOrder = 0;
  /** The key under which the panel hears each event. */
  readonly mapRegisterListeners = new Map<EventId, string>();
  /** Pops in and out when the panel opens and closes. */
  scaleToShowPopUINode: SceneNode | null = null;
  /** What darkens the screen behind it. */
  shade: SceneNode | null = null;
  /** What covers the screen behind a page. */
  fullScreenBackground: SceneNode | null = null;
  closeCallback: (() => void) | null = null;

  override onLoad() {
    const { fixResolutionSize: fitted, designResolutionSize: design } = KyAppDefine;
    if (fitted.width !== design.width || fitted.height !== design.height) this.fixSceneSizeHandler();
  }

  /** For panels on a screen of other proportions than the design's. Frames of windows fit themselves. */
  fixSceneSizeHandler() {}

  override onEnable() {
    const opened = () => this.ScaleActionCallfunc();
    if (this.scaleToShowPopUINode) KyAnimationUtils.ScaleToShow2(this.scaleToShowPopUINode, 1, opened);
    else opened();
  }

  /** When the panel has popped in; without anything that pops in, even before `InitUIData`. */
  ScaleActionCallfunc() {}

  /** `data` is what the sender of the show event gave. It comes again when a panel that is open is asked for. */
  InitUIData(_data?: unknown) {}

  KyOnUpdate(_dt: number) {}

  /** Asked once, when the panel is placed, and before `GetZOrder`: here a panel can still choose both. */
  ViewType() {
    return this.nViewType;
  }

  GetZOrder() {
    return this.nZOrder;
  }

  // events

  /** For as long as the panel lives. */
  protected hear<Id extends EventId>(event: Id, handler: EventHandler<Id>) {
    this.AddEventListener(handler, event, this.className);
  }

  /** At most one listener for each event. */
  AddEventListener<Id extends EventId>(func: EventHandler<Id>, nEvent: Id, strKey: string) {
    if (this.mapRegisterListeners.has(nEvent)) {
      KyGameUtils.FishError('Ky', `KyUILogic AddEventListener Error! Event:${nEvent} Key:${strKey}`);
      return;
    }
    Ky.KyGameWorld.GetEventComponent().AddListener(func, nEvent, strKey, this);
    this.mapRegisterListeners.set(nEvent, strKey);
  }

  /** Ends them with the next frame: a panel often goes while one of its events is being sent. */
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

  /** Gives a button that was built in code its one handler: a method of the component of that name on `target`. */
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

  /** Runs once, when the panel is hidden or destroyed. An earlier one that hasn't run never will. */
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

  /** What has to be done when a panel that is on its way out has gone. */
  #afterClosing: (() => void) | null = null;

  /** The player has closed it: nothing that he presses on it counts any more. */
  get isClosing() {
    return this.#afterClosing !== null;
  }

  /**
   * Plays the panel's closing and then calls back, at once if it has none. It does not remove the panel. Who closes it
   * again meanwhile closes nothing.
   */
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

  /** A page goes at once, but what lies below it comes gently out of its ground. */
  #fadeOutBackground() {
    const { fullScreenBackground: ground, node } = this;
    if (!ground?.isRunning || !KyAppDefine.bEffectOpen) return;
    ground.detach();
    ground.setPosition(node.x + ground.x, node.y + ground.y);
    ground.addComponent(new Fading(0.2));
    node.parent?.addChild(ground, node.zIndex);
  }

  /** Takes all touches, beyond the screen too. */
  #cover() {
    const { width, height } = KyAppDefine.fixResolutionSize;
    const cover = new SceneNode('cover');
    cover.setSize(2 * width, 2 * height);
    cover.addComponent(new Blocker());
    return this.node.addChild(cover, COVER_ZORDER);
  }

  /** A panel that is on its way out is gone now: somebody asks for a new one. */
  EndClosing() {
    const goOn = this.#afterClosing;
    this.#afterClosing = null;
    goOn?.();
  }

  /** Hidden, or moved into another scene: nothing that moved on it goes on there. */
  override onDisable() {
    if (this.isValid) this.EndClosing();
  }

  /** How a panel goes that the player closes. */
  close() {
    this.DelayHideView(() => this.sendRemove());
  }

  /** At once, as when its place is left or the line is cut. */
  protected sendRemove() {
    if (this.UIID === null) return;
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, this.UIID);
  }

  /** With `bNotReleaseRes` the template stays loaded for the next time. */
  override onDestroy(bNotReleaseRes = false) {
    this.RemoveAllListeners();
    this.#runCloseCallback();
    if (bNotReleaseRes || this.UIID === null) return;
    Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleByUIID(this.UIID);
  }
}
