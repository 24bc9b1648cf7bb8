import type { Point } from '../scene/space.ts';
import type { Action } from './Action.ts';
import type { Easing } from './easings.ts';
import { timed } from './timed.ts';

export const moveTo = (seconds: number, x: number, y: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.position;
    return (share) => node.setPosition(from.x + (x - from.x) * share, from.y + (y - from.y) * share);
  });

/** Adds its share to whatever else moves the node. */
export const moveBy = (seconds: number, x: number, y: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    let done = 0;
    return (share) => {
      node.setPosition(node.x + x * (share - done), node.y + y * (share - done));
      done = share;
    };
  });

/** A cubic Bézier curve from where the node is, in the parent's coordinates. */
export const bezierTo = (seconds: number, first: Point, second: Point, end: Point, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.position;
    return (t) => {
      const rest = 1 - t;
      const [a, b, c, d] = [rest ** 3, 3 * rest * rest * t, 3 * rest * t * t, t ** 3];
      node.setPosition(
        a * from.x + b * first.x + c * second.x + d * end.x,
        a * from.y + b * first.y + c * second.y + d * end.y,
      );
    };
  });

/** A soft curve through all the points, the same time from each to the next. */
export const splineThrough = (seconds: number, points: readonly Point[], ease?: Easing): Action =>
  timed(seconds, ease, (node) => (share) => {
    const last = points.length - 1;
    const place = Math.min(Math.floor(share * last), last - 1);
    const t = share * last - place;
    const near = (offset: number) => points[Math.min(Math.max(place + offset, 0), last)];
    const along = (axis: 'x' | 'y') => {
      const [before, from, to, behind] = [-1, 0, 1, 2].map((offset) => near(offset)[axis]);
      const [leave, arrive] = [(to - before) / 2, (behind - from) / 2];
      return (
        (2 * t ** 3 - 3 * t * t + 1) * from +
        (t ** 3 - 2 * t * t + t) * leave +
        (3 * t * t - 2 * t ** 3) * to +
        (t ** 3 - t * t) * arrive
      );
    };
    node.setPosition(along('x'), along('y'));
  });

export const scaleTo = (seconds: number, x: number, y = x, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const [fromX, fromY] = [node.scaleX, node.scaleY];
    return (share) => {
      node.scaleX = fromX + (x - fromX) * share;
      node.scaleY = fromY + (y - fromY) * share;
    };
  });

/** The shorter way round. */
export const rotateTo = (seconds: number, angle: number, ease?: Easing): Action =>
  timed(seconds, ease, (node) => {
    const from = node.angle;
    const way = ((((angle - from) % 360) + 540) % 360) - 180;
    return (share) => {
      node.angle = share === 1 ? angle : from + way * share;
    };
  });

/** The whole amount, more than a turn too. */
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
