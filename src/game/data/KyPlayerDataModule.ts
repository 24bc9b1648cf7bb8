import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import type { UserId } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { DuDoreingLocalDataKey } from '../core/DuDoreingLocalDataKey.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, mainPlayer } from '../core/shortcuts.ts';
import { PlayerGunInfo } from './PlayerGunInfo.ts';
import { PlayerItemInfo } from './PlayerItemInfo.ts';
import { TDicDatdaManager } from './TDicDatdaManager.ts';

/** The player in one seat of a room. */
export class KyPlayerDataModule extends KyDataBasicModule {
  static override readonly className: string = 'KyPlayerDataModule';

  nUserID: UserId = 0;
  /** Number of the player's seat. -1 after each login, until the player gets a seat. */
  nSeatID = -1;
  /** True while this seat is taken. */
  bExist = false;
  readonly playerGunInfo = new PlayerGunInfo();
  readonly playerItemInfo = new PlayerItemInfo();
  nGunSkinType = 1;
  /** Skin of the bullets. It depends on the bet. */
  nShotSkinType = 1;

  override start() {
    this.RegisterListeners();
  }

  RegisterListeners() {
    this.hear(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE, this.HandleFishingGunBetIndexChange);
  }

  ReleasePlayerModel() {
    this.RemoveEventListeners();
  }

  HandleFishingGunBetIndexChange(
    _event: number,
    nSeatID: number,
    nGunBetIndex: number,
    nGunSkinConfIndex: number | null,
    nGunBetValue: number,
  ) {
    if (nSeatID !== this.nSeatID) return;
    const room = currentRoom();
    this.playerGunInfo.SetCurrentGunBetIndex(nGunBetIndex);
    this.playerGunInfo.nCurrentGunBetValue = nGunBetValue;
    this.playerGunInfo.nCurrentGunSkinConfIndex = nGunSkinConfIndex;
    this.nShotSkinType = TDicDatdaManager.getInstance().GetRoomShotSkinBuyGunValue(room, nGunBetValue);
    this.#storeSkin(nGunSkinConfIndex);
    sendEvent(
      DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE,
      nSeatID,
      nGunBetValue,
      this.nGunSkinType,
    );
  }

  /** Stores the skin of the main player's plane for the next start of the game. */
  #storeSkin(nGunSkinConfIndex: number | null) {
    const mainSeat = mainPlayer()?.GetSeatID();
    if (nGunSkinConfIndex === DuDoreingItem.nGunSkinRoom141 || mainSeat !== this.nSeatID) return;
    const key = DuDoreingLocalDataKey.FISHING_LOCAL_DATA_KEY_SKININDEX + this.nUserID;
    Fish.GetLocalData().SetGlobalLocalData(key, nGunSkinConfIndex, true);
  }

  /** Gives this seat to a player. `nGunIndex` is the index of the highest bet that the player has unlocked. */
  InitFishingPlayerSystem(nGunIndex: number, nSeatID: number, nUserID: UserId) {
    this.bExist = true;
    this.nSeatID = nSeatID;
    this.nUserID = nUserID;
    const betValue = TDicDatdaManager.getInstance().GetBetValueByBetIndex(nGunIndex);
    this.playerGunInfo.InitWithGunInfo(nGunIndex, betValue);
  }

  /** Called when the player leaves the seat. */
  ResetFishingPlayer() {
    this.bExist = false;
    this.nUserID = 0;
    this.playerGunInfo.ResetInfo();
    this.playerItemInfo.ResetInfo();
  }

  SetUserID(nUserID: UserId) {
    this.nUserID = nUserID;
  }

  UserID() {
    return this.nUserID;
  }

  GetSeatID() {
    return this.nSeatID;
  }

  MaxGunBetIndex() {
    return this.playerGunInfo.nMaxGunIndex;
  }

  GetMaxGunBetValue() {
    return this.playerGunInfo.nMaxGunBetValue;
  }

  /** Sets the highest unlocked bet. The current bet doesn't change. */
  SetMaxGunIndex(nMaxGunIndex: number, nMaxGunValue: number) {
    this.playerGunInfo.nMaxGunIndex = nMaxGunIndex;
    this.playerGunInfo.nMaxGunBetValue = nMaxGunValue;
  }

  CurrentBetValue() {
    return this.playerGunInfo.nCurrentGunBetValue;
  }

  GetGunSkinType() {
    return this.nGunSkinType;
  }

  GetShotSkinType() {
    return this.nShotSkinType;
  }
}
