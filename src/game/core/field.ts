import type { Point } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/**
 * Where the field of play lies on the screen. Targets, planes, shots, drops and effects have their places in it, so
 * points pass between their layers as they are.
 *
 * It is 720 by 1440 in design units, with its origin on the lower edge of the screen. A screen wider than the design
 * shows as much more of it on either side. The edges are those of the screen, in the field's own units.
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

  /** The nearest place from which what reaches so far to its sides, upwards and downwards is whole on the screen. */
  keepOnScreen: ({ x, y }: Point, halfWidth: number, above: number, below: number): Point => ({
    x: Math.max(Math.min(x, field.right - halfWidth), field.left + halfWidth),
    y: Math.max(Math.min(y, field.top - above), field.bottom + below),
  }),

  /** From a place on the screen, as touches and `toWorld` give it, measured from its lower left corner. */
  fromScreen: ({ x, y }: Point): Point => ({ x: x + field.left, y }),
};
