import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { UserId } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomUI } from '../core/DuDoreingRoomUI.ts';
import type { Drop } from '../effects/rewardEvents.ts';
import { isGold } from './isGold.ts';
import { KyPlayerDataModule } from './KyPlayerDataModule.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

const { NODE_POS_DOWN, NODE_POS_UP } = DuDoreingRoomUI;

/** A seat below 0 is none: the side stays as it was. */
const sides = [NODE_POS_DOWN, NODE_POS_DOWN, NODE_POS_UP, NODE_POS_UP];

/**
 * The player at this device. Items that he wins fly to his counter first: they are noted when they start and count when
 * they land.
 */
export class KyMainPlayerDataModule extends KyPlayerDataModule {
  static override readonly className: string = 'KyMainPlayerDataModule';

  mainPlayerPos: number = NODE_POS_DOWN;
  /** Seated in this room; from then on the seat stays. */
  bInitRoomPlayerDataInfo = false;
  /** What is on its way, by the drop's id. */
  readonly mapReadyBillingItemInfo = new Map<number, { nItemType: number; nItemCount: number }>();
  nItemDropInstanceID = 0;

  override RegisterListeners() {
    super.RegisterListeners();
    this.hear(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, this.HandleFishingInitPlayerData);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_ROOM_GOLDITEMDROP_EFFECT, this.HandleMainPlayerFishingItemDrop);
    this.hear(DuDoreingEvent.EVENT_ROOM_ITEMDROP_BILLING, this.HandleMainPlayerFishingItemDropBilling);
    this.hear(KyEventType.EVENT_LOGIC_RECONNECT_START, this.ResetInitRoomPlayerDataInfoFlag);
  }

  // the seat

  /** After a login without a seat, in a room with one. */
  HandleFishingInitPlayerData(_event: number, nGunIndex: number, nSeatID: number, nUserID: UserId) {
    // the login's counts hold what was still flying
    if (nSeatID === -1) this.mapReadyBillingItemInfo.clear();
    if (this.bInitRoomPlayerDataInfo) {
      KyGameUtils.FishLog('Ky', 'the main player has his seat already');
      return;
    }
    this.mainPlayerPos = sides[nSeatID] ?? this.mainPlayerPos;
    this.bInitRoomPlayerDataInfo = nSeatID !== -1;
    this.InitFishingPlayerSystem(nGunIndex, nSeatID, nUserID);
  }

  HandleMainPlayerLeaveRoom() {
    this.ResetInitRoomPlayerDataInfoFlag();
    // nothing lands any more
    const drops = [...this.mapReadyBillingItemInfo.values()];
    this.mapReadyBillingItemInfo.clear();
    for (const { nItemType, nItemCount } of drops) {
      TPlayerInfo.getInstance().roomGetItemAddToCache(nItemType, nItemCount);
    }
  }

  ResetInitRoomPlayerDataInfoFlag() {
    this.bInitRoomPlayerDataInfo = false;
  }

  IsInitRoomPlayerDataInfo() {
    return this.bInitRoomPlayerDataInfo;
  }

  /** The player sits at the top: the room is drawn the other way round. */
  IsNeedTranslate() {
    return this.mainPlayerPos !== NODE_POS_DOWN;
  }

  // drops

  GeneralDropInstanceID() {
    return ++this.nItemDropInstanceID;
  }

  /** A drop starts to fly. */
  HandleMainPlayerFishingItemDrop(
    _event: number | null,
    { nItemType, nItemCount, nInstanceID, nSeatID }: Drop & { nInstanceID: number },
  ) {
    // the server tells of gold with each hit
    if (nSeatID !== this.nSeatID || isGold(nItemType)) return;
    this.mapReadyBillingItemInfo.set(nInstanceID, { nItemType, nItemCount });
  }

  /** A drop has landed. */
  HandleMainPlayerFishingItemDropBilling(
    _event: number,
    nInstanceID: number,
    nItemType: number,
    nItemCount: number,
  ) {
    const drop = this.mapReadyBillingItemInfo.get(nInstanceID);
    if (drop?.nItemType !== nItemType) {
      KyGameUtils.FishError('Ky', `the drop ${nInstanceID} of item ${nItemType} is unknown`);
      return;
    }
    if (drop.nItemCount !== nItemCount) {
      KyGameUtils.FishError(
        'Ky',
        `the drop ${nInstanceID} had ${drop.nItemCount} and lands with ${nItemCount}`,
      );
    }
    this.mapReadyBillingItemInfo.delete(nInstanceID);
    TPlayerInfo.getInstance().roomGetItemAddToCache(nItemType, nItemCount);
  }
}
