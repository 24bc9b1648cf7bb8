import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBShareInfoItem, UserId } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomStatus } from '../core/DuDoreingRoomStatus.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from './TDicDatdaManager.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

/** Messages that the server sends after a login. The hall opens when `ENOUGH` of them have arrived. */
const startUpMessages: number[] = [
  ZbNetCommond.CS_MSG_PLAYER_LOGIN,
  ZbNetCommond.CS_MSG_GAME_PLAYER_RECV_MAIL,
  ZbNetCommond.CS_MSG_GAME_DEBRIS_COMPOSE_LIST,
  ZbNetCommond.CS_MSG_GAME_SEND_PLAYER_ROUND_PLATE_INFO,
  ZbNetCommond.CS_MSG_GAME_SEND_SHARE_INFO,
  ZbNetCommond.CS_MSG_GAME_YESTERDAY_KILLED_GOLD,
];
const ENOUGH = 5;

/** States of a room, by the number that the server uses for them. */
const roomStates = [
  DuDoreingRoomStatus.ROOM_OPEN,
  DuDoreingRoomStatus.ROOM_CLOSE,
  DuDoreingRoomStatus.ROOM_FULL,
];

/** Data from the server: states of the rooms, relief gold and invitations. */
export class KyServerDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyServerDataModule';

  readonly mapRoomStatus = new Map<number, DuDoreingRoomStatus>();
  nGetMsgNum = 0;
  bReceiveRoomStatusData = false;
  bReceiveRoomLogicInitOver = false;
  UserLeftReliefTimes: number | null = null;
  /** The server's date when `UserLeftReliefTimes` was received. */
  UserLeftReliefDataMark = '';
  strMyInviteCode = '';
  /** Id of the friend whose invitation code the player has entered. 0 if none, null if not known yet. */
  strFatherInviteCode: UserId | null = null;
  arrMySonUserInfo: PBShareInfoItem[] = [];

  // rooms

  SetFishingServerRoomStatusData(serverRoomStatus: { roomID: number; status: number }[]) {
    for (const { roomID, status } of serverRoomStatus) {
      this.mapRoomStatus.set(roomID, roomStates[status] ?? DuDoreingRoomStatus.ROOM_CLOSE);
    }
  }

  GetRoomCurrentStatus(roomType: number) {
    return this.mapRoomStatus.get(roomType) ?? DuDoreingRoomStatus.ROOM_CLOSE;
  }

  /** True if the room is open and the player has enough gold. */
  CheckRoomCanEnter(roomType: number) {
    const limit = TDicDatdaManager.getInstance().GetRoomEnterGoldLimitByRoomType(roomType);
    const isOpen = this.GetRoomCurrentStatus(roomType) === DuDoreingRoomStatus.ROOM_OPEN;
    return isOpen && TPlayerInfo.getInstance().getPlayerMoney() >= limit;
  }

  /** No code calls this yet. */
  GetTheBestRoomThatCanEnter() {
    const { ROOM_1, ROOM_2, ROOM_3, ROOM_4, ROOM_UNKNOW } = DuDoreingRoomType;
    return [ROOM_4, ROOM_3, ROOM_2, ROOM_1].find((room) => this.CheckRoomCanEnter(room)) ?? ROOM_UNKNOW;
  }

  // hall startup

  /** Called for each message from the server. The hall opens when enough `startUpMessages` have arrived. */
  HandleReceiveMessage(nCommandID: number) {
    if (startUpMessages.includes(nCommandID)) this.nGetMsgNum++;
    if (this.nGetMsgNum >= ENOUGH) this.bReceiveRoomStatusData = true;
  }

  IsReceiveLobbyData() {
    return this.bReceiveRoomStatusData;
  }

  /**
   * Makes the hall wait for `startUpMessages` again before it opens. Call `ResetMustGetMessage`, too: it resets the
   * number of messages that have arrived.
   */
  ResetReceiveLobbyData() {
    this.bReceiveRoomStatusData = false;
  }

  ResetMustGetMessage() {
    this.nGetMsgNum = 0;
  }

  // room startup

  SetFishingServerRoomLogicInitOver() {
    this.bReceiveRoomLogicInitOver = true;
  }

  ResetFishingServerRoomLogicInit() {
    this.bReceiveRoomLogicInitOver = false;
  }

  IsReceiveServerRoomLogicInitOver() {
    return this.bReceiveRoomLogicInitOver;
  }

  // relief

  SetUserLeftReliefTimes(nLeftReliefTimes: number) {
    this.UserLeftReliefTimes = nLeftReliefTimes;
    this.UserLeftReliefDataMark = KyTimeUtil.GetFormatYearMontyDayString();
  }

  /** Returns how often the player can still get relief gold today, or null if the server must be asked again. */
  GetUserLeftReliefTimes() {
    const isOfToday = this.UserLeftReliefDataMark === KyTimeUtil.GetFormatYearMontyDayString();
    return isOfToday ? this.UserLeftReliefTimes : null;
  }

  // invitations

  SetMyCode(strCode: string) {
    this.strMyInviteCode = strCode;
  }

  GetMyCode() {
    return this.strMyInviteCode;
  }

  SetFatherCode(strCode: UserId) {
    this.strFatherInviteCode = strCode;
    this.#tellOfInvitations();
  }

  GetFatherCode() {
    return this.strFatherInviteCode;
  }

  SetMySonUserInfoArr(infoArr: PBShareInfoItem[]) {
    this.arrMySonUserInfo = infoArr;
    this.#tellOfInvitations();
  }

  SetOneSonUserInfo(oneInfo: PBShareInfoItem) {
    const place = this.arrMySonUserInfo.findIndex(({ uid }) => uid === oneInfo.uid);
    if (place < 0) this.arrMySonUserInfo.push(oneInfo);
    else this.arrMySonUserInfo[place] = oneInfo;
    this.#tellOfInvitations();
  }

  GetMySonUserInfoArr() {
    return this.arrMySonUserInfo;
  }

  #tellOfInvitations() {
    sendEvent(DuDoreingEvent.EVENT_UI_WORLD_INVITE_RESET);
  }
}
