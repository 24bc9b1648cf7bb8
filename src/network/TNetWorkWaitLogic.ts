import { Blocker, Component, fadeIn, forever, loader, rotateBy, SceneNode, Sprite } from '../engine/index.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { Frame } from './DuDoreingNewPBM.ts';
import { ZbNetCommond } from './KyNetCommand.ts';

/** From the layer's showing to the wheel's. */
const WHEEL_DELAY = 0.4;
const TURN_SECONDS = 0.8;
/** A server that never answers shuts nobody out of his game. */
const MAX_WAIT = 15;

/**
 * Guards requests that the player has to wait for: until the first answer no touch gets through, and when that takes
 * long a wheel turns. It keeps the frames, so that a reconnect in the hall can send them again.
 */
export class TNetWorkWaitLogic extends Component {
  static override readonly className: string = 'TNetWorkWaitLogic';
  static instance: TNetWorkWaitLogic | null = null;

  waitMsgMap = new Map<number, true>();
  isNetWait = false;
  /** The last frame of each request without answer, in the order in which the ids were first sent. */
  currentSendMsgIdMap = new Map<number, Frame>();
  waitNodeLayer: SceneNode | null = null;
  loadingNode: SceneNode | null = null;

  override onLoad() {
    TNetWorkWaitLogic.instance = this;
  }

  override start() {
    this.isNetWait = true;
    const { CS_MSG_GAME_EXCHANGE_CONFIG, CS_MSG_GAME_EXCHANGE_RECORD } = ZbNetCommond;
    const { CS_MSG_GAME_PLAYER_ATTACH_MAIL, CS_MSG_GAME_BAG_ZENGSONG } = ZbNetCommond;
    this.waitMsgMap.set(CS_MSG_GAME_EXCHANGE_CONFIG, true);
    this.waitMsgMap.set(CS_MSG_GAME_EXCHANGE_RECORD, true);
    this.waitMsgMap.set(CS_MSG_GAME_PLAYER_ATTACH_MAIL, true);
    this.waitMsgMap.set(CS_MSG_GAME_BAG_ZENGSONG, true);
  }

  override onDestroy() {
    if (TNetWorkWaitLogic.instance === this) TNetWorkWaitLogic.instance = null;
  }

  checkNetworkShow(msgId: number, frame: Frame) {
    if (!this.isNetWait || !this.waitMsgMap.has(msgId)) return;
    this.#show();
    this.currentSendMsgIdMap.set(msgId, frame);
  }

  /** The first answer frees the screen, even while others are still awaited. */
  checkNetworkClose(msgId: number) {
    if (this.currentSendMsgIdMap.delete(msgId)) this.#hide();
  }

  HandleRoomClearMap() {
    this.currentSendMsgIdMap.clear();
    this.#hide();
  }

  HandleStartReconnect() {
    this.#hide();
  }

  HandleReconnectSuccess() {
    const frames = new Map(this.currentSendMsgIdMap);
    this.currentSendMsgIdMap.clear();
    this.#hide();
    // The server may have given the item already, and only its answer was lost.
    frames.delete(ZbNetCommond.CS_MSG_GAME_BAG_ZENGSONG);
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const frame of frames.values()) events.SendEvent(KyEventType.EVENT_RESEND_PROTO_MESSAGE, frame);
  }

  #show() {
    this.waitNodeLayer ??= this.#makeLayer();
    this.waitNodeLayer.active = true;
    if (this.loadingNode) this.loadingNode.active = false;
    this.scheduleOnce(this.#showWheel, WHEEL_DELAY);
    this.scheduleOnce(this.#hide, MAX_WAIT);
  }

  #showWheel = () => {
    if (!this.loadingNode) return;
    this.loadingNode.active = true;
    // an answer that comes right now shows no flash
    this.loadingNode.opacity = 0;
    this.loadingNode.runAction(fadeIn(0.2));
  };

  #hide = () => {
    if (this.waitNodeLayer) this.waitNodeLayer.active = false;
    this.unschedule(this.#showWheel);
    this.unschedule(this.#hide);
  };

  #makeLayer() {
    const layer = new SceneNode('NetWaitLayer');
    layer.setSize(750, 1650);
    layer.addComponent(Blocker);
    const wheel = new SceneNode('LoadingSpr');
    const sprite = wheel.addComponent(Sprite);
    // it stands still while it is hidden
    wheel.runAction(forever(rotateBy(TURN_SECONDS, 360)));
    layer.addChild(wheel);
    this.loadingNode = wheel;
    this.#loadPicture(sprite);
    return this.node.addChild(layer);
  }

  /** The wait works without the wheel too. */
  async #loadPicture(sprite: Sprite) {
    try {
      sprite.frame = await loader.load('picture', 'image/TCommon/NetWorkWaitloading');
    } catch (error) {
      KyGameUtils.FishError('Net', 'the wheel has no picture', error);
    }
  }
}
