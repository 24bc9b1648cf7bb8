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

/** Side of the screen for each seat, by the seat's number. */
const sides = [NODE_POS_DOWN, NODE_POS_DOWN, NODE_POS_UP, NODE_POS_UP];

/** The player on this device. */
export class KyMainPlayerDataModule extends KyPlayerDataModule {
  static override readonly className: string = 'KyMainPlayerDataModule';

  mainPlayerPos: number = NODE_POS_DOWN;
  /** True once the player has a seat in the room. */
  bInitRoomPlayerDataInfo = false;
  /** Won items that are still flying to their counter. The keys are the ids of the drops. */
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

  /** Called after each login, with -1 as `nSeatID`, and again when the player gets a seat in a room. */
  HandleFishingInitPlayerData(_event: number, nGunIndex: number, nSeatID: number, nUserID: UserId) {
    // the login response already includes the items in this map
    if (nSeatID === -1) this.mapReadyBillingItemInfo.clear();
    if (this.bInitRoomPlayerDataInfo) {
      KyGameUtils.FishLog('Ky', 'the main player already has a seat');
      return;
    }
    this.mainPlayerPos = sides[nSeatID] ?? this.mainPlayerPos;
    this.bInitRoomPlayerDataInfo = nSeatID !== -1;
    this.InitFishingPlayerSystem(nGunIndex, nSeatID, nUserID);
  }

  HandleMainPlayerLeaveRoom() {
    this.ResetInitRoomPlayerDataInfoFlag();
    // gives the player the items that are still flying, because they would be lost otherwise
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

  /** True if the player's seat is at the top of the room. The room is then drawn upside down. */
  IsNeedTranslate() {
    return this.mainPlayerPos !== NODE_POS_DOWN;
  }

  // won items

  GeneralDropInstanceID() {
    return ++this.nItemDropInstanceID;
  }

  /** Called when a won item starts to fly to its counter. */
  HandleMainPlayerFishingItemDrop(
    _event: number | null,
    { nItemType, nItemCount, nInstanceID, nSeatID }: Drop & { nInstanceID: number },
  ) {
    // Ignores the items of other players. Also ignores gold: the server sends the player's new gold with each hit.
    if (nSeatID !== this.nSeatID || isGold(nItemType)) return;
    this.mapReadyBillingItemInfo.set(nInstanceID, { nItemType, nItemCount });
  }

  /** Called when an item that the player has won reaches its counter on the screen. */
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
        `the drop ${nInstanceID} started with a count of ${drop.nItemCount} and arrived with ${nItemCount}`,
      );
    }
    this.mapReadyBillingItemInfo.delete(nInstanceID);
    TPlayerInfo.getInstance().roomGetItemAddToCache(nItemType, nItemCount);
  }
}
