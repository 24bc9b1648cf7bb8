import { findBlockingNotice } from '../../app/login/findBlockingNotice.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { SetKyAppRoomType } from '../../framework/resources/DuDoreingRoomScriptsResource.ts';
import type { Frame } from '../../network/DuDoreingNewPBM.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DUDORE_STRING } from '../core/DUDORE_STRING.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { DuDoreingRoomStatus } from '../core/DuDoreingRoomStatus.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

const { ROOM_UNKNOW, ROOM_STAR_TREASURE } = DuDoreingRoomType;

/** Knows where the player is, where he goes, and what of it is loading. */
export class DuDoreingTableLogicManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreingTableLogicManager';
  override moduleName = DuDoreingTableLogicManager.className;

  nCurrentRoomType: number = ROOM_UNKNOW;
  /** The room whose pictures and templates are loaded. */
  nLastRoomType: number = ROOM_UNKNOW;
  /** To be entered once the present one is left. */
  nextRoomType: number = ROOM_UNKNOW;
  bIsSenderRoomReady = false;
  bShowReconnect = false;
  bKickOuttoLobby = false;

  override onLoad() {
    super.onLoad();
    // the player may have left while something was loading
    this.SetIsWorldResourceLoading(false);
    this.SetIsRoomResourceLoading(false);
    const events = Ky.KyGameWorld.GetEventComponent();
    events.AddListener(
      this.HandleReSendProtoMassage,
      KyEventType.EVENT_RESEND_PROTO_MESSAGE,
      'DuDoreingTableLogicManager_HandleReSendProtoMassage',
      this,
    );
    events.AddListener(
      this.onNetAnnouncementResponder,
      KyEventType.EVENT_WEB_NOTICE,
      'DuDoreingTableLogicManager_onNetAnnouncementResponder',
      this,
    );
  }

  override onDestroy() {
    super.onDestroy();
    const events = Ky.KyGameWorld.GetEventComponent();
    events.RemoveListener(
      KyEventType.EVENT_RESEND_PROTO_MESSAGE,
      'DuDoreingTableLogicManager_HandleReSendProtoMassage',
      this,
    );
    events.RemoveListener(
      KyEventType.EVENT_WEB_NOTICE,
      'DuDoreingTableLogicManager_onNetAnnouncementResponder',
      this,
    );
  }

  // rooms; in the hall there is none

  GetCurrentRoomType() {
    return this.nCurrentRoomType;
  }

  SetCurrentRoomType(nRoomType: number) {
    KyGameUtils.FishLog('Ky', `SetCurrentRoomType ${nRoomType}`);
    this.nCurrentRoomType = nRoomType;
    SetKyAppRoomType(nRoomType);
  }

  GetLastRoomType() {
    return this.nLastRoomType;
  }

  SetLastRoomType(nRoomType: number = ROOM_UNKNOW) {
    this.nLastRoomType = nRoomType;
  }

  GetNextEnterRoomType() {
    return this.nextRoomType;
  }

  RemoveNextRoomType() {
    this.nextRoomType = ROOM_UNKNOW;
  }

  /** Whether the player may go in; if not, he reads why. The shop, where he can buy gold, takes the place of a panel. */
  CheckCanEnterRoom(room: number, closeUIID?: KyUIIDDefine) {
    const { ROOM_OPEN, ROOM_CLOSE } = DuDoreingRoomStatus;
    const status = Fish.GetServerData().GetRoomCurrentStatus(room);
    if (status === ROOM_CLOSE) Ky.KyUIWorldShowCommonPopBox(DUDORE_STRING('room_enter_close'));
    if (status !== ROOM_OPEN) return false;

    const tables = TDicDatdaManager.getInstance();
    const { gold, pay_pao2 } = TPlayerInfo.getInstance().getPlayerVo();
    const lowestBet = tables.GetRoomMinConfBetValue(room);
    if (room !== ROOM_STAR_TREASURE && pay_pao2 < lowestBet) {
      Ky.KyUIWorldShowCommonPopBox(`未解锁${lowestBet}（最小值）炮倍，无法进入房间`);
      return false;
    }
    const limit = tables.GetRoomEnterGoldLimitByRoomType(room);
    if (gold < limit) this.#offerGold(room, limit, closeUIID);
    return gold >= limit;
  }

  #offerGold(room: number, limit: number, closeUIID?: KyUIIDDefine) {
    const isTreasure = room === ROOM_STAR_TREASURE;
    const text = isTreasure
      ? `为保障您的收益\n建议携带${limit}以上金币入场`
      : `您的金币不足${limit}\n无法进入该房间`;
    const { EVENT_UI_SHOW_VIEW, EVENT_UI_REMOVE_VIEW } = KyEventType;
    const openShop = () => {
      const events = Ky.KyGameWorld.GetEventComponent();
      events.SendEvent(EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
      if (closeUIID !== undefined) events.SendEvent(EVENT_UI_REMOVE_VIEW, closeUIID);
    };
    const canBuy = !TGameData.getInstance().isIos();
    Ky.KyUIWorldShowCommonPopBox(
      text,
      canBuy ? openShop : null,
      2,
      0,
      canBuy ? '充值' : null,
      isTreasure ? '我知道了' : null,
    );
  }

  /** Into a room from the hall. True when the player is on his way. */
  CheckAndEnterRoom(room: number, closeUIID?: KyUIIDDefine) {
    if (!this.CheckCanEnterRoom(room, closeUIID)) return false;
    // until there are rooms
    Ky.KyUIWorldShowCommonTips('敬请期待');
    return true;
  }

  // what is going on; the framework asks for the first two as well

  GetIsWorldResourceLoading() {
    return Ky.bInWorldLoading;
  }

  SetIsWorldResourceLoading(bLoading: boolean) {
    Ky.bInWorldLoading = bLoading;
  }

  GetIsRoomResourceLoading() {
    return Ky.bInRoomLoading;
  }

  SetIsRoomResourceLoading(bLoading: boolean) {
    Ky.bInRoomLoading = bLoading;
  }

  /** The room is loaded, and the server was told so. */
  GetbIsSenderRoomReady() {
    return this.bIsSenderRoomReady;
  }

  SetbIsSenderRoomReady(bReady: boolean) {
    this.bIsSenderRoomReady = bReady;
  }

  GetIsShowReconnect() {
    return this.bShowReconnect;
  }

  SetIsShowReconnect(bShow: boolean) {
    this.bShowReconnect = bShow;
  }

  /** The server has sent the player back to the hall, and he was not told yet. */
  IsKickOutToLobby() {
    return this.bKickOuttoLobby;
  }

  SetKickOutToLobby(bKickOut: boolean) {
    this.bKickOuttoLobby = bKickOut;
  }

  // from the network

  /** The board can't be closed while its notice keeps the player out. */
  onNetAnnouncementResponder(_event: number, list: PBSysAnnouncementItem[] | null, isWhiteUser: boolean) {
    if (list?.length) TPlayerInfo.getInstance().setWebWebAnnouncementsArr(list, null);
    if (isWhiteUser || !findBlockingNotice(list)) return;
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_SHOW_VIEW,
      KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE,
      true,
    );
  }

  HandleReSendProtoMassage(_event: number, frame: Frame) {
    KyNetFishingSender.GetSender().SendNewPacket(frame);
  }
}
