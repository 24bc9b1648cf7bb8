import { Blocker, Component, fadeIn, forever, loader, rotateBy, SceneNode, Sprite } from '../engine/index.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { Frame } from './DuDoreingNewPBM.ts';
import { ZbNetCommond } from './KyNetCommand.ts';

/** Seconds until the loading wheel appears. */
const WHEEL_DELAY = 0.4;
const TURN_SECONDS = 0.8;
/** Maximum time for which touches are blocked if the server doesn't respond, in seconds. */
const MAX_WAIT = 15;

/** Blocks touches and shows a loading wheel during the requests in `waitMsgMap`. */
export class TNetWorkWaitLogic extends Component {
  static override readonly className: string = 'TNetWorkWaitLogic';
  static instance: TNetWorkWaitLogic | null = null;

  waitMsgMap = new Map<number, true>();
  isNetWait = false;
  /** The requests that have no response yet, by message id. */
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

  /** Called for each message from the server. Allows touches again if they were blocked until this response. */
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
    // doesn't repeat gifts to other players, because the server may have delivered them already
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
    // fades in, so that the wheel doesn't flash during a short wait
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
    wheel.runAction(forever(rotateBy(TURN_SECONDS, 360)));
    layer.addChild(wheel);
    this.loadingNode = wheel;
    this.#loadPicture(sprite);
    return this.node.addChild(layer);
  }

  /** Loads the picture of the wheel. If that fails, touches are blocked without a wheel. */
  async #loadPicture(sprite: Sprite) {
    try {
      sprite.frame = await loader.load('picture', 'image/TCommon/NetWorkWaitloading');
    } catch (error) {
      KyGameUtils.FishError('Net', 'the picture of the loading wheel did not load', error);
    }
  }
}
