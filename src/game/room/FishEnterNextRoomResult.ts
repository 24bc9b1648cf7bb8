/** Result of switching rooms. `SAME_ROOM` is not used yet. */
export enum FishEnterNextRoomResult {
  SUCCESS,
  SAME_ROOM,
  FAILED,
}
