import { delay, type Label, moveTo, type SceneNode, sequence } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { tableLogic } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';

const { ROOM_1, ROOM_2, ROOM_3, ROOM_4 } = DuDoreingRoomType;
const rooms = [ROOM_1, ROOM_2, ROOM_3, ROOM_4];

const SLIDE_SECONDS = 0.1;
/** Larger amounts are shown in units of ten thousand. */
const WAN = 10_000;

const goldText = (limit: number) =>
  limit === 0 ? '无限制' : `携带${limit > WAN ? `${Math.ceil(limit / WAN)}万` : limit}金币以上`;

const grouped = (bet: number) => KyGameUtils.converMoney(String(bet));

/** List of the rooms with their requirements. */
export class KyUIFishingWorldChooseRoomLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingWorldChooseRoomLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM;
  override nZOrder = KyUIZOrder.FISHING_CHOOSE_ROOM_PANEL_ZORDER;

  // set by the template, in the order of the rooms
  nameLabels!: Label[];
  goldLimited!: Label[];
  betLimited!: Label[];
  roomNodeArr!: SceneNode[];
  /** Background of the list. Hidden in the hall, whose sky is visible behind the list. */
  viewBg!: SceneNode;

  /** The room that the player has tapped, until the request is sent. */
  #chosenRoom: number | null = null;

  override ViewType() {
    return tableLogic().IsHallOpen() ? this.nViewType : KyUIViewType.UI_VIEWTYPE_POPUP;
  }

  override onLoad() {
    super.onLoad();
    const { EVENT_SCENE_EXITWORLD, EVENT_FISH_LOGIC_START_ROOM_LOGIC } = DuDoreingEvent;
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, this.UIID);
    this.hear(EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    // closes the list when the player switches from one room to another
    this.hear(EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleExitWorld);
    this.viewBg.active = !tableLogic().IsHallOpen();
    const tables = TDicDatdaManager.getInstance();
    for (const [place, room] of rooms.entries()) {
      this.nameLabels[place].text = tables.getTDicRoomVoByRoomType(room)?.ROOM_NAME ?? '';
      this.goldLimited[place].text = goldText(tables.GetRoomEnterGoldLimitByRoomType(room));
      const bets = tables.GetRoomBetArr(room);
      if (bets.length === 0) continue;
      this.betLimited[place].text = `${grouped(bets[0])}-${grouped(bets[bets.length - 1])}`;
    }
  }

  override onEnable() {
    for (const [place, node] of this.roomNodeArr.entries()) {
      node.x = node.width;
      node.runAction(sequence(delay(place * SLIDE_SECONDS), moveTo(SLIDE_SECONDS, 0, node.y)));
    }
  }

  OnClickEnterRoom(_sender: unknown, eventCustomData: string) {
    this.#chosenRoom = Number(eventCustomData);
    this.#enter();
  }

  /** Once the hall is open, enters the room that the player tapped during loading. */
  override KyOnUpdate() {
    if (this.#chosenRoom !== null) this.#enter();
  }

  #enter() {
    const room = this.#chosenRoom as number;
    const isInRoom = !Fish.IsInFishingLobby();
    if (!isInRoom && !tableLogic().IsHallOpen()) return;
    this.#chosenRoom = null;
    if (isInRoom) tableLogic().EnterNextRoomFromRoom(room);
    else tableLogic().CheckAndEnterRoom(room, this.UIID);
  }

  OnClickBack() {
    this.PlayBtnClickEffect();
    this.close();
  }

  HandleExitWorld() {
    this.sendRemove();
  }
}
