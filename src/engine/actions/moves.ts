import type { Point } from '../scene/space.ts';
import type { Action } from './Action.ts';
import type { Easing } from './easings.ts';
import { timed } from './timed.ts';

export const moveTo = (seconds: number, x: number, y: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.position;
    return (share) => node.setPosition(from.x + (x - from.x) * share, from.y + (y - from.y) * share);
  });

/** Moves by a distance. Can be combined with other moves of the same node. */
export const moveBy = (seconds: number, x: number, y: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    let done = 0;
    return (share) => {
      node.setPosition(node.x + x * (share - done), node.y + y * (share - done));
      done = share;
    };
  });

/** Moves along a cubic Bézier curve from the node's position. The points are in the parent's coordinates. */
export const bezierTo = (seconds: number, first: Point, second: Point, end: Point, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.position;
    return (t) => {
      const rest = 1 - t;
      const a = rest * rest * rest;
      const b = 3 * rest * rest * t;
      const c = 3 * rest * t * t;
      const d = t * t * t;
      node.setPosition(
        a * from.x + b * first.x + c * second.x + d * end.x,
        a * from.y + b * first.y + c * second.y + d * end.y,
      );
    };
  });

/** Moves along a smooth curve through all `points`. Takes the same time from each point to the next. */
export const splineThrough = (seconds: number, points: readonly Point[], ease?: Easing): Action =>
  timed(seconds, ease, (node) => (share) => {
    const last = points.length - 1;
    const index = Math.max(Math.min(Math.floor(share * last), last - 1), 0);
    const before = points[Math.max(index - 1, 0)];
    const from = points[index];
    const to = points[Math.min(index + 1, last)];
    const behind = points[Math.min(index + 2, last)];
    // the position is a weighted sum of `before`, `from`, `to` and `behind`
    const t = share * last - index;
    const leave = (t * (1 - t) * (1 - t)) / 2;
    const arrive = (t * t * (t - 1)) / 2;
    const start = (1 + 2 * t) * (1 - t) * (1 - t);
    const a = 0 - leave;
    const b = start - arrive;
    const c = 1 - start + leave;
    node.setPosition(
      a * before.x + b * from.x + c * to.x + arrive * behind.x,
      a * before.y + b * from.y + c * to.y + arrive * behind.y,
    );
  });

export const scaleTo = (seconds: number, x: number, y = x, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const [fromX, fromY] = [node.scaleX, node.scaleY];
    return (share) => {
      node.scaleX = fromX + (x - fromX) * share;
      node.scaleY = fromY + (y - fromY) * share;
    };
  });

/** Turns to an angle, in the shorter direction. */
export const rotateTo = (seconds: number, angle: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.angle;
    const way = ((((angle - from) % 360) + 540) % 360) - 180;
    return (share) => {
      node.angle = share === 1 ? angle : from + way * share;
    };
  });

/** Turns by an angle, which can be more than 360 degrees. */
export const rotateBy = (seconds: number, angle: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    let done = 0;
    return (share) => {
      node.angle += angle * (share - done);
      done = share;
    };
  });

export const fadeTo = (seconds: number, opacity: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.opacity;
    return (share) => {
      node.opacity = from + (opacity - from) * share;
    };
  });

export const fadeIn = (seconds: number) => fadeTo(seconds, 255);
export const fadeOut = (seconds: number) => fadeTo(seconds, 0);
