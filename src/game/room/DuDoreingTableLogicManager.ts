import { isAtLogin } from '../../app/login/enterLoadingView.ts';
import { findBlockingNotice } from '../../app/login/findBlockingNotice.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { SetKyAppRoomType } from '../../framework/resources/DuDoreingRoomScriptsResource.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import type { Frame } from '../../network/DuDoreingNewPBM.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsRoomSyncRoomInfoResMsg, PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DUDORE_STRING } from '../core/DUDORE_STRING.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { DuDoreingRoomStatus } from '../core/DuDoreingRoomStatus.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { BankruptGifts } from './BankruptGifts.ts';
import { FishEnterNextRoomResult } from './FishEnterNextRoomResult.ts';
import { FrameSync } from './FrameSync.ts';
import { teachesSkills, uploadGuide } from './guides.ts';
import { ShotCount } from './ShotCount.ts';

const { ROOM_UNKNOW, ROOM_STAR_TREASURE } = DuDoreingRoomType;
// both intervals are counted in steps of the game, 20 per second
const GC_INTERVAL = 1200;
const SAVE_INTERVAL = 100;

/** Keeps track of the current and the next room, and decides whether the player may enter a room. */
export class DuDoreingTableLogicManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreingTableLogicManager';
  override moduleName = DuDoreingTableLogicManager.className;

  nCurrentRoomType: number = ROOM_UNKNOW;
  /** The room whose atlases and templates are loaded. */
  nLastRoomType: number = ROOM_UNKNOW;
  /** The room to enter when the player has left the current one. */
  nextRoomType: number = ROOM_UNKNOW;
  bIsSenderRoomReady = false;
  bShowReconnect = false;
  bKickOuttoLobby = false;
  /** The player's gold when they entered the room. */
  enterRoomSelfGoldNum = 0;
  /** Steps since the last `KyGameUtils.GC`. */
  nUpdateTimes = 0;
  readonly frameSync = new FrameSync();
  readonly shotCount = new ShotCount();
  readonly bankruptGifts = new BankruptGifts();

  override onLoad() {
    super.onLoad();
    // resets the loading flags, which stay set if the player leaves the game while files are loading
    this.SetIsWorldResourceLoading(false);
    this.SetIsRoomResourceLoading(false);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleStartRoomLogic);
    this.hear(ZbNetCommond.CS_MSG_ROOM_SYNC_ROOM_INFO, this.ProcessSynTollgateFrames);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(KyEventType.EVENT_RESEND_PROTO_MESSAGE, this.HandleReSendProtoMassage);
    this.hear(KyEventType.EVENT_WEB_NOTICE, this.onNetAnnouncementResponder);
  }

  // rooms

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

  /**
   * Returns true if the player may enter a room, and shows the reason if not. The server has the same rules in
   * `checkEntry` of `server/handlers/room.ts`.
   */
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
      sendEvent(EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
      if (closeUIID !== undefined) sendEvent(EVENT_UI_REMOVE_VIEW, closeUIID);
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

  /** True if the hall has loaded. Before that, the player can't enter a room. */
  IsHallOpen() {
    const machine = Ky.KyGameWorld.GetSceneComponent().CurrentScene()?.procedureStateMachine;
    return machine?.CurrentState()?.Name() === DuDoreingSceneProcedureDefine.PROCEDURE_WORLDMAIN;
  }

  /** Enters a room from the hall. Returns true if the request was sent. */
  CheckAndEnterRoom(room: number, closeUIID?: KyUIIDDefine) {
    if (!this.IsHallOpen() || !this.CheckCanEnterRoom(room, closeUIID)) return false;
    KyNetFishingSender.SendEnterGameReq(room);
    return true;
  }

  /** Leaves the current room to enter another one. */
  EnterNextRoomFromRoom(room: number) {
    if (!this.CheckCanEnterRoom(room)) return FishEnterNextRoomResult.FAILED;
    this.nextRoomType = room;
    KyNetFishingSender.SendLeaveGameReq();
    return FishEnterNextRoomResult.SUCCESS;
  }

  // in a room

  HandleStartRoomLogic() {
    this.SetModuleEnable(true);
    if (teachesSkills(this.nCurrentRoomType)) return;
    uploadGuide(emGameGuideType.guideTypeSkillViolent);
    uploadGuide(emGameGuideType.guideTypeSkillFrozen);
  }

  HandleMainPlayerLeaveRoom() {
    this.SetModuleEnable(false);
    this.shotCount.SaveMainPlayerShotCountToLocal();
    this.bankruptGifts.bankruptTimes = -1;
    // cancels skills that were about to start
    this.unscheduleAll();
    // makes the next room wait for new messages from the server
    Fish.GetServerData().ResetFishingServerRoomLogicInit();
    sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS, true, 'mainPlayer leaveGame');
  }

  override OnUpdate(fDelta: number, fFixedDelta = 0, flag = false) {
    if (!super.OnUpdate(fDelta, fFixedDelta, flag) || Fish.IsInFishingLobby()) return false;
    this.nUpdateTimes++;
    if (this.nUpdateTimes % SAVE_INTERVAL === 0) this.shotCount.SaveMainPlayerShotCountToLocal();
    if (this.nUpdateTimes >= GC_INTERVAL) {
      this.nUpdateTimes = 0;
      KyGameUtils.GC();
    }
    this.frameSync.OnUpdate();
    return true;
  }

  ProcessSynTollgateFrames(event: number, message: PBCsRoomSyncRoomInfoResMsg) {
    this.frameSync.ProcessSynTollgateFrames(event, message);
  }

  /** Selects the room's lowest bet when the player enters. */
  ChangeMainPlayerGunCanUseMin() {
    this.enterRoomSelfGoldNum = TPlayerInfo.getInstance().getPlayerMoney();
    const tables = TDicDatdaManager.getInstance();
    const lowestBet = tables.GetBetValueByBetIndex(tables.GetRoomMinConfBetIndex(this.nCurrentRoomType));
    KyNetFishingSender.SendChangeBetIndexReq(lowestBet);
  }

  /** Selects the highest unlocked bet of this room, if the player can afford it. */
  ChangeMainPlayerGunCanUseMax() {
    const highestBet = TDicDatdaManager.getInstance().GetRoomMaxConfBetValue(this.nCurrentRoomType);
    const bet = Math.min(highestBet, mainPlayer()?.GetMaxGunBetValue() ?? 0);
    if (TPlayerInfo.getInstance().canAffordBet(bet)) KyNetFishingSender.SendChangeBetIndexReq(bet);
  }

  GetEnterRoomSelfGoldNum() {
    return this.enterRoomSelfGoldNum;
  }

  PlayRoomBgMusic() {
    const { Music_GameBg_1, Music_GameBg_2, Music_GameBg_3, Music_GameBg_4 } = DuDoreingResPath;
    const tunes = [Music_GameBg_1, Music_GameBg_2, Music_GameBg_3, Music_GameBg_4];
    Ky.KyGameWorld.GetAudioComponent().PlayMusic(tunes[this.nCurrentRoomType - 1] ?? Music_GameBg_1);
  }

  // flags for loading and reconnecting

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

  /** True after the room has loaded, until its loading screen closes. */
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

  /** True if the player was sent back to the hall for inactivity and hasn't been told so yet. */
  IsKickOutToLobby() {
    return this.bKickOuttoLobby;
  }

  SetKickOutToLobby(bKickOut: boolean) {
    this.bKickOuttoLobby = bKickOut;
  }

  // messages from the server

  /** If maintenance blocks the login, opens the announcements without a close button. */
  onNetAnnouncementResponder(_event: number, list: PBSysAnnouncementItem[], isWhiteUser: boolean) {
    const player = TPlayerInfo.getInstance();
    player.isWhiteUser = isWhiteUser;
    player.setWebWebAnnouncementsArr(list);
    // Shows the notice only at the login. If the connection is lost later, `DuDoreingCommonReconnectLogic` shows it.
    const isOut = isAtLogin() && !isWhiteUser && findBlockingNotice(list) !== undefined;
    if (isOut) {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE, true);
    } else sendEvent(DuDoreingEvent.EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE, true);
  }

  HandleReSendProtoMassage(_event: number, frame: Frame) {
    KyNetFishingSender.GetSender().SendNewPacket(frame);
  }
}
