import type { Point } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/**
 * The coordinates of targets, planes, bullets, drops and effects, in design units.
 *
 * On narrow screens, `x` goes from 0 to 750. Wider screens show more on both sides, so `left` is less than 0 there.
 * `left`, `right`, `bottom` and `top` are the edges of the screen in these coordinates.
 */
export const field = {
  get left() {
    return (KyAppDefine.designResolutionSize.width - KyAppDefine.fixResolutionSize.width) / 2;
  },
  get right() {
    return (KyAppDefine.designResolutionSize.width + KyAppDefine.fixResolutionSize.width) / 2;
  },
  bottom: 0,
  get top() {
    return KyAppDefine.fixResolutionSize.height;
  },

  /**
   * Returns the nearest position at which an object is completely on the screen. The object extends by `halfWidth` to
   * both sides, by `above` upwards and by `below` downwards.
   */
  keepOnScreen: ({ x, y }: Point, halfWidth: number, above: number, below: number): Point => ({
    x: Math.max(Math.min(x, field.right - halfWidth), field.left + halfWidth),
    y: Math.max(Math.min(y, field.top - above), field.bottom + below),
  }),

  /** Converts a position on the screen to a position on the field. Used only by tests. */
  fromScreen: ({ x, y }: Point): Point => ({ x: x + field.left, y }),
};
