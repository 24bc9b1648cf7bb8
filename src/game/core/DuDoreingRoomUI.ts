/** Sides and geometry of a room, in the units of the targets' field: 720 by 1440, origin at the bottom left. */
export const DuDoreingRoomUI = {
  /** The main player sits at the top of the table: seats 2 and 3. */
  NODE_POS_UP: 1,
  /** Seats 0 and 1. */
  NODE_POS_DOWN: 2,
  /** A target that waits to enter, or has left, is in the screen again once it lies in here. */
  DESIGN_FRAME_FISH_COLLIDE: { x: -90, y: -90, width: 900, height: 1660 },
} as const;
