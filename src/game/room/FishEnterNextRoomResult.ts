/** What becomes of a switch from one room to another. */
export enum FishEnterNextRoomResult {
  SUCCESS,
  SAME_ROOM,
  FAILED,
}
