export enum DuDoreingRoomStatus {
  ROOM_OPEN = 1,
  /** Also a room that the server did not name. */
  ROOM_CLOSE,
  ROOM_FULL,
}
