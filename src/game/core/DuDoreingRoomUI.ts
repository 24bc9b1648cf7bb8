import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/** The two sides of a room, and its area in the coordinates of `field.ts`. */
export const DuDoreingRoomUI = {
  /** The upper side of the room, with the seats 2 and 3. */
  NODE_POS_UP: 1,
  /** The lower side of the room, with the seats 0 and 1. */
  NODE_POS_DOWN: 2,
  /** Targets in this area count as being on the screen. The area is a little larger than the screen. */
  get DESIGN_FRAME_FISH_COLLIDE() {
    const { designResolutionSize: design, fixResolutionSize: screen } = KyAppDefine;
    const [wider, higher] = [screen.width - design.width, screen.height - design.height];
    return { x: -90 - wider / 2, y: -90, width: 900 + wider, height: 1660 + higher };
  },
} as const;
