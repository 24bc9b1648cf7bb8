import type { Box, Point } from '../../engine/index.ts';

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);

/** Checks whether simple shapes touch each other. Not used in the game yet. */
export const DuDoreingBoundingCheck = {
  /** True if the circle touches a target. `rect` is the target's box, and `targetPos` its center. */
  CheckCircleWithRectangle(centre: Point, radius: number, targetPos: Point, rect: Box) {
    const corners = [rect.x, rect.x + rect.width].flatMap((x) =>
      [rect.y, rect.y + rect.height].map((y) => ({ x, y })),
    );
    if (corners.some((corner) => distance(corner, centre) < radius)) return true;
    const [dx, dy] = [Math.abs(centre.x - targetPos.x), Math.abs(centre.y - targetPos.y)];
    return dx > 0 && dy > 0 && dx <= rect.width / 2 + radius && dy <= rect.height / 2 + radius;
  },

  /** True if the circle touches the line a·x + b·y + c = 0. */
  CheckCircleWithLine(a: number, b: number, c: number, centre: Point, radius: number) {
    return Math.abs(a * centre.x + b * centre.y + c) / Math.hypot(a, b) <= radius;
  },

  CheckPointIsSameDirection(origin: Point, target: Point, aim: Point) {
    return (target.x - origin.x) * (aim.x - origin.x) + (target.y - origin.y) * (aim.y - origin.y) >= 0;
  },

  CheckCircleWithCircle(p1: Point, r1: number, p2: Point, r2: number) {
    return distance(p1, p2) <= r1 + r2;
  },
};
