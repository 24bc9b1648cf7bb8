export enum DuDoreingRoomStatus {
  ROOM_OPEN = 1,
  /** Also used for rooms that the server didn't mention. */
  ROOM_CLOSE,
  ROOM_FULL,
}
