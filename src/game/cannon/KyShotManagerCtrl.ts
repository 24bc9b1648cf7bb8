import type { Point } from '../../engine/index.ts';
import { KyRefTool } from '../../framework/clock/KyRefTool.ts';
import { KyTimeInterval } from '../../framework/clock/KyTimeInterval.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, mainPlayer, playSound, tableLogic, toast } from '../core/shortcuts.ts';
import type { SkillInfoVo } from '../data/SkillInfoVo.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { KyShotDefine } from './KyShotDefine.ts';

const { TOUCH_BEGAN, TOUCH_ENDED } = TouchPhase;
/** From the plane's middle to the place where bullets begin. */
const MUZZLE = 18;

export interface ShotFired {
  nShotID: number;
  startPos: Point;
  nShotSkinType: number;
  /** None without rage. */
  nRageSkinType: number | null;
}

/** Decides when the player's plane fires: by itself, or while a finger is on the field. */
export class KyShotManagerCtrl extends DuDoreingModule {
  static override readonly className: string = 'KyShotManagerCtrl';
  override moduleName = KyShotManagerCtrl.className;

  /** A finger is down. */
  bTouchAutoShoot = false;
  /** Automatic fire belongs to every room; the player can suspend it, and so does an empty purse. */
  bAutoShoot = false;
  bSuspendAutoShoot = false;
  /** A lower bet was asked for. */
  bWaitingChangeGun = false;
  bInEnterRoomAction = false;
  /** As last told, whoever said so. */
  bMainPlayerCanShot = true;
  /** Unlike that one, these reasons count each for itself. */
  readonly forbidShootRef = new KyRefTool();
  /** Rage makes it shorter. */
  readonly timeShootInterval = new KyTimeInterval(KyShotDefine.SHOT_TIME_INTERVAL);
  /** The last one given. */
  nShotIDFlag = 0;
  /** Null until the server has answered the first bet. */
  currentBetValue: number | null = null;
  /** The rage that is running. */
  skillInfoVo: SkillInfoVo | null = null;

