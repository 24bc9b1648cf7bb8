/** Numbers of the rooms, as used by the server. */
export const DuDoreingRoomType = {
  /** Used while the player is in the hall. */
  ROOM_UNKNOW: -1,
  /** No code uses this yet. */
  ROOM_COMMON: 0,
  ROOM_1: 1,
  ROOM_2: 2,
  ROOM_3: 3,
  ROOM_4: 4,
  /** The timed room. */
  ROOM_STAR_TREASURE: 1000,

  /** True for the normal rooms, in which the player can win phone credit with the prize wheel. */
  IsRoomCanDraw: (nRoomType: number) =>
    nRoomType >= DuDoreingRoomType.ROOM_1 && nRoomType <= DuDoreingRoomType.ROOM_4,
} as const;
