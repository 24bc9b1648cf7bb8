import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { UserId } from '../../network/schema/World.ts';
import { DuDoreingAsset } from '../core/DuDoreingAsset.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { RoomSeats } from '../core/RoomSeats.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { KyPlayerDataModule } from '../data/KyPlayerDataModule.ts';

const NO_SEAT = -1;

/** Finds the players in the room by seat or by id. So far, it only knows the player on this device. */
export class DuDoreingTablePlayerDataModule extends KyDataBasicModule {
  static override readonly className: string = 'DuDoreingTablePlayerDataModule';

  readonly arrOtherPlayerDataModule = Array.from(
    { length: RoomSeats.MAX_ROOM_PLAYER },
    () => new KyPlayerDataModule(),
  );

  constructor() {
    super();
    for (const player of this.arrOtherPlayerDataModule) player.start();
    this.hear(DuDoreingEvent.EVENT_DATA_FISHING_OTHERPLAYER_DATA_INIT, this.HandleTablePlayerDataInit);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_PLAYER_LEAVEROOM, this.HandleTablePlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
  }

  GetSeatIDByUserID(nUserID: UserId) {
    const player = mainPlayer();
    if (player?.UserID() === nUserID) return player.GetSeatID();
    const other = this.arrOtherPlayerDataModule.find((seated) => seated.UserID() === nUserID);
    if (!other) KyGameUtils.FishError('Ky', 'GetSeatIDByUserID error', nUserID);
    return other?.GetSeatID() ?? NO_SEAT;
  }

  GetTablePlayerModelBySeatID(nSeatID: number) {
    return DuDoreingAsset.IsSeatIDValid(nSeatID) ? this.arrOtherPlayerDataModule[nSeatID] : null;
  }

  HandleTablePlayerDataInit(_event: number, nGunIndex: number, nSeatID: number, nUserID: UserId) {
    const player = this.GetTablePlayerModelBySeatID(nSeatID);
    if (player?.bExist)
      KyGameUtils.FishLog('Ky', `[${this.className}][HandleTablePlayerDataInit] already init!`);
    else player?.InitFishingPlayerSystem(nGunIndex, nSeatID, nUserID);
  }

  HandleTablePlayerLeaveRoom(_event: number, nSeatID: number) {
    this.GetTablePlayerModelBySeatID(nSeatID)?.ResetFishingPlayer();
  }

  HandleMainPlayerLeaveRoom() {
    for (const player of this.arrOtherPlayerDataModule) player.ResetFishingPlayer();
  }
}