  constructor() {
    super();
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.HandleMainPlayerEnterRoom);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () => {
      this.bInEnterRoomAction = true;
    });
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, () => {
      this.bInEnterRoomAction = false;
    });
    this.hear(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, this.HandleTouchEvent);
    this.hear(DuDoreingEvent.EVENT_GUIDE_CANCELTOUCHSHOOT_GUIDE, (_event, bHold: boolean) => {
      this.bTouchAutoShoot = bHold;
    });
    this.hear(DuDoreingEvent.EVENT_CHANGE_AUTO_SHOT_FLAG, (_event, bSuspend: boolean) => {
      this.bSuspendAutoShoot = bSuspend;
    });
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_FORBIDSHOOT, this.HandleForbidShoot);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS, this.HandleChangeShotStutas);
    this.hear(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE, this.HandleFishingGunBetIndexChange);
    this.hear(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE_ERROR, () => {
      this.bWaitingChangeGun = false;
    });
    this.hear(DuDoreingEvent.EVENT_HANDLE_REFRESH_USER_RELIEF_TIME, (_event, nLeft: number) =>
      this.HandleGetUserReliefTimes(nLeft),
    );
  }

  // rooms

  HandleMainPlayerEnterRoom() {
    this.bAutoShoot = true;
    this.forbidShootRef.ResetRef();
    this.currentBetValue = null;
    this.SetModuleEnable(true);
  }

  HandleMainPlayerLeaveRoom() {
    this.SetModuleEnable(false);
    this.bTouchAutoShoot = false;
    this.bAutoShoot = false;
    this.bSuspendAutoShoot = false;
    this.bWaitingChangeGun = false;
    // the timed room has no flight that would end
    this.bInEnterRoomAction = false;
    this.currentBetValue = null;
    Fish.GetCurrentGameRoot().GetFishManager().SetCurrentLockFish(null);
  }

  // what the player and the rest of the game say

  HandleTouchEvent(_event: number, phase: TouchPhase) {
    if (!this.bEnable) return;
    if (phase === TOUCH_ENDED) this.bTouchAutoShoot = false;
    if (phase !== TOUCH_BEGAN) return;
    this.bTouchAutoShoot = true;
    // a tap doesn't wait for the next frame
    this.CheckGunShoot();
  }

  HandleForbidShoot(_event: number, reason: string, bAdd: boolean) {
    if (bAdd) this.forbidShootRef.AddReference(reason);
    else this.forbidShootRef.ReduceReference(reason);
  }

  HandleChangeShotStutas(_event: number, bCanShot: boolean, reason: string) {
    if (!bCanShot) KyGameUtils.FishLog('Ky', `[KyShotManagerCtrl] can not shoot! ${reason}`);
    this.bMainPlayerCanShot = bCanShot;
  }

  HandleFishingGunBetIndexChange(
    _event: number,
    _nSeatID: number,
    _nBetIndex: number,
    _nSkinConfIndex: number | null,
    nBetValue: number,
  ) {
    this.bWaitingChangeGun = false;
    this.currentBetValue = nBetValue;
  }

  // fire

  /** Every frame; the interval decides. */
  override OnUpdate(fDelta: number) {
    if (!super.OnUpdate(fDelta) || this.bInEnterRoomAction || this.bWaitingChangeGun) return false;
    if (this.bTouchAutoShoot || (this.bAutoShoot && !this.bSuspendAutoShoot)) this.CheckGunShoot();
    return true;
  }

  /** A shot that is refused after the interval has passed starts a new interval. */
  CheckGunShoot() {
    if (this.forbidShootRef.IsValid() || !this.bMainPlayerCanShot) return;
    if (!this.timeShootInterval.TestPassByLocalTime()) return;
    // Players shouldn't pay for shots that they can't see or can't stop.
    if (Ky.KyGameWorld.GetUIComponent().IsCovered()) return;
    const shots = Fish.GetCurrentGameRoot().GetFishShotManager();
    if (shots.GetMainPlayerShotCounts() >= TDicDatdaManager.getInstance().GetBulletLimit()) {
      toast('子弹数量已达到上限', true);
    } else if (this.CheckMoneyLegalAndBilling() || this.bWaitingChangeGun) this.#shoot();
    else this.bTouchAutoShoot = false;
  }

  #shoot() {
    const root = Fish.GetCurrentGameRoot();
    const player = mainPlayer();
    const { x, y } = root.GetFishGunManager().GetMainPlayerScreenGunPos();
    const nShotID = ++this.nShotIDFlag;
    const rage = this.skillInfoVo?.isUseOver() === false ? this.skillInfoVo.dicSkillInfo.shoot_type : null;
    sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT, {
      nShotID,
      startPos: { x, y: y + MUZZLE },
      nShotSkinType: rage ?? player?.GetShotSkinType() ?? 1,
      nRageSkinType: rage ?? null,
    });
    // nobody pays for a bullet that isn't there
    if (!root.GetFishShotManager().GetShotByShotID(nShotID)) return;
    root.GetFishGunManager().normalGun?.GunShoot();
    playSound(DuDoreingResPath.Sound_Shot);
    KyNetFishingSender.SendPlayerShotReq(nShotID, rage);
  }

  // money

  /** Whether the gold covers the bet. If not, a lower one is asked for, or relief when there is none. */
  CheckMoneyLegalAndBilling() {
    const gold = TPlayerInfo.getInstance().getPlayerMoney();
    if ((this.currentBetValue ?? 0) <= gold) return true;
    const tables = TDicDatdaManager.getInstance();
    const room = currentRoom();
    if (gold >= tables.GetRoomMinConfBetValue(room)) {
      KyNetFishingSender.SendChangeBetIndexReq(tables.GetMaxBetValueByMoney(room, gold));
      this.bWaitingChangeGun = true;
    } else if (!Fish.GetCurrentGameRoot().GetFishShotManager().CanStillWin()) this.#goBankrupt();
    return false;
  }

  #goBankrupt() {
    this.bSuspendAutoShoot = true;
    sendEvent(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON);
    const { bankruptGifts } = tableLogic();
    if (bankruptGifts.CheckPopUpGiftView()) return;
    const nLeft = leftReliefTimes();
    if (nLeft !== null) this.HandleGetUserReliefTimes(nLeft);
  }

  /** The reliefs that are left today; perhaps the server had to be asked first. */
  HandleGetUserReliefTimes(nLeft: number) {
    if (Fish.IsInFishingLobby()) return;
    sendEvent(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
    if (nLeft > 0) return;
    if (TGameData.getInstance().isIos()) toast('今日救济金次数已用完！');
    else sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
  }
}
