export enum DuDoreingRoomStatus {
  ROOM_OPEN = 1,
  /** Also used for rooms whose status the server hasn't sent. */
  ROOM_CLOSE,
  ROOM_FULL,
}
