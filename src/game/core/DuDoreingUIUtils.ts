import { contains, type Point, type SceneNode } from '../../engine/index.ts';
import { field } from './field.ts';

const HALF_TURN = 180;

/** For a player who sits at the upper side of the table: he too sees his own side below. */
export const DuDoreingUIUtils = {
  /** Turns a place on the field about the middle of the screen. Without `out` the point itself changes. */
  GetTranslatePos(point: Point, out: Point = point) {
    out.x = field.left + field.right - point.x;
    out.y = field.top - point.y;
  },

  GetTranslateAngle: (fAngleValue: number) => fAngleValue + HALF_TURN,

  /**
   * Calls back when a touch on `nodeParent` ends beside `nodeTarget`. With `bFix` the target's rectangle begins at its
   * place instead of lying around it.
   */
  SetPopUITouchClose(nodeParent: SceneNode, nodeTarget: SceneNode, callBack: () => void, bFix = false) {
    nodeParent.on('touchend', (touch: Point) => {
      if (!nodeParent.active || !nodeTarget.active) return;
      const { width, height } = nodeTarget;
      const corner = bFix ? { x: 0, y: 0 } : { x: -width / 2, y: -height / 2 };
      if (!contains({ ...corner, width, height }, nodeTarget.toLocal(touch))) callBack();
    });
  },
};
