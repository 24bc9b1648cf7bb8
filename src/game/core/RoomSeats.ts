export const RoomSeats = {
  /** Seats of a room. */
  MAX_ROOM_PLAYER: 1,
} as const;
