export interface Point {
  x: number;
  y: number;
}

/** A rectangle. `x` and `y` are its lower left corner. */
export interface Box extends Point {
  width: number;
  height: number;
}

interface Placed extends Point {
  angle: number;
  scaleX: number;
  scaleY: number;
}

/** Converts a point from a node's coordinates to those of its parent. */
export function toOuter({ x, y, angle, scaleX, scaleY }: Placed, point: Point): Point {
  const [px, py] = [point.x * scaleX, point.y * scaleY];
  if (angle === 0) return { x: x + px, y: y + py };
  const turn = (angle * Math.PI) / 180;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  return { x: x + cos * px + sin * py, y: y - sin * px + cos * py };
}

export function toInner({ x, y, angle, scaleX, scaleY }: Placed, point: Point): Point {
  const turn = (angle * Math.PI) / 180;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  const [px, py] = [point.x - x, point.y - y];
  return { x: (cos * px - sin * py) / scaleX, y: (sin * px + cos * py) / scaleY };
}

/** True if the point is inside the box or on its edge. */
export const contains = (box: Box, point: Point) =>
  point.x >= box.x && point.x <= box.x + box.width && point.y >= box.y && point.y <= box.y + box.height;
