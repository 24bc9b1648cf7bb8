import { contains, type Point, type SceneNode } from '../../engine/index.ts';
import { field } from './field.ts';

const HALF_TURN = 180;

/**
 * Turns positions by 180 degrees for players at the top of the room, because they see the room upside down. Also
 * detects taps outside a panel.
 */
export const DuDoreingUIUtils = {
  /**
   * Turns a position by 180 degrees around the middle of the screen. Writes the result to `out`, or to `point` itself
   * if `out` is missing.
   */
  GetTranslatePos(point: Point, out: Point = point) {
    out.x = field.left + field.right - point.x;
    out.y = field.top - point.y;
  },

  GetTranslateAngle: (fAngleValue: number) => fAngleValue + HALF_TURN,

  /**
   * Calls `callBack` when a touch on `nodeParent` ends outside of `nodeTarget`. Set `bFix` if the position of
   * `nodeTarget` is its lower-left corner instead of its center.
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
