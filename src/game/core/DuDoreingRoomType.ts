/** The server's numbers of the rooms. */
export const DuDoreingRoomType = {
  /** In the hall. */
  ROOM_UNKNOW: -1,
  ROOM_COMMON: 0,
  ROOM_1: 1,
  ROOM_2: 2,
  ROOM_3: 3,
  ROOM_4: 4,
  /** Open for a certain time of play. */
  ROOM_STAR_TREASURE: 1000,

  /** The normal rooms have the phone-bill draw. */
  IsRoomCanDraw: (nRoomType: number) =>
    nRoomType >= DuDoreingRoomType.ROOM_1 && nRoomType <= DuDoreingRoomType.ROOM_4,
} as const;
