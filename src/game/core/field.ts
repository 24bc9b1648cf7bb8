import type { Point } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/**
 * The field on which targets, planes, bullets, drops and effects have their positions. Their layers all use these
 * coordinates, so positions can be passed between them unchanged.
 *
 * They are design units, measured from the lower-left corner of a screen that is as wide as the design. Wider screens
 * show more of the field on both sides. `left`, `right`, `bottom` and `top` are the edges of the screen in these
 * coordinates.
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
   * Moves a position just so far that an object there is completely on the screen. The object reaches `halfWidth` to
   * both sides, `above` upwards and `below` downwards.
   */
  keepOnScreen: ({ x, y }: Point, halfWidth: number, above: number, below: number): Point => ({
    x: Math.max(Math.min(x, field.right - halfWidth), field.left + halfWidth),
    y: Math.max(Math.min(y, field.top - above), field.bottom + below),
  }),

  /** Converts a position on the screen, as given by touches and `toWorld`. Used only by tests. */
  fromScreen: ({ x, y }: Point): Point => ({ x: x + field.left, y }),
};
