import { call, type Mask, moveTo, type RichText, type SceneNode, sequence } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGamePmdBroadMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { ExchangeNews, RoomNews } from '../data/Tables.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { show } from '../widgets/frames/index.ts';

const WELCOME = '欢迎来到云霄猎影,游戏内禁止赌博,文明游戏，祝游戏愉快';
const HALL_WIDTH = 680;
const ROOM_WIDTH = 900;
const PAUSE_SECONDS = 5;
/** Sum of all weights in `m_weightArr`. News with a higher weight is shown more often. */
const TOTAL_WEIGHT = 10_000;
const BOSS = 2;

const colored = (color: string, text: string | number) => `<color=#${color}>${text}</color>`;

/** The marquee. Shows the server's messages. If there are none, it shows prizes and gold won by made-up players. */
export class TMarqueeComponentLogic extends KyUILogic {
  static override readonly className: string = 'TMarqueeComponentLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_MARQUEE;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINMARQUEE_ZORDER;

  // set by the template
  /** The strip through which the text moves. */
  layerNode!: SceneNode;
  maskNode!: Mask;
  /** The text, anchored at its left end. */
  richLabel!: RichText;

  /** Waiting messages of the server, as markup. */
  readonly serverMsgArr: string[] = [];
  /** Made-up news about prizes and gold, sorted by weight. News with a low weight comes first. */
  m_weightArr: (ExchangeNews | RoomNews)[] = [];
  readonly moveTime = 4;
  /** Seconds until the current message has moved out of sight. Negative after that. */
  runTimes = 0;

  override onLoad() {
    super.onLoad();
    if (KyAppDefine.gameVerifyRelease) {
      this.node.active = false;
      return;
    }
    const { EVENT_LOAD_CONFIG_OVER, EVENT_UI_ENTER_LOBBY, EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM } =
      DuDoreingEvent;
    this.hear(ZbNetCommond.CS_MSG_GAME_PMD_MSG, this.HandleServerMsg);
    this.hear(EVENT_LOAD_CONFIG_OVER, this.HandleLoadClientConfigOver);
    this.hear(EVENT_UI_ENTER_LOBBY, this.HandleEnterLobby);
    this.hear(EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.HandleEnterRoom);
    this.node.on('box', this.#updateMask, this);
    this.layerNode.active = false;
    this.#readNews();
    // called here, because `EVENT_UI_ENTER_LOBBY` was sent before this panel opened
    this.HandleEnterLobby();
  }

  HandleServerMsg(_event: number, { content }: PBCsGamePmdBroadMsg) {
    if (content) this.serverMsgArr.push(content);
    else KyGameUtils.FishError('Ky', 'the server sent a marquee message without text');
  }

  HandleLoadClientConfigOver() {
    this.serverMsgArr.length = 0;
    this.#readNews();
    this.runMarquee();
  }

  #readNews() {
    const { exchange = [], room = [] } = TDicDatdaManager.getInstance().notifyDicObject ?? {};
    this.m_weightArr = [...exchange, ...room].sort((one, other) => one.weight - other.weight);
  }

  HandleEnterLobby() {
    this.#fit(HALL_WIDTH);
    if (this.layerNode.active) this.serverMsgArr.push(WELCOME);
    else this.setMarqueeString(WELCOME);
  }

  HandleEnterRoom() {
    this.#fit(ROOM_WIDTH);
  }

  #fit(width: number) {
    this.layerNode.width = width;
    this.#updateMask();
  }

  /** Cuts the text off at the ends of the strip, unless the strip is as wide as the screen. */
  #updateMask() {
    this.maskNode.enabled = this.node.width > this.layerNode.width;
  }

  runMarquee() {
    this.setMarqueeString(this.serverMsgArr.shift() ?? this.#makeLine());
  }

  #makeLine() {
    const { nickname = [] } = TDicDatdaManager.getInstance().notifyDicObject ?? {};
    let left = KyGameUtils.GetRandNum(0, TOTAL_WEIGHT - 1);
    const news = this.m_weightArr.find(({ weight }) => {
      left -= weight;
      return left <= 0;
    });
    if (!news) return '';
    const name = colored('ffd200', nickname[KyGameUtils.GetRandNum(0, nickname.length - 1)]);
    if ('items' in news) return `${name}成功兑换${colored('ff2727', news.items)}普天同庆`;
    const { roomType, multiple, killType, killObj, reward } = news;
    const room = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(roomType)?.ROOM_NAME ?? roomType;
    const feat = killType === BOSS ? '轻松击败BOSS' : '一举击落';
    const prize = `<b>${colored('00ffff', killObj)}获得${colored('ff2727', reward)}</b>`;
    return `${name}在${colored('27ff64', room)}房间用${multiple}炮倍${feat}${prize}`;
  }

  /** Moves a message through the visible part of the strip, from right to left. */
  setMarqueeString(markup: string) {
    this.richLabel.text = markup;
    const { node } = this.richLabel;
    const half = Math.floor(Math.min(this.layerNode.width, this.node.width) / 2);
    this.runTimes = this.moveTime + (node.width / 340) * 3;
    show(this.layerNode, true);
    node.stopAllActions();
    node.x = half;
    const passed = call(() => show(this.layerNode, false));
    node.runAction(sequence(moveTo(this.runTimes, 0 - node.width - half, 0), passed));
  }

  override KyOnUpdate(dt: number) {
    if (KyAppDefine.gameVerifyRelease) return;
    this.runTimes -= dt;
    if (this.runTimes < 0 - PAUSE_SECONDS) this.runMarquee();
  }
}
