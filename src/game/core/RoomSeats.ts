/**
 * Holds the limit of one player for a room.
 */
export const RoomSeats = {
  MAX_ROOM_PLAYER: 1,
} as const;
