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
/** Distance from the middle of the plane to the start of its bullets. */
const MUZZLE = 18;

export interface ShotFired {
  nShotID: number;
  startPos: Point;
  nShotSkinType: number;
  /** Skin of the bullet during a rage (the skill that makes the plane fire faster). Otherwise null. */
  nRageSkinType: number | null;
}

/** Decides when the player's plane fires: automatically, or while a finger touches the field. */
export class KyShotManagerCtrl extends DuDoreingModule {
  static override readonly className: string = 'KyShotManagerCtrl';
  override moduleName = KyShotManagerCtrl.className;

  /** True while a finger touches the field. */
  bTouchAutoShoot = false;
  /** True while the player is in a room: the plane then fires automatically, unless `bSuspendAutoShoot` is true. */
  bAutoShoot = false;
  /** True after the player has switched automatic fire off, or has run out of gold. */
  bSuspendAutoShoot = false;
  /** True if the gold isn't enough for the current bet. The plane doesn't fire until the game has lowered the bet. */
  bWaitingChangeGun = false;
  bInEnterRoomAction = false;
  /** False between a request to change the bet and the response. */
  bMainPlayerCanShot = true;
  /** Reasons that forbid shooting. The plane can fire again when all of them are removed. */
  readonly forbidShootRef = new KyRefTool();
  /** Interval between shots. Rage shortens it. */
  readonly timeShootInterval = new KyTimeInterval(KyShotDefine.SHOT_TIME_INTERVAL);
  /** Id of the last bullet. */
  nShotIDFlag = 0;
  /** Current bet. Null until the server has confirmed the first one. */
  currentBetValue: number | null = null;
  /** Data of the active rage skill. Null if there is none. */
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
    // needed if the player leaves during the entry animation
    this.bInEnterRoomAction = false;
    this.currentBetValue = null;
    Fish.GetCurrentGameRoot().GetFishManager().SetCurrentLockFish(null);
  }

  // events

  HandleTouchEvent(_event: number, phase: TouchPhase) {
    if (!this.bEnable) return;
    if (phase === TOUCH_ENDED) this.bTouchAutoShoot = false;
    if (phase !== TOUCH_BEGAN) return;
    this.bTouchAutoShoot = true;
    // fire at once, not in the next frame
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

  /** Called in every frame. */
  override OnUpdate(fDelta: number) {
    if (!super.OnUpdate(fDelta) || this.bInEnterRoomAction || this.bWaitingChangeGun) return false;
    if (this.bTouchAutoShoot || (this.bAutoShoot && !this.bSuspendAutoShoot)) this.CheckGunShoot();
    return true;
  }

  /** Fires if the interval since the last shot has passed. */
  CheckGunShoot() {
    if (this.forbidShootRef.IsValid() || !this.bMainPlayerCanShot) return;
    if (!this.timeShootInterval.TestPassByLocalTime()) return;
    // Don't fire while a panel covers the room: players would pay for shots that they can't see or stop.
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
    // if no bullet was made, for example during a reconnect, the player must not pay
    if (!root.GetFishShotManager().GetShotByShotID(nShotID)) return;
    root.GetFishGunManager().normalGun?.GunShoot();
    playSound(DuDoreingResPath.Sound_Shot);
    KyNetFishingSender.SendPlayerShotReq(nShotID, rage);
  }

  // gold

  /**
   * Returns true if the player has enough gold for the bet. Otherwise, requests a lower bet, or offers relief gold if
   * the player can't even pay the lowest bet.
   */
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

  /** Called when the player has run out of gold. `nLeft` is how often the player can still get relief gold today. */
  HandleGetUserReliefTimes(nLeft: number) {
    if (Fish.IsInFishingLobby()) return;
    sendEvent(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT);
    if (nLeft > 0) return;
    if (TGameData.getInstance().isIos()) toast('今日救济金次数已用完！');
    else sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
  }
}
