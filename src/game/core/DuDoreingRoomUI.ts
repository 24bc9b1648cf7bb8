import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/** Sides and geometry of a room, in the units of the targets' field: 720 by 1440, origin at the bottom left. */
export const DuDoreingRoomUI = {
  /** The main player sits at the top of the table: seats 2 and 3. */
  NODE_POS_UP: 1,
  /** Seats 0 and 1. */
  NODE_POS_DOWN: 2,
  /**
   * A target that waits to enter, or has left, is in the screen again once it lies in here. A screen larger than the
   * design's has as much more of it.
   */
  get DESIGN_FRAME_FISH_COLLIDE() {
    const { designResolutionSize: design, fixResolutionSize: screen } = KyAppDefine;
    const [wider, higher] = [screen.width - design.width, screen.height - design.height];
    return { x: -90 - wider / 2, y: -90, width: 900 + wider, height: 1660 + higher };
  },
} as const;
